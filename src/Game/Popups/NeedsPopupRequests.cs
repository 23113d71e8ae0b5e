namespace Brambleholt.Popups;

/// <summary>Asks for a bar with supplies that the player drags across the park, to all who want them.</summary>
public abstract class NeedsPopupRequest() : PopupRequest(enqueue: true, showModalBackground: false, firstInQueue: true, hiddenHudRegions: AllButMagnifyingGlass);

/// <summary>Food for the animals.</summary>
public sealed class FeedModePopupRequest : NeedsPopupRequest;

/// <summary>What keeps rides clean and running.</summary>
public sealed class SupplyModePopupRequest : NeedsPopupRequest;

/// <summary>Water for the flowers.</summary>
public sealed class WaterModePopupRequest : NeedsPopupRequest;

/// <summary>Brooms for the paths.</summary>
public sealed class CleanTrashModePopupRequest : NeedsPopupRequest;
