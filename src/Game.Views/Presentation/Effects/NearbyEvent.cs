namespace Brambleholt.Presentation;

/// <summary>Lets something happen in the park from time to time, for those who look at it from nearby.</summary>
/// <param name="play">Gets how near they are, from 0 to 1, and answers after how many seconds it would like to be asked again.</param>
public sealed class NearbyEvent(Func<float, float> play) : Component
{
    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>Half the height of the view, in units: from here on everything is too far away.</summary>
    private const float FarView = 900f;

    private double _next;

    public void PlayAfter(float seconds) => _next = Clock.Time + seconds;

    protected override void OnFrame()
    {
        if (Clock.Time < _next) return;
        var nearness = FindNearness();
        _next = Clock.Time + Math.Max(SecondsBetweenLooks, nearness > 0f ? play(nearness) : 0f);
    }

    private float FindNearness()
    {
        if (Picker.WorldCamera is not { Alive: true } camera || !camera.View.Contains(new Vector2(Node.Position.X, Node.Position.Y))) return 0f;
        return Math.Clamp(1f - camera.OrthographicSize / FarView, 0f, 1f);
    }
}
