using System.Collections;

namespace Brambleholt.Friends;

/// <summary>Takes the player to other people's parks and back. His own goes on in the meantime, and is saved as always.</summary>
public sealed class ParkVisits : IReleasable
{
    private readonly IslandsManager _home;
    private readonly PopupManager _popupManager;
    private readonly RoutineRunner _routineRunner;
    private readonly Properties _properties;
    private readonly Device _device;
    private readonly IVisitingApi _server;
    private readonly UniqueVisitRegistrar _visits;
    private bool _isPreparing;

    public ParkVisits(
        IslandsManager home, PopupManager popupManager, RoutineRunner routineRunner, Properties properties, Device device, IVisitingApi server, UniqueVisitRegistrar visits)
    {
        (_home, _popupManager, _routineRunner, _properties, _device, _server, _visits) = (home, popupManager, routineRunner, properties, device, server, visits);
        home.CalledToIslandEvent += GoHome;
    }

    /// <summary>The player sets out for another park, or home.</summary>
    public event Action? VisitChangedEvent;

    /// <summary>Null at home.</summary>
    public IslandsVisitingData? VisitingData { get; private set; }

    public bool IsVisiting => VisitingData is not null;

    /// <summary>One at a time is made, so that the largest park opens quickly.</summary>
    public IslandId VisitedIsland { get; private set; }

    /// <summary>The park that was last entered, if it isn't the player's own.</summary>
    public Game? VisitedGame { get; private set; }

    /// <summary>One visit at a time, and none while a ship is under way.</summary>
    public void StartVisiting(string userId)
    {
        if (IsVisiting || _isPreparing || _home.IsLoadingIsland) return;
        _isPreparing = true;
        _ = Task.Run(Forever.ForVisits.ReadProperties);
        if (Friend.IsDummyFriend(userId))
        {
            _routineRunner.StartRoutine(VisitSampleFriend());
            return;
        }

        var loading = new GenericPopupRequest("cloudstorage_loading_visiting").SetTexts(Localization.Literal(""), Localization.Key("download_in_progress")).SetDismissable(false);
        _popupManager.RequestInActiveSequence(loading);
        _server.GetVisitingData(
            userId,
            data =>
            {
                _popupManager.RemovePopupRequest(loading, instant: true);
                SetOut(data);
                _visits.VisitedUser(userId);
            },
            () =>
            {
                _isPreparing = false;
                _popupManager.RemovePopupRequest(loading, instant: true);
                TellFailure();
            });
    }

    /// <summary>To another island of the same friend.</summary>
    public void OpenIsland(IslandId islandId)
    {
        if (VisitingData?.IsIslandUnlocked(islandId) != true || islandId == VisitedIsland || VisitedGame?.IslandsManager.IsLoadingIsland == true) return;
        VisitedIsland = islandId;
        VisitChangedEvent?.Invoke();
    }

    /// <summary>The park is shown anew, and that begins at home.</summary>
    public void ForgetVisit()
    {
        VisitedGame?.Release();
        (VisitedGame, VisitingData, VisitedIsland) = (null, null, IslandId.Island01);
        _popupManager.IsVisiting = false;
    }

    public void StopVisiting() => _home.OpenIsland(IslandId.Island01);

    /// <summary>
    /// Closes the park that was left and opens the other one, which takes a moment: whoever shows it calls this when nothing else can
    /// be seen. Null is the player's own.
    /// </summary>
    public Game? EnterPark()
    {
        VisitedGame?.Release();
        VisitedGame = null;
        _popupManager.IsVisiting = IsVisiting;
        if (VisitingData is not { } data) return null;
        try
        {
            return VisitedGame = VisitedPark.Open(data, VisitedIsland, _device);
        }
        catch (Exception exception)
        {
            // A stranger's park may make no sense at all: then nobody goes there.
            Log.Warning($"The park of {data.UserId} can't be visited: {exception.Message}");
            VisitingData = null;
            _popupManager.IsVisiting = false;
            VisitChangedEvent?.Invoke();
            TellFailure();
            return null;
        }
    }

    public void Release()
    {
        _home.CalledToIslandEvent -= GoHome;
        VisitedGame?.Release();
    }

    /// <summary>Whoever is called to one of his own islands goes there.</summary>
    private void GoHome(IslandId islandId)
    {
        if (!IsVisiting) return;
        (VisitingData, VisitedIsland) = (null, islandId);
        VisitChangedEvent?.Invoke();
    }

    private IEnumerator VisitSampleFriend()
    {
        var building = Task.Run(() => SampleFriendPark.Build(_properties));
        while (!building.IsCompleted) yield return null;
        SetOut(building.Result);
    }

    private void SetOut(IslandsVisitingData data)
    {
        _isPreparing = false;
        // He has changed his mind meanwhile, and sails elsewhere.
        if (_home.IsLoadingIsland) return;
        (VisitingData, VisitedIsland) = (data, IslandId.Island01);
        VisitChangedEvent?.Invoke();
    }

    private void TellFailure() => _popupManager.RequestInActiveSequence(GenericPopupRequest.NimbalErrorPopup(Localization.Key("orvworks.general_error")));
}
