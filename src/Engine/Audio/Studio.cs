namespace Engine.Audio;

/// <summary>
/// Makes the samples of sounds on a thread of its own, one after another, so that other work keeps its processors. What was wanted
/// last is needed soonest, also if it has been wanted before.
/// </summary>
internal static class Studio
{
    private static readonly Stack<Sound> Wanted = new();
    private static bool _isOpen;

    public static void Record(Sound sound)
    {
        lock (Wanted)
        {
            Wanted.Push(sound);
            if (_isOpen) return;
            _isOpen = true;
        }

        new Thread(Work) { IsBackground = true, Name = "Recording", Priority = ThreadPriority.BelowNormal }.Start();
    }

    private static void Work()
    {
        while (FindNext() is { } sound)
            if (!sound.IsForgotten) sound.Render();
    }

    private static Sound? FindNext()
    {
        lock (Wanted)
        {
            _isOpen = Wanted.TryPop(out var sound);
            return sound;
        }
    }
}
