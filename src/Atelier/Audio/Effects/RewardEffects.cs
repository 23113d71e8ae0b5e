/*
 * Describes jingles and pickup sounds as recipes looked up by name. Building the table makes no
 * sound: a delegate runs when Recipe.Record hands it a new Foley, and since it captures nothing,
 * the recipe can be recorded again with another seed. Within a recipe, the calls write to one
 * tape. Record then adds reverb, trims, brings the sound to a common loudness and applies the
 * recipe's own volume last. Decibels inside a delegate therefore balance its layers, while the
 * number before the delegate sets how loud the result plays.
 */
namespace Atelier.Audio;

/// <summary>
/// Jingles for great moments, which begin as the park's own tune does, and a bright colour for each thing that is earned. What is often earned in a row is made of E and A
/// alone: the game lets it climb, and on every step these two belong to the scale.
/// </summary>
internal static class RewardEffects
{
    /// <summary>
    /// Layers are placed by their start time, so their order in the text need not follow the clock:
    /// in LevelUp the ukulele at 0 comes after the marimba at 0.17. Where a step follows the notes,
    /// it spaces them: in SplashScreen E5, F5 and G5 at 0.26, 0.39 and 0.52 lead to the whistle one
    /// step later, at 0.65, so changing a step means moving what comes next. No entry sets Seconds,
    /// so each has the default tape of 4 seconds, and a longer jingle must raise it. A name written
    /// twice doesn't throw; the later recipe wins.
    /// </summary>
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["LevelUp"] = new(-2f, static foley => foley.In(1.4f)
            .Notes(0, "marimba", "E5")
            .Notes(0.17, "marimba", "E5 F5 G5", 0.09)
            .Notes(0, "ukulele", "C4+E4+G4", volume: -5f, duration: 0.4f)
            .Notes(0.44, "ukulele", "E4+A4+C5", volume: -4f, duration: 0.4f)
            .Notes(0.44, "glockenspiel", "A5 E6", 0.11, -6f)
            .Notes(0.66, "ukulele", "G4+A4+D5", volume: -4f, duration: 0.3f)
            .Notes(0.66, "glockenspiel", "G5 D6", 0.11, -6f)
            .Notes(0.9, "ukulele", "C4 G4 C5 E5 G5", 0.018, -4f, duration: 1.2f)
            .Notes(0.9, "glockenspiel", "C6+E6+G6", volume: -8f)
            .Notes(0.9, "marimba", "C4+C5+E5", volume: -2f)
            .Notes(0.9, "bass", "C2", duration: 0.9f)
            .Notes(1.06, "glockenspiel", "C6 E6 G6 C7", 0.07, -14f)
            .Air(0.86, 0.5, 5500f, 8000f, 0.8f, 0.03, -26f)),
        ["SplashScreen"] = new(-2f, static foley => foley.In(1.8f)
            .Notes(0, "kalimba", "C4+E5")
            .Notes(0.26, "kalimba", "E5 F5 G5", 0.13)
            .Notes(0.65, "whistle", "A5", volume: -8f, duration: 0.22f)
            .Notes(0.88, "whistle", "G5", volume: -7f, duration: 0.7f)
            .Notes(0.88, "ukulele", "C4 E4 G4 C5", 0.02, -5f, duration: 1.2f)
            .Notes(0.88, "bass", "C2", volume: -2f, duration: 0.9f)
            .Notes(1.05, "glockenspiel", "G6 C7", 0.09, -15f)),
        ["Heart"] = new(-7f, static foley => foley.In(0.5f)
            .Glide(0, 0.16, 118f, 62f, 0f, 5f, second: 0.2f)
            .Glide(0.24, 0.22, 104f, 54f, -2f, 5f, second: 0.2f)
            .Notes(0.24, "kalimba", "E5+A5", volume: -9f)),
        ["ShipsBell"] = new(-6f, static foley => foley.In(1.6f)
            .Hit(0, 1319f, 0.9f, Foley.Metal, -2f, 0.2f, 0.3f)
            .Hit(0.2, 1319f, 1.3f, Foley.Metal, 0f, 0.2f, 0.3f)
            .Air(0, 0.8, 300f, 900f, 0.7f, 0.3, -20f)),
        ["Shutter"] = new(-9f, static foley => foley.In(0.3f)
            .Clink(0, 3100f, -8f)
            .Air(0, 0.05, 2600f, 5200f, 0.7f, 0.01, -4f)
            .Clink(0.09, 1900f, -10f)
            .Air(0.09, 0.07, 1800f, 900f, 0.7f, 0.01, -7f)),
        ["QuestComplete"] = new(-5f, static foley => foley.In(0.9f)
            .Notes(0, "marimba", "G4 C5 E5", 0.08)
            .Notes(0.16, "glockenspiel", "E6 G6", 0.08, -8f)),
        ["IAPCompleted"] = new(-5f, static foley => foley.In(1.2f)
            .Notes(0, "glockenspiel", "C6 E6 G6 C7", 0.075, -4f)
            .Notes(0.3, "marimba", "C5+E5+G5", volume: -2f)
            .Clink(0.34, 2349f, -12f)
            .Clink(0.45, 2637f, -15f)),
        ["CollectCoinsCash"] = new(-7f, static foley => foley.In(0.4f)
            .Notes(0, "kalimba", "A4 E5", 0.07, -11f)
            .Clink(0, 1760f, -3f)
            .Clink(0.07, 1976f, -8f)),
        ["CoinsCashSpent"] = new(-7f, static foley => foley.In(0.4f)
            .Hit(0, 2349f, 0.1f, Foley.Coin, -5f, 0.2f)
            .Hit(0.06, 1760f, 0.14f, Foley.Coin, -3f, 0.15f)
            .Hit(0.13, 1319f, 0.26f, Foley.Coin, -4f, 0.1f)
            .Air(0, 0.12, 3500f, 1800f, 1f, 0.02, -16f)),
        ["CollectCurrency"] = new(-7f, static foley => foley.In(0.6f)
            .Notes(0, "kalimba", "E5 A5", 0.06)
            .Notes(0.06, "glockenspiel", "E6", volume: -10f)),
        ["CollectAppeal"] = new(-7f, static foley => foley.In(0.7f)
            .Notes(0, "vibraphone", "G5 C6 E6", 0.055, -1f, duration: 0.15f)
            .Notes(0.11, "glockenspiel", "G6", volume: -13f)),
        ["CollectXP"] = new(-7f, static foley => foley.In(0.6f)
            .Notes(0, "musicbox", "E6 A6 E7", 0.045)),
        ["ShowReward"] = new(-5f, static foley => foley.In(0.8f)
            .Glide(0, 0.1, 330f, 700f, -5f, 3f)
            .Notes(0.05, "marimba", "E5 A5", 0.06, -1f)
            .Notes(0.11, "glockenspiel", "E7", volume: -10f)),
        ["OpenGiftBoxPling"] = new(-5f, static foley => foley.In(1f)
            .Notes(0, "glockenspiel", "G6 C7 E7 A6 G7", 0.045, -4f, 0.7f)
            .Air(0, 0.3, 6000f, 9000f, 0.8f, 0.02, -20f)),
    };
}
