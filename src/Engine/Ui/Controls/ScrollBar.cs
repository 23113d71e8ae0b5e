/*
 * Works both ways through the area's NormalizedPosition: OnDrag writes the pointer's place along
 * the bar into it, and OnLateFrame reads it back to set the handle's anchors. The handle thus
 * shows where the content stands, not where the pointer is.
 */
namespace Engine.Ui;

/// <summary>Shows how far a scroll area has come and how much of it is seen; dragging the handle scrolls.</summary>
public class ScrollBar : Component, IDrag
{
    public required ScrollArea Area { get; set; }

    public required Node Handle { get; set; }

    public Axis Direction { get; set; } = Axis.Vertical;

    public void OnBeginDrag(Pointer pointer) => Area.StopMovement();

    public void OnDrag(Pointer pointer)
    {
        if (pointer.Press.Camera is not { } camera) return;
        var local = Node.ToLocal(new Vector3(camera.ScreenToWorld(pointer.Position), 0f));
        var rect = Node.RequireBox().Rect;
        var position = Area.NormalizedPosition;
        Area.NormalizedPosition = Direction == Axis.Vertical
            ? position with { Y = Maths.InverseLerp(rect.Bottom, rect.Top, local.Y) }
            : position with { X = Maths.InverseLerp(rect.Left, rect.Right, local.X) };
    }

    public void OnEndDrag(Pointer pointer)
    {
    }

    protected override void OnLateFrame()
    {
        var vertical = Direction == Axis.Vertical;
        var content = vertical ? Area.Content.Rect.Height : Area.Content.Rect.Width;
        var view = vertical ? Area.View.Rect.Height : Area.View.Rect.Width;
        // At least a tenth, so that the handle does not shrink to nothing. A view of 400 and a
        // content of 1000 give 0.4; at the upper end the handle then reaches from 0.6 to 1.
        var share = content <= view ? 1f : Math.Max(0.1f, view / content);
        // Clamped, as an elastic area goes below 0 or above 1 past its ends.
        var position = Maths.Clamp01(vertical ? Area.NormalizedPosition.Y : Area.NormalizedPosition.X) * (1f - share);
        var handle = Handle.RequireBox();
        handle.AnchorMinimum = vertical ? new Vector2(0f, position) : new Vector2(position, 0f);
        handle.AnchorMaximum = vertical ? new Vector2(1f, position + share) : new Vector2(position + share, 1f);
        Handle.SetActive(content > view + 0.5f);
    }
}
