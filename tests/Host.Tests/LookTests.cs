/*
 * Draws one quad with a multiplying material in a real window: yellow (255, 255, 0) times cyan (0,
 * 255, 255), channel by channel, leaves only green, which neither image shows alone.
 */
namespace Brambleholt.Tests;

[Trait("Category", "Window")]
public sealed class LookTests
{
    [Fact]
    public void A_second_image_colours_the_first()
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        var view = new MeshView { Material = new Material("Multiply", Look.Multiply) { SecondImage = BatchTests.Plain(new Color8(0, 255, 255)) } };
        view.Mesh.Quad(BatchTests.Plain(new Color8(255, 255, 0)), new Rect(-20f, -20f, 40f, 40f), Color8.White);
        app.Root.Add(new Node("Cloth", view));
        Assert.Equal(new Color8(0, 255, 0), app.ColorAt(0f, 0f));
    }
}
