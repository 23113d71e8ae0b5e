/*
 * Lists, for each weather, the layers of drifting sprites it is made of. WeatherManagerView asks
 * for a weather's list when that weather first comes, and WeatherTemplates turns each DriftLook in
 * it into a mesh of its own. Numbers left out here fall back to the defaults of DriftLook: without
 * a Lifetime things never fade, without a Tint no colour lies over the view.
 */
namespace Brambleholt.Presentation;

/// <summary>What each weather is made of. All of it is gentle: the park stays easy to see.</summary>
public sealed class WeatherAssetCollection : AssetCollection<WeatherType, IReadOnlyList<DriftLook>, WeatherAssetCollection>
{
    protected override IEnumerable<(WeatherType, IReadOnlyList<DriftLook>)> Assets =>
    [
        (WeatherType.RaysOfSunshine,
        [
            new DriftLook
            {
                Sprites = [Sprites.Get("weather/ray")], Count = 26, Scale = new(4f, 7f), Velocity = new Vector2(9f, 0f), Angle = 27f, Lifetime = 11f, Opacity = 0.22f,
                Tint = new Color(1f, 0.84f, 0.50f, 0.045f), Glows = true,
            },
        ]),
        (WeatherType.LightRain,
        [
            new DriftLook
            {
                // The drops are turned to lie along their fall: 150 to the side for 900 down is
                // about 9.5 degrees. Change Velocity and Angle together, or the drops slide
                // sideways.
                Sprites = [Sprites.Get("weather/drop")], Count = 90, Scale = new(0.6f, 1.1f), Velocity = new Vector2(-150f, -900f), Angle = -9.5f, Opacity = 0.7f,
                Tint = new Color(0.20f, 0.30f, 0.52f, 0.13f),
            },
            new DriftLook { Sprites = [Sprites.Get("weather/splash")], Count = 34, Scale = new(0.5f, 0.9f), Lifetime = 0.55f, Opacity = 0.8f },
        ]),
        (WeatherType.LeafsBlowing,
        [
            new DriftLook
            {
                // Sprites are dealt out by turns, so green stands here twice: of 20 leaves 10 are
                // green, 5 gold and 5 red.
                Sprites = [Sprites.Get("weather/leaf/green"), Sprites.Get("weather/leaf/gold"), Sprites.Get("weather/leaf/green"), Sprites.Get("weather/leaf/red")],
                Count = 20, Scale = new(0.5f, 0.95f), Velocity = new Vector2(175f, -52f), Sway = 26f, Turn = 95f,
            },
        ]),
        (WeatherType.DustWaves,
        [
            new DriftLook
            {
                Sprites = [Sprites.Get("weather/dust")], Count = 18, Scale = new(2.4f, 4.6f), Velocity = new Vector2(230f, -30f), Sway = 18f, Angle = -7f, Lifetime = 5f,
                Opacity = 0.95f,
            },
        ]),
        (WeatherType.LightSnow,
        [
            new DriftLook
            {
                Sprites = [Sprites.Get("weather/flake")], Count = 110, Scale = new(0.28f, 0.85f), Velocity = new Vector2(-26f, -74f), Sway = 17f, Opacity = 0.92f,
                Tint = new Color(0.78f, 0.88f, 1f, 0.06f),
            },
        ]),
    ];
}
