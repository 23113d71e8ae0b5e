/*
 * Makes a tiled picture that slides diagonally by one tile and then starts over, so that it seems
 * to drift without end. Build returns the moving node and hands out its picture still without a
 * sprite; BuildGround chooses the sprite and lays the pattern over a coloured panel.
 */
namespace Brambleholt.Ui;

/// <summary>A faint pattern of paws, leaves, gems or stars that drifts over whatever lies below it.</summary>
public static class DriftingPattern
{
    private const float TileSize = 220f;
    private const float SecondsPerTile = 16f;

    public static Node Build(out Picture pattern)
    {
        pattern = new Picture { Type = PictureType.Tiled, Touchable = false };
        // Reaches one tile beyond its parent to the left and below, so that a shift of 220 to the
        // right and up uncovers no edge.
        var drifting = new Node("Pattern", pattern).Filling(-TileSize, -TileSize, 0f, 0f);
        // Read after Filling, which decides the position the drift starts from.
        var (box, start) = (drifting.RequireBox(), drifting.RequireBox().AnchoredPosition);
        drifting.Add(new Tweener
        {
            PlayOnStart = true,
            Loop = true,
            Tracks =
            [
                new AnchoredPositionTweenerTrack
                {
                    Component = box,
                    From = start,
                    To = start + new Vector2(TileSize, TileSize),
                    Duration = SecondsPerTile,
                    Curve = Curve.Linear(),
                },
            ],
        });
        return drifting;
    }

    /// <summary>A coloured ground with round corners, and the pattern over it.</summary>
    public static Node BuildGround(BannerGradientType colors, string pattern)
    {
        var keys = BannerGradientAssetCollection.GetAsset(colors)!.Gradient.Colors;
        var drifting = Build(out var picture);
        picture.Sprite = Sprites.Get($"pattern/{pattern}");
        // Only the first and the last colour of the gradient are used; any between them are left
        // out.
        return new Node("Ground", Kit.Panel("note"), new UIGradient { TopColor = keys[0].Color, BottomColor = keys[^1].Color })
        {
            // Cuts off the part of the pattern that reaches beyond the ground.
            new Node("Window", new BoxClip()) { drifting }.Filling(6f, 6f, 6f, 6f),
        };
    }
}
