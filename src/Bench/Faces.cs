namespace Bench;

/// <summary>
/// Everybody who may come by, shown for a moment: the first of each kind would else have his pictures painted while frames are
/// measured.
/// </summary>
internal sealed class Faces : Component
{
    /// <summary>Fewer than the quiet frames that end the warm-up: that they leave is part of it.</summary>
    private const int Frames = 45;

    private static readonly string[] Kinds = ["walker/", "life/", "ui/sign/"];

    /// <summary>Shadows are smaller than who casts them, and moods grow as they rise: each size is painted anew.</summary>
    private static readonly float[] Sizes = [1f, 0.7f, 0.5f, 0.42f, 0.3f, 0.21f];

    private int _frame;

    public IReadOnlyList<Figure> Animals { get; init; } = [];

    protected override void OnCreate()
    {
        foreach (var sprite in Sprites.All.Where(static sprite => Kinds.Any(sprite.Name.StartsWith)))
            foreach (var size in Sizes) Show(sprite, size);
        foreach (var figure in Animals)
        {
            SpinWait.SpinUntil(() => figure.IsReady);
            foreach (var clip in figure.Clips)
                for (var turn = 0; turn < 360; turn += 90)
                    for (var frame = 0; frame < clip.Frames; frame++) Show(figure.GetFrame(clip, frame, turn), 1f);
        }
    }

    protected override void OnFrame()
    {
        if (++_frame == Frames) Node.Destroy();
    }

    /// <summary>From both sides: who walks the other way is a picture of his own.</summary>
    private void Show(Sprite sprite, float size)
    {
        foreach (var isFlipped in (ReadOnlySpan<bool>)[false, true])
            Node.Add(new Node("Face", new SpriteView { Sprite = sprite, FlipX = isFlipped }) { LocalScale = new Vector3(size, size, 1f) });
    }
}
