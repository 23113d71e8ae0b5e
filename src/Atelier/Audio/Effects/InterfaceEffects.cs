/*
 * Maps interface events to recipes of mostly very short layers on a Foley. The clicks set the room
 * to 0, so no ring is left behind them, while larger events such as popups get a little. Direction
 * carries the meaning: PopupOpen glides up from 320 towards 660 Hz, PopupClose down from 620
 * towards 280.
 */
namespace Atelier.Audio;

/// <summary>Short wood and finger pops for everything that is touched.</summary>
internal static class InterfaceEffects
{
    /// <summary>
    /// Refusal strikes wood at 0 and 0.09 seconds, the same step as its two marimba notes, so each
    /// note and its knock are heard as one blow.
    /// </summary>
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["Click"] = new(-8f, static foley => foley.In(0f)
            .Glide(0, 0.07, 620f, 980f, -3f, 3f)
            .Hit(0, 1250f, 0.035f, Foley.Wood, -7f)),
        ["ButtonClick"] = new(-8f, static foley => foley.In(0f)
            .Hit(0, 784f, 0.14f, Foley.Wood)
            .Hit(0, 1568f, 0.06f, Foley.Wood, -8f)
            .Glide(0, 0.06, 392f, 262f, -9f)),
        ["ToggleClick"] = new(-8f, static foley => foley.In(0f)
            .Hit(0, 950f, 0.04f, Foley.Wood, -3f)
            .Hit(0.05, 1420f, 0.05f, Foley.Wood, -1f)),
        ["PopupOpen"] = new(-8f, static foley => foley.In(0.4f)
            .Air(0, 0.14, 600f, 2400f, 1.2f, 0.07, -12f)
            .Glide(0, 0.14, 320f, 660f, -2f, 3f, second: 0.1f)
            .Notes(0.07, "kalimba", "G5", volume: -7f)),
        ["PopupClose"] = new(-8f, static foley => foley.In(0.3f)
            .Glide(0, 0.13, 620f, 280f, -2f, 4f, second: 0.1f)
            .Air(0, 0.15, 2200f, 500f, 1.2f, 0.03, -13f)),
        ["Refusal"] = new(-8f, static foley => foley.In(0.2f)
            .Notes(0, "marimba", "E3 C3", 0.09, -1f)
            .Hit(0, 210f, 0.08f, Foley.Wood, -4f)
            .Hit(0.09, 165f, 0.1f, Foley.Wood, -3f)),
        // A strip of film runs through its wheels.
        ["Projector"] = new(-12f, static foley =>
        {
            // The hum lasts 1.9 seconds, so it outlives the last click, which comes at 1.75.
            foley.In(0.5f).Air(0, 1.9, 700f, 900f, 1.2f, 0.02, -16f);
            // Twenty clicks a second alternate between two pitches. Up to i = 30 they stay at -6
            // decibels, then each is 3 quieter, down to -21 at i = 35. Both branches give -6 at i
            // = 30, so the fade starts without a jump.
            for (var i = 0; i < 36; i++) foley.Hit(i * 0.05, i % 2 == 0 ? 1500f : 1180f, 0.03f, Foley.Wood, i < 30 ? -6f : -6f - 3f * (i - 30));
        }),
        // A rubber stamp, for what wildlife points have paid.
        ["Stamp"] = new(-6f, static foley => foley.In(0.3f)
            .Glide(0, 0.09, 150f, 70f, 0f, 4f, second: 0.2f)
            .Hit(0.01, 320f, 0.09f, Foley.Wood, -3f)
            .Air(0.02, 0.16, 900f, 300f, 1f, 0.02, -14f)),
        ["BoxOnWood"] = new(-7f, static foley => foley.In(0.25f)
            .Hit(0, 240f, 0.12f, Foley.Wood)
            .Hit(0.012, 410f, 0.07f, Foley.Wood, -5f)
            .Air(0, 0.1, 1800f, 600f, 1f, 0.02, -16f)),
        ["Woosh"] = new(-8f, static foley => foley.In(0.4f)
            .Air(0, 0.42, 350f, 2600f, 1.1f, 0.2, 0f, -0.6f, 0.6f)
            .Air(0.05, 0.35, 1200f, 5200f, 0.8f, 0.17, -9f, -0.6f, 0.6f)),
    };
}
