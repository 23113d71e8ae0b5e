/*
 * Keeps guest voices, a speech bubble and a firework as recipes found by name, whose delegates
 * make no sound until Recipe.Record hands them a new Foley.
 */
namespace Atelier.Audio;

/// <summary>Voices of guests, without words: everybody understands them.</summary>
internal static class PeopleEffects
{
    /// <summary>
    /// The three cheers differ only in the pitch handed to Cheer, whose other pitches are multiples
    /// of it: 300 glides up to 396, starts again at 360 and climbs to 525, with air from 900 to
    /// 1200.
    /// </summary>
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["GuestCheerChild"] = Cheer(780f),
        ["GuestCheerHigh"] = Cheer(560f),
        ["GuestCheerLow"] = Cheer(300f),
        ["GuestHm"] = new(-12f, static foley => foley.In(0.3f)
            .Glide(0, 0.12, 250f, 235f, -4f, 3f, second: 0.3f)
            .Glide(0.13, 0.2, 240f, 290f, -3f, 3f, second: 0.3f)),
        // A speech bubble opens.
        ["Speech"] = new(-13f, static foley => foley.In(0.15f).Glide(0, 0.07, 380f, 760f, -4f, 3f)),
        ["Firework"] = new(-7f, static foley => foley.In(1f)
            .Air(0, 0.35, 900f, 3200f, 0.5f, 0.05, -16f)
            .Boom(0.34, 0.5, -6f)
            .Air(0.36, 0.7, 6500f, 3800f, 1.4f, 0.005, -14f)),
    };

    /// <summary>Woo-hoo!</summary>
    private static Recipe Cheer(float hertz) => new(-8f, foley => foley.In(0.5f)
        .Glide(0, 0.13, hertz, hertz * 1.32f, -4f, 3f, second: 0.3f)
        .Glide(0.15, 0.26, hertz * 1.2f, hertz * 1.75f, -2f, 3f, second: 0.3f)
        .Air(0.15, 0.2, hertz * 3f, hertz * 4f, 1.2f, 0.03, -26f));
}
