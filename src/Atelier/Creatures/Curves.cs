using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>The few curves of which all movements are made; time runs from 0 to 1.</summary>
internal static class Curves
{
    public static float Wave(float time) => MathF.Sin(time * MathF.Tau);

    public static float Swing(float time) => MathF.Cos(time * MathF.Tau);

    /// <summary>Up and down once, between two moments.</summary>
    public static float Bump(float from, float to, float time) => MathF.Sin(Math.Clamp((time - from) / (to - from), 0f, 1f) * MathF.PI);

    /// <summary>Comes, stays and goes.</summary>
    public static float Hold(float from, float full, float leaving, float gone, float time) =>
        SoftMath.Step(from, full, time) - SoftMath.Step(leaving, gone, time);

    public static float Fraction(float time) => time - MathF.Floor(time);
}
