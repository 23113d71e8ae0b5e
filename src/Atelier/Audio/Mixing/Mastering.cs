namespace Atelier.Audio;

/// <summary>The last steps of every sound: clean lows, open highs, the wanted loudness, no peak too high.</summary>
internal static class Mastering
{
    /// <summary>Takes out rumble.</summary>
    public static void CutRumble(Tape tape, float hertz, bool loops = false) => TakeHighs(tape, hertz, 0.7f, 0f, 1f, loops);

    public static void Brighten(Tape tape, float hertz, float decibels, bool loops = false) =>
        TakeHighs(tape, hertz, 0.6f, 1f, Units.Gain(decibels) - 1f, loops);

    /// <summary>
    /// Keeps some of the sound and adds some of what lies above a pitch, for both ears side by side. A loop is heard once
    /// beforehand, so that its end fits its beginning.
    /// </summary>
    private static void TakeHighs(Tape tape, float hertz, float sharpness, float kept, float added, bool loops)
    {
        var left = tape.Left.AsSpan(0, tape.Length);
        var right = tape.Right.AsSpan(0, tape.Length);
        var (leftEar, rightEar) = (new Filter(hertz, sharpness), new Filter(hertz, sharpness));
        for (var i = loops ? Math.Max(0, left.Length - Units.Rate) : left.Length; i < left.Length; i++)
        {
            leftEar.Above(left[i]);
            rightEar.Above(right[i]);
        }

        for (var i = 0; i < left.Length; i++)
        {
            left[i] = kept * left[i] + added * leftEar.Above(left[i]);
            right[i] = kept * right[i] + added * rightEar.Above(right[i]);
        }
    }

    /// <summary>
    /// A slow hand on the fader: quiet passages come nearer and full ones step back, by some of what they differ. Music that accompanies
    /// a game must neither vanish nor ask for the volume.
    /// </summary>
    public static void EvenOut(Tape tape, bool loops)
    {
        const float share = 0.35f;
        const float most = 7f;
        var step = Units.Frames(0.1);
        var usual = Loudness.OfPiece(tape.Left, tape.Right, tape.Length);
        var course = Loudness.Follow(tape, step, 5.0, loops);
        var gains = Array.ConvertAll(course, loudness => Units.Gain(Math.Clamp(share * (usual - loudness), -most, most)));
        for (var i = 0; i < tape.Length; i++)
        {
            var place = i / step;
            var next = place + 1 < gains.Length ? gains[place + 1] : gains[loops ? 0 : place];
            var gain = gains[place] + (next - gains[place]) * (i % step) / step;
            tape.Left[i] *= gain;
            tape.Right[i] *= gain;
        }
    }

    /// <summary>Brings a piece to a loudness. Lower peaks cost some of it, so this takes a few rounds.</summary>
    public static void BringTo(
        Tape tape, float target, Func<float[], float[], int, float> measure, float highestPeak, float release = 0.12f, int rounds = 4,
        bool loops = false)
    {
        for (var round = 0; round < rounds; round++)
        {
            var missing = target - measure(tape.Left, tape.Right, tape.Length);
            if (round > 0 && MathF.Abs(missing) < 0.1f) return;
            tape.Amplify(Units.Gain(MathF.Min(missing, 40f)));
            Limit(tape, Units.Gain(highestPeak), release, loops);
        }
    }

    /// <summary>Turns the sound down just before a peak and slowly up again after it.</summary>
    private static void Limit(Tape tape, float highest, float release, bool loops)
    {
        const float attack = 0.003f;
        var (left, right, length) = (tape.Left, tape.Right, tape.Length);
        var faster = 1f / Units.Frames(attack);
        var slower = 1f / Units.Frames(release);
        var allowed = tape.Room;
        var gain = 1f;

        // From the end to the beginning, so that it knows what is to come; a loop's end knows its beginning.
        for (var turn = loops ? 0 : 1; turn < 2; turn++)
        {
            for (var i = length - 1; i >= 0; i--)
            {
                var peak = MathF.Max(MathF.Abs(left[i]), MathF.Abs(right[i]));
                gain = MathF.Min(peak > highest ? highest / peak : 1f, gain + faster);
                allowed[i] = gain;
            }
        }

        gain = allowed[0];
        if (loops)
            for (var i = Math.Max(0, length - 2 * Units.Frames(release)); i < length; i++) gain = MathF.Min(allowed[i], gain + slower);
        for (var i = 0; i < length; i++)
        {
            gain = MathF.Min(allowed[i], gain + slower);
            left[i] *= gain;
            right[i] *= gain;
        }
    }
}
