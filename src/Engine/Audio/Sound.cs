namespace Engine.Audio;

/// <summary>Finished samples, two for each moment: left and right.</summary>
public sealed record SoundData(short[] Samples)
{
    /// <summary>What most devices run at, so that nothing has to be converted.</summary>
    public const int Rate = 48000;

    public int FrameCount => Samples.Length / 2;

    /// <summary>What is heard over it by chance, if it is a place.</summary>
    public IReadOnlyList<Calls> Calls { get; init; } = [];
}

/// <summary>
/// A sound by name. Its samples are made on another thread when it is first wanted; until they are there it is silent,
/// never in the way.
/// </summary>
public sealed class Sound(string name, Func<SoundData> render)
{
    /// <summary>Taken for as long as the samples need: no frame may wait for it.</summary>
    private readonly Lock _making = new();
    private readonly Lock _keeping = new();
    private volatile SoundData? _data;
    private volatile bool _isForgotten;

    public string Name => name;

    public bool IsReady => _data is not null;

    /// <summary>Seconds; 0 while the samples aren't there.</summary>
    public float Length => _data is { } data ? data.FrameCount / (float)SoundData.Rate : 0f;

    /// <summary>Nobody has prepared it since.</summary>
    internal bool IsForgotten => _isForgotten;

    internal SoundData? Data => _data;

    public void Prepare()
    {
        lock (_keeping) _isForgotten = false;
        if (!IsReady) Studio.Record(this);
    }

    /// <summary>
    /// Makes the samples on this thread, unless they are there or another one is at it. They stay, but for those of a sound that nobody
    /// has prepared since it was forgotten.
    /// </summary>
    public SoundData Render()
    {
        lock (_making)
        {
            if (_data is { } known) return known;
            var made = Make();
            lock (_keeping)
                if (!_isForgotten) _data = made;
            return made;
        }
    }

    /// <summary>
    /// Gives the memory of a long sound back, once nobody plays it, also if it is still being made. It is made again when it is wanted
    /// again.
    /// </summary>
    public void Forget()
    {
        lock (_keeping) (_isForgotten, _data) = (true, null);
    }

    private SoundData Make()
    {
        try
        {
            return render();
        }
        catch (Exception exception)
        {
            Log.Warning($"The sound '{name}' can't be made: {exception.Message}");
            return new SoundData([]);
        }
    }
}
