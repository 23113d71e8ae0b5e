namespace Brambleholt.Ui;

/// <summary>The way from the nursery to the first home.</summary>
public static class BabyHome
{
    /// <summary>Shows the place beside its mother, once it is paid for. Nobody pays before there is room.</summary>
    public static void Bring(BreedingSlot slot, Game game)
    {
        if (slot.Baby is not { } baby) return;
        if (game.HabitatGridObjectsManager.FindFamilyHome(baby.Properties, baby.Parents) is not { } home)
        {
            // It sleeps here a little longer.
            game.PopupManager.RequestInActiveSequence(GenericPopupRequest.NoHabitatPopup(baby.Properties, game));
            return;
        }

        if (slot.TryAdopt(() => Bring(slot, game)))
            game.IslandsManager.VisitIsland(home.IslandId, () => game.IslandsManager.LookForPlace(new BredAnimalBuilderRequest(slot, baby) { RequestOriginator = home }));
    }
}
