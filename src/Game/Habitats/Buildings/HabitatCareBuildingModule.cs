namespace Brambleholt.Habitats;

/// <summary>
/// A tap on a habitat does what is most wanted there: it opens a crate that is ready, or feeds the hungry. Where food, a way or a
/// keeper is missing it does nothing, so that the habitat's window can say what would help.
/// </summary>
public sealed class HabitatCareBuildingModule(HabitatBuilding habitat) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.DeteriorationModule;

    public bool OnPressed()
    {
        if (!habitat.IsActive) return false;
        foreach (var gridObject in habitat.Grid.AllGridObjects)
        {
            if (gridObject.CurrentObjectState != ObjectState.ReadyForReveal) continue;
            gridObject.OnPressed();
            return true;
        }

        return habitat.NeedsModule.CanFulfill && habitat.Feed();
    }
}
