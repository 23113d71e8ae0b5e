/*
 * Shows a picture of a warehouse item that can be moved about and hidden again; the scroll list
 * calls Show when an item is lifted, MoveTo while it is dragged and Hide when the drag ends.
 */
namespace Brambleholt.Ui;

/// <summary>The picture that follows the finger from the warehouse to the island.</summary>
public sealed class DraggableGridObject : Component
{
    public required GridObjectImage BuildingImage { get; init; }

    public static DraggableGridObject Build()
    {
        var view = new DraggableGridObject { BuildingImage = GridObjectImage.Build(0.72f) };
        new Node("Dragged", view) { view.BuildingImage.Node.Filling() }.Sized(170f, 170f).SetActive(false);
        return view;
    }

    public void Show(WarehouseItemElement element)
    {
        element.Draw(BuildingImage);
        Node.SetActive(true);
    }

    /// <summary>
    /// The node keeps its own Z, so its depth doesn't change while it follows the finger.
    /// </summary>
    public void MoveTo(Vector2 world) => Node.Position = new Vector3(world, Node.Position.Z);

    public void Hide() => Node.SetActive(false);
}
