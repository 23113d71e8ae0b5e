namespace Engine.Drawing;

/// <summary>Goes through a figure's clips and says which picture is due.</summary>
public sealed class FigurePlayer
{
    /// <summary>So many pictures before it is due, each is asked for.</summary>
    private const int Ahead = 2;

    private FigureClip? _clip;
    private float _progress;

    /// <summary>Each time that a clip comes to its end; it begins again by itself.</summary>
    public event Action? LoopPointReached;

    /// <summary>Slow computers skip some of them.</summary>
    public static int MostPicturesASecond { get; set; } = 60;

    public Figure? Figure { get; set; }

    public float Speed { get; set; } = 1f;

    /// <summary>Nothing is drawn ahead for whom nobody looks at.</summary>
    public bool IsSeen { get; set; } = true;

    /// <summary>See <see cref="Figure.GetFrame"/>.</summary>
    public int Turn { get; set; }

    /// <inheritdoc cref="Turn"/>
    public int Depth { get; set; }

    public string? Clip => _clip?.Name;

    /// <param name="start">From 0 to 1 through the clip.</param>
    public void Play(string clip, float start = 0f)
    {
        if (Figure?.FindClip(clip) is not { } found) return;
        _clip = found;
        _progress = Maths.Clamp01(start);
    }

    /// <summary>The picture after so many seconds; none while the figure isn't ready.</summary>
    public Sprite? Advance(float seconds)
    {
        if (Figure is not { IsReady: true } figure || _clip is null) return null;
        _progress += seconds * Speed / _clip.Seconds;
        if (_progress >= 1f)
        {
            _progress -= MathF.Floor(_progress);
            // Whoever hears it may begin another clip.
            LoopPointReached?.Invoke();
        }

        var stride = Math.Max(1, (int)MathF.Ceiling(_clip.Frames / _clip.Seconds / MostPicturesASecond));
        var frame = Math.Min((int)(_progress * _clip.Frames), _clip.Frames - 1) / stride * stride;
        if (Speed > 0f && IsSeen) figure.PaintAhead(_clip, (frame + Ahead * stride) % _clip.Frames, Turn, Depth);
        return figure.GetFrame(_clip, frame, Turn, Depth);
    }
}
