namespace Atelier.Audio;

/// <summary>The measures of sound, and how one turns into another.</summary>
internal static class Units
{
    public const int Rate = SoundData.Rate;
    public const float Turn = 2f * MathF.PI;

    public static int Frames(double seconds) => (int)(seconds * Rate);

    /// <summary>Keys are counted as on a piano: 60 is the middle C, 69 the A of 440 hertz.</summary>
    public static float Hertz(float key) => 440f * MathF.Pow(2f, (key - 69f) / 12f);

    public static float Gain(float decibels) => MathF.Pow(10f, decibels / 20f);

    public static float Decibels(float gain) => 20f * MathF.Log10(MathF.Max(gain, 1e-9f));

    /// <summary>What a vibration keeps after one frame if it takes so many seconds to sink by 60 decibels.</summary>
    public static float Decay(float seconds) => MathF.Pow(10f, -3f / (seconds * Rate));
}
