namespace Brambleholt.World;

/// <summary>
/// Builds a ride stage by stage. What is missing of its parts can be paid for. A ride that has only been laid out stands still
/// under its canvas.
/// </summary>
public sealed class RideStagesBuildingModule(StorageDictionary storage, RideBuilding ride, GridTileDependencies services)
    : UpgradeBuildingModule(storage, ride.RideProperties.Stages, ride, services)
{
    /// <summary>Its next stage may be built at this level of the player.</summary>
    public int NextStageLevel => Stage.UnlockLevel;

    public bool IsLevelLocked => Level < MaxLevel && GameState.Level < NextStageLevel;

    /// <summary>Somebody can ride it.</summary>
    public bool IsOperational => Level > 0;

    public override bool IsSuspended => !IsOperational || base.IsSuspended;

    public override bool CanUpgrade => base.CanUpgrade && !IsLevelLocked && !ride.UnlockInProgress && ride.Story is null;

    /// <summary>With all its music and shows.</summary>
    public override bool IsComplete => base.IsComplete && ride.SpecialEffects.All(static effect => effect.IsUnlocked);

    public override bool HasSomethingToShow => base.HasSomethingToShow || ride.SpecialEffects.Any(static effect => effect.TimedUpgradeAvailable);

    public override Currency TimedUpgradeCost => WithMissingParts(base.TimedUpgradeCost);

    public override Currency InstantUpgradeCost => WithMissingParts(base.InstantUpgradeCost);

    public Currency PartCost => Stage.PartCost;

    public long OwnedParts => PartCost.IsValid ? Math.Min(GameState.GetBalance(PartCost.Name), PartCost.Value) : 0L;

    protected override Currencies Material => OwnedParts > 0 ? new Currencies(PartCost with { Value = OwnedParts }) : Currencies.Empty;

    private RideStageProperties Stage => (RideStageProperties)CurrentLevelProperties;

    /// <summary>A present, at the end of the ride's story.</summary>
    public void OpenFirstStage()
    {
        if (!IsOperational && UpgradeState == UpgradeState.Idle) UpgradeForNothing();
    }

    private Currency WithMissingParts(Currency price)
    {
        if (!PartCost.IsValid || PartCost.Value <= OwnedParts) return price;
        var parts = Services.Properties.AllPartProperties.FirstOrDefault(part => part.BaseKey == PartCost.Name);
        var missing = parts?.GetPurchaseCost(PartCost.Value - OwnedParts, price.ToCurrencyType()) ?? Currency.Invalid;
        return missing.IsValid ? price + missing.Value : price;
    }
}

/// <summary>One piece of music, or one show. It is built like a stage, and there or not.</summary>
public sealed class RideEffect(StorageDictionary storage, RideEffectProperties properties, RideBuilding ride, GridTileDependencies services)
    : UpgradeBuildingModule(storage, [properties, properties], ride, services)
{
    private const string VisibilityEnabledKey = "VisibilityEnabled";

    public RideEffectProperties Properties => properties;

    public AttractionSpecialEffectType SpecialEffectType => properties.SpecialEffectType;

    public bool IsUnlocked => Level > 0;

    /// <summary>Who has had enough of the tune switches it off. It goes on adding to what the ride is worth.</summary>
    public bool VisibilityEnabled { get; private set; } = storage.Get(VisibilityEnabledKey, true);

    public bool IsPlaying => IsUnlocked && VisibilityEnabled;

    public override bool IsSuspended => false;

    /// <summary>Nobody plays for a heap of planks.</summary>
    public override bool CanUpgrade => base.CanUpgrade && ride.StagesModule.IsOperational && !ride.UnlockInProgress;

    public override Currency TimedUpgradeCost => Discounted(base.TimedUpgradeCost);

    public override Currency InstantUpgradeCost => Discounted(base.InstantUpgradeCost);

    public override ILocalizedString StatusLocalization => Localization.Format(Localization.Key("adding_x"), SpecialEffectType.ToLocalizedString());

    public void ToggleVisibility() => VisibilityEnabled = !VisibilityEnabled;

    public override StorageDictionary Serialize()
    {
        var node = base.Serialize();
        node.Set(VisibilityEnabledKey, VisibilityEnabled);
        return node;
    }

    protected override void Report() => Services.GameStats.Deeds.Report(new Deed(DeedType.RideEffectAdded, ride, Detail: SpecialEffectType));

    private Currency Discounted(Currency price) => price * (1m - Services.PurchasableBoosts.GetDiscount(
        SpecialEffectType == AttractionSpecialEffectType.Music ? PurchasableBoostBoostingType.AttractionMusic : PurchasableBoostBoostingType.AttractionShow));
}
