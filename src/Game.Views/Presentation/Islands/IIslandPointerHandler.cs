namespace Brambleholt.Presentation;

/// <summary>Who is asked first.</summary>
public enum IslandPointerHandlerPriority
{
    Ground = -1,
    IslandIsometricGrid = 0,
    ExpansionManager = 1,
    RoadBuilder = 2,
}

/// <summary>Takes touches of the island that no object on it has taken. Each call answers whether it was for it.</summary>
public interface IIslandPointerHandler
{
    IslandPointerHandlerPriority Priority { get; }

    /// <summary>Still asked while the island's input is off.</summary>
    bool AllowWhileBlocked { get; }

    bool HandlePointerClick(Pointer pointer);

    bool HandleSecondaryClick(Pointer pointer) => false;

    bool HandlePointerDown(Pointer pointer);

    bool HandlePointerUp(Pointer pointer);

    bool HandleDrag(Pointer pointer);
}
