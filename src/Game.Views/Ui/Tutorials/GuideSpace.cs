namespace Brambleholt.Ui;

/// <summary>Whoever shows the way lies above everything else, and looks what he would hide.</summary>
public static class GuideSpace
{
    /// <summary>Any button counts more than signs over the park: those come back when one looks elsewhere.</summary>
    public const int Button = 10;

    /// <param name="guide">Measures from the middle of the screen.</param>
    /// <param name="except">What is spoken of doesn't count.</param>
    public static int WeighHidden(Node guide, Rect space, Vector2 except)
    {
        if (guide.GetAbove<Canvas>() is not { Camera: { } camera } canvas) return 0;
        var (from, to) = (ToScreen(space.Minimum), ToScreen(space.Maximum));
        var (controls, signs) = Picker.CountControls(Rect.FromEdges(from.X, from.Y, to.X, to.Y), ToScreen(except), canvas);
        return controls * Button + signs;

        Vector2 ToScreen(Vector2 point)
        {
            var world = guide.ToWorld(new Vector3(point, 0f));
            return camera.WorldToScreen(new Vector2(world.X, world.Y));
        }
    }
}
