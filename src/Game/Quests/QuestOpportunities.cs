namespace Brambleholt.Quests;

/// <summary>Which quests a player can do at all: nobody asks for land where none is left, or for what his level doesn't bring.</summary>
public sealed class QuestOpportunities(GameState gameState, GameStats gameStats, IslandsManager islands, Properties properties)
{
    /// <summary>Some quests need other people or a publisher, who may never come.</summary>
    public bool IsAwake(QuestType type) => type switch
    {
        // Whoever has been signed in once has friends, if only the one that everybody has.
        QuestType.VisitUniquePlayers or QuestType.LikeUniquePlayers or QuestType.LikesReceived
            or QuestType.HaveTotalFriends or QuestType.SendFriendGift or QuestType.ChangeAvatar =>
            PublisherAddresses.Server is not null || gameStats.SocialStats.TotalFriends.Value > 0,
        QuestType.VisitFacebook or QuestType.VisitInstagram => PublisherAddresses.Pages.Count > 0,
        QuestType.ViewNewsletterSignup => PublisherPost.HasNewsletter,
        QuestType.RedeemGiftCode => PublisherAddresses.Server is not null,
        _ => true,
    };

    /// <param name="minimum">The least that would be asked for.</param>
    /// <param name="maximum">No more than this can be done; null without a limit.</param>
    public bool CanStart(QuestProperties quest, long minimum, out long? maximum)
    {
        maximum = quest.QuestType switch
        {
            QuestType.BuyExpansions => islands.Islands.Sum(island => island.ExpansionManager.GetLockedExpansionCount()),
            QuestType.ReachAppealLevel => gameState.MaxParkLevel - gameState.ParkLevel,
            QuestType.ReachXPLevel => gameState.MaxLevel - gameState.Level,
            _ => null,
        };
        return IsAwake(quest.QuestType) && (maximum ?? minimum) >= minimum && IsUnlocked(quest.QuestType, quest.Subject);
    }

    private bool IsUnlocked(QuestType type, QuestSubject about) =>
        about.Building?.IsUnlocked(gameState.Level) != false
        && about.Species?.IsUnlocked(gameState.Level) != false
        && (about.DecorationType is null || HasBuilding(about.Fits))
        && (about.HabitatObjectType is not { } thing || properties.HabitatGridObjectPropertiesList.IsHabitatObjectOfTypeUnlocked(thing, gameState.Level))
        && type switch
        {
            QuestType.OrderCurrencies => about.Currency is { } currency && HasMaker(currency),
            QuestType.CollectTotalCurrency when about.Currency is CurrencyType.Vegetable or CurrencyType.Meat or CurrencyType.Fish => HasMaker(about.Currency.Value),
            QuestType.GuideVisitors => gameState.Level >= properties.VisitorQuestManagerProperties.UnlockLevel,
            QuestType.CleanTrash or QuestType.CleanPark or QuestType.EmptyTrashcan => gameState.Level >= properties.TrashManagerProperties.UnlockLevel,
            QuestType.HelpGuests or QuestType.HelpAngryGuests => gameState.Level >= properties.WalkersProperties.GuestProblemProblematicEmotionUnlockLevel,
            QuestType.PlayInGiftShop => gameState.Level >= properties.GiftShopManagerProperties.UnlockLevel,
            _ => QuestKinds.Find(type)?.Place is not { } place || HasBuildingOfType(place),
        };

    private bool HasMaker(CurrencyType currency) => properties.BuildingPropertiesList.FindSupplyUnlockLevel(currency) <= gameState.Level;

    private bool HasBuildingOfType(BuildingType type) => HasBuilding(building => building.BuildingType == type);

    private bool HasBuilding(Func<BuildingProperties, bool> fits) =>
        properties.BuildingPropertiesList.AllBuildingProperties.Any(building => fits(building) && building.IsUnlocked(gameState.Level));
}
