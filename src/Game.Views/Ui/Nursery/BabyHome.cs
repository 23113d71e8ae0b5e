namespace Brambleholt.Ui;

/// <summary>The way from the nursery to the first home.</summary>
public static class BabyHome
{
    /// <summary>Shows the place beside its mother, once it is paid for. Nobody pays before there is room.</summary>
    public static void Bring(BreedingSlot slot, Game game)
    {
        if (slot.Baby is not { } baby || game.IslandsManager.CurrentIsland is not { } island) return;
        if (!game.HabitatGridObjectsManager.HasApplicableHabitatOnCurrentIsland(baby.Properties))
        {
            // It sleeps here a little longer.
            game.PopupManager.RequestInActiveSequence(GenericPopupRequest.NoHabitatPopup(baby.Properties, game));
            return;
        }

        if (!slot.TryAdopt()) return;
        var home = island.FindBuildings<HabitatBuilding>(habitat => habitat.Grid.AllAnimals.Any(animal => baby.Parents.Contains(animal.UniqueIdentifier))).FirstOrDefault();
        game.IslandsManager.LookForPlace(new BredAnimalBuilderRequest(slot, baby) { RequestOriginator = home });
    }
}
