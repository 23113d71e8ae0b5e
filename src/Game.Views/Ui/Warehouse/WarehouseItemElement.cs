namespace Brambleholt.Ui;

/// <summary>Something in the warehouse, or all equal ones.</summary>
public sealed record WarehouseItemElement(WarehouseSlot WarehouseSlot, int Amount, bool IsNew) : IRecyclerElement
{
    public const float ElementSize = 171f;

    public Vector2 Size => new(ElementSize, ElementSize);

    public BuildingWarehouseSlot? BuildingSlot => WarehouseSlot as BuildingWarehouseSlot;

    public HabitatObjectWarehouseSlot? HabitatObjectSlot => WarehouseSlot as HabitatObjectWarehouseSlot;

    public BuildingProperties? BuildingProperties => BuildingSlot?.BuildingProperties;

    public HabitatGridObjectProperties? HabitatGridObjectProperties => HabitatObjectSlot?.HabitatGridObjectProperties;

    /// <summary>Who has a name keeps it; a home is known by who lives there.</summary>
    public ILocalizedString Name =>
        (HabitatObjectSlot?.HabitatObject is { Revealed: true } resident ? resident.LocalizedName : HabitatGridObjectProperties?.LocalizedKindName)
        ?? (BuildingSlot?.Building as HabitatBuilding)?.CurrentSpecies?.LocalizedName ?? BuildingProperties!.LocalizedName;

    public VisualRarity VisualRarity => HabitatGridObjectProperties?.GetVisualRarity() ?? BuildingProperties!.GetVisualRarity();

    public GridSize GridSize => HabitatGridObjectProperties?.Size ?? BuildingProperties!.Size;

    /// <summary>One is like the other: nobody has lived in it, and it was never improved.</summary>
    private bool IsOneOfMany => WarehouseSlot.IsReward || HabitatGridObjectProperties is HabitatObjectProperties || BuildingProperties?.BuildingType.IsDecoration() == true;

    /// <summary>How far it was improved, or how long it takes to build.</summary>
    public ILocalizedString? Details => BuildingSlot switch
    {
        { Building.BuildingUpgradeModule: UpgradeBuildingModule module } => module.GetLevelText(),
        { IsReward: true, BuildingProperties: { ConstructionDurationSeconds: > 0 } kind } when !kind.BuildingType.IsDecoration() =>
            Localization.TimeSpan(TimeSpan.FromSeconds(kind.ConstructionDurationSeconds), hidePartWhenZero: true),
        _ => null,
    };

    public ILocalizedString Rarity => VisualRarity.ToLocalizedString();

    /// <summary>Only what was won and never built can be turned into coins.</summary>
    public bool CanBeSold => BuildingSlot is { IsReward: true, BuildingProperties.SellValue.IsValid: true };

    public void Draw(GridObjectImage image)
    {
        if (HabitatGridObjectProperties is { } gridObject) image.Initialize(gridObject);
        else image.Initialize(BuildingProperties!, BuildingSlot!.Building);
    }

    /// <summary>Equal things lie on one pile. What came last lies in front, and whatever is listed is no longer new.</summary>
    public static IReadOnlyList<WarehouseItemElement> CreateAll(IEnumerable<WarehouseSlot> slots)
    {
        var elements = new List<WarehouseItemElement>();
        WarehouseSlot[] ordered = [.. slots.Reverse()];
        foreach (var slot in ordered)
        {
            var element = new WarehouseItemElement(slot, 1, slot.IsNew);
            var pile = element.IsOneOfMany
                ? elements.FindIndex(
                    other => other.IsOneOfMany
                        && other.BuildingProperties == element.BuildingProperties
                        && other.HabitatGridObjectProperties == element.HabitatGridObjectProperties)
                : -1;
            if (pile < 0) elements.Add(element);
            else elements[pile] = elements[pile] with { Amount = elements[pile].Amount + 1, IsNew = elements[pile].IsNew || element.IsNew };
        }

        foreach (var slot in ordered) slot.SetViewed();
        return elements;
    }
}
