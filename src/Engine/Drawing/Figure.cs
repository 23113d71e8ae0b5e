namespace Engine.Drawing;

/// <summary>One thing that a figure does; it ends as it began.</summary>
public sealed record FigureClip(string Name, int Frames, float Seconds);

/// <summary>
/// Something modelled that moves: an animal. Each moment of its clips is a picture of its own, drawn when it is first seen,
/// from the side that is asked for.
/// </summary>
public abstract class Figure
{
    /// <summary>There it stands up to its belly, or swims.</summary>
    public const int DeepestWater = 3;

    public abstract IReadOnlyList<FigureClip> Clips { get; }

    /// <summary>Pictures are there only then. The first question has the model made, on another thread.</summary>
    public abstract bool IsReady { get; }

    /// <summary>What it covers when it stands still, around the point on which it stands.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Tiles that it covers in a second of its walk; 0 if it can't walk.</summary>
    public virtual float Stride => 0f;

    /// <summary>On land it is seen in a small water of its own.</summary>
    public virtual bool NeedsWater => false;

    /// <param name="turn">Degrees: 0 looks to the lower left, 90 to the lower right.</param>
    /// <param name="depth">Of the water in which it stands, from 0 on land to <see cref="DeepestWater"/>.</param>
    public abstract Sprite GetFrame(FigureClip clip, int frame, int turn, int depth = 0);

    /// <summary>Does beforehand, on another thread, what would take long when it is first seen.</summary>
    public virtual Task Prepare() => Task.CompletedTask;

    /// <summary>Has a picture drawn on another thread before it is due.</summary>
    /// <returns>Whether it is there. As long as nobody has seen the figure, its size isn't known and nothing is drawn.</returns>
    public virtual bool PaintAhead(FigureClip clip, int frame, int turn, int depth = 0) => true;

    public FigureClip? FindClip(string name)
    {
        foreach (var clip in Clips)
            if (clip.Name == name) return clip;
        return null;
    }
}
