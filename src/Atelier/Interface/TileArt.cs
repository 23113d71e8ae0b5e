namespace Atelier.Interface;

/// <summary>Signs that lie on the island's tiles while the player plans. They are white, to be tinted.</summary>
internal static class TileArt
{
    private const float Width = 100f;
    private const float Height = 50f;

    public static IEnumerable<Sprite> All() =>
    [
        // A tile with a clear edge, a little smaller than the tile so that neighbours stay apart.
        VectorArt.Sprite("tile/marker", Width, Height, static canvas =>
        {
            canvas.Path("M50 3L94 25L50 47L6 25Z", Ink.Fill("#78FFFFFF"));
            canvas.Path("M50 3L94 25L50 47L6 25Z", Ink.Line("#E6FFFFFF", 2.5f));
        }),

        // Towards the upper right; mirrored for the other sides.
        VectorArt.Sprite("tile/arrow", Width, Height, static canvas => canvas.Path("M79 10.5L71 23.5L53 14.5Z", Ink.Fill("#FFFFFF"))),
    ];
}
