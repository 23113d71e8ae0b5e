/*
 * Moves a fixed set of cloud pictures from left to right across its node. OnCreate makes one box
 * for each entry of Clouds, in the same order, and OnFrame relies on that order to find the speed
 * and start of each box.
 */
namespace Brambleholt.Presentation;

/// <summary>A few clouds that cross the screen, one after another, without end.</summary>
public sealed class DriftingClouds : Component
{
    private static readonly (string Sprite, float Y, float Speed, float Start, float Scale)[] Clouds =
    [
        ("ui/title/cloud1", -70f, 11f, 0.05f, 1f),
        ("ui/title/cloud2", -190f, 17f, 0.42f, 0.8f),
        ("ui/title/cloud1", -20f, 8f, 0.68f, 0.7f),
        ("ui/title/cloud2", -120f, 13f, 0.9f, 1.1f),
    ];

    private readonly List<Box> _boxes = [];

    protected override void OnCreate()
    {
        foreach (var (sprite, y, _, _, scale) in Clouds)
        {
            var picture = new Picture { Sprite = Sprites.Get(sprite), Color = Color.White.WithAlpha(0.93f), Touchable = false };
            var size = picture.Sprite.Size * scale;
            var cloud = new Node("Cloud", picture).Sized(size.X, size.Y).At(TextAnchor.UpperLeft, y: y);
            _boxes.Add(cloud.Box!);
            Node.Add(cloud);
        }
    }

    protected override void OnFrame()
    {
        // Read anew in each frame, so a changed screen width takes effect at once.
        var width = Node.RequireBox().Rect.Width;
        for (var i = 0; i < _boxes.Count; i++)
        {
            var box = _boxes[i];
            var way = width + box.SizeDelta.X;
            // Runs from just outside the left edge to the right edge, then wraps. With a width of
            // 1000 and a cloud of 200 the way is 1200; a start of 0.05 gives 60 - 200 = -140 at
            // time 0.
            var x = Maths.Repeat(Clouds[i].Start * way + (float)Clock.Time * Clouds[i].Speed, way) - box.SizeDelta.X;
            box.AnchoredPosition = box.AnchoredPosition with { X = x };
        }
    }
}
