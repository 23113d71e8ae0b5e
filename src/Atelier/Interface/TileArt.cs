namespace Atelier.Interface;

/// <summary>What lies on the island's tiles while the player plans. Signs are white, to be tinted.</summary>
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
        VectorArt.Sprite("tile/hole", Width, Height, static canvas =>
        {
            canvas.Path("M50 0L100 25L50 50L0 25Z", Ink.Fill("#6E4A2C"));
            canvas.Path("M50 0L100 25L50 50L50 41L84 25L50 8L16 25L50 41V50L0 25Z", Ink.Fill("#8F6540"));
        }),

        // Laid over tiles askew: its soft edge keeps their borders smooth.
        VectorArt.Sprite("tile/cloth", 64f, 64f, static canvas => canvas.Box(1.5f, 1.5f, 61f, 61f, 3f, Ink.Fill("#FFFFFF")), finest: 8f),

        // Towards the upper right; mirrored for the other sides.
        VectorArt.Sprite("tile/arrow", Width, Height, static canvas => canvas.Path("M79 10.5L71 23.5L53 14.5Z", Ink.Fill("#FFFFFF"))),
    ];
}
