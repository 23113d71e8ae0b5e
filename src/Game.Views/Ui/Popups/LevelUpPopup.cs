/*
 * Fills the window for each request and runs the celebration in order. OnPopupOpen sets the
 * number, rebuilds the presents and calls Show, which fits the width to the cards and starts star
 * and cards; OnAnimationFinished then brings up the continue button. Closing goes through the
 * queue, after which Settle hands over the reward. The instance is used again, so opening must
 * clear what the last request left.
 */
namespace Brambleholt.Ui;

/// <summary>Celebrates a new level and shows what it opens up and what it brings.</summary>
public sealed partial class LevelUpPopup : Popup<LevelUpPopupRequest>
{
    private const float SmallestWidth = 620f;
    private const float LargestWidth = 1130f;

    public OMBText LevelText { get; } = Kit.Text(FontSize.Size80, TextStyleType.GoldSh);

    public Node UnlockedArea { get; }

    public RewardsScrollRect Unlocked { get; }

    /// <summary>They are the player's when he goes on.</summary>
    public Node Presents { get; } = Kit.Row("Presents", 22f);

    /// <summary>The star rises.</summary>
    public Tweener OpenTweener { get; }

    /// <summary>The button comes when the cards have been seen.</summary>
    public Tweener ContinueTweener { get; }

    public OMBButton ContinueButton { get; } = Kit.Button("Continue", ButtonStyleType.RectangleLargeRoundedGreen, "continue");

    public Rays Rays { get; } = Kit.Rays(620f);

    /// <summary>The title can't keep still.</summary>
    public TextWaveAnimation TitleWave { get; } = new() { CharacterYOffset = 9f, DelayBetweenCharacters = 0.07f, AnimationDuration = 0.5f, LoopDelay = 2f };

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public override string AnalyticsScreenName => "level_up";

    public override void OnBackButtonPressed()
    {
        // Unlike the base method, this doesn't ask whether the request is dismissable, only
        // whether the window has finished opening.
        if (IsOpened) OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        LevelText.LocalizedString = Localization.Integer(Request.Level);
        foreach (var old in Presents.Children.ToArray()) old.Destroy();
        // Measured against the smallest width, because Show settles the real one only afterwards.
        foreach (var present in RewardRow.BuildAll(new Reward(new CurrenciesRewardOption(Request.Reward)), SmallestWidth - Shell.Margins)) Presents.Add(present);
        Presents.SetActive(Presents.Children.Count > 0);
        Show(LevelUnlocks.Get(Game, Request.Level));
        Rays.StartAnimation();
        AudioManager.PlayClipWithLowerMusicVolume(Clip.LevelUp);
    }

    protected override void OnPopupOpened()
    {
        base.OnPopupOpened();
        Confetti.Play();
        // Where letters join, they would tear.
        if (Localization.ReadsFromRight) return;
        TitleWave.Initialize(Game.Timing);
        TitleWave.Play();
    }

    protected override void Settle(LevelUpPopupRequest request)
    {
        // Takes the level from the argument, not from Request, which is already null here after an
        // instant close.
        Game.GameState.HandOverLevelReward(request.Level);
        LevelUpNews.Tell(Game, request.Level);
    }

    /// <summary>
    /// Undoes the push in OnPopupOpen as closing begins, without waiting for the closing animation.
    /// </summary>
    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);

    protected override void OnPopupClosed()
    {
        Rays.StopAnimation();
        base.OnPopupClosed();
    }

    private void Show(IReadOnlyList<LevelUnlock> unlocks)
    {
        UnlockedArea.Parent!.SetActive(unlocks.Count > 0);
        // A step is a card and its gap. The last card has no gap after it, but both ends get an
        // overhang: three cards make 3 widths + 2 × 14 + 2 × 14. If that is too wide, a room of
        // 4.8 steps shrinks to 4.5, and one of 4.3 to 3.5.
        const float step = LevelUnlocks.CardWidth + CardSpacing;
        var content = unlocks.Count * step - CardSpacing + 2f * Overhang;
        var room = LargestWidth - Shell.Margins;
        // The last card is cut in the middle: that says that there are more.
        if (content > room) room = (MathF.Floor(room / step - 0.5f) + 0.5f) * step;
        var width = Math.Clamp(Math.Min(content, room) + Shell.Margins, SmallestWidth, LargestWidth);
        Shell.SetWidth(width);
        UnlockedArea.Fixed(Math.Min(content, width - Shell.Margins), LevelUnlocks.CardHeight + Overhang + 4f);
        // Puts the button back to its start, since an earlier opening may have left it fully
        // grown.
        ContinueTweener.StopAndReset(resetToEnd: false);
        OpenTweener.PlayFromStart();
        Unlocked.Initialize(unlocks.Select(LevelUnlocks.BuildCard));
        Unlocked.StartAnimation();
    }

    private void OnAnimationFinished()
    {
        // Brings star and words to their end, in case the cards are done before them.
        OpenTweener.StopAndReset(resetToEnd: true);
        ContinueTweener.Play();
    }
}
