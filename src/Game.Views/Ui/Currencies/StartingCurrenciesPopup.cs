/*
 * Shows the two starting gifts side by side and lets each be multiplied before both are collected.
 * Opening the window first settles the case in which neither can be multiplied by a film, then
 * draws both cards from the manager's rewards. Each card keeps the reward it was last given and
 * draws itself again after a tap. The collect button only plays a sound and closes the window; the
 * payout stands in Settle.
 */
namespace Brambleholt.Ui;

/// <summary>What a new park begins with. Each half can be doubled by a film, once.</summary>
public sealed class StartingCurrenciesPopup : Popup<StartingCurrenciesPopupRequest>
{
    private readonly Node _invitation = new("Invitation", Kit.Text("starting_gift_double", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18));

    public StartingCurrenciesPopup() : base(new PopupShell("StartingCurrenciesPopup", 790f, 0f, "starting_gift"))
    {
        // With the usual close button hidden, the collect button is what leads out of here.
        Shell.CloseButton.Node.SetActive(false);
        Shell.FitHeight(16f, _invitation.Preferring(600f, 40f), Kit.Row("Gifts", 20f, Cash.Node, Gold.Node), Kit.ButtonRow(CollectButton.Node));
        CollectButton.Clicked += OnCollectClicked;
    }

    public StartingGift Cash { get; } = new("Cash");

    public StartingGift Gold { get; } = new("Gold");

    public OMBButton CollectButton { get; } = Kit.Button("Collect", ButtonStyleType.RectangleLargeRoundedGreen, "rewards.collect");

    public override string AnalyticsScreenName => "starting_currencies";

    private StartingCurrenciesManager Manager => Game.StartingCurrenciesManager;

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.ShowSpeaker(Game.TutorialProgress.TutorialCharacterType.GetPicture("joy"));
        // Without a film there is nothing to ask: it is all his.
        if (!Manager.StartingCashReward.CanMultiply && !Manager.StartingGoldReward.CanMultiply)
        {
            // This needs both to be out of films. If only cash can still be multiplied, gold stays
            // as it is here, and a tap on its own button multiplies it.
            Manager.StartingCashReward.MultiplyWithoutVideo(byUserInput: false);
            Manager.StartingGoldReward.MultiplyWithoutVideo(byUserInput: false);
        }

        _invitation.SetActive(Manager.StartingCashReward.CanMultiply || Manager.StartingGoldReward.CanMultiply);
        // The cards come after the multiplying above, because Show copies the amount and the state
        // as they are at that moment.
        Cash.Show(Manager.StartingCashReward);
        Gold.Show(Manager.StartingGoldReward);
    }

    protected override void Settle(StartingCurrenciesPopupRequest request) => Manager.CollectAllCurrencies();

    private void OnCollectClicked()
    {
        AudioManager.PlayClip(Clip.ChestCollect);
        OnCloseClicked();
    }
}

/// <summary>One of the two, with the film that doubles it.</summary>
public sealed class StartingGift
{
    private readonly Picture _icon = Kit.Icon();
    private readonly OMBText _amount = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, minSize: FontSize.Size22);
    /// <summary>
    /// Takes nearly the same place as DoubleButton: Show turns on exactly one of them, by
    /// IsMultiplied.
    /// </summary>
    private readonly Node _done = new("Done", Kit.Icon("ui/sign/check"));
    /// <summary>
    /// Null until the first Show; a tap before that does nothing.
    /// </summary>
    private VideoMultipliedReward? _reward;

    public StartingGift(string name)
    {
        Node = new Node(name, Kit.Panel("card/common"))
        {
            new Node("Icon", _icon).Sized(96f, 96f).At(TextAnchor.UpperCenter, 0f, -14f),
            new Node("Amount", _amount).AlongTop(50f, 112f, 12f, 12f),
            DoubleButton.Node.Sized(150f, 60f).At(TextAnchor.LowerCenter, 0f, 14f),
            _done.Sized(56f, 56f).At(TextAnchor.LowerCenter, 0f, 16f),
        }.Fixed(250f, 246f);
        DoubleButton.Clicked += OnDoubleClicked;
    }

    public Node Node { get; }

    public OMBButton DoubleButton { get; } = FilmButton.BuildSmall("Double");

    /// <summary>
    /// Nothing here listens to the reward, so whoever changes it has to call this again.
    /// </summary>
    public void Show(VideoMultipliedReward reward)
    {
        _reward = reward;
        _icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(reward.Currency);
        _amount.LocalizedString = Localization.Integer(reward.Currency.Value);
        DoubleButton.Node.SetActive(!reward.IsMultiplied);
        _done.SetActive(reward.IsMultiplied);
    }

    /// <summary>If there is no film any more, that isn't the player's fault.</summary>
    private void OnDoubleClicked()
    {
        if (_reward is not { } reward) return;
        // What the film reports is ignored: the card is simply drawn again from the reward's own
        // state.
        if (reward.CanMultiply) reward.MultiplyWithVideo(_ => Show(reward));
        else reward.MultiplyWithoutVideo(byUserInput: true);
        // Draws at once, which the way without a film relies on, as it has no callback.
        Show(reward);
    }
}
