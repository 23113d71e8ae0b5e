/*
 * Copies the unlock levels from the "hud" section into get-only properties when it is built, so
 * the section must be there with a whole number under each key read here; otherwise the
 * constructor throws.
 */
namespace Brambleholt.Data;

/// <summary>From which level the buttons of the display show that come one after the other.</summary>
public sealed class HUDProperties
{
    public HUDProperties(IPropertyDictionaryRoot root)
    {
        // Looked up once for the reads below; a missing section throws before any level is set.
        var properties = root.GetPropertyDictionary("hud");
        OngoingQuestsUnlockLevel = properties.GetProperty<int>("ongoingQuestsUnlockLevel");
        CollectionUnlockLevel = properties.GetProperty<int>("collectionUnlockLevel");
        MagnifyingGlassUnlockLevel = properties.GetProperty<int>("magnifyingGlassUnlockLevel");
        UpgradesUnlockLevel = properties.GetProperty<int>("upgradesUnlockLevel");
        PhotoModeUnlockLevel = properties.GetProperty<int>("photoModeUnlockLevel");
    }

    public int OngoingQuestsUnlockLevel { get; }

    public int CollectionUnlockLevel { get; }

    public int MagnifyingGlassUnlockLevel { get; }

    public int UpgradesUnlockLevel { get; }

    public int PhotoModeUnlockLevel { get; }
}
