/*
 * Checks how window pixels, design units and camera world units convert into one another. Both
 * tests build a headless app with a camera and a canvas whose fit is given a MatchWidthOrHeight of
 * 1, set the display size, step the app and then read boxes back. The design is 720 units high at
 * all tested sizes, so the world's ten units make 72 design units to one world unit.
 */
namespace Engine.Tests;

/// <summary>
/// Three units, and what is measured in each: the window's pixels from its lower left corner, the design units of interface and
/// island, and the world of the interface's camera, which is ten units high.
/// </summary>
public class UnitTests
{
    [Theory]
    [InlineData(960, 540)]
    [InlineData(1280, 720)]
    [InlineData(3840, 2160)]
    [InlineData(960, 720)]
    [InlineData(2520, 1080)]
    public void Sizes_are_the_designs_own_whatever_the_window(int width, int height)
    {
        using var app = new HeadlessApp();
        Display.Set(width, height, 96f);
        var sprite = new Sprite("crate", new Vector2(144f, 72f), null!);
        var (camera, picture) = (new Camera(), new Picture { Sprite = sprite });
        var crate = new Node("crate", picture);
        app.Root.Add(new Node("camera", camera));
        app.Root.Add(new Node("canvas", new Canvas { Camera = camera }, new CanvasFit { MatchWidthOrHeight = 1f }) { crate });
        crate.Box!.SizeDelta = sprite.Size;
        app.Step();

        Assert.Equal(new Vector2(144f, 72f), crate.Box.Size);
        Span<Vector3> corners = stackalloc Vector3[4];
        crate.Box.GetWorldCorners(corners);
        // 144 design units at 72 to the world unit are 2 across, and 72 are 1 upwards, whatever
        // the window.
        Assert.Equal(2f, corners[2].X - corners[0].X, 4);
        Assert.Equal(1f, corners[2].Y - corners[0].Y, 4);
        Assert.Equal(0.1f, (camera.WorldToScreen(new Vector2(0f, 1f)) - camera.WorldToScreen(Vector2.Zero)).Y / height, 4);
        Assert.Equal(0f, Vector2.Distance(new Vector2(-5f * width / height, -5f), camera.ScreenToWorld(Vector2.Zero)), 4);

        var view = new SpriteView { Sprite = sprite };
        app.Root.Add(new Node("on the island", view) { LocalPosition = new Vector3(100f, 50f, 0f) });
        // The node's position is the middle of the sprite: 100 - 144 / 2 = 28 and 50 - 72 / 2 =
        // 14.
        Assert.Equal(new Rect(28f, 14f, 144f, 72f), view.Bounds);
    }

    [Fact]
    public void A_window_that_changes_its_size_takes_the_interface_with_it()
    {
        using var app = new HeadlessApp();
        var camera = new Camera();
        var page = new Node("page");
        page.RequireBox().Stretch();
        app.Root.Add(new Node("camera", camera));
        app.Root.Add(new Node("canvas", new Canvas { Camera = camera }, new CanvasFit { MatchWidthOrHeight = 1f }) { page });
        // The expected width is width * 720 / height, so 2520 by 1080 gives 1680. One app goes
        // through all four sizes, so a stale layout would fail.
        foreach (var (width, height, units) in ((int, int, float)[])[(1280, 720, 1280f), (3840, 2160, 1280f), (960, 720, 960f), (2520, 1080, 1680f)])
        {
            Display.Set(width, height, 96f);
            app.Step();
            Assert.Equal(new Vector2(units, 720f), page.Box!.Size);
        }
    }
}
