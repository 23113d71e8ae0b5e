/*
 * Describes particle effects as plain data for whoever plays them, as AppealLevelUpPopup does with
 * Confetti. Each look is built anew when asked for, so keep the result instead of asking in every
 * frame. Pairs give the lower and upper end of a range. Fuse streams at a rate for 0.7 seconds,
 * whereas the others have no duration, and Confetti and Sparks name the size of their burst.
 */
namespace Brambleholt.Ui;

/// <summary>The effects of the interface.</summary>
public static class UiParticleLooks
{
    /// <summary>
    /// Confetti completes each name to a sprite path, "red" to "ui/confetti/red", so a colour added
    /// here needs a sprite of that name. All six go into the one look.
    /// </summary>
    private static readonly string[] Papers = ["red", "gold", "green", "blue", "pink", "purple"];

    /// <summary>A fuse that burns.</summary>
    public static ParticleLook Fuse => new()
    {
        Sprites = [Sprites.Get("ui/spark")],
        Duration = 0.7f,
        Rate = 60f,
        Life = (0.12f, 0.3f),
        Size = (8f, 22f),
        Speed = (60f, 220f),
        Spread = 200f,
        Gravity = new Vector2(0f, -500f),
        SizeOverLife = new Curve(new CurveKey(0f, 1f), new CurveKey(1f, 0f)),
    };

    /// <summary>What a pickaxe leaves of a block.</summary>
    /// <param name="material">"sand", "stone", "wood", or "spark" where nothing breaks.</param>
    public static ParticleLook Crumbs(string material) => new()
    {
        Sprites = [Sprites.Get(material == "spark" ? "ui/spark" : $"dig/crumb/{material}")],
        Duration = 0f,
        Life = (0.4f, 0.75f),
        Size = (8f, 24f),
        Speed = (140f, 430f),
        Spread = 210f,
        Turn = (-420f, 420f),
        Gravity = new Vector2(0f, -1300f), Area = new Vector2(50f, 40f),
    };

    /// <summary>Bursts upwards and sails down.</summary>
    public static ParticleLook Confetti => new()
    {
        Sprites = [.. Papers.Select(color => Sprites.Get($"ui/confetti/{color}"))],
        Duration = 0f,
        Burst = 90,
        Life = (1.8f, 3f),
        Size = (14f, 24f),
        Speed = (420f, 980f),
        Spread = 150f,
        Turn = (-420f, 420f),
        Gravity = new Vector2(0f, -620f),
        Drag = 0.32f,
    };

    /// <summary>A few stars where something has landed.</summary>
    public static ParticleLook Sparks => new()
    {
        Sprites = [Sprites.Get("ui/spark")],
        Duration = 0f,
        Burst = 9,
        Life = (0.3f, 0.6f),
        Size = (14f, 34f),
        Speed = (90f, 240f),
        Drag = 0.1f,
        SizeOverLife = new Curve(new CurveKey(0f, 0.4f), new CurveKey(0.3f, 1f), new CurveKey(1f, 0f)),
    };
}
