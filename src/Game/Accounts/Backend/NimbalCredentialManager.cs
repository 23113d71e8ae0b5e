namespace Brambleholt.Accounts;

/// <summary>Lets its holder in until a moment of the game's own clock.</summary>
public sealed record NimbalAuthenticationToken(string Token, DateTime TokenExpirationDate)
{
    public bool IsValid => !string.IsNullOrWhiteSpace(Token) && TokenExpirationDate > AntiCheatDateTime.UtcNow;
}

/// <summary>As whom the player is signed in: in memory only.</summary>
public sealed class NimbalCredentialManager
{
    public NimbalAuthenticationToken? AuthenticationToken { get; private set; }

    public MasterAccountUserData? Account { get; private set; }

    /// <summary>The name with which he signs in. Nobody else sees it.</summary>
    public string Username { get; private set; } = "";

    public bool IsAuthenticated => AuthenticationToken is { IsValid: true } && Account is not null;

    public void SetAuthenticated(NimbalAuthenticationToken token, MasterAccountUserData account, string? username = null) =>
        (AuthenticationToken, Account, Username) = (token, account, username ?? Username);

    public void RemoveAllAuthentication() => (AuthenticationToken, Account, Username) = (null, null, "");
}
