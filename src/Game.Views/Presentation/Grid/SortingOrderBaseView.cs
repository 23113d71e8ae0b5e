/*
 * Places a node by its grid coordinates and works out its drawing order in the same step, so that
 * the two can't drift apart. Both UpdatePosition overloads end in OnSortingOrderChanged, where a
 * subclass passes the order to its renderers.
 */
namespace Brambleholt.Presentation;

/// <summary>Stands on the grid and is drawn before what is nearer.</summary>
public abstract class SortingOrderBaseView : Component
{
    public static int GetSortingOrder(GridPoint point, GridSize size) => GridGeometry.GetSortingOrder(point, size);

    public virtual void UpdatePosition(GridIndex index, GridSize size)
    {
        Node.LocalPosition = GridGeometry.ToPosition(index);
        OnSortingOrderChanged(GetSortingOrder(new GridPoint(index), size));
    }

    /// <summary>
    /// For places between whole tiles; the fraction counts for the position and the order alike.
    /// </summary>
    public virtual void UpdatePosition(GridPoint point, GridSize size)
    {
        Node.LocalPosition = GridGeometry.ToOffset(point);
        OnSortingOrderChanged(GetSortingOrder(point, size));
    }

    protected abstract void OnSortingOrderChanged(int sortingOrder);
}

/// <summary>Something on the grid with layers of its own.</summary>
public abstract class GridObjectBaseView : SortingOrderBaseView
{
    public GridObjectRendererGroup? RendererGroup { get; init; }

    public SpriteView? SpriteRenderer => RendererGroup?.MainRenderer.SpriteRenderer;

    /// <summary>
    /// A view without layers is still moved, but has nothing to order.
    /// </summary>
    protected override void OnSortingOrderChanged(int sortingOrder) => RendererGroup?.SetSortingOrder(sortingOrder);
}
