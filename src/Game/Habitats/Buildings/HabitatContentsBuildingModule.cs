namespace Brambleholt.Habitats;

/// <summary>
/// Whoever lives in a habitat can be touched: at a tap it tells about itself, at a longer one it is lifted, to be carried
/// elsewhere.
/// </summary>
public sealed class HabitatContentsBuildingModule(HabitatBuilding habitat) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.HabitatContents;

    /// <summary>On whom the finger lies; null on the bare ground.</summary>
    public HabitatBaseObject? Touched { get; set; }

    public bool OnPressed()
    {
        if ((Touched ?? FindNewcomer()) is not { } touched) return false;
        if (touched.Revealed) habitat.RequestHabitatObjectInfo(touched);
        else touched.OnPressed();
        return true;
    }

    public bool OnLongPressed() => Touched is { IsRequiredByActiveBreedingProcess: false } touched && habitat.TryMoveHabitatGridObject(touched);

    /// <summary>Whoever is just getting to know his first animals may miss them by a finger's width.</summary>
    private Animal? FindNewcomer() => habitat.IsBeingIntroduced ? habitat.Grid.AllAnimals.FirstOrDefault() : null;
}
