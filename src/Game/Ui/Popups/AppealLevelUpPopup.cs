/*
 * Shows the park's new appeal level and three gains, with rays, confetti and a sound. The request
 * carries the numbers, the template builds the window once per popup, and OnPopupOpen copies the
 * numbers into the views. The request can't be dismissed and the close button is hidden, so the
 * window offers the Continue button as its way out. Opening also asks for an unlimited frame rate,
 * which Release gives back.
 */
namespace Brambleholt.Ui;

/// <summary>
/// Carries plain amounts to the popup, which passes them to its three gain views. All the display's
/// regions are hidden while it is requested.
/// </summary>
public sealed class AppealLevelUpPopupRequest(int level, long profitReward, long capacityReward, long guestsReward) : PopupRequest(
    typeof(AppealLevelUpPopup), dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public int Level => level;

    public long ProfitReward => profitReward;

    public long CapacityReward => capacityReward;

    public long GuestsReward => guestsReward;
}

/// <summary>More people have heard of the park: what the gate brings in from now on.</summary>
public sealed class AppealLevelUpPopup : Popup
{
    public static readonly Template<AppealLevelUpPopup> Template = new(() =>
    {
        var shell = new PopupShell("AppealLevelUpPopup", 640f, 0f, "appeal_level_up");
        // Goes with dismissable: false in the request: the player has to answer with Continue.
        shell.CloseButton.Node.SetActive(false);
        var level = Kit.Text(FontSize.Size60, TextStyleType.BordeauxSh);
        var rays = Kit.Rays(520f);
        // The order of the children matters: the rays come first, the heart over them and the
        // number last, so that it stays readable.
        var heart = new Node("Level")
        {
            rays.Node.At(TextAnchor.MiddleCenter),
            new Node("Heart", Kit.Icon("currency/Appeal")).Sized(200f, 200f).At(TextAnchor.MiddleCenter),
            new Node("Number", level).Sized(150f, 110f).At(TextAnchor.MiddleCenter, 0f, 6f),
        };
        var (profit, capacity, guests) = (GainView.Build("currency/Cash", "profit_amount"), GainView.Build("currency/Cash", "profit_storage"), GainView.Build("ui/sign/people", "guests"));
        var proceed = Kit.Button("Continue", ButtonStyleType.RectangleLargeRoundedGreen, "continue");
        var whose = Kit.Text("your_park", FontSize.Size30, TextStyleType.BrownDefault);
        shell.FitHeight(20f, heart.Fixed(300f, 190f), new Node("Whose", whose), Kit.Row("Gains", 16f, profit.Node, capacity.Node, guests.Node), Kit.ButtonRow(proceed.Node));
        var confetti = Kit.Particles("Confetti", UiParticleLooks.Confetti);
        shell.Root.Add(confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        var popup = shell.Complete(new AppealLevelUpPopup
        {
            Shell = shell,
            AppealLevelText = level,
            ProfitItem = profit,
            CapacityItem = capacity,
            GuestsItem = guests,
            Rays = rays,
            Confetti = confetti,
        });
        // Can be wired only now, as the handler belongs to the popup that Complete has just
        // returned.
        proceed.Clicked += popup.OnCloseClicked;
        return popup;
    });

    public required OMBText AppealLevelText { get; init; }

    public required GainView ProfitItem { get; init; }

    public required GainView CapacityItem { get; init; }

    public required GainView GuestsItem { get; init; }

    public required Rays Rays { get; init; }

    public required Engine.Animation.Particles Confetti { get; init; }

    public override string AnalyticsScreenName => "appeal_level_up";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Has to be matched by the pop in Release, with the same source.
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.AppealLevelUpPopup);
        var levelUp = GetRequest<AppealLevelUpPopupRequest>();
        AppealLevelText.LocalizedString = Localization.Integer(levelUp.Level);
        ProfitItem.Show(levelUp.ProfitReward);
        CapacityItem.Show(levelUp.CapacityReward);
        GuestsItem.Show(levelUp.GuestsReward);
        Rays.StartAnimation();
        Confetti.Play();
        AudioManager.PlayClipWithLowerMusicVolume(Clip.LevelUp);
    }

    /// <summary>
    /// Counterpart of the push in OnPopupOpen. If the two named different sources, the request made
    /// on opening would stay in force.
    /// </summary>
    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.AppealLevelUpPopup);

    protected override void OnPopupClosed()
    {
        Rays.StopAnimation();
        base.OnPopupClosed();
    }
}
