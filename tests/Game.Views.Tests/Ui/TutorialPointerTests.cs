/*
 * Checks on which side of a target button the tutorial's arrow is put when other buttons and signs
 * in the park crowd around it. Each case builds three canvases under one camera, sets neighbours
 * 90 units from the target, steps the app once, points at the target and reads the arrow's
 * direction from its anchored position.
 */
using Brambleholt.Ui;

namespace Brambleholt.Tests.Ui;

public sealed class TutorialPointerTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>On another button it would seem to mean that one. Signs over the park are the least loss.</summary>
    [Theory]
    [InlineData("", 0f, 1f)]
    [InlineData("above", 0f, -1f)]
    [InlineData("above below", 1f, 0f)]
    [InlineData("above below right", -1f, 0f)]
    [InlineData("above below right left", 0f, 1f)]
    [InlineData("above below left", 1f, 0f, "right")]
    [InlineData("above", -1f, 0f, "below right")]
    public void The_arrow_stands_where_no_other_button_is(string neighbours, float right, float up, string signs = "")
    {
        SampleArt.Register();
        var camera = new Camera();
        var target = Place("Target", 0f, 0f);
        var buttons = new Node("Buttons", new Canvas { Camera = camera }) { target };
        // The scale makes one unit in the park as large as one pixel of the display, so a sign at
        // 90 stands as far out as a button at 90.
        var park = new Node("Park", new Canvas { Camera = camera, IsInWorld = true, SortingOrder = -1 }) { LocalScale = new Vector3(2f * camera.OrthographicSize / Display.Height) };
        foreach (var (side, x, y) in ((string, float, float)[])[("above", 0f, 90f), ("below", 0f, -90f), ("right", 90f, 0f), ("left", -90f, 0f)])
        {
            if (neighbours.Contains(side, StringComparison.Ordinal)) buttons.Add(Place(side, x, y));
            if (signs.Contains(side, StringComparison.Ordinal)) park.Add(Place(side, x, y));
        }

        var pointer = new TutorialPointer();
        _app.Root.With(new Node("Camera", camera), park, buttons, new Node("Guide", new Canvas { Camera = camera, SortingOrder = 1 }) { pointer.Node });
        _app.Step();

        pointer.PointAt(new Rect(-40f, -40f, 80f, 80f), showsArrow: true);
        var arrow = pointer.Node.Children[0].RequireBox().AnchoredPosition;
        // Normalizing leaves the distance open and compares the direction alone: with "above below
        // right" taken it must be (-1, 0), the free left side.
        Assert.Equal(new Vector2(right, up), Vector2.Normalize(arrow));
    }

    private static Node Place(string name, float x, float y) => Kit.SignButton(name, ButtonStyleType.HomeButton, "cart", 80f).Node.At(TextAnchor.MiddleCenter, x, y);
}
