namespace Brambleholt.Presentation;

/// <summary>
/// Music that is played at a place of the island: softly, and heard only while one looks there. The park's own steps back for it.
/// Whoever looks away and back hears the same tune go on; after one that was heard to its end the players rest.
/// </summary>
public sealed class PlaceMusic(string song, Camera camera) : Component
{
    private const float Loudest = 0.8f;

    /// <summary>Whoever would hear them less well than this keeps the park's music.</summary>
    private const float Faintest = 0.5f;

    /// <summary>Half the height of a view, in units of the island, in which players are heard fully.</summary>
    private const float Near = 330f;

    private const float FadeTime = 1.5f;
    private const float RestTime = 200f;

    /// <summary>How loud the park's own music stays, and for how many seconds it is asked to.</summary>
    private const float Aside = 0.1f;
    private const float AsideTime = 2f;

    private readonly Source _source = new(Mixer.Music) { Clip = Sounds.Find(song), Volume = 0f };
    private float _volume;
    private bool _isTuneUnderWay;
    private double _nextTune;
    private double _nextAside;

    public bool IsInSight => DistanceFromMiddle < 0.7f;

    /// <summary>From 0 to 1: how well the players are heard.</summary>
    private float Closeness => Maths.Clamp01(1.4f - 1.4f * DistanceFromMiddle) * Math.Min(1f, Near / camera.OrthographicSize);

    /// <summary>Of what is seen: 1 at its edge.</summary>
    private float DistanceFromMiddle
    {
        get
        {
            var (place, view) = (Node.Position, camera.View);
            var aside = new Vector2(place.X, place.Y) - (view.Minimum + view.Size * 0.5f);
            return Math.Max(Math.Abs(aside.X) / view.Size.X, Math.Abs(aside.Y) / view.Size.Y) * 2f;
        }
    }

    protected override void OnFrame()
    {
        if (_source.Clip is null) return;
        var wanted = Closeness;
        if (wanted < Faintest) wanted = 0f;
        if (!_source.IsPlaying)
        {
            if (_volume > 0f) _nextTune = Clock.UnscaledTime + RestTime;
            if (_isTuneUnderWay) Stop();
            if (wanted <= 0f || Clock.UnscaledTime < _nextTune) return;
            _source.Play();
            _isTuneUnderWay = true;
        }

        _volume += Math.Clamp(wanted - _volume, -Clock.Delta / FadeTime, Clock.Delta / FadeTime);
        _source.Volume = _volume * Loudest;
        if (_volume > 0f && Clock.UnscaledTime >= _nextAside)
        {
            _nextAside = Clock.UnscaledTime + AsideTime * 0.5f;
            AudioManager.LowerMusicVolumeScale(AsideTime, Aside);
        }
    }

    protected override void OnDisable() => Stop();

    private void Stop()
    {
        _source.Stop();
        _source.Clip?.Forget();
        (_volume, _isTuneUnderWay) = (0f, false);
    }
}
