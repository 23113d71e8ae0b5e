namespace Brambleholt.Ui;

/// <summary>Whoever buys an animal, or a thing for a home, carries it there at once.</summary>
public static class HabitatPurchase
{
    public static void Begin(HabitatGridObjectProperties properties, bool instant, HabitatBuilding? home, Game game)
    {
        var manager = game.HabitatGridObjectsManager;
        if (!manager.HasApplicableHabitatOnCurrentIsland(properties))
        {
            game.PopupManager.RequestInActiveSequence(GenericPopupRequest.NoHabitatPopup(properties, game));
            return;
        }

        // Whoever can't pay hears it now, not when he has found the place.
        if (game.GameState.CanSpendCurrencies(manager.GetPrice(properties, instant), () => Begin(properties, instant, home, game)))
            game.IslandsManager.LookForPlace(manager.CreatePurchase(properties, instant, home));
    }
}
