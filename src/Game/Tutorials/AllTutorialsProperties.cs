/*
 * Reads the switches and level limits of later lessons from a configuration section. The values
 * are taken once, at construction, so a change to the section needs a new object. The property
 * names must match the keys in the configuration letter for letter.
 */
namespace Brambleholt.Tutorials;

/// <summary>Which of the later lessons there are, and from when on.</summary>
public sealed class AllTutorialsProperties(IPropertyDictionary section)
{
    public const string PropertiesKey = "allTutorials";

    public bool GiftShopTutorialEnabled { get; } = section.GetProperty<bool>("giftShopTutorialEnabled");

    public bool HighlightChestTutorialEnabled { get; } = section.GetProperty<bool>("highlightChestTutorialEnabled");

    public int HighlightChestTutorialUnlockLevel { get; } = section.GetProperty<int>("highlightChestTutorialUnlockLevel");

    public bool HighlightFestivalTerrainTutorialEnabled { get; } = section.GetProperty<bool>("highlightFestivalTerrainTutorialEnabled");

    public bool WorldMapTutorialEnabled { get; } = section.GetProperty<bool>("worldMapTutorialEnabled");

    public int WorldMapTutorialUnlockLevel { get; } = section.GetProperty<int>("worldMapTutorialUnlockLevel");

    /// <summary>
    /// This lesson has no switch here, only two levels, which are taken as they come and not
    /// compared.
    /// </summary>
    public int GetMoreXPTutorialMinLevel { get; } = section.GetProperty<int>("getMoreXPTutorialMinLevel");

    public int GetMoreXPTutorialMaxLevel { get; } = section.GetProperty<int>("getMoreXPTutorialMaxLevel");
}
