/*
 * Offers the zoo name, park level and first time of play to the player's public profile. It keeps
 * no copies: AddProfileData reads the values as they are at that moment, and the event only says
 * that something has changed. A rise in player level raises it too, because SocialManager sends
 * that level in the same push.
 */
namespace Brambleholt.Friends;

/// <summary>What a player shows of his park.</summary>
public sealed class ParkProfile : IHaveProfileData
{
    private readonly IslandsManager _islandsManager;
    private readonly GameState _gameState;
    private readonly GameStats _gameStats;

    public ParkProfile(IslandsManager islandsManager, GameState gameState, GameStats gameStats)
    {
        (_islandsManager, _gameState, _gameStats) = (islandsManager, gameState, gameStats);
        islandsManager.ZooNameChangedEvent += () => ProfileDataChangedEvent?.Invoke();
        gameState.LevelUpEvent += (_, _) => ProfileDataChangedEvent?.Invoke();
        gameState.ParkLevelUpEvent += (_, _) => ProfileDataChangedEvent?.Invoke();
    }

    public event Action? ProfileDataChangedEvent;

    public void AddProfileData(StringDictionaryBuilder profileData)
    {
        profileData.SetString(ProfileData.ZooNameKey, _islandsManager.ZooName);
        profileData.SetLong(ProfileData.ParkLevelKey, _gameState.ParkLevel);
        profileData.SetDateTime(ProfileData.FirstDateTimePlayedKey, _gameStats.FirstDateTimePlayed);
    }
}
