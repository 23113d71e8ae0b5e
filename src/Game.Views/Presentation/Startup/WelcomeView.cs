using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>The title screen: after a moment for the picture alone, its buttons come.</summary>
public sealed class WelcomeView : Component
{
    private const string ScreenName = "welcome_scene";

    private Model? _model;
    private SceneLoader? _sceneLoader;
    private WelcomeScenePopupManagerView? _popupManagerView;
    private bool _hasClickedPlay;
    private bool _skipAnimation;

    public required Node HudRoot { get; init; }

    public required IReadOnlyList<Tweener> PlayTweeners { get; init; }

    public required WelcomeSceneInfoBarView InfoBarView { get; init; }

    public float AnimationDuration { get; init; } = 0.3f;

    /// <summary>Without a model something went wrong, and there is nothing to play.</summary>
    public bool HasGameCrashed => _model is null;

    public void Initialize(Model? model, SceneLoader sceneLoader, WelcomeScenePopupManagerView popupManagerView)
    {
        (_model, _sceneLoader, _popupManagerView) = (model, sceneLoader, popupManagerView);
        ScreenView.PushScreenView(ScreenName);
        InfoBarView.Initialize(model);
        Run(PlayIntro());
    }

    public void OnPlayClick()
    {
        if (_hasClickedPlay) return;
        AudioManager.PlayClip(Clip.ButtonClick);
        _hasClickedPlay = !HasGameCrashed;
        if (_model is null) _popupManagerView!.ShowModelCrashedPopup();
        else if (_model.Forever.Server?.CloudStorage.LastResolutionResult == ConflictSolution.PickCloud) _sceneLoader!.LoadScene(new SessionRestartSceneRequest(_model));
        else _sceneLoader!.LoadScene(new GameSceneRequest(_model));
    }

    public void OnSkipAnimationClicked() => _skipAnimation = true;

    protected override void OnDestroy()
    {
        if (_sceneLoader is not null) ScreenView.PopScreenView(ScreenName);
    }

    private IEnumerator PlayIntro()
    {
        HudRoot.SetActive(false);
        var end = Clock.Time + AnimationDuration;
        // A button below the cover would be seen before it can be touched.
        while (Clock.Time < end && !_skipAnimation || Loader.IsLoading) yield return null;
        yield return _popupManagerView!.AskForConsent();
        HudRoot.SetActive(true);
        foreach (var tweener in PlayTweeners) tweener.Play();
        // Whoever looks at the title leaves time for the island behind it.
        if (_model?.Game?.IslandsManager.CurrentIsland is { } island) IslandGround.Prepare(island);
    }
}

/// <summary>What a player tells the makers when something is wrong: who they are, and which game they have.</summary>
public sealed class WelcomeSceneInfoBarView : Component
{
    public required OMBText PlayerIdLabel { get; init; }

    public required OMBText VersionLabel { get; init; }

    public void Initialize(Model? model)
    {
        PlayerIdLabel.LocalizedString = Localization.Format(
            Localization.Key("your_support_id"), model is null ? Localization.Key("unknown") : Localization.Literal(model.Device.User.SupportId));
        VersionLabel.LocalizedString = Localization.Format(
            Localization.Key("your_game_version"), Localization.Literal(OMBGameVersion.GetCurrentVersion().ToString()));
    }
}
