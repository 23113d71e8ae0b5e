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
/// in silence: whoever hasn't seen the newest state asks his player. Only a park that is still as the server once had it gives way to
/// a newer one by itself. A state has its name until the player touches the park again.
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

    /// <summary>Who has played for less than this since the last meeting with the server has only touched his park.</summary>
    private static readonly TimeSpan JustSatDown = TimeSpan.FromMinutes(10.0);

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

    /// <summary>Since the last save: what lies in the tree isn't all any more.</summary>
    private bool _isPlayed;
    private int _autoSaves;

    /// <summary>Since the last meeting with the server: when the player began, and until when this park had been played before.</summary>
    private (DateTime Began, DateTime Before)? _sitting;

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

    /// <summary>When somebody last did something in this park, on whichever computer.</summary>
    public DateTime UTCPlayedTime { get; private set; }

    /// <summary>The same for a player who compares two parks: the few taps before he was asked don't make the older one newer.</summary>
    public DateTime UTCTimeToCompare => _sitting is { } sitting && UTCPlayedTime - sitting.Began < JustSatDown ? sitting.Before : UTCPlayedTime;

    /// <summary>The player has said that he wants the account's park here, whatever this one is.</summary>
    public bool IsCloudWanted { get; set; }

    /// <summary>It is certain that the player goes on with this park, and not with another that he has at the server.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>The server may lack what was played last: it goes before anything is asked.</summary>
    public bool IsDue { get; private set; }

    private StorageDictionary Root => _storageController.CloudStorageRoot;

    /// <summary>The player has done something here, or got something: this park is no longer what the server has.</summary>
    public void SetPlayed()
    {
        _sitting ??= (AntiCheatDateTime.UtcNow, UTCPlayedTime);
        (UTCPlayedTime, _isPlayed) = (AntiCheatDateTime.UtcNow, true);
        // It was to give way to a newer one as long as nothing would be lost with it.
        if (LastResolutionResult == ConflictSolution.PickCloud) LastResolutionResult = ConflictSolution.None;
    }

    /// <summary>Signs what was played with a new state, for every save of who has a server, or had one.</summary>
    public StorageDictionary Serialize()
    {
        _hasLastSaveFailed = false;
        if (!_server.IsAuthenticated && _saveState.Length == 0) return _storage;
        if (_isPlayed || _saveState.Length == 0) (_saveState, _isPlayed) = (Guid.NewGuid().ToString(), false);
        Root.Set(SaveGuidKey, SaveGuid);
        Root.Set(SaveStateGuidKey, _saveState);
        Root.SetDateTime(SaveTimeTicksKey, UTCPlayedTime);
        if (LastResolutionResult == ConflictSolution.None) Root.SetOrRemove(SignedUserIdKey, _server.UserId is { Length: > 0 } user ? user : null);
        _storage.Set(LastSeenStateKey, _lastSeenState);
        _storage.SetCollection(TriedStatesKey, _triedStates);
        _storage.Set(LastSentStateKey, _server.IsAuthenticated ? _saveState : "");
        return _storage;
    }

    /// <summary>
    /// After each save. Of those that the game makes by itself, every second one is enough. Who has nothing new to tell asks whether
    /// there is anything new elsewhere.
    /// </summary>
    public void TryPush(SaveContext saveContext, int playerLevel)
    {
        if (_hasLastSaveFailed || LastResolutionResult != ConflictSolution.None || !_server.IsAuthenticated) return;
        var hasNews = _saveState != _lastSeenState;
        if (saveContext == SaveContext.QuitGame)
        {
            if (!hasNews) return;
        }
        else if (!IsChosen || !hasNews || _triedStates.Count >= MostTriedStates)
        {
            Pull();
            return;
        }
        else if (_isBusy || saveContext == SaveContext.AutoSave && !IsDue && _autoSaves++ % 2 == 1) return;

        _isBusy = true;
        Push(playerLevel);
    }

    /// <summary>Asks what the server has, and judges it, unless that is still to be settled.</summary>
    public void Pull()
    {
        if (_isBusy || !_server.IsAuthenticated || LastResolutionResult != ConflictSolution.None) return;
        _isBusy = true;
        _server.API.CloudSavingAPI.GetCloudStorageMetadata(
            _deviceId,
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
            _deviceId,
            reply =>
            {
                if (reply.CloudSaveData is not { } save) onError(false);
                else _routineRunner.StartRoutine(Load(save, onSuccess, onError));
            },
            _ => onError(true));
    }

    /// <summary>Where the player has gone on elsewhere, that park is fetched before this one starts again.</summary>
    public IEnumerator FollowPlayer()
    {
        if (LastResolutionResult != ConflictSolution.PickCloud) yield break;
        var isOver = false;
        LoadLastCloudSaveGame(
            () =>
            {
                ConflictResolved();
                isOver = true;
            },
            canRetry =>
            {
                LastResolutionResult = canRetry ? ConflictSolution.None : ConflictSolution.AskPlayer;
                isOver = true;
            });
        while (!isOver) yield return null;
    }

    /// <summary>The player has decided: what is stored from now on takes the place of what the server has.</summary>
    public void ConflictResolved()
    {
        if (LastResolutionResult != ConflictSolution.None && LastCloudGameState is { } seen) SetSeen(seen.SaveStateGuid);
        (LastResolutionResult, IsChosen, IsCloudWanted) = (ConflictSolution.None, true, false);
    }

    private void LoadFromStorage()
    {
        SaveGuid = Root.GetIdentifier(SaveGuidKey);
        _saveState = Root.Get(SaveStateGuidKey, "");
        (UTCPlayedTime, _isPlayed, _sitting) = (Root.GetDateTime(SaveTimeTicksKey, AntiCheatDateTime.UtcNow), false, null);
    }

    private void OnAuthenticationChanged()
    {
        (IsChosen, LastResolutionResult) = (false, ConflictSolution.None);
        Pull();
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
        _sitting = null;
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
            PushedTimeStampMillis = (long)(UTCPlayedTime - DateTime.UnixEpoch).TotalMilliseconds,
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
        (LastCloudGameState, LastResolutionResult) = (cloud, Resolve(cloud));
        if (LastResolutionResult is ConflictSolution.None or ConflictSolution.PickLocal)
        {
            SetSeen(cloud?.SaveStateGuid ?? "");
            ConflictResolved();
            IsDue = _saveState.Length == 0 || _saveState != _lastSeenState;
        }
        else IsChosen = false;

        // Most have just signed in: they shall stay so, and what the server lacks goes there at once.
        if (IsDue || LastResolutionResult == ConflictSolution.AskPlayer) _storageController.SaveSoon();
        if (LastResolutionResult != ConflictSolution.None) ConflictResolutionCompleteEvent?.Invoke(LastResolutionResult);
    }

    private ConflictSolution Resolve(NimbalCloudSaveData? cloud)
    {
        if (cloud is null) return ConflictSolution.None;
        if (OMBGameVersion.TryParse(cloud.GameVersion, out var version) && version.WithoutRevision().GreaterThan(OMBGameVersion.GetCurrentVersion().WithoutRevision()))
            return ConflictSolution.InvalidGameVersion;
        var isSamePark = cloud.SaveGuid == SaveGuid;
        if (isSamePark && (cloud.SaveStateGuid == _lastSeenState || _triedStates.Contains(cloud.SaveStateGuid))) return ConflictSolution.PickLocal;
        var isLeftBehind = isSamePark && !_isPlayed && _saveState.Length > 0 && cloud.SharedStateGuid == _saveState;
        return isLeftBehind || IsCloudWanted ? ConflictSolution.PickCloud : ConflictSolution.AskPlayer;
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
