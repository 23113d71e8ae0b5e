namespace Brambleholt.Habitats;

/// <summary>Stands in for an animal or a thing while the player looks for its place. Its area is counted on the island.</summary>
public sealed class HabitatGridObjectPreview(HabitatObjectBuilderRequest request, GridArea area, bool isFlipped)
{
    public event Action<HabitatGridObjectPreview>? MovedEvent;

    public event Action<HabitatGridObjectPreview>? FlippedEvent;

    public HabitatGridObjectProperties HabitatGridObjectProperties => request.HabitatGridObjectProperties;

    public HabitatBaseObject? HabitatGridObject => request.HabitatGridObject;

    public BuildingAnimationSource Source => request.Source;

    public GridArea Area { get; private set; } = area;

    public bool IsFlipped { get; private set; } = isFlipped;

    public void MoveTo(GridIndex index)
    {
        if (index == Area.Index) return;
        Area = Area with { Index = index };
        MovedEvent?.Invoke(this);
    }

    public void Flip()
    {
        IsFlipped = !IsFlipped;
        FlippedEvent?.Invoke(this);
    }
}
