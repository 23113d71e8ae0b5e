namespace Brambleholt.Tutorials;

/// <summary>Which of the later lessons there are, and from when on.</summary>
public sealed class AllTutorialsProperties(IPropertyDictionary section)
{
    public const string PropertiesKey = "allTutorials";

    public bool HighlightChestTutorialEnabled { get; } = section.GetProperty<bool>("highlightChestTutorialEnabled");

    public int HighlightChestTutorialUnlockLevel { get; } = section.GetProperty<int>("highlightChestTutorialUnlockLevel");
}
