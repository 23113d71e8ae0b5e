namespace Atelier.Audio;

/// <summary>Voices of guests, without words: everybody understands them.</summary>
internal static class PeopleEffects
{
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["GuestCheerChild"] = Cheer(780f),
        ["GuestCheerHigh"] = Cheer(560f),
        ["GuestCheerLow"] = Cheer(300f),
        ["GuestHm"] = new(-12f, static foley => foley.In(0.3f)
            .Glide(0, 0.12, 250f, 235f, -4f, 3f, second: 0.3f)
            .Glide(0.13, 0.2, 240f, 290f, -3f, 3f, second: 0.3f)),
    };

    /// <summary>Woo-hoo!</summary>
    private static Recipe Cheer(float hertz) => new(-8f, foley => foley.In(0.5f)
        .Glide(0, 0.13, hertz, hertz * 1.32f, -4f, 3f, second: 0.3f)
        .Glide(0.15, 0.26, hertz * 1.2f, hertz * 1.75f, -2f, 3f, second: 0.3f)
        .Air(0.15, 0.2, hertz * 3f, hertz * 4f, 1.2f, 0.03, -26f));
}
