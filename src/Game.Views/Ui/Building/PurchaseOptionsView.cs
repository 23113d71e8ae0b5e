/*
 * Pairs an offer, made of a timed and an instant price with an action for each, with the two
 * buttons that sell it. Build wires the buttons once to whatever offer the view holds at the
 * moment of the click, so Show may be called again with another offer and no handler piles up.
 * Watch gives both buttons the buyer's game state, and Show then fills in prices, words and
 * bonuses. A click before the first Show does nothing, since no offer is held yet.
 */
namespace Brambleholt.Ui;

/// <summary>Something that can be had for its price and some patience, or for gold at once.</summary>
/// <param name="ActionKey">What is done.</param>
public sealed record PurchaseOffer(
    string ActionKey, DiscountableCurrency TimedPrice, double Seconds, Action TimedAction, DiscountableCurrency InstantPrice, Action InstantAction)
{
    /// <summary>Both prices as they are now, of what may change while the player looks; null once it can't be had.</summary>
    public Func<(DiscountableCurrency Timed, DiscountableCurrency Instant)?>? Now { get; init; }

    /// <summary>What comes on top for the patient.</summary>
    public Currency TimedBonus { get; init; } = Currency.Invalid;

    /// <summary>
    /// What comes on top for paying at once. The default is invalid, which ShowBonus takes as no
    /// tag at all.
    /// </summary>
    public Currency InstantBonus { get; init; } = Currency.Invalid;

    /// <summary>It is paid when a place has been found.</summary>
    public bool IsPlacedFirst { get; init; }

    /// <summary>Above 1 the wait is shorter than it says.</summary>
    public double TimeScale { get; init; } = 1.0;

    /// <summary>
    /// There must be a wait to skip and a price above zero. An offer of 3600 seconds with an
    /// instant price of 50 has the second button; with 0 seconds, or a price of 0, it has only the
    /// first.
    /// </summary>
    public bool HasInstantOption => Seconds > 0.0 && InstantPrice.OriginalCurrency.Value > 0;

    /// <summary>What the player looks for in his purse.</summary>
    public CurrencyType[] Currencies =>
    [
        TimedPrice.OriginalCurrency.ToCurrencyType(),
        .. HasInstantOption ? [InstantPrice.OriginalCurrency.ToCurrencyType()] : (CurrencyType[])[],
        .. Seconds > 0.0 ? [CurrencyType.Crane] : (CurrencyType[])[],
    ];

    /// <param name="done">It has begun, or is there.</param>
    public static PurchaseOffer ForUpgrade(UpgradeBuildingModule module, string actionKey, Action done)
    {
        // Read once, so the duration and both bonuses stay those of this level for the life of the
        // offer. The costs in Now are asked of the module again on each call, and turn to null as
        // soon as CanUpgrade is false.
        var level = module.CurrentLevelProperties;
        return new PurchaseOffer(
            actionKey,
            module.TimedUpgradeCost,
            level.UpgradeDurationSeconds,
            () => module.StartUpgradeWhenCraneAvailable(done),
            module.InstantUpgradeCost, () => module.UpgradeImmediately(done))
        {
            Now = () => module.CanUpgrade ? (module.TimedUpgradeCost, module.InstantUpgradeCost) : null,
            TimedBonus = level.TimedUpgradeReward,
            InstantBonus = level.InstantUpgradeReward,
            TimeScale = module.UpgradeTimeGroup.Scale,
        };
    }
}

/// <summary>The two ways to have something, beside each other. What takes no time has but one price.</summary>
public sealed class PurchaseOptionsView : Component
{
    /// <summary>
    /// The offer shown last. Both click handlers read it when they run, so replacing it is enough
    /// to change what the buttons do.
    /// </summary>
    private PurchaseOffer? _offer;

    public required CurrencyButton TimedButton { get; init; }

    public required OMBText TimedText { get; init; }

    /// <summary>Time runs faster just now.</summary>
    public required Node TimedBoost { get; init; }

    public required CurrencyView TimedBonus { get; init; }

    public required CurrencyButton InstantButton { get; init; }

    public required CurrencyView InstantBonus { get; init; }

    public Box TimedPurchaseButtonMaskTransform => TimedButton.Node.RequireBox();

    public Box InstantPurchaseButtonMaskTransform => InstantButton.Node.RequireBox();

    public static PurchaseOptionsView Build()
    {
        var time = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        // The time text is handed to the timed button as its caption, so Show can rewrite it for
        // each offer. The instant button's caption is a fixed key and is never touched again.
        var (timed, instant) = (PriceButton.Build("Timed", time), PriceButton.Build("Instant", "or_at_once"));
        var view = new PurchaseOptionsView
        {
            TimedButton = timed,
            TimedText = time,
            TimedBoost = new Node("Boost", Kit.Icon("ui/sign/speed")).Sized(44f, 44f).At(TextAnchor.UpperLeft, -14f, 10f).AtReadingSide(),
            TimedBonus = AddBonus(timed),
            InstantButton = instant,
            InstantBonus = AddBonus(instant),
        };
        timed.Button.Node.Preferring(260f, 96f).Add(view.TimedBoost);
        instant.Button.Node.Preferring(260f, 96f);
        Kit.ButtonRow(timed.Button.Node, instant.Button.Node).Add(view);
        // Goes through the field and not through an offer caught here, because none exists yet
        // while the view is being built.
        timed.Button.Clicked += () => view._offer?.TimedAction();
        instant.Button.Clicked += () => view._offer?.InstantAction();
        return view;
    }

    public void Watch(GameState buyer)
    {
        TimedButton.Watch(buyer);
        InstantButton.Watch(buyer);
    }

    public void Show(PurchaseOffer offer)
    {
        _offer = offer;
        // Set on both buttons at each Show, so that the flag of an earlier offer doesn't linger.
        TimedButton.OnlyLeadsOn = InstantButton.OnlyLeadsOn = offer.IsPlacedFirst;
        Node.SetActive(true);
        TimedButton.Button.Node.SetActive(true);
        // The timed button gets the blue look only when the instant one stands beside it. Null
        // names no style and leaves the choice to the button.
        ButtonStyleType? style = offer.HasInstantOption ? ButtonStyleType.RectangleRoundedBlue : null;
        // With Now the buttons receive a function they can ask again, and an offer that is gone
        // reaches them as a null price. Without it they receive the two prices fixed in the offer.
        if (offer.Now is { } now)
        {
            TimedButton.Sell(() => now()?.Timed, buttonStyleType: style);
            InstantButton.Sell(() => now()?.Instant);
        }
        else
        {
            TimedButton.Initialize(offer.TimedPrice, buttonStyleType: style);
            InstantButton.Initialize(offer.InstantPrice);
        }

        // With 0 seconds the button carries only the action, with 90 the action and a wait of a
        // minute and a half. The wait is the unscaled one: a TimeScale of 2 shows only as the
        // boost sign below.
        TimedText.LocalizedString = offer.Seconds <= 0.0
            ? Localization.Key(offer.ActionKey)
            : Localization.Format(
                Localization.Key("x_colon_y"),
                Localization.Key(offer.ActionKey),
                Localization.TimeSpan(TimeSpan.FromSeconds(offer.Seconds), hidePartWhenZero: true));
        TimedBoost.SetActive(offer.TimeScale > 1.0);
        // The instant button was given its price above in either case; here it is merely hidden
        // when there is nothing to skip.
        InstantButton.Button.Node.SetActive(offer.HasInstantOption);
        ShowBonus(TimedBonus, offer.TimedBonus);
        ShowBonus(InstantBonus, offer.InstantBonus);
    }

    /// <summary>Sits on the button's corner like a tag, above its words.</summary>
    private static CurrencyView AddBonus(CurrencyButton button)
    {
        var bonus = new CurrencyView
        {
            Icon = Kit.Icon(),
            AmountText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft),
            CurrencyAmountFormatting = CurrencyAmountFormatting.PlusAmount,
        };
        // The currency view is a component of the tag's own node, so switching view.Node hides the
        // panel together with icon and amount.
        button.Button.Node.Add(new Node("Bonus", Kit.Panel("pill"), bonus)
        {
            new Node("Icon", bonus.Icon).Sized(38f, 38f).At(TextAnchor.MiddleRight, -4f, 1f),
            new Node("Amount", bonus.AmountText!).Filling(14f, 2f, 42f, 2f),
        }.Sized(92f, 40f).At(TextAnchor.UpperRight, 16f, 31f).AtReadingSide());
        return bonus;
    }

    private static void ShowBonus(CurrencyView view, Currency bonus)
    {
        // Invalid and zero amounts both hide the tag, and Initialize only gets a valid amount
        // above zero.
        var hasBonus = bonus is { IsValid: true, Value: > 0 };
        view.Node.SetActive(hasBonus);
        if (hasBonus) view.Initialize(bonus);
    }
}
