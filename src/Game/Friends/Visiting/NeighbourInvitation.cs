namespace Brambleholt.Friends;

/// <summary>On his first evening the player is asked over to a park that has grown for years: there he sees what he builds for.</summary>
public sealed class NeighbourInvitation : IStorable
{
    private const string IsSettledKey = "IsSettled";

    /// <summary>Somebody with a few homes can tell what is different over there.</summary>
    private const int FirstLevel = 3;

    /// <summary>Whoever has come so far has found the map himself.</summary>
    private const int LastLevel = 9;

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    private readonly ParkVisits _visits;
    private readonly PopupManager _popupManager;
    private bool _isSettled;

    public NeighbourInvitation(StorageDictionary storage, GameState gameState, ParkVisits visits, PopupManager popupManager, UninvitedOffers uninvitedOffers)
    {
        (_storage, _gameState, _visits, _popupManager) = (storage, gameState, visits, popupManager);
        _isSettled = storage.Get(IsSettledKey, false) || gameState.Level > LastLevel;
        if (_isSettled) return;
        visits.VisitChangedEvent += () => _isSettled = true;
        if (gameState.Level >= FirstLevel) uninvitedOffers.Suggest(Invite);
        gameState.LevelUpEvent += (_, level) =>
        {
            if (level == FirstLevel) uninvitedOffers.Suggest(Invite);
        };
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(IsSettledKey, _isSettled);
        return _storage;
    }

    private GenericPopupRequest? Invite()
    {
        if (_isSettled || _gameState.Level > LastLevel) return null;
        _isSettled = true;
        return new GenericPopupRequest("neighbour_invitation")
            .SetTexts(Localization.Format(Localization.Key("invitation_title"), Localization.Literal(Friend.DummyFriendDisplayName)), Localization.Key("invitation_text"))
            .SetIcon(Sprites.Get(IslandId.Island01.GetPictureName()), showBackground: false)
            .SetWindowMaxWidth(880f)
            .SetRedButton(new ButtonSettings(Localization.Key("perhaps_later")))
            .SetGreenButton(new ButtonSettings(Localization.Key("set_sail"), () =>
            {
                _popupManager.CloseAllOpenPopups();
                _visits.StartVisiting(Friend.DummyFriendUserId);
            }));
    }
}
