/*
 * Celebrates a new appeal level, lets the player name the park and lists what the level brings.
 * The request carries the numbers; the constructor builds a fixed set of gain views, and
 * OnPopupOpen fills as many as GetGains has use for. Nothing is handed out here, the presents are
 * only shown. Opening also asks for an unlimited frame rate, which Release gives back.
 */
namespace Brambleholt.Ui;

/// <summary>
/// Not dismissable, and the display is hidden entirely, so the popup's own button has to lead out.
/// </summary>
public sealed class AppealLevelUpPopupRequest(int level, long profitReward, long capacityReward, long guestsReward, Currencies presents) : PopupRequest(
    dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public int Level => level;

    public long ProfitReward => profitReward;

    public long CapacityReward => capacityReward;

    public long GuestsReward => guestsReward;

    /// <summary>They are handed over when the window is closed.</summary>
    public Currencies Presents => presents;
}

/// <summary>More people have heard of the park: who comes from now on, what they bring, and only then what the gate earns.</summary>
public sealed class AppealLevelUpPopup : Popup<AppealLevelUpPopupRequest>
{
    /// <summary>
    /// Both the number of views built and the limit on gains shown, so an index below it fits
    /// Gains.
    /// </summary>
    private const int MostGains = 4;

    public AppealLevelUpPopup() : base(new PopupShell("AppealLevelUpPopup", 820f, 0f, "appeal_level_up"))
    {
        // With the cross hidden, the continue button takes over its task through OnCloseClicked.
        Shell.CloseButton.Node.SetActive(false);
        var heart = new Node("Level")
        {
            Rays.Node.At(TextAnchor.MiddleCenter),
            new Node("Heart", Kit.Icon("currency/Appeal")).Sized(200f, 200f).At(TextAnchor.MiddleCenter),
            new Node("Number", AppealLevelText).Sized(150f, 110f).At(TextAnchor.MiddleCenter, 0f, 6f),
        };
        Shell.FitHeight(20f, heart.Fixed(300f, 190f), NameField.Node.Preferring(360f, 56f), Kit.Row("Gains", 16f, [.. Gains.Select(gain => gain.Node)]), Kit.ButtonRow(ContinueButton.Node));
        Shell.Root.Add(Confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        NameField.CharacterLimit = IslandsManager.MaxZooNameCharacters;
        NameField.TextChanged += name =>
        {
            // The name is taken over with each change, so closing has nothing left to save. An
            // unchanged name isn't written back, which covers the one that OnPopupOpen puts into
            // the field.
            if (name != Game.IslandsManager.ZooName) Game.IslandsManager.SetZooName(name);
        };
        ContinueButton.Clicked += OnCloseClicked;
    }

    public OMBButton ContinueButton { get; } = Kit.Button("Continue", ButtonStyleType.RectangleLargeRoundedGreen, "continue");

    /// <summary>Whoever is talked about wants a name.</summary>
    public TextField NameField { get; } = Kit.Field("Name", "my_park");

    public OMBText AppealLevelText { get; } = Kit.Text(FontSize.Size60, TextStyleType.BordeauxSh);

    public IReadOnlyList<GainView> Gains { get; } = [.. Enumerable.Range(0, MostGains).Select(_ => GainView.Build())];

    public Rays Rays { get; } = Kit.Rays(520f);

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public override string AnalyticsScreenName => "appeal_level_up";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Release must pop the same source, or the request would outlive the popup.
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.AppealLevelUpPopup);
        AppealLevelText.LocalizedString = Localization.Integer(Request.Level);
        NameField.Text = Game.IslandsManager.ZooName;
        // Empty gains go before the limit counts, so they don't use up a place. Guests, three
        // presents and profit make five, and the profit is dropped.
        var gains = GetGains().Where(gain => gain.Amount > 0).Take(MostGains).ToArray();
        for (var i = 0; i < MostGains; i++)
        {
            // The views are reused, so those left over from a fuller level have to be hidden.
            Gains[i].Node.SetActive(i < gains.Length);
            if (i < gains.Length) Gains[i].Show(gains[i].Icon, gains[i].Name, gains[i].Amount);
        }

        Rays.StartAnimation();
        Confetti.Play();
        AudioManager.PlayClipWithLowerMusicVolume(Clip.LevelUp);
    }

    /// <summary>What the player looks forward to comes first; money is everywhere.</summary>
    private IEnumerable<(Sprite? Icon, ILocalizedString Name, long Amount)> GetGains()
    {
        yield return (Sprites.Get("ui/sign/people"), Localization.Key("guests"), Request.GuestsReward);
        // False sorts first, so gold and cash come after the other presents, and each group keeps
        // its order.
        foreach (var present in Request.Presents.OrderBy(present => present.ToCurrencyType() is CurrencyType.Gold or CurrencyType.Cash))
            yield return (CurrencySpriteAssetCollection.GetCurrencySprite(present), present.ToCurrencyType().ToLocalization(present.Value).ToCapital(), present.Value);
        // This and the next gain share an icon; only their names tell them apart.
        yield return (Sprites.Get("currency/Cash"), Localization.Key("profit_amount"), Request.ProfitReward);
        yield return (Sprites.Get("currency/Cash"), Localization.Key("profit_storage"), Request.CapacityReward);
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.AppealLevelUpPopup);

    protected override void OnPopupClosed()
    {
        // BasePopup calls this when the closing animation has ended, so the rays turn until then;
        // the base call hides the node.
        Rays.StopAnimation();
        base.OnPopupClosed();
    }
}
