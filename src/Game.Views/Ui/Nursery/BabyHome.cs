namespace Brambleholt.Ui;

/// <summary>The way from the nursery to the first home.</summary>
public static class BabyHome
{
    /// <summary>Shows the place beside its mother, once it is paid for. Nobody pays before there is room.</summary>
    public static void Bring(BreedingSlot slot, Game game)
    {
        if (slot.Baby is not { } baby) return;
        var home = game.IslandsManager.FindBuildings<HabitatBuilding>(
            habitat => habitat.HasRoomFor(baby.Properties) && habitat.Grid.AllAnimals.Any(animal => baby.Parents.Contains(animal.UniqueIdentifier))).FirstOrDefault();
        if (home is null && !game.HabitatGridObjectsManager.HasApplicableHabitatOnCurrentIsland(baby.Properties))
        {
            // It sleeps here a little longer.
            game.PopupManager.RequestInActiveSequence(GenericPopupRequest.NoHabitatPopup(baby.Properties, game));
            return;
        }

        if (!slot.TryAdopt()) return;
        if (home is null || home.IslandId == game.IslandsManager.CurrentIsland?.IslandId) Look();
        else
        {
            game.PopupManager.CloseAllOpenPopups();
            game.IslandsManager.ScrollTo(home, Look);
        }

        void Look() => game.IslandsManager.LookForPlace(new BredAnimalBuilderRequest(slot, baby) { RequestOriginator = home });
    }
}
