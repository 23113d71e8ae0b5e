namespace Brambleholt.Ui;

/// <summary>Makes the area around a small button large enough for a thumb, whatever the screen's density.</summary>
public sealed class DPTarget : Component
{
    private const float ThumbInches = 0.3f;

    /// <summary>The button that is seen.</summary>
    public required Box TargetTransform { get; init; }

    public Vector2 MaxSize { get; init; } = new(80f);

    public void SetSize(float scaleFactor)
    {
        var thumb = new Vector2(Display.Dpi * ThumbInches / scaleFactor);
        Node.RequireBox().SizeDelta = Vector2.Max(TargetTransform.Size, Vector2.Min(thumb, MaxSize));
    }
}
