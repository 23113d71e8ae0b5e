/*
 * Pairs feelings with their sign, their spoken lines and their way of asking for a place, and
 * reasons for anger with the complaint that belongs to them. WalkerEmotion fetches the settings of
 * a feeling and calls GetRandomLine, which takes that feeling's own lines, or those of the anger
 * table when there is an angry problem. WalkerEmotionLine fills each line with names from the
 * park, and one of those that succeed is picked. The tables are fixed; what differs from call to
 * call is the park and the draw.
 */
using static Brambleholt.World.WalkerEmotionLineParameter;

namespace Brambleholt.World;

/// <summary>What a feeling looks like, and what guests say who have it.</summary>
public sealed record WalkerEmotionSettings(string SpriteName, params IReadOnlyList<WalkerEmotionLine> Lines)
{
    /// <summary>
    /// Looked up by name at each reading, so the table itself holds no picture.
    /// </summary>
    public Sprite EmotionSprite => Sprites.Get(SpriteName);

    /// <summary>How he asks for a place that has what he needs; empty where no place helps.</summary>
    public string Question { get; init; } = "";

    /// <summary>To a place that hasn't.</summary>
    public string Refusal { get; init; } = "";

    /// <summary>One that fits the park just now; silence when none does.</summary>
    public ILocalizedString GetRandomLine(WalkerDependencies dependencies, WalkerEmotionAngryProblem? angryProblem)
    {
        // With an angry problem the feeling's own lines are not used at all. A reason without an
        // entry, such as None, gives an empty list and so ends in silence.
        var lines = angryProblem is null ? Lines : WalkerEmotionAngryLines.GetAsset(angryProblem.AngryReason) ?? [];
        // Lines are filled before the draw, so one that can't name anything is never picked in
        // place of one that can. In a park without a food building, a hungry guest has two of his
        // three lines left to choose from. Every line is filled for this, not just the one he
        // says, so each call searches the island for all the names.
        return lines.Select(line => line.GetLocalizedLine(dependencies, angryProblem)).Where(line => line is not null).ToList().PickRandom()
            ?? Localization.LiteralEmpty;
    }
}

/// <summary>
/// WalkerEmotion uses what GetAsset returns without a check for null, so a feeling that a guest can
/// have needs an entry here, even one without lines.
/// </summary>
public sealed class WalkerEmotionAssetCollection : AssetCollection<WalkerEmotionType, WalkerEmotionSettings, WalkerEmotionAssetCollection>
{
    /// <summary>
    /// Every feeling but Angry has at least one line without parameters, so those guests have
    /// something to say even in an empty park. Angry has only its sign, because its words depend on
    /// the reason and come from WalkerEmotionAngryLines. Happy and Angry leave Question and Refusal
    /// empty.
    /// </summary>
    protected override IEnumerable<(WalkerEmotionType, WalkerEmotionSettings)> Assets =>
    [
        (WalkerEmotionType.Happy, new("ui/sign/happy",
            new("guest_happy_sunshine"), new("guest_happy_stay"), new("guest_happy_friends"), new("guest_happy_feet"), new("guest_happy_map"),
            new("guest_happy_park", ZooName), new("guest_happy_food", RandomFoodBuilding), new("guest_happy_drink", RandomDrinksBuilding),
            new("guest_happy_ride", RandomAttraction), new("guest_happy_animal", RandomSpecies), new("guest_happy_animal_again", RandomSpecies))),
        (WalkerEmotionType.Hungry, new("ui/sign/food",
            new("guest_hungry_stomach"), new("guest_hungry_breakfast"), new("guest_hungry_food", RandomFoodBuilding))
            { Question = "guide_hungry", Refusal = "guide_hungry_wrong" }),
        (WalkerEmotionType.Thirsty, new("ui/sign/drink", new("guest_thirsty_sun"), new("guest_thirsty_lemonade")) { Question = "guide_thirsty", Refusal = "guide_thirsty_wrong" }),
        (WalkerEmotionType.ToiletUrge, new("ui/sign/toilet", new("guest_toilet_hurry"), new("guest_toilet_lemonade"))
            { Question = "guide_toilet", Refusal = "guide_toilet_wrong" }),
        (WalkerEmotionType.Tired, new("ui/sign/tired", new("guest_tired_feet"), new("guest_tired_bench")) { Question = "guide_tired", Refusal = "guide_tired_wrong" }),
        (WalkerEmotionType.Nauseous, new("ui/sign/nauseous", new("guest_nauseous_pretzels"), new("guest_nauseous_green"))
            { Question = "guide_nauseous", Refusal = "guide_nauseous_wrong" }),
        (WalkerEmotionType.Angry, new("ui/sign/angry")),
    ];
}

/// <summary>What spoils a visit is said plainly.</summary>
public sealed class WalkerEmotionAngryLines : AssetCollection<WalkerEmotionAngryReason, IReadOnlyList<WalkerEmotionLine>, WalkerEmotionAngryLines>
{
    /// <summary>
    /// Each reason has a single line, so a name that can't be found leaves the guest silent. The
    /// parameter must therefore match what the problem carries: SpecificSpecies needs a habitat as
    /// its building, LostFavorite needs Lost to be set. LostFavorite is written out with its enum
    /// because the record of that name in this namespace would otherwise be found first.
    /// </summary>
    protected override IEnumerable<(WalkerEmotionAngryReason, IReadOnlyList<WalkerEmotionLine>)> Assets =>
    [
        (WalkerEmotionAngryReason.LackOfDecorations, [new("guest_angry_bare")]),
        (WalkerEmotionAngryReason.LackOfDecorationType, [new("guest_angry_decoration", SpecificDecorationType)]),
        (WalkerEmotionAngryReason.DirtyPark, [new("guest_angry_litter")]),
        (WalkerEmotionAngryReason.WitheredFlowers, [new("guest_angry_flowers")]),
        (WalkerEmotionAngryReason.DisappointingFacility, [new("guest_angry_old_shop", SpecificBuilding)]),
        (WalkerEmotionAngryReason.DisappointingAttraction, [new("guest_angry_old_shop", SpecificBuilding)]),
        (WalkerEmotionAngryReason.DirtyAttraction, [new("guest_angry_ride_dirty", SpecificBuilding)]),
        (WalkerEmotionAngryReason.UnmaintainedAttraction, [new("guest_angry_ride_squeaks", SpecificBuilding)]),
        (WalkerEmotionAngryReason.BrokenAttraction, [new("guest_angry_ride_loose", SpecificBuilding)]),
        (WalkerEmotionAngryReason.UnpoweredBuilding, [new("guest_angry_closed", SpecificBuilding)]),
        (WalkerEmotionAngryReason.UnprovisionedHabitat, [new("guest_angry_no_keeper", SpecificSpecies)]),
        (WalkerEmotionAngryReason.DisappointingHabitatMissingSleepingHut, [new("guest_angry_no_hut", SpecificSpecies)]),
        (WalkerEmotionAngryReason.DisappointingHabitatMissingToy, [new("guest_angry_no_toy", SpecificSpecies)]),
        (WalkerEmotionAngryReason.DisappointingHabitatLackOfDecorations, [new("guest_angry_bare_home", SpecificSpecies)]),
        (WalkerEmotionAngryReason.DisappointingHabitatLonelyAnimal, [new("guest_angry_lonely", SpecificSpecies)]),
        (WalkerEmotionAngryReason.DisappointingHabitatHungryAnimals, [new("guest_angry_hungry_animals", SpecificSpecies)]),
        (WalkerEmotionAngryReason.RemovedFavoriteAnimal, [new("guest_angry_animal_gone", WalkerEmotionLineParameter.LostFavorite)]),
        (WalkerEmotionAngryReason.RemovedFavoriteAttraction, [new("guest_angry_ride_gone", WalkerEmotionLineParameter.LostFavorite)]),
        (WalkerEmotionAngryReason.RemovedFavoriteFoodFacility, [new("guest_angry_food_gone", WalkerEmotionLineParameter.LostFavorite)]),
        (WalkerEmotionAngryReason.RemovedFavoriteDrinksFacility, [new("guest_angry_drinks_gone", WalkerEmotionLineParameter.LostFavorite)]),
    ];
}
