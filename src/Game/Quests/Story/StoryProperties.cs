/*
 * Builds the fixed description of the stories from a property tree: a story holds chapters, a
 * chapter tasks, a task quests, and each object reads its own section while it is constructed.
 * ReadAll is the way in, and the same StoryCatalogue is handed down through the levels so that
 * rewards and quests can turn names into buildings, animals and objects. No progress is kept here:
 * StorySequence, StoryTask and StoryTeller store theirs under the identifiers read here.
 */
namespace Brambleholt.Quests;

public enum StoryChapterSequenceType
{
    None = 0,

    /// <summary>Leads those who are new here.</summary>
    Handholding = 1,
}

/// <summary>
/// StoryTask goes from Inactive to Active in Activate and to Completed in Complete. Inactive is
/// also what its constructor takes when storage holds no state.
/// </summary>
public enum StoryState
{
    Inactive = 0,
    Active = 1,
    Completed = 2,
}

/// <summary>A story: its chapters follow each other.</summary>
public sealed class StorySequenceProperties(IPropertyDictionary section, StoryCatalogue catalogue)
{
    /// <summary>
    /// StoryTeller saves this with each untold speech and finds the story by it at the next start,
    /// so a changed identifier loses the speeches saved under the old one.
    /// </summary>
    public string Identifier { get; } = section.GetOptionalProperty("identifier", section.FullBaseKey);

    public StoryChapterSequenceType SequenceType { get; } = section.GetOptionalProperty("sequenceType", StoryChapterSequenceType.None);

    /// <summary>
    /// ReadAll doesn't filter by this, unlike the lists of chapters and tasks: a disabled story is
    /// still in its result.
    /// </summary>
    public bool IsEnabled { get; } = section.GetProperty<bool>("enabled");

    /// <summary>The coaster that it is about; empty for a story of the whole park.</summary>
    public string RideKey { get; } = section.GetOptionalProperty("buildingBaseKey", "");

    public StoryChapterVisualisationType VisualisationType { get; } = section.GetOptionalProperty("visualisationType", StoryChapterVisualisationType.Default);

    public string EndDialog { get; } = section.GetOptionalProperty("endDialogIdentifier", "");

    /// <summary>Those that are told.</summary>
    public IReadOnlyList<StoryChapterProperties> Chapters { get; } =
        [.. section.GetAllNestedPropertyDictionariesWithType("storyChapter", chapter => new StoryChapterProperties(chapter, catalogue)).Where(chapter => chapter.IsEnabled)];

    /// <summary>
    /// Without a "storyChapters" section the answer is an empty list, not null.
    /// </summary>
    public static IReadOnlyList<StorySequenceProperties> ReadAll(IPropertyDictionaryRoot root, StoryCatalogue catalogue) =>
        root.TryGetPropertyDictionary("storyChapters", out var stories)
            ? stories.GetAllNestedPropertyDictionariesWithType(
                "storyChapterSequence", story => new StorySequenceProperties(story, catalogue))
            : [];
}

public sealed class StoryChapterProperties(IPropertyDictionary section, StoryCatalogue catalogue)
{
    /// <summary>
    /// StorySequence keeps the chapter's progress under this key, so it has to be unique within the
    /// story: two chapters that share it would be given the same stored node.
    /// </summary>
    public string Identifier { get; } = section.GetOptionalProperty("identifier", section.FullBaseKey);

    /// <summary>
    /// Doesn't decide the order. Chapters keeps the sections as they come, and StorySequence begins
    /// the first inactive one in that list.
    /// </summary>
    public int Index { get; } = section.GetProperty<int>("index");

    public string TitleKey { get; } = section.GetProperty<string>("titleStringReference");

    /// <summary>
    /// Looked at only once the chapter has been built, so the properties, rewards and tasks of a
    /// disabled chapter are read all the same.
    /// </summary>
    public bool IsEnabled { get; } = section.GetProperty<bool>("enabled");

    public GiftBoxType GiftBoxType { get; } = section.GetOptionalProperty("giftBoxType", GiftBoxType.BlueYellow);

    public Reward Reward { get; } = catalogue.ReadReward(section);

    public IReadOnlyList<StoryTaskProperties> Tasks { get; } =
        [.. section.GetAllNestedPropertyDictionariesWithType("storyChapterTask", task => new StoryTaskProperties(task, catalogue)).Where(task => task.IsEnabled)];
}

public sealed class StoryTaskProperties(IPropertyDictionary section, StoryCatalogue catalogue)
{
    private readonly string _descriptionKey = section.GetProperty<string>("descriptionStringReference");
    private readonly IReadOnlyList<string> _descriptionParameters = section.GetOptionalPropertyList<string>("descriptionParameters");

    public string Identifier { get; } = section.GetOptionalProperty("identifier", section.FullBaseKey);

    public int Index { get; } = section.GetProperty<int>("index");

    public bool IsEnabled { get; } = section.GetProperty<bool>("enabled");

    /// <summary>
    /// Serves twice in StoryTask: below it the task counts as locked, and the reward grows from it.
    /// With 5, level 4 is locked and level 5 is not.
    /// </summary>
    public int MinimumLevel { get; } = section.GetOptionalProperty("minimumLevel", 1);

    public string StartDialog { get; } = section.GetOptionalProperty("startDialogIdentifier", "");

    public string EndDialog { get; } = section.GetOptionalProperty("endDialogIdentifier", "");

    public TutorialCharacterType TaskGiver { get; } = section.GetProperty<TutorialCharacterType>("taskGiver");

    /// <summary>Whether the story's button moves when all is done.</summary>
    public bool CallsPlayer { get; } = section.GetProperty<bool>("highlightStoryChapterButton");

    public Reward Reward { get; } = catalogue.ReadReward(section);

    /// <summary>
    /// Disabled quests stay in this list; StoryTask leaves them out when it gives the quests.
    /// </summary>
    public IReadOnlyList<StoryQuestProperties> Quests { get; } = section.GetAllNestedPropertyDictionariesWithType(
        "storyChapterTaskQuest", quest => new StoryQuestProperties(quest, catalogue));

    /// <summary>
    /// The parameters are localisation keys too, so each is looked up before it is put into the
    /// text. Built anew at each call.
    /// </summary>
    public ILocalizedString Description => Localization.Format(Localization.Key(_descriptionKey), [.. _descriptionParameters.Select(Localization.Key)]);
}

public sealed class StoryQuestProperties(IPropertyDictionary section, StoryCatalogue catalogue) : QuestProperties(section, catalogue.Buildings, catalogue.HabitatGridObjects)
{
    public bool IsEnabled { get; } = section.GetProperty<bool>("enabled");

    /// <summary>
    /// StoryTask hands this to the quest as a function, along with an invalid currency, since the
    /// single quest pays nothing of its own.
    /// </summary>
    public int Target { get; } = section.GetProperty<int>("target");

    public QuestProgressOriginType Origin { get; } = section.GetOptionalProperty("originType", QuestProgressOriginType.Current);

    /// <summary>The lesson that shows how it is done.</summary>
    public string Lesson { get; } = section.GetOptionalProperty("triggerTutorial", "");

    public LessonImportance LessonImportance { get; } = section.GetOptionalProperty("tutorialImportance", LessonImportance.Mandatory);
}

/// <summary>Where stories find what they name.</summary>
public sealed record StoryCatalogue(BuildingPropertiesList Buildings, HabitatGridObjectPropertiesList HabitatGridObjects)
{
    /// <summary>
    /// Each list may be missing and then adds nothing, but the reward still has its four options.
    /// OfType drops a name whose lookup gives null or another kind of thing: of three building
    /// names with one unknown, two buildings are left and no error is raised.
    /// </summary>
    public Reward ReadReward(IPropertyDictionary section) => new(
        new CurrenciesRewardOption(section.GetOptionalProperty("currencyRewards", new Currencies())),
        new BuildingsRewardOption([.. section.GetOptionalPropertyList<string>("buildingRewards")
            .Select(name => Buildings.GetBuildingProperties(name))
            .OfType<BuildingProperties>()]),
        new AnimalsRewardOption([.. section.GetOptionalPropertyList<string>("animalRewards").Select(HabitatGridObjects.GetAnimalProperties).OfType<AnimalProperties>()]),
        new HabitatObjectsRewardOption(
            [.. section.GetOptionalPropertyList<string>("habitatObjectRewards")
                .Select(name => HabitatGridObjects.GetHabitatGridObjectProperties(name))
                .OfType<HabitatObjectProperties>()]));
}
