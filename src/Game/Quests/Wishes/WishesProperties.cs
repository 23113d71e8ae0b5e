/*
 * Reads the settings of wishes from the section "personalizedQuests" when WishesProperties is
 * constructed, and drops places, steps, goals and rules that aren't enabled. Each step or rule
 * reads its own section; its conditions, target and gift come as text under a single key, which
 * ReadValues turns into a dictionary of names and values. Most of that is settled at loading, but
 * a gift is only made when StepGift.Create is called, because it depends on the player's progress
 * and park.
 */
namespace Brambleholt.Quests;

/// <summary>The first steps, the rules for all wishes after them, and the places where they stand.</summary>
public sealed class WishesProperties
{
    public WishesProperties(IPropertyDictionaryRoot root, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    {
        var section = root.GetPropertyDictionary("personalizedQuests");
        RepetitionCooldownLimit = section.GetProperty<int>("objectiveRepetitionCooldownLimit");
        // Only the priority of a slot is kept, as being enabled is all else that is read of it.
        // With Primary and Tertiary enabled and Secondary not, Places holds Primary and Tertiary.
        // Two enabled slots of the same priority give two entries.
        Places = section.GetNestedPropertyDictionary("personalizedQuestSlots", slots => slots.GetAllNestedPropertyDictionariesWithType(
            "personalizedQuestSlot", slot => (IsEnabled: slot.GetProperty<bool>("enabled"), Priority: slot.GetProperty<Priority>("priority"))))
            .Where(slot => slot.IsEnabled).Select(slot => slot.Priority).ToArray();
        // The filter looks at IsEnabled after a step has been constructed, so the values of a
        // disabled step are still read and must be readable. The same goes for its goals and for
        // the rules below.
        FirstSteps = section.GetNestedPropertyDictionary("staticQuests", steps => steps.GetAllNestedPropertyDictionariesWithType(
            "staticQuest", step => new FirstStepProperties(step, buildings, habitatGridObjects))).Where(step => step.IsEnabled).ToArray();
        Rules = section.GetNestedPropertyDictionary("objectiveRulesets", rules => rules.GetAllNestedPropertyDictionariesWithType(
            "objectiveRuleset", rule => new WishRuleProperties(rule, buildings, habitatGridObjects))).Where(rule => rule.IsEnabled).ToArray();
        Gifts = section.GetNestedPropertyDictionary("rewardGenerator", gifts => new WishGiftsProperties(gifts));
    }

    /// <summary>So many kinds that were done last aren't asked for again at once.</summary>
    public int RepetitionCooldownLimit { get; }

    /// <summary>
    /// One entry for each enabled slot; empty if none is.
    /// </summary>
    public IReadOnlyList<Priority> Places { get; }

    public IReadOnlyList<FirstStepProperties> FirstSteps { get; }

    public IReadOnlyList<WishRuleProperties> Rules { get; }

    public WishGiftsProperties Gifts { get; }

    /// <summary>
    /// A missing key gives an empty dictionary and not null, so whoever reads from it falls back on
    /// defaults: no conditions, an amount of 1, unlock level 1.
    /// </summary>
    internal static IReadOnlyDictionary<string, string> ReadValues(IPropertyDictionary section, string key) =>
        section.HasProperty(key) ? ParsableProperties.Parse(section.GetProperty<string>(key)) : new Dictionary<string, string>();
}

/// <summary>A step of the first hour, written by hand.</summary>
public sealed class FirstStepProperties
{
    public FirstStepProperties(IPropertyDictionary section, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    {
        Identifier = section.FullBaseKey;
        IsEnabled = section.GetProperty<bool>("enabled");
        Conditions = new StepConditions(WishesProperties.ReadValues(section, "startConditionsParsableProperties"));
        Goals = section.GetAllNestedPropertyDictionariesWithType(
                "staticObjective", goal => new FirstStepGoalProperties(goal, buildings, habitatGridObjects))
            .Where(goal => goal.IsEnabled)
            .ToArray();
    }

    public string Identifier { get; }

    /// <summary>
    /// True for every step in WishesProperties.FirstSteps, which leaves out the others.
    /// </summary>
    public bool IsEnabled { get; }

    public StepConditions Conditions { get; }

    /// <summary>
    /// Enabled goals only. It may be empty: a step stays in FirstSteps by its own flag, whatever
    /// becomes of its goals.
    /// </summary>
    public IReadOnlyList<FirstStepGoalProperties> Goals { get; }
}

public sealed class FirstStepGoalProperties
{
    public FirstStepGoalProperties(IPropertyDictionary section, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    {
        // Goals go by BaseKey, while steps and rules go by FullBaseKey, so don't compare the one
        // kind of identifier with the other.
        Identifier = section.BaseKey;
        IsEnabled = section.GetProperty<bool>("enabled");
        Type = section.GetProperty<ObjectiveType>("objectiveType");
        Target = new WishTargetProperties(WishesProperties.ReadValues(section, "objectiveParsableProperties"), buildings, habitatGridObjects);
        Subject = Target.Subject;
        Gift = new StepGift(WishesProperties.ReadValues(section, "rewardParsableProperties"), buildings, habitatGridObjects);
        DoneConditions = new StepDoneConditions(WishesProperties.ReadValues(section, "autoCompleteConditionsParsableProperties"));
    }

    public string Identifier { get; }

    public bool IsEnabled { get; }

    public ObjectiveType Type { get; }

    public WishTargetProperties Target { get; }

    public QuestSubject Subject { get; }

    public StepGift Gift { get; }

    public StepDoneConditions DoneConditions { get; }
}

/// <summary>
/// Each value has a bit of its own, so that a step can set several conditions together:
/// HasStarterSpecies with FeatureUnlocked is 1 + 4 = 5. A new one needs the next free power of two,
/// here 32.
/// </summary>
[Flags]
public enum StepCondition
{
    None = 0,
    HasStarterSpecies = 1,
    TargetsUnlocked = 2,
    FeatureUnlocked = 4,
    PowerGenerationEnabled = 8,
    ZookeepersEnabled = 16,
}

/// <summary>When a step comes.</summary>
public sealed class StepConditions(IReadOnlyDictionary<string, string> values) : ParsableProperties(values)
{
    /// <summary>
    /// Parsed once, at construction, whereas the properties below look their value up at each call.
    /// Without the key a step has no conditions.
    /// </summary>
    public StepCondition Conditions { get; } = values.TryGetValue("conditions", out var text) ? PropertiesParser.Parse<StepCondition>(text) : StepCondition.None;

    /// <summary>Copies of its target that the level must allow.</summary>
    public int TargetAmountUnlocked => GetOptionalProperty("targetAmountUnlocked", 1);

    /// <summary>The step before it.</summary>
    public string PreviousStep => GetOptionalProperty("staticQuestAchieved", "");
}

/// <summary>
/// Bits again, to be combined as in StepCondition, but numbered on their own: 2 is TargetsUnlocked
/// there and HasTargetUpgradedBuilding here.
/// </summary>
[Flags]
public enum StepDoneCondition
{
    None = 0,
    HasTargetBuilding = 1,
    HasTargetUpgradedBuilding = 2,
    HasTargetAnimal = 4,
    HasTargetHabitatObject = 8,
    HasBredStarterSpecies = 16,
}

/// <summary>Whoever has done it already gets his gift at once.</summary>
public sealed class StepDoneConditions(IReadOnlyDictionary<string, string> values) : ParsableProperties(values)
{
    public StepDoneCondition Conditions => GetOptionalProperty("conditions", StepDoneCondition.None);

    /// <summary>
    /// One copy is enough unless the settings say otherwise.
    /// </summary>
    public int TargetAmountAvailable => GetOptionalProperty("targetAmountAvailable", 1);
}

/// <summary>What a step brings.</summary>
public sealed class StepGift(
        IReadOnlyDictionary<string, string> values, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    : ParsableProperties(values)
{
    /// <param name="progress">How far the player is through the levels that the step is meant for.</param>
    public Reward Create(float progress, SpeciesProperties? starterSpecies, GameState gameState)
    {
        // Only currencyRewards goes through GrowWithPark. Cards and the pick from the bag are
        // added afterwards, so their amounts don't grow with the park.
        var currencies = new CurrenciesRewardOption(gameState.GrowWithPark(GetOptionalProperty("currencyRewards", Currencies.Empty)));
        // Cards need both a starter species and an amount above 0; a missing amount counts as 0
        // and adds nothing.
        if (starterSpecies is not null && GetOptionalProperty("starterSpeciesCardReward", 0L) is > 0 and var cards) currencies.Add(starterSpecies.Card.CreateCurrency(cards));
        // One currency out of the bag, drawn anew at each call. Two calls for the same step can
        // therefore give different gifts, so whoever shows a gift before handing it out must keep
        // the Reward.
        if (GetOptionalPropertyList<Currency>("currencyRewardsBag") is { Count: > 0 } bag) currencies.Add(bag.PickRandom());
        // Comes last, when cards and the bag's pick are already among the currencies. Without a
        // range nothing is multiplied.
        if (GetOptionalProperty<Range<decimal>?>("levelRewardMultiplierRange", null) is { } range) currencies.Multiply(range.PercentageOfRange(progress));
        // A building key for which no properties are found is dropped by OfType, so the gift can
        // hold fewer buildings than the settings list. Missing lists give empty options.
        return new Reward(
            currencies,
            new BuildingsRewardOption(GetOptionalPropertyList<string>("buildingRewards").Select(key => buildings.GetBuildingProperties(key)).OfType<BuildingProperties>()),
            new AnimalsRewardOption(habitatGridObjects.GetAllAnimalProperties(GetOptionalPropertyList<string>("animalRewards"))),
            new HabitatObjectsRewardOption(habitatGridObjects.GetAllHabitatObjectProperties(GetOptionalPropertyList<string>("habitatObjectRewards"))));
    }
}

/// <summary>A rule by which wishes are made that fit the park.</summary>
public sealed class WishRuleProperties
{
    public WishRuleProperties(IPropertyDictionary section, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    {
        Identifier = section.FullBaseKey;
        IsEnabled = section.GetProperty<bool>("enabled");
        Type = section.GetProperty<ObjectiveType>("objectiveType");
        Priority = section.GetProperty<Priority>("priority");
        Target = new WishTargetProperties(WishesProperties.ReadValues(section, "objectiveParsableProperties"), buildings, habitatGridObjects);
        var conditions = WishesProperties.ReadValues(section, "startConditionsParsableProperties");
        // Of the start conditions a rule reads only this one, straight from the dictionary: "7"
        // gives 7, and without the key the rule holds from level 1.
        UnlockLevel = conditions.TryGetValue("unlockLevel", out var level) ? PropertiesParser.Parse<int>(level) : 1;
    }

    public string Identifier { get; }

    public bool IsEnabled { get; }

    public ObjectiveType Type { get; }

    public Priority Priority { get; }

    public WishTargetProperties Target { get; }

    public int UnlockLevel { get; }
}
