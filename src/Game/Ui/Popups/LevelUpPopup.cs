/*
 * Shows the new level and a card for each thing it unlocks, then passes the reward on to a
 * separate popup. OnPopupOpen starts the Show coroutine, which rebuilds the cards, fits the window
 * to them and keeps Continue locked until the cards in sight have popped up. OnContinueClicked
 * requests the reward popup, if there is anything to give, and closes this one. The template in
 * the other half of the class supplies the nodes that are resized here.
 */
using System.Collections;

namespace Brambleholt.Ui;

public sealed class LevelUpPopupRequest(int level, Currencies reward) : PopupRequest(
    typeof(LevelUpPopup), dismissable: false, hiddenHudRegions: HUDRegionFlags.All, blockCurrencyPopoutBars: true)
{
    public int Level => level;

    public Currencies Reward => reward;
}

/// <summary>Celebrates a new level and shows what it opens up. The presents follow in a popup of their own.</summary>
public sealed partial class LevelUpPopup : Popup
{
    private const float SmallestWidth = 620f;
    private const float LargestWidth = 1130f;

    /// <summary>Before the first card pops up, and between two.</summary>
    private const float PopStart = 0.35f;
    private const float PopDelay = 0.12f;

    /// <summary>So many cards are seen at once: nobody has to wait for the rest.</summary>
    private const int CardsInSight = 6;

    private Properties? _properties;
    /// <summary>
    /// Set by the first click on Continue and reset on every opening, so that a reward is requested
    /// once per opening.
    /// </summary>
    private bool _claimed;

    public required OMBText LevelText { get; init; }

    public required Node UnlockedArea { get; init; }

    public required Node UnlockedRow { get; init; }

    /// <summary>There when the cards have been seen.</summary>
    public required OMBButton ContinueButton { get; init; }

    public required Rays Rays { get; init; }

    public required Engine.Animation.Particles Confetti { get; init; }

    public override string AnalyticsScreenName => "level_up";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _properties = model.Game!.Properties;
    }

    public void OnContinueClicked()
    {
        if (_claimed) return;
        _claimed = true;
        var reward = GetRequest<LevelUpPopupRequest>().Reward;
        // An empty reward gets no popup of its own; Continue then merely closes.
        if (reward.SumValues > 0)
        {
            var presents = new PopupSequence();
            presents.AddRequest(new ReceiveRewardPopupRequest(new Reward(new CurrenciesRewardOption(reward)), CurrenciesEarnedReason.LevelUp, WarehouseSource.Levelup));
            PopupManager.RequestSequence(presents);
        }

        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var levelUp = GetRequest<LevelUpPopupRequest>();
        // Needed for a popup that is opened again; otherwise Continue would stay without effect.
        _claimed = false;
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        LevelText.LocalizedString = Localization.Integer(levelUp.Level);
        Run(Show(LevelUnlocks.Get(_properties!, levelUp.Level)));
        Rays.StartAnimation();
        AudioManager.PlayClipWithLowerMusicVolume(Clip.LevelUp);
    }

    protected override void OnPopupOpened()
    {
        base.OnPopupOpened();
        Confetti.Play();
    }

    protected override void OnPopupClosed()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        Rays.StopAnimation();
        base.OnPopupClosed();
    }

    protected override void OnDestroy()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        base.OnDestroy();
    }

    private IEnumerator Show(IReadOnlyList<LevelUnlock> unlocks)
    {
        // Goes through a copy, as destroying nodes changes the list of children.
        foreach (var old in UnlockedRow.Children.ToArray()) old.Destroy();
        foreach (var unlock in unlocks) UnlockedRow.Add(LevelUnlocks.BuildCard(unlock));
        RewardItemView.PopUp(UnlockedRow, PopStart, PopDelay);
        // The parent is the column with the heading, so a level without unlocks shows neither
        // words nor an empty row.
        UnlockedArea.Parent!.SetActive(unlocks.Count > 0);
        // There is one gap fewer than cards, and an overhang at both ends: 3 cards take 3 card
        // widths + 2 × 14 + 2 × 14, which is 3 card widths + 56.
        var content = unlocks.Count * (LevelUnlocks.CardWidth + CardSpacing) - CardSpacing + 2f * Overhang;
        // Few cards leave the window at 620; many stop it at 1130, and the row scrolls within what
        // is left after the margins.
        var width = Math.Clamp(content + Shell.Margins, SmallestWidth, LargestWidth);
        Shell.SetWidth(width);
        UnlockedArea.Fixed(Math.Min(content, width - Shell.Margins), LevelUnlocks.CardHeight + Overhang + 4f);
        // Starts the row at its beginning, wherever it was scrolled to before.
        UnlockedArea.Get<ScrollArea>()!.NormalizedPosition = Vector2.Zero;

        ContinueButton.Interactable = false;
        // No card waits 0.35 seconds, 3 cards 0.35 + 3 × 0.12 = 0.71, and 6 or more 0.35 + 6 ×
        // 0.12 = 1.07.
        yield return Wait.Seconds(PopStart + Math.Min(unlocks.Count, CardsInSight) * PopDelay);
        ContinueButton.Interactable = true;
    }
}
