using System.Collections;

namespace Brambleholt.Accounts;

/// <summary>What is to become of a park that differs from the one at the server.</summary>
public enum ConflictSolution
{
    None = 0,
    AskPlayer = 1,
    PickLocal = 2,
    PickCloud = 3,
    InvalidGameVersion = 4,
    Unknown = 5,
}

/// <summary>
/// Keeps a copy of the game at the server, and brings it back on another computer. Two that play at once never overwrite each other
/// in silence: whoever hasn't seen the newest state asks his player.
/// </summary>
public sealed class NimbalCloudStorage : IStorable
{
    public const string SaveGuidKey = "SaveGuid";
    public const string SaveStateGuidKey = "SaveStateGuid";
    public const string SaveTimeTicksKey = "SaveTimeTicks";
    public const string SignedUserIdKey = "UserId";

    private const string LastSeenStateKey = "LastSeenState";
    private const string TriedStatesKey = "TriedStates";

    /// <summary>Of the last save, if it may have been sent.</summary>
    private const string LastSentStateKey = "LastSentState";

    /// <summary>Whoever has heard nothing so often asks what the server has before he sends more.</summary>
    private const int MostTriedStates = 10;

    private readonly StorageDictionary _storage;
    private readonly NimbalServer _server;
    private readonly RoutineRunner _routineRunner;
    private readonly StorageController _storageController;
    private readonly string _deviceId;

    /// <summary>Sent since the last seen one, without an answer: one of them may have arrived.</summary>
    private readonly List<string> _triedStates;
    private string _lastSeenState;
    private string _saveState = "";
    private bool _isBusy;
    private bool _hasLastSaveFailed;
    private int _autoSaves;

    public NimbalCloudStorage(StorageDictionary storage, NimbalServer server, RoutineRunner routineRunner, StorageController storageController, string deviceId)
    {
        (_storage, _server, _routineRunner, _storageController, _deviceId) = (storage, server, routineRunner, storageController, deviceId);
        _lastSeenState = storage.Get(LastSeenStateKey, "");
        _triedStates = storage.GetList<string>(TriedStatesKey);
        LoadFromStorage();
        // It was sent after it had been written down, if at all. Older games don't say whether it may have been.
        Try(storage.Get(LastSentStateKey, _saveState));
        server.API.UsersAPI.AuthenticatingStateChangedEvent += OnAuthenticationChanged;
        storageController.SaveFailedEvent += _ => _hasLastSaveFailed = true;
    }

    public event Action<ConflictSolution>? ConflictResolutionCompleteEvent;

    /// <summary>What the server has, without the game itself.</summary>
    public NimbalCloudSaveData? LastCloudGameState { get; private set; }

    /// <summary>As long as it isn't settled, nothing is stored at the server.</summary>
    public ConflictSolution LastResolutionResult { get; private set; }

    /// <summary>Of this park, whichever computer it is played on.</summary>
    public string SaveGuid { get; private set; } = "";

    public DateTime UTCSaveTime { get; private set; }

    /// <summary>It is certain that the player goes on with this park, and not with another that he has at the server.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>The server may lack what was played last: it goes before anything is asked.</summary>
    public bool IsDue { get; private set; }

    private StorageDictionary Root => _storageController.CloudStorageRoot;

    /// <summary>Signs the park with a new state, for every save of who has a server, or had one.</summary>
    public StorageDictionary Serialize()
    {
        (UTCSaveTime, _hasLastSaveFailed) = (AntiCheatDateTime.UtcNow, false);
        if (!_server.IsAuthenticated && _saveState.Length == 0) return _storage;
        _saveState = Guid.NewGuid().ToString();
        Root.Set(SaveGuidKey, SaveGuid);
        Root.Set(SaveStateGuidKey, _saveState);
        Root.SetDateTime(SaveTimeTicksKey, UTCSaveTime);
        if (LastResolutionResult == ConflictSolution.None) Root.SetOrRemove(SignedUserIdKey, _server.UserId is { Length: > 0 } user ? user : null);
        _storage.Set(LastSeenStateKey, _lastSeenState);
        _storage.SetCollection(TriedStatesKey, _triedStates);
        _storage.Set(LastSentStateKey, _server.IsAuthenticated ? _saveState : "");
        return _storage;
    }

    /// <summary>After each save. Of those that the game makes by itself, every second one is enough.</summary>
    public void TryPush(SaveContext saveContext, int playerLevel)
    {
        if (_hasLastSaveFailed || LastResolutionResult != ConflictSolution.None || !_server.IsAuthenticated) return;
        if (saveContext != SaveContext.QuitGame)
        {
            if (_isBusy || saveContext == SaveContext.AutoSave && !IsDue && _autoSaves++ % 2 == 1) return;
            if (_triedStates.Count >= MostTriedStates)
            {
                Pull();
                return;
            }
        }

        _isBusy = true;
        Push(playerLevel);
    }

    /// <summary>Asks what the server has, and judges it.</summary>
    public void Pull()
    {
        if (_isBusy || !_server.IsAuthenticated) return;
        _isBusy = true;
        _server.API.CloudSavingAPI.GetCloudStorageMetadata(
            reply =>
            {
                _isBusy = false;
                Judge(reply.CloudSaveData);
            },
            OnUnreachable);
    }

    /// <summary>Puts the server's copy in the place of this park, whose files stay.</summary>
    /// <param name="onError">With whether it may be tried again.</param>
    public void LoadLastCloudSaveGame(Action onSuccess, Action<bool> onError)
    {
        if (LastCloudGameState is null) onError(false);
        else _server.API.CloudSavingAPI.GetCloudStorage(
            reply =>
            {
                if (reply.CloudSaveData is not { } save) onError(false);
                else _routineRunner.StartRoutine(Load(save, onSuccess, onError));
            },
            _ => onError(true));
    }

    /// <summary>The player has decided: what is stored from now on takes the place of what the server has.</summary>
    public void ConflictResolved()
    {
        if (LastResolutionResult != ConflictSolution.None && LastCloudGameState is { } seen) SetSeen(seen.SaveStateGuid);
        (LastResolutionResult, IsChosen) = (ConflictSolution.None, true);
    }

    private void LoadFromStorage()
    {
        SaveGuid = Root.GetIdentifier(SaveGuidKey);
        _saveState = Root.Get(SaveStateGuidKey, "");
        UTCSaveTime = Root.GetDateTime(SaveTimeTicksKey, AntiCheatDateTime.UtcNow);
    }

    private void OnAuthenticationChanged()
    {
        IsChosen = false;
        if (_server.IsAuthenticated && _triedStates.Count > 0)
        {
            IsDue = true;
            _storageController.SaveSoon();
        }
        else if (_server.IsAuthenticated) Pull();
        else if (LastResolutionResult != ConflictSolution.None) LastResolutionResult = ConflictSolution.None;
    }

    private void OnUnreachable(NimbalErrorResponse error)
    {
        _isBusy = false;
        error.LogErrorResponse(nameof(NimbalCloudStorage), "Failed to reach the cloud storage");
    }

    private void Try(string state)
    {
        if (state.Length > 0 && state != _lastSeenState && !_triedStates.Contains(state)) _triedStates.Add(state);
    }

    private void SetSeen(string state)
    {
        _lastSeenState = state;
        _triedStates.Clear();
    }

    /// <summary>The tree is written down at once, as it is now; everything that takes long happens beside the game.</summary>
    private void Push(int playerLevel)
    {
        var bytes = SaveGameSerialization.ToBytes(Root.InternalDictionary);
        var save = new NimbalCloudSaveData
        {
            GameVersion = OMBGameVersion.Current,
            LastPushedDeviceId = _deviceId,
            PlayerLevel = playerLevel,
            SaveGuid = SaveGuid,
            SaveStateGuid = _saveState,
            PushedTimeStampMillis = (long)(UTCSaveTime - DateTime.UnixEpoch).TotalMilliseconds,
        };
        _server.SendPacked(() => Convert.ToBase64String(bytes), packed => Send(save with { GamePayloadBase64 = packed }));
    }

    private void Send(NimbalCloudSaveData save)
    {
        string[] tried = [.. _triedStates];
        Try(save.SaveStateGuid);
        _server.API.CloudSavingAPI.PushCloudStorage(
            save,
            _lastSeenState,
            tried,
            _ =>
            {
                (_isBusy, IsDue, IsChosen) = (false, false, true);
                SetSeen(save.SaveStateGuid);
            },
            error =>
            {
                OnUnreachable(error);
                IsDue = true;
                // Another computer was faster.
                if (error.ErrorCode == NimbalAPIResponseCode.CloudStorageError) Pull();
            });
    }

    private void Judge(NimbalCloudSaveData? cloud)
    {
        LastCloudGameState = cloud;
        LastResolutionResult = Resolve(cloud);
        IsChosen = LastResolutionResult is ConflictSolution.None or ConflictSolution.PickLocal;
        if (LastResolutionResult == ConflictSolution.PickLocal)
        {
            ConflictResolved();
            return;
        }

        // Most have just signed in: they shall stay so, and a new account gets its park at once.
        _storageController.SaveSoon();
        if (cloud is null)
        {
            SetSeen("");
            IsDue = true;
        }
        else ConflictResolutionCompleteEvent?.Invoke(LastResolutionResult);
    }

    private ConflictSolution Resolve(NimbalCloudSaveData? cloud)
    {
        if (cloud is null) return ConflictSolution.None;
        if (OMBGameVersion.TryParse(cloud.GameVersion, out var version) && version.WithoutRevision().GreaterThan(OMBGameVersion.GetCurrentVersion().WithoutRevision()))
            return ConflictSolution.InvalidGameVersion;
        var isKnown = cloud.SaveStateGuid == _lastSeenState || _triedStates.Contains(cloud.SaveStateGuid);
        return isKnown && cloud.SaveGuid == SaveGuid ? ConflictSolution.PickLocal : ConflictSolution.AskPlayer;
    }

    /// <summary>A copy that can't be read changes nothing.</summary>
    private IEnumerator Load(NimbalCloudSaveData save, Action onSuccess, Action<bool> onError)
    {
        var unpacking = Task.Run(() => NimbalStringCompression.Unpack(save.GamePayloadBase64));
        while (!unpacking.IsCompleted) yield return null;
        try
        {
            _storageController.LoadCloudStorage(unpacking.GetAwaiter().GetResult());
        }
        catch (Exception exception)
        {
            Log.Warning($"The game from the server can't be read: {exception.Message}");
            onError(false);
            yield break;
        }

        LastCloudGameState = save;
        SetSeen(save.SaveStateGuid);
        LoadFromStorage();
        onSuccess();
    }
}
