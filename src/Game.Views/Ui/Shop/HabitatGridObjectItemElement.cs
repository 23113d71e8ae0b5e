using Brambleholt.Presentation;

namespace Brambleholt.Ui;

/// <summary>An animal, or a thing for its home.</summary>
public sealed class HabitatGridObjectItemElement(HabitatGridObjectProperties properties, Game game, HabitatBuilding? requestOriginator)
    : GridObjectItemElement(properties, game.GameState.Level)
{
    private readonly HabitatGridObjectsManager _manager = game.HabitatGridObjectsManager;

    public override ILocalizedString TitleText => properties.LocalizedName;

    /// <summary>As it will look in its home.</summary>
    public override Sprite Picture => Sprites.Get(
        requestOriginator is null ? LocalPicture.Of(properties, game.IslandsManager.CurrentIsland) : LocalPicture.Of(properties, requestOriginator.BiomeType));

    public override VisualRarity VisualRarity => properties.GetVisualRarity(IsLocked);

    public override Currency ConstructionReward => properties.UnlockReward;

    /// <summary>Where it comes from is seen at its badges: of a thing one wants to know what it adds to a home.</summary>
    public override ILocalizedString SubtitleText => properties is HabitatObjectProperties { ProfitPerStack.SumValues: > 0 } thing
        ? Localization.Format(
            Localization.Key("x_colon_y"), CurrencyType.Appeal.ToLocalization(Localization.Many), Localization.Integer(thing.ProfitPerStack.SumValues, NumberFormatting.PlusX))
        : properties is AnimalProperties animal
        ? Localization.Format(Localization.Key("x_comma_y"), animal.Gender.ToLocalizedString(), animal.BiomeType.ToLocalizedString())
        : properties.BiomeType.ToLocalizedString();

    public override IEnumerable<Sprite?> Badges => CategoryBadges.Get(properties);

    public override DiscountableCurrency Cost => _manager.GetPrice(properties)[0];

    /// <summary>Coins for missing cards, and diamonds for one too many.</summary>
    public override IReadOnlyList<Currency> MoreCosts => [.. _manager.GetPrice(properties).Skip(1)];

    public override Currency CostAtMax => properties.CostAtMax;

    public override int ObjectsObtained => _manager.GetObtainedObjectCount(properties, GridObjectObtainSource.ShopPurchase);

    public override int ObjectLimit => _manager.GetPurchaseLimit(properties);

    public override bool SuitsOriginator => requestOriginator?.CanPlaceHabitatGridObject(properties, gridObject: null, out _) != false;

    public override bool HasViewedObject => _manager.HasViewedObject(properties);

    /// <summary>Everything of a kind that the shop has.</summary>
    public static IEnumerable<GridObjectItemElement> CreateAll<T>(Game game, Building? requestOriginator) where T : HabitatGridObjectProperties
    {
        var wanted = WantedAnimals.Find(game.WishManager, game.StoryManager);
        return game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjects<T>(GridObjectAvailability.Shop)
            .Select(properties => new HabitatGridObjectItemElement(properties, game, requestOriginator as HabitatBuilding)
            {
                IsWanted = properties is AnimalProperties animal && wanted.Any(subject => subject.Fits(animal)),
            });
    }

    /// <summary>Animals are looked at first. Things go straight to their place, if there is a home for them.</summary>
    public override void HandlePurchaseObject()
    {
        if (properties is AnimalProperties animal) game.PopupManager.RequestInActiveSequence(new PurchaseAnimalPopupRequest(animal, requestOriginator));
        else HandlePriceTap();
    }

    /// <summary>Nobody spends gold beyond the limit, or his first cards, without knowing why.</summary>
    public override void HandlePriceTap()
    {
        var takesNewCards = Cost.OriginalCurrency.ToCurrencyType() == CurrencyType.Card && !game.TutorialProgress.IsExplained(CurrencyType.Card);
        if ((LimitReached || takesNewCards) && properties is AnimalProperties) HandlePurchaseObject();
        else HabitatPurchase.Begin(properties, instant: false, requestOriginator, game);
    }

    public override void RememberViewed() => _manager.TryAddViewedObject(properties.FullBaseKey);
}
