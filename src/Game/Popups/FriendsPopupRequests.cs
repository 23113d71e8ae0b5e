namespace Brambleholt.Popups;

public enum FriendsTab
{
    Friends = 0,
    Requests = 1,
    Add = 2,
}

/// <summary>Who the player's friends are, who would like to be one, and how to find more.</summary>
public sealed class FriendsPopupRequest(FriendsTab tab = FriendsTab.Friends) : PopupRequest
{
    public FriendsTab Tab => tab;
}

/// <summary>The player's face.</summary>
public sealed class SelectAvatarPopupRequest : PopupRequest;

/// <summary>Asks for a name.</summary>
/// <param name="random">Suggests others; without it there is no such button.</param>
public sealed class NameInputPopupRequest(ILocalizedString header, string currentName, int maximumCharacters, Action<string> setName, Func<string>? random = null) : PopupRequest
{
    public ILocalizedString Header => header;

    public string CurrentName => currentName;

    public int MaximumCharacters => maximumCharacters;

    public Action<string> SetName => setName;

    public Func<string>? GetRandomName => random;

    /// <summary>How others shall call the player.</summary>
    public static NameInputPopupRequest ForPlayer(AboutYouData player, string currentName) =>
        new(Localization.Key("edit_your_name"), currentName, AboutYouData.MaxPlayerNameCharacters, player.SetPlayerName);
}

/// <summary>Name and password, for who has an account.</summary>
public sealed class NimbalLoginPopupRequest : PopupRequest;

/// <summary>A new account, with what has been typed already.</summary>
public sealed class NimbalRegisterPopupRequest(string username = "", string password = "") : PopupRequest
{
    public string Username => username;

    public string Password => password;
}

/// <summary>How to go on with the same account on another computer.</summary>
public sealed class LinkDevicePopupRequest : PopupRequest;

/// <summary>The park here and the one at the server differ.</summary>
public sealed class CloudStorageConflictPopupRequest(int remoteLevel, DateTime remoteUTCTime) : PopupRequest(dismissable: false)
{
    public override bool OpensOnVisits => true;

    public int RemoteLevel => remoteLevel;

    public DateTime RemoteUTCTime => remoteUTCTime;
}
