namespace Brambleholt.Popups;

/// <summary>What else a new level has opened, told when the player has taken its presents: treasures in the chests, babies, perhaps an offer.</summary>
public static class LevelUpNews
{
    public static void Tell(Game game, int level)
    {
        var news = new PopupSequence();
        if (game.ChestManager.IsUnlocked && game.ChestCandidates.GetNewLegends(level) is { Count: > 0 } treasures)
            news.AddRequest(new LegendaryBuildingChestUnlockPopupRequest(treasures, showChestsButton: !game.LevelOffers.HasOffer(level)));
        foreach (var baby in game.BreedingOpportunities.GetBabiesUnlockedAt(level)) news.AddRequest(new AnimalBreedingUnlockedPopupRequest(baby));
        game.LevelOffers.Follow(level, news);
        if (news.HasNextRequest) game.PopupManager.RequestSequence(news);
    }
}
