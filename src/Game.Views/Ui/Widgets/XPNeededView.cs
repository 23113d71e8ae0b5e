using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A bubble that says how much experience the next level still takes.</summary>
public sealed class XPNeededView : Component
{
    private const float ShowTime = 3f;

    private GameState? _gameState;
    private bool _isShowing;
    private Routine? _hideAfterDelayRoutine;

    public required OMBText Text { get; init; }

    /// <summary>Forwards it comes, backwards it goes.</summary>
    public required Tweener ShowTweener { get; init; }

    public void Initialize(GameState gameState)
    {
        _gameState = gameState;
        Hide(animated: false);
    }

    public void OnClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        if (_isShowing) Hide(animated: true);
        else Show();
    }

    public void Show()
    {
        if (_gameState is not { ReachedMaxLevel: false }) return;
        _isShowing = true;
        Text.LocalizedString = Localization.Format(Localization.Key("xp_needed"), Localization.Integer(_gameState.GetRemainingXpForLevel()));
        ShowTweener.StopIfPlaying();
        ShowTweener.Play();
        _hideAfterDelayRoutine?.Stop();
        _hideAfterDelayRoutine = Run(HideAfterDelay());
    }

    public void Hide(bool animated)
    {
        _isShowing = false;
        _hideAfterDelayRoutine?.Stop();
        if (animated) ShowTweener.PlayReverseFromEnd();
        else ShowTweener.StopAndReset(resetToEnd: false);
    }

    protected override void OnDisable() => Hide(animated: false);

    private IEnumerator HideAfterDelay()
    {
        yield return Wait.Seconds(ShowTime);
        Hide(animated: true);
    }
}
