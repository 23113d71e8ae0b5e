namespace Atelier.Audio;

/// <summary>Repeats what is sent to the room, from one ear to the other, each time softer and duller.</summary>
internal static class Echo
{
    public static void Add(Tape tape, double seconds, float repeats, float level)
    {
        const float follow = 0.3f;
        var length = Units.Frames(seconds);
        var (left, right) = (new float[length], new float[length]);
        var (dullLeft, dullRight, place) = (0f, 0f, 0);
        for (var i = 0; i < tape.Left.Length; i++)
        {
            var (heardLeft, heardRight) = (left[place], right[place]);
            dullLeft += follow * (heardRight - dullLeft);
            dullRight += follow * (heardLeft - dullRight);
            left[place] = tape.Room[i] + dullLeft * repeats;
            right[place] = dullRight * repeats;
            tape.Left[i] += heardLeft * level;
            tape.Right[i] += heardRight * level;
            if (++place == length) place = 0;
        }
    }
}
