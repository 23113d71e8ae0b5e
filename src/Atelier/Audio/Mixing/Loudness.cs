namespace Atelier.Audio;

/// <summary>How loud something is to an ear, which hears highs better than lows; in decibels below full scale.</summary>
internal static class Loudness
{
    private const float Silence = -70f;

    /// <summary>Of a whole piece: moments of 0.4 seconds count unless they are much softer than the rest.</summary>
    public static float OfPiece(float[] left, float[] right, int length)
    {
        const int steps = 4;
        var step = Units.Frames(0.1);
        var power = Measure(left, right, length, step);
        var moments = new List<double>();
        for (var i = 0; i + steps <= power.Length; i++) moments.Add(power.AsSpan(i, steps).Sum() / (steps * step));
        moments.RemoveAll(static moment => InDecibels(moment) < Silence);
        if (moments.Count == 0) return Silence;
        var softest = InDecibels(moments.Average()) - 10f;
        moments.RemoveAll(moment => InDecibels(moment) < softest);
        return InDecibels(moments.Average());
    }

    /// <summary>Of the loudest tenth of a second, by which a short sound is judged.</summary>
    public static float Loudest(float[] left, float[] right, int length)
    {
        const int steps = 10;
        var step = Units.Frames(0.01);
        var power = Measure(left, right, length, step);
        var loudest = 0.0;
        for (var i = 0; i < power.Length; i++) loudest = Math.Max(loudest, power.AsSpan(i, Math.Min(steps, power.Length - i)).Sum());
        return InDecibels(loudest / (steps * step));
    }

    /// <summary>At each step of so many frames, what an ear that remembers some seconds takes for the loudness there.</summary>
    public static float[] Follow(Tape tape, int step, double seconds, bool loops)
    {
        var power = Measure(tape.Left, tape.Right, tape.Length, step);
        var reach = (int)(seconds * Units.Rate / step / 2.0);
        var course = new float[power.Length];
        for (var i = 0; i < course.Length; i++)
        {
            var sum = 0.0;
            for (var near = i - reach; near <= i + reach; near++)
                sum += power[loops ? (near + power.Length) % power.Length : Math.Clamp(near, 0, power.Length - 1)];
            course[i] = InDecibels(sum / ((2 * reach + 1) * step));
        }

        return course;
    }

    private static float InDecibels(double power) => (float)(-0.691 + 10.0 * Math.Log10(Math.Max(power, 1e-12)));

    private static double Sum(this Span<double> values)
    {
        var sum = 0.0;
        foreach (var value in values) sum += value;
        return sum;
    }

    /// <summary>The power of both ears in each step.</summary>
    private static double[] Measure(float[] left, float[] right, int length, int step)
    {
        var power = new double[(length + step - 1) / step];
        var (leftEar, rightEar) = (new Ear(), new Ear());
        for (var i = 0; i < power.Length; i++)
        {
            var sum = 0.0;
            for (var at = i * step; at < Math.Min(length, (i + 1) * step); at++)
            {
                var (heardLeft, heardRight) = (leftEar.Hear(left[at]), rightEar.Hear(right[at]));
                sum += heardLeft * heardLeft + heardRight * heardRight;
            }

            power[i] = sum;
        }

        return power;
    }

    /// <summary>The usual weighting of broadcasters (K), for 48,000 frames a second.</summary>
    private struct Ear
    {
        private double _head1;
        private double _head2;
        private double _low1;
        private double _low2;

        public double Hear(double sample)
        {
            var head = sample + 1.69065929318241 * _head1 - 0.73248077421585 * _head2;
            var shaped = 1.53512485958697 * head - 2.69169618940638 * _head1 + 1.19839281085285 * _head2;
            (_head2, _head1) = (_head1, head);
            var low = shaped + 1.99004745483398 * _low1 - 0.99007225036621 * _low2;
            var heard = low - 2.0 * _low1 + _low2;
            (_low2, _low1) = (_low1, low);
            return heard;
        }
    }
}
