/*
 * Turns a species key and a form into an anatomy, or into a whole Creature. Each key maps to a
 * method that builds the anatomy when asked, and nothing is kept, so two calls with the same key
 * do the work twice. Make hands the result to Creature, which adapts it to the form and sculpts
 * it, while the public questions need only the anatomy. A key that isn't in the table makes the
 * lookups throw KeyNotFoundException.
 */
namespace Atelier.Creatures;

/// <summary>All species by their keys, and what each of them can do.</summary>
public static class Animals
{
    /// <summary>
    /// The index syntax lets a repeated key replace the earlier entry silently, where Add would
    /// throw. Keys are also a part of portrait names.
    /// </summary>
    private static readonly Dictionary<string, Func<Form, Anatomy>> Species = new()
    {
        ["meerkat"] = Savanna.Meerkat,
        ["zebra"] = Savanna.Zebra,
        ["ostrich"] = Savanna.Ostrich,
        ["giraffe"] = Savanna.Giraffe,
        ["lion"] = Savanna.Lion,
        ["whiteRhino"] = Savanna.Rhino,
        ["elephant"] = Giants.Elephant,
        ["hippo"] = Giants.Hippo,
        ["scarletMacaw"] = Jungle.Macaw,
        ["capybara"] = Jungle.Capybara,
        ["sloth"] = Jungle.Sloth,
        ["orangutan"] = Jungle.Orangutan,
        ["jaguar"] = Jungle.Jaguar,
        ["okapi"] = Jungle.Okapi,
        ["gorilla"] = Apes.Gorilla,
        ["tiger"] = Tigers.Tiger,
        ["ringTailedLemur"] = Forest.Lemur,
        ["hedgehog"] = Forest.Hedgehog,
        ["redFox"] = Forest.RedFox,
        ["roeDeer"] = Forest.RoeDeer,
        ["brownBear"] = Forest.BrownBear,
        ["lynx"] = Forest.Lynx,
        ["moose"] = Northerners.Moose,
        ["alpineIbex"] = Mountains.Ibex,
        ["marmot"] = Mountains.Marmot,
        ["llama"] = Mountains.Llama,
        ["snowMonkey"] = Apes.SnowMonkey,
        ["redPanda"] = Mountains.RedPanda,
        ["snowLeopard"] = Mountains.SnowLeopard,
        ["condor"] = Mountains.Condor,
        ["reindeer"] = Arctic.Reindeer,
        ["arcticHare"] = Arctic.Hare,
        ["puffin"] = Arctic.Puffin,
        ["arcticFox"] = Arctic.ArcticFox,
        ["walrus"] = Arctic.Walrus,
        ["polarBear"] = Arctic.PolarBear,
        ["muskOx"] = Northerners.MuskOx,
        ["harbourSeal"] = Sea.Seal,
        ["seaTurtle"] = Sea.Turtle,
        ["seaOtter"] = Sea.Otter,
        ["penguin"] = Sea.Penguin,
        ["dolphin"] = Sea.Dolphin,
        ["mantaRay"] = Sea.Manta,
        ["orca"] = Whales.Orca,
        ["giantPanda"] = Festive.Panda,
        ["flamingo"] = Festive.Flamingo,
        ["hyacinthMacaw"] = Festive.BlueMacaw,
        ["blackPanther"] = Festive.Panther,
        ["cheetah"] = Festive.Cheetah,
        ["arcticWolf"] = Festive.Wolf,
        ["whiteReindeer"] = Festive.WhiteReindeer,
        ["whiteTiger"] = Festive.WhiteTiger,
        ["mammoth"] = IceAge.Mammoth,
        ["woollyRhino"] = IceAge.WoollyRhino,
        ["giantDeer"] = IceAge.GiantDeer,
        ["caveLion"] = IceAge.CaveLion,
    };

    public static IEnumerable<string> Keys => Species.Keys;

    /// <summary>
    /// Asks the grown male only, so the answer holds for the family as long as its plan doesn't
    /// depend on the form.
    /// </summary>
    public static bool NeedWater(string key) => Species[key](Form.Male).Plan == BodyPlan.Swimmer;

    /// <summary>How much longer than others it takes for everything.</summary>
    public static float GetCalm(string key) => Species[key](Form.Male).Calm;

    /// <summary>
    /// The form counts twice: the species method picks colours and measures by it, then Creature
    /// makes the female slender or the young one young.
    /// </summary>
    internal static Creature Make(string key, Form form) => new(Species[key](form), form);
}
