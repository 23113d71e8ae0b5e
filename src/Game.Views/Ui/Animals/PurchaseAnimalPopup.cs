/*
 * Presents an animal for adoption, with its stage, its yield, its needs and two ways to pay. The
 * popup is a thin frame: on opening it hands the request's animal, home and game to
 * AdoptionView.Show, and on closing it empties the stage. AdoptionView does the rest and can stand
 * without the popup. Show must run before any button is clicked, since the handlers work on the
 * animal and game it stored, and pass the purchase to HabitatPurchase or the search for a home to
 * GenericPopupRequest.
 */
namespace Brambleholt.Ui;

/// <summary>An animal that would like to move in: what it is like, what it costs, and whether there is a home for it.</summary>
public sealed class PurchaseAnimalPopup : Popup<PurchaseAnimalPopupRequest>
{
    public PurchaseAnimalPopup() : base(new PopupShell("PurchaseAnimalPopup", 0f, 0f))
    {
        Shell.FitHeight(0f, Adoption.Node);
        Shell.SetWidth(AdoptionView.Width + Shell.Margins);
        Shell.AddPurse();
    }

    public AdoptionView Adoption { get; } = new();

    public override string AnalyticsScreenName => "purchase_animal";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Request.Animal.LocalizedFullName;
        Adoption.Show(Request.Animal, Request.RequestOriginator, Game);
        // The purse exists because the constructor called AddPurse; without that call this would
        // fail on null.
        Shell.Purse!.Show(CurrencyType.Cash, CurrencyType.Gold);
    }

    protected override void OnPopupClosed()
    {
        Adoption.Clear();
        base.OnPopupClosed();
    }
}

/// <summary>The same in a window of its own and beside the shop's list.</summary>
public sealed class AdoptionView
{
    public const float Width = 950f;
    /// <summary>
    /// Two statistics of 270 with a gap of 10 fill this exactly. With the animal's 350 and the gap
    /// of 24 the row takes 924 of the 950.
    /// </summary>
    private const float FactsWidth = 550f;

    private readonly AnimalStage _stage = new(canTurn: true);
    private readonly OMBText _description = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly StatisticView _charm = StatisticView.Build("Charm", "appeal_per_meal");
    private readonly StatisticView _food = StatisticView.Build("Food", "food_per_meal");
    private readonly Node _noHome;
    private readonly OMBText _hint = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
    private readonly OMBText _noHomeText = Kit.Text(FontSize.Size22, TextStyleType.RedDefault, minSize: FontSize.Size18);
    private AnimalProperties? _animal;
    /// <summary>
    /// May be null, and is handed on to the purchase as it is.
    /// </summary>
    private HabitatBuilding? _home;
    private Game? _game;

    public AdoptionView()
    {
        GetHome.Clicked += OnGetHomeClicked;
        // The text keeps 190 free on the right: 170 for the button, 10 to the edge and 10 between
        // the two.
        _noHome = new Node("NoHome", Kit.Panel("card/plain"))
        {
            new Node("Text", _noHomeText).Filling(16f, 4f, 190f, 4f),
            GetHome.Node.Sized(170f, 58f).At(TextAnchor.MiddleRight, -10f),
        }.InReadingOrder().Preferring(FactsWidth, 76f);
        Timed.Button.Clicked += () => Adopt(instant: false);
        Instant.Button.Clicked += () => Adopt(instant: true);
        var facts = Kit.Row("Facts", 10f, _charm.Node.Preferring(270f, StatisticView.Height), _food.Node.Preferring(270f, StatisticView.Height));
        Node = Kit.Row(
            "Adoption", 24f,
            new Node("Animal", Kit.Panel("card/common")) { _stage.Node.Filling(8f, 8f, 8f, 8f) }.Fixed(350f, 400f),
            Kit.Column(
                "Texts",
                12f,
                new Node("Description", _description).Preferring(FactsWidth, 74f),
                facts,
                _noHome,
                new Node("Hint", _hint).Preferring(FactsWidth, 54f),
                Kit.Row("Prices", 12f, Timed.Button.Node.Preferring(244f, 96f), Instant.Button.Node.Preferring(244f, 96f))));
    }

    public Node Node { get; }

    public PricesButton Timed { get; } = new("Timed", "adopt") { OnlyLeadsOn = true };

    public PricesButton Instant { get; } = new("Instant", "finish_now", ButtonStyleType.RectangleRoundedGold) { OnlyLeadsOn = true };

    /// <summary>The way to a home that would suit.</summary>
    public OMBButton GetHome { get; } = Kit.Button("GetHome", ButtonStyleType.RectangleRoundedGreen, "habitats", FontSize.Size22);

    public void Show(AnimalProperties animal, HabitatBuilding? home, Game game)
    {
        (_animal, _home, _game) = (animal, home, game);
        _stage.Show(animal);
        _description.LocalizedString = animal.LocalizedDescription;
        // Only the first profit entry is shown, so an animal needs at least one; an empty list
        // would throw here.
        var (charm, food) = (animal.ProfitPerStack[0], animal.SpeciesProperties.NeedsType);
        _charm.Show(CurrencySpriteAssetCollection.GetCurrencySprite(charm), Localization.Integer(charm.Value));
        _food.Show(CurrencySpriteAssetCollection.GetCurrencySprite(food), Localization.Integer(animal.NeedsAmount));
        var manager = game.HabitatGridObjectsManager;
        var hasHome = manager.HasApplicableHabitatOnCurrentIsland(animal);
        _noHome.SetActive(!hasHome);
        // An extra cost, whatever its amount, marks the animal as one beyond the limit; null means
        // that there is none.
        var isExtra = manager.GetExtraCost(animal) is not null;
        var takesCards = manager.GetPrice(animal).Any(static price => price.ToCurrencyType() == CurrencyType.Card);
        // Without a home the red panel speaks and the hint is hidden. With one, the hint appears
        // for an extra cost or a price in cards; if both apply, the extra cost is what it
        // explains.
        _hint.Node.SetActive(hasHome && (isExtra || takesCards));
        // Cards count as explained only when the hint about them is really on view, so the
        // condition must match the choice of text below.
        if (hasHome && !isExtra && takesCards) game.TutorialProgress.SetExplained(CurrencyType.Card);
        _hint.LocalizedString = Localization.Key(isExtra ? "building_limit_reached_buy_extra" : "cards_pay");
        // The one green button leads on.
        Timed.Button.Interactable = hasHome;
        Instant.Button.Interactable = hasHome;
        _noHomeText.LocalizedString = GenericPopupRequest.GetReason(animal, game);
        GetHome.Texts[0].LocalizedString = GenericPopupRequest.GetWayToHome(animal, game);
        // With 3600 seconds the label joins "adopt" and a time span of one hour; with 0 it is
        // "adopt" alone, and the instant button is hidden further down, as there is no wait to
        // skip.
        Timed.Action.LocalizedString = animal.UnlockDurationSeconds > 0.0
            ? Localization.Format(
                Localization.Key("x_colon_y"),
                Localization.Key("adopt"),
                Localization.TimeSpan(TimeSpan.FromSeconds(animal.UnlockDurationSeconds), hidePartWhenZero: true))
            : Localization.Key("adopt");
        // Prices go over as functions, so each call asks the manager anew. They hold this call's
        // animal, not the field, and so Show must run again for another animal.
        Timed.Show(() => manager.GetPrice(animal), game.GameState);
        Instant.Show(() => manager.GetPrice(animal, instant: true), game.GameState);
        Instant.Button.Node.SetActive(animal.UnlockDurationSeconds > 0.0);
    }

    /// <summary>
    /// Only the stage is emptied; the animal, home and game stay stored until the next Show.
    /// </summary>
    public void Clear() => _stage.Clear();

    /// <summary>
    /// Both price buttons come through here and differ only in the flag. The animal and game are
    /// null before the first Show.
    /// </summary>
    private void Adopt(bool instant) => HabitatPurchase.Begin(_animal!, instant, _home, _game!);

    private void OnGetHomeClicked() => GenericPopupRequest.LeadToHome(_animal!, _game!);
}
