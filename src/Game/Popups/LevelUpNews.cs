namespace Brambleholt.Popups;

/// <summary>
/// What else a new level has opened, told when the player has taken its presents: treasures in the chests, babies, perhaps an offer.
/// One window follows at once; the others leave him to his park for a while.
/// </summary>
public static class LevelUpNews
{
    public static void Tell(Game game, int level)
    {
        var sequence = new PopupSequence();
        if (game.ChestManager.IsUnlocked && game.ChestCandidates.GetNewLegends(level) is { Count: > 0 } treasures)
            Add(new LegendaryBuildingChestUnlockPopupRequest(treasures));
        foreach (var baby in game.BreedingOpportunities.GetBabiesUnlockedAt(level)) Add(new AnimalBreedingUnlockedPopupRequest(baby, game.GameStats.AllHabitatGridObjectStats));
        game.LevelOffers.Follow(level, sequence);
        if (sequence.HasNextRequest) game.PopupManager.RequestSequence(sequence);

        void Add(PopupRequest news)
        {
            if (sequence.HasNextRequest) game.PopupManager.TellLater(news);
            else sequence.AddRequest(news);
        }
    }
}
