namespace Brambleholt.Ui;

/// <summary>A stored building, or all stored decorations of a kind.</summary>
public sealed record BuildingWarehouseItemElement(BuildingWarehouseSlot WarehouseSlot, int Amount, bool IsNew) : IRecyclerElement
{
    public const float ElementSize = 171f;

    public Vector2 Size => new(ElementSize, ElementSize);

    public BuildingProperties BuildingProperties => WarehouseSlot.BuildingProperties!;
}
