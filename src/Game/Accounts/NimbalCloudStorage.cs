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

    private readonly StorageDictionary _storage;
    private readonly NimbalServer _server;
    private readonly RoutineRunner _routineRunner;
    private readonly StorageController _storageController;
    private readonly string _deviceId;
    private string _lastSeenState;
    private string _saveState = "";
    private bool _isBusy;
    private bool _hasLastSaveFailed;
    private int _autoSaves;

    public NimbalCloudStorage(StorageDictionary storage, NimbalServer server, RoutineRunner routineRunner, StorageController storageController, string deviceId)
    {
        (_storage, _server, _routineRunner, _storageController, _deviceId) = (storage, server, routineRunner, storageController, deviceId);
        _lastSeenState = storage.Get(LastSeenStateKey, "");
        LoadFromStorage();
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

    private StorageDictionary Root => _storageController.CloudStorageRoot;

    /// <summary>Signs the park with a new state, for every save of who has a server.</summary>
    public StorageDictionary Serialize()
    {
        (UTCSaveTime, _hasLastSaveFailed) = (AntiCheatDateTime.UtcNow, false);
        if (!_server.IsAuthenticated) return _storage;
        _saveState = Guid.NewGuid().ToString();
        Root.Set(SaveGuidKey, SaveGuid);
        Root.Set(SaveStateGuidKey, _saveState);
        Root.SetDateTime(SaveTimeTicksKey, UTCSaveTime);
        if (LastResolutionResult == ConflictSolution.None) Root.SetOrRemove(SignedUserIdKey, _server.UserId is { Length: > 0 } user ? user : null);
        _storage.Set(LastSeenStateKey, _lastSeenState);
        return _storage;
    }

    /// <summary>After each save. Of those that the game makes by itself, every second one is enough.</summary>
    public void TryPush(SaveContext saveContext, int playerLevel)
    {
        if (_isBusy || _hasLastSaveFailed || LastResolutionResult != ConflictSolution.None || !_server.IsAuthenticated) return;
        if (saveContext == SaveContext.AutoSave && _autoSaves++ % 2 == 1) return;
        _isBusy = true;
        _routineRunner.StartRoutine(Push(playerLevel));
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
        if (LastResolutionResult != ConflictSolution.None && LastCloudGameState is { } seen) _lastSeenState = seen.SaveStateGuid;
        LastResolutionResult = ConflictSolution.None;
    }

    private void LoadFromStorage()
    {
        SaveGuid = Root.GetIdentifier(SaveGuidKey);
        _saveState = Root.Get(SaveStateGuidKey, "");
        UTCSaveTime = Root.GetDateTime(SaveTimeTicksKey, AntiCheatDateTime.UtcNow);
    }

    private void OnAuthenticationChanged()
    {
        if (_server.IsAuthenticated) Pull();
        else if (LastResolutionResult != ConflictSolution.None) LastResolutionResult = ConflictSolution.None;
    }

    private void OnUnreachable(NimbalErrorResponse error)
    {
        _isBusy = false;
        error.LogErrorResponse(nameof(NimbalCloudStorage), "Failed to reach the cloud storage");
    }

    /// <summary>The tree is written down at once, as it is now; everything that takes long happens beside the game.</summary>
    private IEnumerator Push(int playerLevel)
    {
        var bytes = SaveGameSerialization.ToBytes(Root.InternalDictionary);
        var (state, time) = (_saveState, UTCSaveTime);
        var packing = Task.Run(() => NimbalStringCompression.Pack(Convert.ToBase64String(bytes)));
        while (!packing.IsCompleted) yield return null;
        var save = new NimbalCloudSaveData
        {
            GamePayloadBase64 = packing.Result,
            GameVersion = OMBGameVersion.Current,
            LastPushedDeviceId = _deviceId,
            PlayerLevel = playerLevel,
            SaveGuid = SaveGuid,
            SaveStateGuid = state,
            PushedTimeStampMillis = (long)(time - DateTime.UnixEpoch).TotalMilliseconds,
        };
        _server.API.CloudSavingAPI.PushCloudStorage(
            save,
            _lastSeenState,
            _ => (_isBusy, _lastSeenState) = (false, state),
            error =>
            {
                OnUnreachable(error);
                // Another computer was faster.
                if (error.ErrorCode == NimbalAPIResponseCode.CloudStorageError) Pull();
            });
    }

    private void Judge(NimbalCloudSaveData? cloud)
    {
        LastCloudGameState = cloud;
        LastResolutionResult = Resolve(cloud);
        if (LastResolutionResult == ConflictSolution.PickLocal) ConflictResolved();
        else if (LastResolutionResult != ConflictSolution.None) ConflictResolutionCompleteEvent?.Invoke(LastResolutionResult);
    }

    private ConflictSolution Resolve(NimbalCloudSaveData? cloud)
    {
        if (cloud is null) return ConflictSolution.None;
        if (OMBGameVersion.TryParse(cloud.GameVersion, out var version) && version.WithoutRevision().GreaterThan(OMBGameVersion.GetCurrentVersion().WithoutRevision()))
            return ConflictSolution.InvalidGameVersion;
        var isSamePark = cloud.SaveGuid == SaveGuid;
        return isSamePark && (cloud.SaveStateGuid == _lastSeenState || cloud.LastPushedDeviceId == _deviceId) ? ConflictSolution.PickLocal : ConflictSolution.AskPlayer;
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

        (LastCloudGameState, _lastSeenState) = (save, save.SaveStateGuid);
        LoadFromStorage();
        onSuccess();
    }
}
