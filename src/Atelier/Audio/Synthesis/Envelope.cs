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

/// <summary>Follows an envelope frame by frame: straight from one point to the next, which lie closer together than an ear can tell.</summary>
internal struct Course(Envelope envelope, float letGo)
{
    private const int Step = 32;

    private int _frame;
    private float _level;
    private float _rise;

    public float Next()
    {
        if (_frame % Step == 0)
        {
            _level = envelope.At(_frame / (float)Units.Rate, letGo);
            _rise = (envelope.At((_frame + Step) / (float)Units.Rate, letGo) - _level) / Step;
        }

        _frame++;
        return _level += _rise;
    }
}
