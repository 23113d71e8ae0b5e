namespace Engine.Host.Drawing;

/// <summary>An image painted at one scale.</summary>
internal sealed class PaintedEntry(float scale)
{
    public float Scale => scale;

    public AtlasSlot? Slot { get; set; }

    public int LastUsedFrame { get; set; }

    /// <summary>Asked for by the interface, not by the world.</summary>
    public bool IsInterface { get; set; }

    /// <summary>Asked for and not there yet; stays so when the image can't be made at all.</summary>
    public bool IsAwaited { get; set; }
}

/// <summary>The scales at which an image has been painted.</summary>
internal sealed class PaintedVariants
{
    /// <summary>Scales this close look the same.</summary>
    private const float Tolerance = 0.01f;

    /// <summary>Only a picture that is seen at more of them at once has more.</summary>
    private const int MostScales = 4;

    private readonly List<PaintedEntry> _entries = [];

    public PaintedEntry Choose(float? storedScale, float wanted)
    {
        if (storedScale is { } stored)
        {
            // Never coarser than what is seen, and at most twice as fine: smoothing then misses no pixel.
            var scale = stored;
            while (scale * 0.5f >= wanted * 0.95f && scale > stored / 16f) scale *= 0.5f;
            wanted = scale;
        }

        var entry = Find(wanted);
        if (entry is null)
        {
            while (_entries.Count >= MostScales && ForgetOldest()) { }
            _entries.Add(entry = new PaintedEntry(wanted));
        }

        entry.LastUsedFrame = Clock.Frame;
        return entry;
    }

    public PaintedEntry? AnyReady()
    {
        for (var i = _entries.Count - 1; i >= 0; i--)
            if (_entries[i].Slot is { IsValid: true }) return _entries[i];
        return null;
    }

    private PaintedEntry? Find(float scale)
    {
        foreach (var entry in _entries)
            if (Math.Abs(entry.Scale / scale - 1f) < Tolerance) return entry;
        return null;
    }

    /// <summary>Not what is seen in this very frame: it would be painted anew in each.</summary>
    private bool ForgetOldest()
    {
        var oldest = _entries[0];
        foreach (var entry in _entries)
            if (entry.LastUsedFrame < oldest.LastUsedFrame) oldest = entry;
        return oldest.LastUsedFrame < Clock.Frame && _entries.Remove(oldest);
    }
}
