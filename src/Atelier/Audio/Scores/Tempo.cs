/*
 * Adds up the length of every beat once, so that At can turn any beat, whole or not, into seconds.
 */
namespace Atelier.Audio;

/// <summary>When each beat of a song falls, with its swing and where it slows down.</summary>
internal sealed class Tempo
{
    private readonly List<double> _beats = [0.0];
    private readonly double _beat;
    private readonly double _swing;

    public Tempo(Score score)
    {
        _beat = 60.0 / score.Tempo;
        _swing = score.Swing;
        foreach (var section in score.Sections)
        {
            var count = section.Bars.Count * score.Beats;
            // Slows evenly over the section: with Slowing 0.5, its last beat lasts twice as long.
            for (var i = 1; i <= count; i++) _beats.Add(_beats[^1] + _beat / (1.0 + (section.Slowing - 1.0) * i / count));
        }
    }

    public int BeatCount => _beats.Count - 1;

    public double End => _beats[^1];

    public double At(double beat)
    {
        var whole = (int)Math.Floor(beat);
        var part = beat - whole;
        // With a swing of 0.6, 0.5 becomes 0.6 and 0.25 becomes 0.3.
        part = part < 0.5 ? part * 2.0 * _swing : _swing + (part - 0.5) * 2.0 * (1.0 - _swing);
        // Notes may ring past the last beat; there time runs on at the written tempo.
        return whole < BeatCount ? _beats[whole] + part * (_beats[whole + 1] - _beats[whole]) : End + (beat - BeatCount) * _beat;
    }
}
