/*
 * Sends a packed copy of the player's park to the server, and fetches the parks of others.
 * SetChanged marks the server's copy as old; the next TryPush that may send takes the mark away,
 * lets the server object pack the tree and hands the text to Push. If the call fails, the mark
 * comes back and a later TryPush sends again.
 */
using System.Collections;

namespace Brambleholt.Accounts;

/// <summary>Shows the player's park to others, and theirs to him.</summary>
public sealed class NimbalIslandVisiting : IStorable, IVisitingApi
{
    private const int DataVersion = 0;
    private const string HasChangedKey = "HasChanged";

    private readonly StorageDictionary _storage;
    private readonly NimbalServer _server;
    private readonly RoutineRunner _routineRunner;
    private bool _isPushing;

    /// <summary>Others see an older park than the player's; it may have been left like this.</summary>
    private bool _hasChanged;

    public NimbalIslandVisiting(StorageDictionary storage, NimbalServer server, RoutineRunner routineRunner)
    {
        (_storage, _server, _routineRunner) = (storage, server, routineRunner);
        // Without a stored value the park counts as changed, so a first push isn't left out.
        _hasChanged = storage.Get(HasChangedKey, true);
    }

    /// <summary>Something was built, moved or taken away.</summary>
    public void SetChanged() => _hasChanged = true;

    /// <summary>With a save, if there is anything new to see.</summary>
    public void TryPush(int playerLevel, Func<StorageDictionary> getVisitingData)
    {
        // Returning here leaves the mark in place, so a change made before the park is chosen goes
        // out with a later save.
        if (!_hasChanged || !_server.IsAuthenticated || !_server.CloudStorage.IsChosen) return;
        // When leaving, no later save can be waited for, so a push under way doesn't hold this one
        // back.
        if (_isPushing && !_server.API.Webservice.IsLeaving) return;
        (_isPushing, _hasChanged) = (true, false);
        // The tree is gathered here, but may be turned into text in a task: it mustn't change
        // after this.
        var islands = getVisitingData();
        _server.SendPacked(() => StorageController.StorageToString(islands), packed => Push(playerLevel, packed));
    }

    public void GetVisitingData(string userId, Action<IslandsVisitingData> onSuccess, Action onError) => _server.API.VisitingAPI.GetVisitingData(
        userId,
        DataVersion,
        ProfileData.Keys,
        reply => _routineRunner.StartRoutine(Read(reply, onSuccess, onError)),
        error =>
        {
            error.LogErrorResponse(nameof(NimbalIslandVisiting), "Failed to get visiting data");
            onError();
        });

    public void AddLike(string userId, Action onSuccess, Action onError) => _server.API.VisitingAPI.AddLike(userId, _ => onSuccess(), _ => onError());

    public void AddUniqueVisit(string userId, Action onSuccess, Action onError) => _server.API.VisitingAPI.AddUniqueVisit(userId, _ => onSuccess(), _ => onError());

    public StorageDictionary Serialize()
    {
        // A push without an answer may have failed, so it is stored as a change and repeated after
        // a restart.
        _storage.Set(HasChangedKey, _hasChanged || _isPushing);
        return _storage;
    }

    /// <summary>
    /// Success leaves _hasChanged alone: what was built during the push still goes out next time.
    /// </summary>
    private void Push(int playerLevel, string islands) => _server.API.VisitingAPI.PushVisitingData(
        DataVersion,
        _server.CloudStorage.SaveGuid,
        playerLevel,
        islands,
        _ => _isPushing = false,
        error =>
        {
            error.LogErrorResponse(nameof(NimbalIslandVisiting), "Failed to push visiting data.");
            (_isPushing, _hasChanged) = (false, true);
        });

    private static IEnumerator Read(NimbalGetVisitingDataResponse reply, Action<IslandsVisitingData> onSuccess, Action onError)
    {
        var reading = Task.Run(() => IslandsVisitingData.CreateFromResponseData(reply));
        while (!reading.IsCompleted) yield return null;
        // Result would throw for a failed task, so success is checked first; null counts as an
        // error, too.
        if (reading.IsCompletedSuccessfully && reading.Result is { } data) onSuccess(data);
        else onError();
    }
}
