/*
 * Counts draw calls in a real window while reading back colours, so that quads are gathered by
 * texture without changing what covers what. Both tests lay out cards of three nested quads that
 * overlap within a card but not between cards.
 */
namespace Brambleholt.Tests;

[Trait("Category", "Window")]
public sealed class BatchTests
{
    [Fact]
    public void Cards_in_rows_take_a_command_for_each_texture_and_overlaps_keep_their_order()
    {
        using var app = new WindowApp();
        Texture[] pages = [Plain(new Color8(255, 0, 0)), Plain(new Color8(0, 255, 0)), Plain(new Color8(0, 0, 255))];
        app.AddCamera(DrawnWorld.Instance);
        for (var card = 0; card < 60; card++)
        {
            var view = new MeshView();
            var corner = new Vector2(card % 10 * 60f - 300f, card / 10 * 50f - 150f);
            for (var i = 0; i < 3; i++) view.Mesh.Quad(pages[i], new Rect(corner.X + i * 5f, corner.Y + i * 5f, 50f - i * 10f, 40f - i * 10f), Color8.White);
            app.Root.Add(new Node("Card", view));
        }

        // The first card begins at (-300, -150). This point is 25 and 20 inside it, in the
        // innermost blue quad; the next is 7 inside, past the green edge at 5 but short of the
        // blue at 10; the last is 2 inside, where only red lies.
        Assert.Equal(new Color8(0, 0, 255), app.ColorAt(-275f, -130f));
        Assert.Equal(new Color8(0, 255, 0), app.ColorAt(-293f, -143f));
        Assert.Equal(new Color8(255, 0, 0), app.ColorAt(-298f, -148f));
        // Cards are 50 by 40 on a grid of 60 by 50, so 180 quads can be drawn as all red, all
        // green, all blue.
        Assert.Equal(3, app.Host.Renderer.DrawCalls);

        var cover = new MeshView { SortingOrder = 1 };
        cover.Mesh.Quad(pages[0], new Rect(-280f, -140f, 20f, 20f), Color8.White);
        app.Root.Add(new Node("Cover", cover));
        Assert.Equal(new Color8(255, 0, 0), app.ColorAt(-270f, -130f));
        // The cover is red like the first batch but has to lie over the blue, so it can't join
        // that batch and costs a fourth command.
        Assert.Equal(4, app.Host.Renderer.DrawCalls);
    }

    /// <summary>The last thing on a card is of the kind that the next card begins with, and there are more cards than one would compare one by one.</summary>
    [Fact]
    public void Cards_that_begin_as_they_end_are_drawn_together_too()
    {
        using var app = new WindowApp();
        Texture[] pages = [Plain(new Color8(255, 0, 0)), Plain(new Color8(0, 0, 255))];
        app.AddCamera(DrawnWorld.Instance);
        for (var card = 0; card < 300; card++)
        {
            var view = new MeshView();
            var corner = new Vector2(card % 20 * 30f - 300f, card / 20 * 22f - 165f);
            for (var i = 0; i < 3; i++) view.Mesh.Quad(pages[i % 2], new Rect(corner.X + i * 5f, corner.Y + i * 4f, 26f - i * 10f, 18f - i * 8f), Color8.White);
            app.Root.Add(new Node("Card", view));
        }

        Assert.Equal(new Color8(255, 0, 0), app.ColorAt(-287f, -156f));
        Assert.Equal(new Color8(0, 0, 255), app.ColorAt(-293f, -159f));
        // Red, blue and red again: the inner red must follow the blue it covers, so two textures
        // need three commands for 900 quads, and no fewer.
        Assert.Equal(3, app.Host.Renderer.DrawCalls);
    }

    internal static Texture Plain(Color8 color)
    {
        var texture = new Texture(1, 1);
        texture.SetPixel(0, 0, color);
        texture.Apply();
        return texture;
    }
}
