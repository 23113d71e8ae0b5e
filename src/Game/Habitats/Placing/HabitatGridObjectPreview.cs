namespace Brambleholt.Habitats;

/// <summary>Stands in for an animal or a thing while the player looks for its place. Its area is counted on the island.</summary>
public abstract class HabitatGridObjectPreview(HabitatObjectBuilderRequest request, GridArea area)
{
    public event Action<HabitatGridObjectPreview>? MovedEvent;

    public event Action<HabitatGridObjectPreview>? FlippedEvent;

    public HabitatGridObjectProperties HabitatGridObjectProperties => request.HabitatGridObjectProperties;

    /// <summary>The one that is moved; null for a new one.</summary>
    public HabitatBaseObject? OriginalHabitatGridObject => request.HabitatGridObject;

    /// <summary>Where the moved one lived until now.</summary>
    public HabitatBuilding? OriginalHabitatBuilding { get; } = request.HabitatGridObject?.AssignedBuilding;

    public BuildingAnimationSource BuildingSource => request.Source;

    public GridArea Area { get; private set; } = area;

    public static HabitatGridObjectPreview Create(HabitatObjectBuilderRequest request, GridArea area) =>
        request.HabitatGridObjectProperties is AnimalProperties animal
            ? new AnimalGridObjectPreview(request, animal, area)
            : new HabitatObjectPreview(request, area);

    public void MoveTo(GridIndex index)
    {
        if (index == Area.Index) return;
        Area = Area with { Index = index };
        MovedEvent?.Invoke(this);
    }

    public abstract void Flip();

    protected void FireFlippedEvent() => FlippedEvent?.Invoke(this);
}

public sealed class AnimalGridObjectPreview : HabitatGridObjectPreview
{
    public AnimalGridObjectPreview(HabitatObjectBuilderRequest request, AnimalProperties properties, GridArea area)
        : base(request, area) =>
        LookDirection = request.HabitatGridObject is not Animal animal
            ? properties.Gender == AnimalGender.Female ? GridObjectDirection.SouthEast : GridObjectDirection.SouthWest
            : animal.AssignedBuilding is { IsFlipped: true } ? animal.LookDirection.GetFlipped() : animal.LookDirection;

    /// <summary>As it is seen on the island.</summary>
    public GridObjectDirection LookDirection { get; private set; }

    /// <summary>A quarter of a turn.</summary>
    public override void Flip()
    {
        LookDirection = (GridObjectDirection)(((int)LookDirection + 3) % 4);
        FireFlippedEvent();
    }
}

public sealed class HabitatObjectPreview : HabitatGridObjectPreview
{
    public HabitatObjectPreview(HabitatObjectBuilderRequest request, GridArea area)
        : base(request, area) =>
        IsFlipped = request.HabitatGridObject is HabitatObject moved && moved.IsFlipped != (moved.AssignedBuilding?.IsFlipped ?? false);

    /// <summary>As it is seen on the island.</summary>
    public bool IsFlipped { get; private set; }

    public override void Flip()
    {
        IsFlipped = !IsFlipped;
        FireFlippedEvent();
    }
}
