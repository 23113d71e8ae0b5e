namespace Brambleholt.Habitats;

/// <summary>
/// Stands in for an animal or a thing while the player looks for its place. Its area is counted on the island, and lies as the
/// real one would.
/// </summary>
public abstract class HabitatGridObjectPreview(HabitatObjectBuilderRequest request)
{
    public event Action<HabitatGridObjectPreview>? MovedEvent;

    public event Action<HabitatGridObjectPreview>? FlippedEvent;

    public HabitatGridObjectProperties HabitatGridObjectProperties => request.HabitatGridObjectProperties;

    /// <summary>The one that is moved; null for a new one.</summary>
    public HabitatBaseObject? OriginalHabitatGridObject => request.HabitatGridObject;

    /// <summary>Where the moved one lived until now.</summary>
    public HabitatBuilding? OriginalHabitatBuilding { get; } = request.HabitatGridObject?.AssignedBuilding;

    public BuildingAnimationSource BuildingSource => request.Source;

    public GridArea Area { get; private set; }

    /// <param name="findHome">The habitat on a tile of the island.</param>
    public static HabitatGridObjectPreview Create(HabitatObjectBuilderRequest request, GridIndex index, Func<GridIndex, HabitatBuilding?> findHome)
    {
        HabitatGridObjectPreview preview = request.HabitatGridObjectProperties is AnimalProperties animal
            ? new AnimalGridObjectPreview(request, animal, findHome)
            : new HabitatObjectPreview(request);
        preview.Cover(index);
        return preview;
    }

    public void MoveTo(GridIndex index)
    {
        if (index == Area.Index) return;
        Cover(index);
        MovedEvent?.Invoke(this);
    }

    public void Flip()
    {
        Turn();
        Cover(Area.Index);
        FireFlippedEvent();
    }

    protected void FireFlippedEvent() => FlippedEvent?.Invoke(this);

    protected abstract void Turn();

    /// <summary>Whether it lies across there.</summary>
    protected abstract bool IsTurnedAt(GridIndex index);

    private void Cover(GridIndex index) =>
        Area = new GridArea(index, IsTurnedAt(index) ? HabitatGridObjectProperties.Size.Turned : HabitatGridObjectProperties.Size);
}

public sealed class AnimalGridObjectPreview(HabitatObjectBuilderRequest request, AnimalProperties properties, Func<GridIndex, HabitatBuilding?> findHome)
    : HabitatGridObjectPreview(request)
{
    /// <summary>As it is seen on the island.</summary>
    public GridObjectDirection LookDirection { get; private set; } = request.HabitatGridObject is not Animal animal
        ? properties.Gender == AnimalGender.Female ? GridObjectDirection.SouthEast : GridObjectDirection.SouthWest
        : animal.AssignedBuilding is { IsFlipped: true } ? animal.LookDirection.GetFlipped() : animal.LookDirection;

    /// <summary>A quarter of a turn.</summary>
    protected override void Turn() => LookDirection = (GridObjectDirection)(((int)LookDirection + 3) % 4);

    /// <summary>It looks wherever it likes, but takes its room as its home lies.</summary>
    protected override bool IsTurnedAt(GridIndex index) => findHome(index) is { IsFlipped: true };
}

public sealed class HabitatObjectPreview(HabitatObjectBuilderRequest request) : HabitatGridObjectPreview(request)
{
    /// <summary>As it is seen on the island.</summary>
    public bool IsFlipped { get; private set; } =
        request.HabitatGridObject is HabitatObject moved && moved.IsFlipped != (moved.AssignedBuilding?.IsFlipped ?? false);

    protected override void Turn() => IsFlipped = !IsFlipped;

    protected override bool IsTurnedAt(GridIndex index) => IsFlipped;
}
