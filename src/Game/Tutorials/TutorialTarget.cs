namespace Brambleholt.Tutorials;

/// <summary>A part of a window that somebody may have to be shown.</summary>
public enum TutorialWindowPart
{
    Confirm,
    Cancel,
    Close,
    AnimalFacts,
    BuyNow,
    Adopt,
    OpenGift,
    FreeRoom,
    WaitingRoom,
    BreedingChance,
    BetterChance,
    StartBreeding,
    JoinTournament,
    TournamentTask,
    TournamentPrizes,
    TournamentSignIn,
    FinishNow,
    Newborn,
    StoryReward,
    WayOfStory,
    UnwrapGift,
    AnyGift,
    TakePrize,
    EventList,
    IslandNeeds,
}

/// <summary>What the player is shown. Where it is on the screen, whoever shows it finds out anew in each frame.</summary>
public abstract record TutorialTarget
{
    /// <summary>A button of the display, by its region.</summary>
    public sealed record Display(HUDRegionType Region) : TutorialTarget;

    /// <summary>A building, or the sign over it if there is one.</summary>
    public sealed record InPark(GridTile Building) : TutorialTarget;

    /// <summary>An animal, or the button that tells about it once it has introduced itself.</summary>
    public sealed record Resident(HabitatBuilding Home, Animal Animal) : TutorialTarget;

    /// <summary>Somebody, or something, has arrived and wants to be let out.</summary>
    public sealed record Crate(HabitatBuilding Home, HabitatBaseObject Content) : TutorialTarget;

    public sealed record InWindow(TutorialWindowPart Part) : TutorialTarget;

    /// <summary>Something that the shop sells: from the way in to its price.</summary>
    public sealed record Offer(BuildingProperties? Building = null, HabitatGridObjectProperties? GridObject = null) : TutorialTarget;

    /// <summary>A chest in the shop: from the way in to its price.</summary>
    public sealed record OnShelf(ChestType Chest) : TutorialTarget;

    /// <summary>The way to a wish, by its place.</summary>
    public sealed record WayToWish(int Place) : TutorialTarget;

    /// <summary>An island on the map.</summary>
    public sealed record OnMap(IslandId Island) : TutorialTarget;

    /// <summary>Somebody of a species, among those who may have a family.</summary>
    public sealed record Mother(SpeciesProperties Species) : TutorialTarget;

    /// <summary>Food, to be dragged to those who wait for it.</summary>
    public sealed record Meal(CurrencyType Food, HabitatBuilding Home) : TutorialTarget;

    /// <summary>Where the building that is carried should be dragged.</summary>
    public sealed record BetterPlace(GridArea Area) : TutorialTarget;

    /// <summary>An event's button at the edge of the display.</summary>
    public sealed record EventOnDisplay(EventBase Event) : TutorialTarget;

    /// <summary>A page of a festival's window.</summary>
    public sealed record FestivalTab(MilestonesEventTab Tab) : TutorialTarget;

    /// <summary>On its track, a gift that waits; or the first that only the pass brings.</summary>
    public sealed record FestivalGift(bool NeedsGoldPass) : TutorialTarget;

    /// <summary>Something to strike.</summary>
    public sealed record DigBlock(DigTile Tile) : TutorialTarget;
}
