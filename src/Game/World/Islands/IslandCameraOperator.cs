namespace Brambleholt.World;

/// <summary>How the park asks for the camera: it says where to look, whoever shows the island goes there.</summary>
public sealed class IslandCameraOperator
{
    public const float DefaultAnimationDuration = 0.6f;

    /// <summary>A place on the grid, how far above it to look, and the seconds that the way takes.</summary>
    public event Action<GridPoint, float, float>? ScrollToEvent;

    /// <summary>Of something so important that the camera also comes near, and for how many seconds; 0 if it stays there.</summary>
    public event Action<GridPoint, float, float>? LookCloselyEvent;

    /// <summary>Of what stands there and is to be seen from end to end, as near as that allows.</summary>
    public event Action<GridPoint>? ShowWholeEvent;

    /// <summary>The sequence in which the question whether to buy the land is to open.</summary>
    public event Action<PopupSequence?, BuildingProperties?>? ScrollToClosestExpansionEvent;

    /// <summary>Whoever shows the island says what the player sees of it.</summary>
    public Func<GridPoint, bool>? Sight { get; set; }

    /// <summary>Where nobody shows the island, nothing is out of sight.</summary>
    public bool IsInSight(GridPoint place) => Sight?.Invoke(place) ?? true;

    public void ScrollTo(GridPoint target, float yOffset = 0f, float duration = DefaultAnimationDuration) =>
        ScrollToEvent?.Invoke(target, yOffset, duration);

    public void ScrollTo(GridArea target, float yOffset = 0f, float duration = DefaultAnimationDuration) =>
        ScrollTo(target.Center, yOffset, duration);

    public void LookCloselyAt(GridArea target, float yOffset = 0f) => LookCloselyAt(target.Center, yOffset);

    public void LookCloselyAt(GridPoint target, float yOffset = 0f) => LookCloselyEvent?.Invoke(target, yOffset, 0f);

    public void ShowWhole(GridArea target) => ShowWholeEvent?.Invoke(target.Center);

    /// <summary>Goes there for a moment and back again, unless the player looks somewhere else before.</summary>
    public void Visit(GridPoint target, float seconds) => LookCloselyEvent?.Invoke(target, 0f, seconds);

    /// <param name="building">The land is wanted for it.</param>
    public void ScrollToClosestExpansion(PopupSequence? popupSequence, BuildingProperties? building = null) =>
        ScrollToClosestExpansionEvent?.Invoke(popupSequence, building);
}
