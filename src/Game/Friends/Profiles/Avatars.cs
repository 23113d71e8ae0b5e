/*
 * Holds all portraits and backgrounds and the pair that the player wears. The constructor joins
 * the settings with what was saved and picks the worn pair through Choose, so there is always one
 * of each. Select changes the pair within the game and sets a flag; SyncWithServer turns that flag
 * into one event for the profile, whose data AddProfileData then supplies.
 */
namespace Brambleholt.Friends;

/// <summary>The player's face, and all that he could have instead.</summary>
public sealed class Avatars : IStorable, IHaveProfileData
{
    private const string ActivePortraitKey = "ActiveAvatarPortrait";
    private const string ActiveBackgroundKey = "ActiveAvatarBackground";
    private const string PortraitsKey = "Portraits";
    private const string BackgroundsKey = "Backgrounds";

    private readonly StorageDictionary _storage;
    private readonly SocialStats _stats;
    /// <summary>
    /// Set by Select and cleared by SyncWithServer. It isn't saved.
    /// </summary>
    private bool _hasChanged;

    public Avatars(StorageDictionary storage, AvatarsProperties properties, GameState gameState, SocialStats stats)
    {
        (_storage, _stats) = (storage, stats);
        Portraits = storage.Get<AvatarPortraitProperties, AvatarPortrait>(
            PortraitsKey, properties.Portraits, static portrait => portrait.Identifier, (node, portrait) => new AvatarPortrait(node, portrait, gameState, stats));
        Backgrounds = storage.Get<AvatarBackgroundProperties, AvatarBackground>(
            BackgroundsKey, properties.Backgrounds, static background => background.Identifier, (node, background) => new AvatarBackground(node, background, gameState, stats));
        // Needs the finished lists, because the saved identifier is looked up in them.
        ActiveAvatarPortrait = Choose(Portraits, storage.Get(ActivePortraitKey, ""));
        ActiveAvatarBackground = Choose(Backgrounds, storage.Get(ActiveBackgroundKey, ""));
    }

    public event Action? AvatarElementChangedEvent;

    public event Action? ProfileDataChangedEvent;

    public IReadOnlyList<AvatarPortrait> Portraits { get; }

    public IReadOnlyList<AvatarBackground> Backgrounds { get; }

    public AvatarPortrait ActiveAvatarPortrait { get; private set; }

    public AvatarBackground ActiveAvatarBackground { get; private set; }

    /// <summary>What isn't his the player can look at, but not wear.</summary>
    public void Select(AvatarPortrait portrait, AvatarBackground background)
    {
        // Each half is judged by itself: with a locked portrait and an owned background, only the
        // background changes.
        if (portrait.IsUnlocked && portrait != ActiveAvatarPortrait) (ActiveAvatarPortrait, _hasChanged) = (portrait, true);
        if (background.IsUnlocked && background != ActiveAvatarBackground) (ActiveAvatarBackground, _hasChanged) = (background, true);
        if (_hasChanged) AvatarElementChangedEvent?.Invoke();
    }

    /// <summary>Others see the new face, however often it was changed before this.</summary>
    public void SyncWithServer()
    {
        if (!_hasChanged) return;
        // Three changes before this call make one event and count once. Going from one face to
        // another and back counts as well, since only the flag is looked at.
        _hasChanged = false;
        _stats.AvatarChanged();
        ProfileDataChangedEvent?.Invoke();
    }

    public void AddProfileData(StringDictionaryBuilder profileData)
    {
        // Others are told the types, not the identifiers that storage uses.
        profileData.SetEnum(ProfileData.AvatarPortraitKey, ActiveAvatarPortrait.PortraitType);
        profileData.SetEnum(ProfileData.AvatarBackgroundKey, ActiveAvatarBackground.BackgroundType);
    }

    public StorageDictionary Serialize()
    {
        // The key must be the identifier, as in the constructor, or the saved unlocks wouldn't be
        // found again.
        _storage.SetModels(PortraitsKey, Portraits, static portrait => portrait.Identifier);
        _storage.SetModels(BackgroundsKey, Backgrounds, static background => background.Identifier);
        _storage.Set(ActivePortraitKey, ActiveAvatarPortrait.Identifier);
        _storage.Set(ActiveBackgroundKey, ActiveAvatarBackground.Identifier);
        return _storage;
    }

    /// <summary>The one that the player wore last; if it is no more, the first that is his. Whatever he wears is his.</summary>
    private static T Choose<T>(IReadOnlyList<T> elements, string identifier) where T : AvatarElement
    {
        // If the saved identifier is no longer in the settings, the first unlocked element is
        // taken, and failing that the first of all. The last step needs a list that isn't empty,
        // which AvatarsProperties provides for.
        var chosen = elements.FirstOrDefault(element => element.Identifier == identifier) ?? elements.FirstOrDefault(static element => element.IsUnlocked) ?? elements[0];
        // Without charge and without counting as a purchase.
        if (!chosen.IsUnlocked) chosen.SetUnlocked();
        return chosen;
    }
}
