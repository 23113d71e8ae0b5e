namespace Engine.Audio;

/// <summary>Finished samples from −1 to 1, two for each moment: left and right.</summary>
public sealed record SoundData(float[] Samples)
{
    public const int Rate = 44100;

    public int FrameCount => Samples.Length / 2;
}

/// <summary>
/// A sound by name. Its samples are made on another thread when it is first wanted; until they are there it is silent,
/// never in the way.
/// </summary>
public sealed class Sound(string name, Func<SoundData> render)
{
    private Task<SoundData>? _rendering;

    public string Name => name;

    public bool IsReady => _rendering?.IsCompletedSuccessfully == true;

    /// <summary>Seconds; 0 while the samples aren't there.</summary>
    public float Length => Data is { } data ? data.FrameCount / (float)SoundData.Rate : 0f;

    internal SoundData? Data => IsReady ? _rendering!.Result : null;

    public void Prepare()
    {
        if (_rendering is not null) return;
        _rendering = Task.Run(() =>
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
        });
    }

    /// <summary>For tests and tools that want the samples now.</summary>
    public SoundData Render()
    {
        Prepare();
        return _rendering!.Result;
    }
}
