using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Shows the island that is open, and changes it when another one is opened.</summary>
public sealed class IslandsManagerView : Component
{
    private const int FramesToSettle = 3;

    /// <summary>Whatever moves always asks for another picture or two.</summary>
    private const int FewPictures = 8;

    private const float LongestWaitForPictures = 1f;

    private Game? _game;
    private InputDisableRequestHandler? _inputDisableRequestHandler;

    /// <summary>None while there is no island, and the new one twice: when it stands, and when all of it is there.</summary>
    public event Action<IslandView?>? IslandChangedEvent;

    public bool IsLoading { get; private set; }

    public IslandView? CurrentIslandView { get; private set; }

    public IslandsManager IslandsManager => _game!.IslandsManager;

    public void Initialize(Game game, InputDisableRequestHandler inputDisableRequestHandler)
    {
        (_game, _inputDisableRequestHandler) = (game, inputDisableRequestHandler);
        IslandsManager.IslandChangedEvent += OnIslandChanged;
        if (IslandsManager.CurrentIsland is { } island) OnIslandChanged(island);
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        IslandsManager.IslandChangedEvent -= OnIslandChanged;
        IslandsManager.SetIsIslandLoading(false);
    }

    private void OnIslandChanged(Island? island)
    {
        if (IsLoading) Log.Error("Trying to open an island while loading.");
        else if (island is null) DestroyCurrentIsland();
        else Run(Load(island));
    }

    private IEnumerator Load(Island island)
    {
        IsLoading = true;
        IslandsManager.SetIsIslandLoading(true);
        var cover = CurrentIslandView is null ? null : new IslandLoadingPopupRequest(island.IslandId);
        try
        {
            if (cover is not null) yield return Cover(cover);
            DestroyCurrentIsland();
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
            IsLoading = false;
            IslandsManager.SetIsIslandLoading(false);
            cover?.SetIsLoaded();
        }
    }

    /// <summary>Ends when the old island can't be seen any more.</summary>
    private IEnumerator Cover(IslandLoadingPopupRequest cover)
    {
        var popupManager = _game!.PopupManager;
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
