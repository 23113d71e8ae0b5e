namespace Atelier.Audio;

/// <summary>What is heard around a basket with a baby in it, and in the sticker book.</summary>
internal static class FamilyEffects
{
    public static readonly Dictionary<string, Recipe> All = new()
    {
        // Wicker creaks, and cloth rubs on it.
        ["Basket"] = new(-8f, static foley => foley.In(0.25f)
            .Scatter(0, 0.3, 12, 520f, 1300f, 0.04f, Foley.Wood, -4f, 1.1)
            .Air(0, 0.2, 2400f, 3600f, 0.8f, 0.08, -9f, -0.2f, 0.2f)
            .Air(0.22, 0.24, 3400f, 2200f, 0.8f, 0.06, -11f, 0.2f, -0.2f)
            .Glide(0.08, 0.09, 300f, 380f, -12f, 2f)),
        // The music holds its breath on a chord that wants to go home.
        ["HeldBreath"] = new(-11f, static foley => foley.In(1.2f)
            .Notes(0, "vibraphone", "G4+C5+D5", volume: -4f, duration: 1.1f)
            .Notes(0.5, "vibraphone", "G4+B4+D5+F5", volume: -3f, duration: 0.9f)
            .Air(0, 1.3, 2000f, 6000f, 1f, 1.2, -20f)),
        ["Birth"] = new(-3f, static foley => foley.In(1.6f)
            .Notes(0, "ukulele", "C4 E4 G4 C5 E5", 0.022, -3f, duration: 1.1f)
            .Notes(0, "marimba", "C4+G4", volume: -3f)
            .Notes(0.1, "musicbox", "G5 C6 E6 G6", 0.1, -2f)
            .Notes(0.5, "musicbox", "A6 G6", 0.16, -4f)
            .Notes(0.66, "ukulele", "F4+A4+C5", volume: -6f, duration: 0.3f)
            .Notes(0.9, "ukulele", "C4 G4 C5 E5", 0.02, -4f, duration: 1f)
            .Notes(0.9, "glockenspiel", "C6+E6", volume: -9f)
            .Notes(0.9, "bass", "C2", volume: -3f, duration: 0.8f)),
        // Not sad: it ends on a question.
        ["NotYet"] = new(-7f, static foley => foley.In(0.9f)
            .Notes(0, "kalimba", "E5 D5 A4", 0.17, -2f)
            .Notes(0.55, "kalimba", "C5+G5", volume: -5f)),
        ["Sticker"] = new(-6f, static foley => foley.In(0.15f)
            .Air(0, 0.07, 1500f, 3600f, 0.8f, 0.05, -12f)
            .Glide(0.06, 0.07, 210f, 95f, -1f, 4f, second: 0.3f)
            .Hit(0.06, 700f, 0.05f, Foley.Wood, -4f, 0.8f)
            .Air(0.065, 0.06, 3200f, 1500f, 0.7f, 0.002, -5f)),
    };
}
