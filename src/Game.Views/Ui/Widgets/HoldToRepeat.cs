using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Beside a button: as long as it is held down, it does its work again and again, faster and faster.</summary>
public sealed class HoldToRepeat(Action action) : Component, IDown, IUp
{
    private const float FirstDelay = 0.25f;
    private const float Acceleration = 1.25f;

    /// <summary>A frame's time: nobody could see more.</summary>
    private const float ShortestDelay = 1f / 60f;

    private Routine? _routine;

    public void OnPointerDown(Pointer pointer) => _routine ??= Run(Repeat());

    public void OnPointerUp(Pointer pointer) => Stop();

    protected override void OnDisable() => Stop();

    private void Stop()
    {
        _routine?.Stop();
        _routine = null;
    }

    private IEnumerator Repeat()
    {
        for (var delay = FirstDelay; ; delay = Math.Max(ShortestDelay, delay / Acceleration))
        {
            action();
            yield return Wait.Seconds(delay);
        }
    }
}
