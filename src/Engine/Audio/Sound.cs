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
    private readonly Lock _making = new();
    private volatile SoundData? _data;

    public string Name => name;

    public bool IsReady => _data is not null;

    /// <summary>Seconds; 0 while the samples aren't there.</summary>
    public float Length => _data is { } data ? data.FrameCount / (float)SoundData.Rate : 0f;

    internal SoundData? Data => _data;

    public void Prepare()
    {
        if (!IsReady) Studio.Record(this);
    }

    /// <summary>Makes the samples on this thread, unless they are there or another one is at it.</summary>
    public SoundData Render()
    {
        lock (_making) return _data ??= Make();
    }

    /// <summary>Gives the memory of a long sound back, once nobody plays it. It is made again when it is wanted again.</summary>
    public void Forget() => _data = null;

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
