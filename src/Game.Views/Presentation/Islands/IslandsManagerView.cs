using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Shows the island that is open, at home or where the player is on a visit, and changes it when another one is opened.</summary>
public sealed class IslandsManagerView : Component
{
    private const int FramesToSettle = 3;

    /// <summary>Whatever moves always asks for another picture or two.</summary>
    private const int FewPictures = 8;

    private const float LongestWaitForPictures = 1f;

    private const float LongestFarewell = 1f;

    /// <summary>Visitors look, ask people, and touch nothing. Signs know by themselves which of them are for visitors.</summary>
    private static readonly InputDisableRequest VisitingRequest = new(InputDisableRequestSource.Visiting, InputHandlerFlags.IslandInput);

    private Game? _home;

    /// <summary>Whose islands are shown: the player's own game or one that he visits.</summary>
    private Game? _game;
    private InputDisableRequestHandler? _inputDisableRequestHandler;

    /// <summary>None while there is no island, and the new one twice: when it stands, and when all of it is there.</summary>
    public event Action<IslandView?>? IslandChangedEvent;

    public bool IsLoading { get; private set; }

    public IslandView? CurrentIslandView { get; private set; }

    public IslandsManager IslandsManager => _game!.IslandsManager;

    public void Initialize(Game game, InputDisableRequestHandler inputDisableRequestHandler)
    {
        (_home, _game, _inputDisableRequestHandler) = (game, game, inputDisableRequestHandler);
        game.ParkVisits.VisitChangedEvent += OnVisitChanged;
        IslandsManager.IslandChangedEvent += OnIslandChanged;
        if (IslandsManager.CurrentIsland is { } island) OnIslandChanged(island);
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        _home!.ParkVisits.VisitChangedEvent -= OnVisitChanged;
        IslandsManager.IslandChangedEvent -= OnIslandChanged;
        SetIsLoading(false);
    }

    private void OnIslandChanged(Island? island)
    {
        if (IsLoading) Log.Error("Trying to open an island while loading.");
        else if (island is null) DestroyCurrentIsland();
        else Run(Load(new IslandLoadingPopupRequest(island.IslandId), () => island));
    }

    private void OnVisitChanged()
    {
        // Who finds no park where he wanted to go is on his way home already.
        if (!IsLoading) Run(Load(new IslandLoadingPopupRequest(_home!.ParkVisits.VisitedIsland, _home.ParkVisits.VisitingData?.ZooName), EnterPark));
    }

    private Island? EnterPark()
    {
        IslandsManager.IslandChangedEvent -= OnIslandChanged;
        _game = _home!.ParkVisits.EnterPark() ?? _home;
        IslandsManager.IslandChangedEvent += OnIslandChanged;
        if (_game == _home) _inputDisableRequestHandler!.RequestEnableInput(VisitingRequest);
        else _inputDisableRequestHandler!.RequestDisableInput(VisitingRequest);
        return IslandsManager.CurrentIsland;
    }

    /// <param name="enter">Where the player arrives: asked when nothing else is seen.</param>
    private IEnumerator Load(IslandLoadingPopupRequest cover, Func<Island?> enter)
    {
        SetIsLoading(true);
        try
        {
            if (CurrentIslandView is not null) yield return Cover(cover);
            DestroyCurrentIsland();
            if (enter() is not { } island) yield break;
            CurrentIslandView = IslandView.Template.New(Node);
            CurrentIslandView.Initialize(island, _game!, _inputDisableRequestHandler!);
            IslandChangedEvent?.Invoke(CurrentIslandView);
            yield return CurrentIslandView.LoadIslandRoutine();
            IslandChangedEvent?.Invoke(CurrentIslandView);
            yield return new WaitForFrames(FramesToSettle);
            for (var end = Clock.UnscaledTime + LongestWaitForPictures; Display.AwaitedPictures > FewPictures && Clock.UnscaledTime < end;)
                yield return null;
        }
        finally
        {
            // Whatever went wrong, nobody is left before a loading screen.
            SetIsLoading(false);
            cover.SetIsLoaded();
        }
    }

    /// <summary>Nobody sets out from home either while the player arrives somewhere.</summary>
    private void SetIsLoading(bool isLoading)
    {
        IsLoading = isLoading;
        // Where the player is comes last: a voyage that he wished for meanwhile begins at once, and is loading then.
        if (_game != _home) _home!.IslandsManager.SetIsIslandLoading(isLoading);
        IslandsManager.SetIsIslandLoading(isLoading);
    }

    /// <summary>Ends when the old island can't be seen any more.</summary>
    private IEnumerator Cover(IslandLoadingPopupRequest cover)
    {
        var popupManager = _home!.PopupManager;
        // The last voyage may have ended a moment ago, and its window is still going.
        for (var end = Clock.UnscaledTime + LongestFarewell; popupManager.IsPopupRequested<IslandLoadingPopupRequest>() && Clock.UnscaledTime < end;) yield return null;
        popupManager.RequestInActiveSequence(cover);
        while (!cover.IsShowingPopup && popupManager.IsPopupRequested(cover)) yield return null;
    }

    private void DestroyCurrentIsland()
    {
        if (CurrentIslandView is null) return;
        CurrentIslandView.Node.Destroy();
        CurrentIslandView = null;
        IslandChangedEvent?.Invoke(null);
    }
}
