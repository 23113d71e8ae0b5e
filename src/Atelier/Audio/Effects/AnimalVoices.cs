/*
 * Maps a species key to a recipe that plays its short call on one instrument. Each entry goes
 * through Say, which wraps instrument, notes and step in a function on Foley. Nothing sounds while
 * the table is built: Foley.Notes looks up the instrument and parses the keys only when that
 * function runs, so a misspelt name or note shows up then and not at start.
 */
namespace Atelier.Audio;

/// <summary>
/// Every species has an instrument and a few notes of its own, by which it answers a finger or thanks for a meal: nobody has to imitate
/// a walrus. All keep to C D E G A, so that a whole habitat may speak at once.
/// </summary>
internal static class AnimalVoices
{
    /// <summary>
    /// The last number is the time in seconds from one note to the next, from 0.05 for the hedgehog
    /// and the cheetah to 0.26 for the sea turtle. Entries are set through the indexer, so a key
    /// written twice would silently keep the later voice instead of failing.
    /// </summary>
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["meerkat"] = Say("marimba", "G5 A5 G5", 0.07),
        ["zebra"] = Say("pizzicato", "G4 E4 G4", 0.09),
        ["ostrich"] = Say("clarinet", "C4 G4", 0.12),
        ["giraffe"] = Say("vibraphone", "C4 G4 E5", 0.12),
        ["lion"] = Say("clarinet", "A3 E3", 0.18),
        ["whiteRhino"] = Say("bass", "C4 C4 G3", 0.13),
        ["scarletMacaw"] = Say("whistle", "A5 E6 A5", 0.09),
        ["capybara"] = Say("kalimba", "E4 D4", 0.16),
        ["sloth"] = Say("clarinet", "G4 E4 C4", 0.24),
        ["orangutan"] = Say("marimba", "C4 E4 C4", 0.12),
        ["jaguar"] = Say("pizzicato", "A3 C4", 0.13),
        ["okapi"] = Say("guitar", "E4 A4", 0.11),
        ["ringTailedLemur"] = Say("marimba", "E5 C5 E5", 0.08),
        ["hedgehog"] = Say("musicbox", "A5 G5 A5 G5", 0.05),
        ["redFox"] = Say("clarinet", "A4 C5", 0.08),
        ["roeDeer"] = Say("flute", "E5 G5", 0.12),
        ["brownBear"] = Say("clarinet", "E3 G3 E3", 0.15),
        ["lynx"] = Say("pizzicato", "E4 G4 E4", 0.08),
        ["alpineIbex"] = Say("guitar", "C4 G4 C5", 0.08),
        ["marmot"] = Say("whistle", "E6 E6", 0.14),
        ["llama"] = Say("clarinet", "E4 D4 E4", 0.1),
        ["redPanda"] = Say("kalimba", "G5 E5 G5", 0.08),
        ["snowLeopard"] = Say("vibraphone", "A3 E4", 0.14),
        ["condor"] = Say("flute", "C5 G4", 0.2),
        ["reindeer"] = Say("glockenspiel", "G5 C6 G5", 0.08),
        ["arcticHare"] = Say("pizzicato", "G5 C6 G5", 0.07),
        ["puffin"] = Say("clarinet", "G4 A4 G4", 0.09),
        ["arcticFox"] = Say("flute", "A5 C6", 0.08),
        ["walrus"] = Say("bass", "C4 A3 C4", 0.17),
        ["polarBear"] = Say("clarinet", "D3 A3", 0.17),
        ["harbourSeal"] = Say("clarinet", "E4 A4 E4", 0.1),
        ["seaTurtle"] = Say("marimba", "C4 D4", 0.26),
        ["seaOtter"] = Say("kalimba", "C5 E5 G5", 0.08),
        ["penguin"] = Say("clarinet", "D5 C5 D5", 0.08),
        ["dolphin"] = Say("whistle", "C6 A6 E6", 0.09),
        ["mantaRay"] = Say("vibraphone", "C4 A4", 0.2),
        ["elephant"] = Say("bass", "G3 C4 G4", 0.24),
        ["gorilla"] = Say("marimba", "C4 C4 C4 G3", 0.1),
        ["moose"] = Say("clarinet", "D3 G3 D3", 0.2),
        ["muskOx"] = Say("bass", "A3 C4 A3", 0.15),
        ["orca"] = Say("whistle", "A4 E5 C6", 0.13),
        ["snowMonkey"] = Say("kalimba", "A4 C5 A4 G4", 0.09),
        ["hippo"] = Say("clarinet", "C3 D3 C3 C3", 0.13),
        ["tiger"] = Say("pizzicato", "E3 G3 A3", 0.12),
        ["flamingo"] = Say("flute", "G5 A5 E5", 0.09),
        ["giantPanda"] = Say("kalimba", "C4 E4 C4", 0.14),
        ["hyacinthMacaw"] = Say("whistle", "G5 D6 G5", 0.09),
        ["blackPanther"] = Say("pizzicato", "G3 C4", 0.14),
        ["cheetah"] = Say("marimba", "E5 G5 A5", 0.05),
        ["whiteTiger"] = Say("vibraphone", "A3 C4 E4", 0.13),
        ["arcticWolf"] = Say("flute", "A4 E5", 0.22),
        ["whiteReindeer"] = Say("glockenspiel", "A5 E6 A5", 0.08),
        ["mammoth"] = Say("bass", "C4 G3 C4", 0.18),
        ["giantDeer"] = Say("flute", "C5 E5", 0.16),
        ["caveLion"] = Say("clarinet", "G3 D3", 0.2),
        ["woollyRhino"] = Say("bass", "D4 D4 A3", 0.14),
    };

    /// <summary>
    /// Each note is asked to last nine tenths of the step, which leaves a small gap before the
    /// next. For the meerkat, with a step of 0.07, notes begin at 0, 0.07 and 0.14 seconds and last
    /// 0.063 each. The lambda can't be static like those of the other effect tables, because it
    /// holds on to the three arguments. Foley places the notes slightly left and right in turn.
    /// </summary>
    private static Recipe Say(string instrument, string notes, double step) =>
        new(-7f, foley => foley.In(0.6f).Notes(0, instrument, notes, step, duration: (float)step * 0.9f));
}
