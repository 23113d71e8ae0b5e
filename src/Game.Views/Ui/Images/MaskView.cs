/*
 * Frames a hole of a given size with four dark pictures and can run an action when the hole is
 * clicked. The template anchors the four to the edges of the node, so Show only has to set the
 * node's size and they follow. Show also decides what is drawn and what catches touches, and Hide
 * ends it all.
 */
namespace Brambleholt.Ui;

/// <summary>Darkens everything but a hole, and lets only the hole be touched.</summary>
public sealed class MaskView : Component
{
    /// <summary>In design units: beyond the edge of any screen.</summary>
    private const float Far = 6000f;

    public static readonly Template<MaskView> Template = new(() =>
    {
        var mask = new Picture { Color = Color.Clear };
        Picture[] sides = [Shade(), Shade(), Shade(), Shade()];
        var view = new MaskView { Mask = mask, Sides = sides };
        var touch = new Button { IsBackground = true };
        touch.Clicked += view.OnClicked;
        // The upper and lower shades are 12000 wider than the hole and cover the corners, while
        // those at the left and right are just as high as the hole. So no two overlap, which would
        // make the see-through brown darker there.
        _ = new Node("Mask", view)
        {
            Beside(sides[0], new Vector2(0f, 1f), new Vector2(1f, 1f), new Vector2(2f * Far, Far), new Vector2(0.5f, 0f)),
            Beside(sides[1], new Vector2(0f, 0f), new Vector2(1f, 0f), new Vector2(2f * Far, Far), new Vector2(0.5f, 1f)),
            Beside(sides[2], new Vector2(0f, 0f), new Vector2(0f, 1f), new Vector2(Far, 0f), new Vector2(1f, 0.5f)),
            Beside(sides[3], new Vector2(1f, 0f), new Vector2(1f, 1f), new Vector2(Far, 0f), new Vector2(0f, 0.5f)),
            new Node("Hole", mask, touch).Filling(),
        }.Sized(0f, 0f);
        return view;
    });

    private Action? _onMaskClicked;

    /// <summary>What fills the hole itself; invisible but for its edge.</summary>
    public required Picture Mask { get; init; }

    /// <summary>Above, below, left and right of the hole.</summary>
    public required IReadOnlyList<Picture> Sides { get; init; }

    /// <summary>
    /// The flag clickable concerns the four shades, isImageClickable the hole; isImageActive
    /// switches the drawing of all five. Each call replaces the action of the one before, and null
    /// means that a click does nothing.
    /// </summary>
    public void Show(Vector2 size, bool clickable, bool isImageActive, bool isImageClickable, Action? onMaskClicked)
    {
        Node.RequireBox().SizeDelta = size;
        _onMaskClicked = onMaskClicked;
        Node.SetActive(true);
        Mask.Enabled = isImageActive;
        Mask.Touchable = isImageClickable;
        foreach (var side in Sides) side.Enabled = isImageActive;
        SetClickable(clickable);
    }

    public void SetClickable(bool clickable)
    {
        foreach (var side in Sides) side.Touchable = clickable;
    }

    public void Hide()
    {
        // Lets go of the caller's action, so that neither a late click nor the hidden mask keeps
        // it in use.
        _onMaskClicked = null;
        Node.SetActive(false);
    }

    public void OnClicked() => _onMaskClicked?.Invoke();

    private static Picture Shade() => new() { Color = Color.Hex("2A1608").WithAlpha(0.62f) };

    private static Node Beside(Picture side, Vector2 from, Vector2 to, Vector2 size, Vector2 pivot)
    {
        var node = new Node("Side", side);
        var box = node.RequireBox();
        (box.AnchorMinimum, box.AnchorMaximum, box.Pivot) = (from, to, pivot);
        (box.SizeDelta, box.AnchoredPosition) = (size, Vector2.Zero);
        return node;
    }
}
