namespace Brambleholt.Ui;

/// <summary>Darkens everything but a hole, and lets only the hole be touched.</summary>
public sealed class MaskView : Component
{
    private Action? _onMaskClicked;

    /// <summary>What fills the hole itself; invisible but for its edge.</summary>
    public required Picture Mask { get; init; }

    /// <summary>Above, below, left and right of the hole.</summary>
    public required IReadOnlyList<Picture> Sides { get; init; }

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
        _onMaskClicked = null;
        Node.SetActive(false);
    }

    public void OnClicked() => _onMaskClicked?.Invoke();
}
