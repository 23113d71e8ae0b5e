namespace Atelier.Audio;

/// <summary>How a held tone swells, settles at a share of its full strength, and fades when it is let go; in seconds.</summary>
internal readonly record struct Envelope(float Swell, float Settle, float Held, float Fade)
{
    public float At(float time, float letGo)
    {
        if (time <= letGo) return WhileHeld(time);
        var left = 1f - (time - letGo) / Fade;
        return left <= 0f ? 0f : WhileHeld(letGo) * left * left;
    }

    private float WhileHeld(float time) =>
        time < Swell ? time / Swell : Held + (1f - Held) * MathF.Exp(-4f * (time - Swell) / Settle);
}
