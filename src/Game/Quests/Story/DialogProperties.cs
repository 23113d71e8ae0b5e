/*
 * Reads a conversation from the balance data and gives out its lines with a speaker for each. Only
 * the first speaker is stored there; the others follow from a line's position.
 */
namespace Brambleholt.Quests;

/// <summary>What the two who help in the park say to each other, in turn.</summary>
public sealed class DialogProperties(IPropertyDictionary section)
{
    private readonly TutorialCharacterType _firstSpeaker = section.GetProperty<TutorialCharacterType>("firstSpeaker");
    private readonly IReadOnlyList<string> _lines = section.GetPropertyList<string>("lines");

    public string Identifier { get; } = section.BaseKey;

    /// <summary>
    /// Even positions belong to the first speaker, odd ones to the other: three lines starting with
    /// CharacterFemale go female, male, female. Inserting a single line therefore swaps the
    /// speakers of those after it.
    /// </summary>
    public IEnumerable<(TutorialCharacterType Speaker, ILocalizedString Text)> Lines =>
        _lines.Select((line, i) => (i % 2 == 0 ? _firstSpeaker : GetOther(_firstSpeaker), Localization.Key(line)));

    public static IReadOnlyList<DialogProperties> ReadAll(IPropertyDictionaryRoot root) =>
        root.GetPropertyDictionary("dialogs").GetAllNestedPropertyDictionariesWithType("dialog", dialog => new DialogProperties(dialog));

    private static TutorialCharacterType GetOther(TutorialCharacterType speaker) =>
        speaker == TutorialCharacterType.CharacterMale ? TutorialCharacterType.CharacterFemale : TutorialCharacterType.CharacterMale;
}
