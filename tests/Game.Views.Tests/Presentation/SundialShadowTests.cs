/*
 * Checks that SundialShadow keeps an animated sprite on the picture of the current hour, over
 * three hours of the app's clock.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class SundialShadowTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    private sealed class NoArt : SpriteArt
    {
        public override PixelImage Paint(float scale) => throw new NotSupportedException();
    }

    [Fact]
    public void The_shadow_stands_at_the_hour_and_moves_on_with_it()
    {
        var picture = new SpriteView();
        var hours = Enumerable.Range(0, 12).Select(static hour => new Sprite($"{hour}", Vector2.One, new NoArt())).ToArray();
        var shadow = new AnimatedSprite { SpriteRenderer = picture, Definition = new AnimatedSpriteDefinition(hours) { FPS = 10f } };
        _park.App.Root.Add(new Node("Sundial", picture, shadow, new SundialShadow(shadow)));

        for (var hour = 0; hour < 3; hour++)
        {
            // Fifteen tenths of a second would carry a free animation at ten pictures a second
            // past all twelve, so the picture has to be held.
            _park.App.Step(0.1f, 15);
            // Twelve pictures serve the whole day: hour 13 shows picture 1.
            Assert.Same(hours[AntiCheatDateTime.Now.Hour % 12], picture.Sprite);
            var before = AntiCheatDateTime.Now.Hour;
            _park.App.Step(3600f);
            Assert.NotEqual(before, AntiCheatDateTime.Now.Hour);
        }
    }
}
