namespace Brambleholt.Habitats;

/// <summary>Why something may stand in a habitat, or may not.</summary>
public enum PreviewCanPlaceState
{
    Valid = 0,

    /// <summary>No habitat, or none that is open.</summary>
    InValid = 1,
    NoRoomLeft = 2,
    WrongBiome = 3,
    WrongSpecies = 4,

    /// <summary>Four animals, one tray, one toy and one hut are enough for one habitat.</summary>
    LimitReached = 5,
    IsBreeding = 6,
}
