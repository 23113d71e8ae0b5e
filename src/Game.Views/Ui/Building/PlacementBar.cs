namespace Brambleholt.Ui;

/// <summary>What the bar says about a place.</summary>
public enum PlacementHint
{
    /// <summary>Nothing: it can stand here, and there are better places.</summary>
    None = 0,
    Good = 1,

    /// <summary>It can stand here, but something will be missing.</summary>
    Warning = 2,

    /// <summary>It can't stand here.</summary>
    Bad = 3,
}

/// <summary>
/// The look of the bar below the island while something is carried to its place. Its ribbon says what is good or bad about the
/// place, and shakes its head when the player insists.
/// </summary>
public sealed class PlacementBar
{
    private const float ConfirmSide = 84f;
    private const float RibbonWidth = 600f;

    private readonly Fade _confirmFade = new();
    private readonly Tweener _shakeTweener;
    private readonly Node _clock;
    private readonly Node _gold;
    private readonly OMBText _goldText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public PlacementBar(string name)
    {
        Shell = PopupShell.Bar(name, 880f, 140f);
        _clock = new Node("Icon", Kit.Icon("ui/sign/clock")).Fixed(40f, 40f);
        TimeContainer = Kit.Row("Time", 8f, _clock, new Node("Text", TimeText));
        Shell.Content.Add(Kit.Row(
            "Row", 22f,
            // Takes all the room there is: the buttons keep their places, however much there is to read. What can't be turned has one
            // button less, so that one comes first: who puts many things away never finds the hammer under his finger.
            Kit.Column("Names", 2f, new Node("Name", NameText).Preferring(170f, 40f).Flexible(), new Node("Subtitle", SubtitleText).Preferring(170f, 30f).Flexible()).Flexible(),
            Price, TimeContainer, FlipButton.Node.Fixed(72f, 72f), DemolishButton.Node.Fixed(72f, 72f), StoreButton.Node.Fixed(72f, 72f),
            CancelButton.Node.Fixed(ConfirmSide, ConfirmSide), ConfirmButton.Node.Fixed(ConfirmSide, ConfirmSide)).Filling(14f, 0f, 0f, 0f));
        CurrencyBars = Shell.AddPurse();
        Shell.Ribbon.Add(new Node("Hint", HintIcon).Sized(42f, 42f).At(TextAnchor.MiddleLeft, 48f, 5f).AtReadingSide());
        // The sign has its room, on either side, and the words stay in the middle.
        Shell.Title.Node.Filling(94f, 17f, 94f, 3f);
        // Beside it is room for the question, which covers neither the tick nor the price.
        Shell.Ribbon.Sized(RibbonWidth, 60f);
        ConfirmButton.Node.Add(_confirmFade);
        Question = SecondTap.AddTo(ConfirmButton, 38f, 144f);
        _gold = Kit.Row("Gold", 4f, new Node("Icon", Kit.Icon("currency/Gold")).Fixed(28f, 28f), new Node("Amount", _goldText));
        _gold.Add(Kit.Panel("pill"));
        ConfirmButton.Node.Add(_gold.Sized(96f, 36f).At(TextAnchor.LowerCenter, 0f, -20f));
        _shakeTweener = new Tweener { Tracks = [new TransformRotationZTweenerTrack { Component = Shell.Ribbon, From = 0f, To = 5f, Duration = 0.4f, Curve = Shake }] };
        Shell.Ribbon.Add(_shakeTweener);
    }

    private static readonly Curve Shake = new(new CurveKey(0f, 0f), new CurveKey(0.2f, 1f), new CurveKey(0.45f, -0.9f), new CurveKey(0.7f, 0.5f), new CurveKey(1f, 0f));

    public PopupShell Shell { get; }

    public Picture HintIcon { get; } = Kit.Icon();

    public PlacementHint Hint { get; private set; }

    public OMBText NameText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    /// <summary>Why something can't be done.</summary>
    public OMBText SubtitleText { get; } = Kit.Text(FontSize.Size22, TextStyleType.RedDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    /// <summary>All that is paid when the player agrees. Diamonds alone stand on the button that takes them.</summary>
    public Node Price { get; } = Kit.Row("Price", 8f);

    /// <summary>Asks whoever is about to spend many diamonds.</summary>
    public SecondTap Question { get; }

    public OMBText TimeText { get; } = BuildAmount();

    public Node TimeContainer { get; }

    public OMBButton DemolishButton { get; } = Kit.SignButton("Demolish", ButtonStyleType.MoveButton, "hammer", 72f);

    /// <summary>Takes it off the island.</summary>
    public OMBButton StoreButton { get; } = Kit.SignButton("Store", ButtonStyleType.MoveButton, "box", 72f);

    public OMBButton FlipButton { get; } = Kit.SignButton("Flip", ButtonStyleType.MoveButton, "turn", 72f);

    public OMBButton CancelButton { get; } = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 84f);

    public OMBButton ConfirmButton { get; } = Kit.SignButton("Confirm", ButtonStyleType.HomeButton, "check", 84f);

    public PopupCurrencyBarsView CurrencyBars { get; }

    public void ShowHint(PlacementHint hint, ILocalizedString? text)
    {
        Hint = hint;
        Shell.Ribbon.SetActive(hint != PlacementHint.None);
        Shell.Title.LocalizedString = text;
        Shell.Ribbon.Get<Picture>()!.Sprite = Sprites.Get(hint switch { PlacementHint.Good => "ui/ribbon/green", PlacementHint.Warning => "ui/ribbon/amber", _ => "ui/ribbon" });
        HintIcon.Sprite = Sprites.Get(hint switch { PlacementHint.Good => "ui/sign/check", PlacementHint.Warning => "ui/sign/alert", _ => "ui/sign/exclamation" });
        _confirmFade.Opacity = hint == PlacementHint.Bad ? 0.5f : 1f;
    }

    /// <summary>It really can't stand here.</summary>
    public void Refuse()
    {
        AudioManager.PlayRefusal();
        _shakeTweener.PlayFromStart();
    }

    /// <param name="price">Nothing for what is the player's already.</param>
    public void ShowPrice(Currencies price, double seconds)
    {
        foreach (var old in Price.Children.ToArray()) old.Destroy();
        foreach (var part in price)
        {
            var amount = BuildAmount();
            amount.LocalizedString = Localization.Integer(part.Value);
            Price.Add(new Node("Icon", Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(part))).Fixed(44f, 44f));
            Price.Add(new Node("Amount", amount));
        }

        // What takes diamonds says so itself.
        var takesGold = price.GetValue(CurrencyType.Gold) > 0;
        _gold.SetActive(takesGold);
        Price.SetActive(price.KeyCount > (takesGold ? 1 : 0));
        _goldText.LocalizedString = Localization.Integer(price.GetValue(CurrencyType.Gold));
        TimeContainer.SetActive(seconds >= 1.0);
        _clock.SetActive(true);
        TimeText.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(seconds), hidePartWhenZero: true);
        CurrencyBars.Show(
            [.. price.Select(static part => part.ToCurrencyType()), .. seconds >= 1.0 ? [CurrencyType.Crane] : (CurrencyType[])[]]);
    }

    /// <summary>It has been built already and stands there at once.</summary>
    public void ShowInstant()
    {
        TimeContainer.SetActive(true);
        _clock.SetActive(false);
        TimeText.LocalizedString = Localization.Key("instant");
    }

    /// <summary>Millions and hours stay in one line: they only grow smaller.</summary>
    private static OMBText BuildAmount()
    {
        var text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.Wraps = false;
        return text;
    }
}
