namespace Brambleholt.Habitats;

/// <summary>A tap on a habitat does what is most wanted there: it opens a crate that is ready, or feeds the hungry.</summary>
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

        return TryFeed();
    }

    /// <summary>Without enough food the player hears where to get some; without a way or a keeper nobody can bring it.</summary>
    public bool TryFeed()
    {
        var needs = habitat.NeedsModule;
        if (needs.RequiredNeeds < 1) return false;
        if (habitat.RoadModule is { HasRoad: false }) needs.FulfillNeedsAttemptedWhileSuspended(needs.CurrentNeedsType, FulfillNeedsResult.MissingRoad);
        else if (habitat.ZookeepersModule.IsSuspended) needs.FulfillNeedsAttemptedWhileSuspended(needs.CurrentNeedsType, FulfillNeedsResult.MissingZookeeper);
        else needs.TryFulfillNeeds(needs.CurrentNeedsType, needs.RequiredNeeds);
        return true;
    }
}
