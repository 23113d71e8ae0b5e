namespace Brambleholt.Ui;

/// <summary>Something that land demands: how much of it there is, how much it takes, and a way to more.</summary>
public sealed class ExpansionRequirementView : Component
{
    /// <summary>Of more than that the bar has room only for what is asked; the purse above tells what there is.</summary>
    private const int LargestInFull = 99_999;

    private Game? _game;
    private CurrencyType _currencyType;

    public required Picture Icon { get; init; }

    public required ProgressBarWithText ProgressBar { get; init; }

    /// <summary>For whoever lacks some.</summary>
    public required OMBButton GetMoreButton { get; init; }

    /// <summary>How much less it is than usual.</summary>
    public required OMBText Discount { get; init; }

    public bool MeetsRequirement { get; private set; }

    public static ExpansionRequirementView Build(string name)
    {
        var view = new ExpansionRequirementView
        {
            Icon = Kit.Icon(),
            ProgressBar = Kit.ProgressBar("Progress", "gold", TextFormat.CurrentAndMax),
            GetMoreButton = Kit.SignButton("GetMore", ButtonStyleType.HomeButton, "plus", 42f),
            Discount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18),
        };
        view.ProgressBar.Label.Node.Filling(36f, 0f, 20f, 0f).AtReadingSide();
        view.GetMoreButton.Clicked += view.OnButtonPressed;
        _ = new Node(name, view)
        {
            view.ProgressBar.Node.Filling(26f, 12f, 0f, 12f),
            new Node("Icon", view.Icon).Sized(60f, 60f).At(TextAnchor.MiddleLeft),
            view.GetMoreButton.Node.At(TextAnchor.MiddleRight, 20f),
            new Node("Discount", Kit.Panel("pill")) { new Node("Percentage", view.Discount).Filling(8f, 2f, 8f, 2f) }.Sized(82f, 34f).At(TextAnchor.LowerRight, 12f, -14f),
        }.InReadingOrder().Fixed(238f, 60f);
        return view;
    }

    public void Initialize(Game game) => _game = game;

    public void UpdateVisuals(ModifiableCurrency price)
    {
        var required = price.CurrentCurrency;
        Show(required.ToCurrencyType(), _game!.GameState.GetBalance(required.Name), required.Value);
        if (price.BonusValue >= 0) return;
        Discount.Node.Parent!.SetActive(true);
        Discount.LocalizedString = Localization.Percentage(price.BonusValue / (float)price.BaseCurrency.Value);
    }

    public void UpdateVisuals(int requiredAppealLevel) => Show(CurrencyType.Appeal, _game!.GameState.ParkLevel, requiredAppealLevel);

    /// <summary>Fame is earned, and the gate's card tells how far it has got; everything else can be had.</summary>
    public void OnButtonPressed()
    {
        var popups = _game!.PopupManager;
        if (_currencyType != CurrencyType.Appeal) popups.RequestInActiveSequence(MoreCurrency.GetRequest(_game, _currencyType));
        else if (_game.IslandsManager.FindBuildings<ZooEntranceBuilding>().FirstOrDefault() is { } gate)
            popups.RequestInActiveSequence(new ZooEntrancePopupRequest(gate, enqueue: false));
    }

    /// <summary>What costs nothing isn't shown, and is met.</summary>
    private void Show(CurrencyType type, long current, long required)
    {
        _currencyType = type;
        MeetsRequirement = current >= required;
        Node.SetActive(required > 0);
        Discount.Node.Parent!.SetActive(false);
        GetMoreButton.Node.SetActive(!MeetsRequirement);
        Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(type);
        ProgressBar.SetFillSprite(Sprites.Get(MeetsRequirement ? "ui/bar/green" : "ui/bar/gold"));
        ProgressBar.SetProgress(Math.Min(current, required), required);
        if (required > LargestInFull) ProgressBar.Label.LocalizedString = Localization.Integer(required);
    }
}
