/*
 * Checks after each late frame whether the content is larger than its view on an allowed axis, and
 * switches between elastic and clamped movement accordingly.
 */
namespace Brambleholt.Ui;

/// <summary>Only gives at its ends when there is something to scroll; otherwise the content rests in its place.</summary>
public sealed class DynamicScrollRect : ScrollArea
{
    public event Action? MovementTypeChangedEvent;

    private bool IsScrollable
    {
        get
        {
            var (content, view) = (Content.Size, View.Size);
            return (Horizontal && content.X > view.X) || (Vertical && content.Y > view.Y);
        }
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        var isScrollable = IsScrollable;
        SetMovement(isScrollable ? ScrollMovement.Elastic : ScrollMovement.Clamped);
        if (isScrollable) return;
        // Only X returns to 0, Y stays as it is. The position is written just when it differs,
        // which avoids setting it anew every frame.
        var rest = Content.AnchoredPosition with { X = 0f };
        if (!Maths.Approximately(Content.AnchoredPosition, rest)) Content.AnchoredPosition = rest;
    }

    private void SetMovement(ScrollMovement movement)
    {
        if (Movement == movement) return;
        Movement = movement;
        MovementTypeChangedEvent?.Invoke();
    }
}
