/*
 * Shapes the server's answers about accounts, sessions, links, saved games and profiles. Replies
 * derive from NimbalBaseAPIResponse and usually carry their payload in a nullable member, so a
 * reader looks at the code first and still checks for null. Read through OnlineJson, a missing
 * init property keeps its default, while an explicit null for a non-nullable one makes the whole
 * read fail.
 */
namespace Brambleholt.Online;

/// <summary>What every call is answered with. Members travel under their own names, enumerations as numbers.</summary>
public record NimbalBaseAPIResponse
{
    /// <summary>
    /// OK is the default, so a handler that only confirms returns a bare new
    /// NimbalBaseAPIResponse(), and a reply that names no code reads as success.
    /// </summary>
    public NimbalAPIResponseCode ResponseCode { get; init; } = NimbalAPIResponseCode.OK;

    public string ResponseMessage { get; init; } = "";
}

/// <summary>A server's no, or the reason why none was reached.</summary>
public sealed record NimbalErrorResponse(NimbalAPIResponseCode ErrorCode, string ErrorMessage);

/// <summary>
/// Positional, so OnlineJson refuses it when a member is missing, where a record with init
/// properties would keep a default.
/// </summary>
public sealed record MasterAccountUserData(string UserId, string DisplayName, long CreationTimeStamp);

/// <summary>
/// Left unsealed because the reply to a name and password extends it.
/// </summary>
public record UserAuthenticateResponse : NimbalBaseAPIResponse
{
    public string MasterAccountUserId { get; init; } = "";

    public string SessionToken { get; init; } = "";

    /// <summary>Seconds since 1970.</summary>
    public long SessionTokenExpirationTimeStamp { get; init; }

    public MasterAccountUserData? MasterAccountData { get; init; }
}

public sealed record UserAuthenticateUsernamePasswordResponse : UserAuthenticateResponse
{
    /// <summary>
    /// Has the capitals used at registration: whoever registered as Ann and signs in as ANN gets
    /// Ann back.
    /// </summary>
    public string Username { get; init; } = "";
}

/// <summary>
/// Linking ends the login's sessions, so the reply brings the token of a new one; the account data
/// is that of the account joined.
/// </summary>
public sealed record UserLinkAccountResponse : NimbalBaseAPIResponse
{
    public string SessionToken { get; init; } = "";

    public long SessionTokenExpirationTimeStamp { get; init; }

    public MasterAccountUserData? MasterAccountData { get; init; }
}

public sealed record GetMasterUserAccountResponse : NimbalBaseAPIResponse
{
    public MasterAccountUserData? MasterAccountData { get; init; }
}

/// <summary>
/// The expiry is in seconds since 1970, 15 minutes after the code was made.
/// </summary>
public sealed record AccountLinkingCode(string Code, long ExpirationUTCSeconds);

public sealed record AccountLinkingMetadata(string DisplayName, int PlayerLevel);

public sealed record GetAccountLinkCodeResponse : NimbalBaseAPIResponse
{
    public AccountLinkingCode? LinkCode { get; init; }
}

public sealed record GetAccountLinkMetadataResponse : NimbalBaseAPIResponse
{
    public string LinkCode { get; init; } = "";

    /// <summary>
    /// Null when the code's account has no row to describe.
    /// </summary>
    public AccountLinkingMetadata? AccountLinkMetadata { get; init; }
}

/// <summary>The game that an account keeps at the server.</summary>
public sealed record NimbalCloudSaveData
{
    public string GameId { get; init; } = "";

    public string GameVersion { get; init; } = "";

    public string OwnerMasterAccountId { get; init; } = "";

    public int PlayerLevel { get; init; }

    public string DisplayName { get; init; } = "";

    /// <summary>Of the park, from its first day on.</summary>
    public string SaveGuid { get; init; } = "";

    /// <summary>Of this one state of it.</summary>
    public string SaveStateGuid { get; init; } = "";

    public long PushedTimeStampMillis { get; init; }

    public string GamePayloadBase64 { get; init; } = "";

    public string LastPushedDeviceId { get; init; } = "";

    /// <summary>The last state that the asking computer and the server have both had.</summary>
    public string SharedStateGuid { get; init; } = "";
}

public sealed record NimbalGetCloudStorageResponse : NimbalBaseAPIResponse
{
    public NimbalCloudSaveData? CloudSaveData { get; init; }
}

/// <summary>What others may know of a player.</summary>
public sealed record NimbalGameProfile
{
    public string UserId { get; init; } = "";

    public string DisplayName { get; init; } = "";

    public int PlayerLevel { get; init; }

    /// <summary>
    /// On reading, OnlineJson drops entries whose value is null, so a key that was sent may be
    /// absent here.
    /// </summary>
    public Dictionary<string, string> CustomProfileData { get; init; } = [];
}

public sealed record GetGameProfileDataResponse : NimbalBaseAPIResponse
{
    public NimbalGameProfile? GameProfile { get; init; }
}

public sealed record GetGameProfileDataForUsersResponse : NimbalBaseAPIResponse
{
    /// <summary>
    /// Null places are taken out on reading, so the list can be shorter than the one sent; match
    /// profiles by UserId, not by position.
    /// </summary>
    public List<NimbalGameProfile> GameProfiles { get; init; } = [];
}

public sealed record NimbalVisitingData(string OwnerMasterAccountId, string GameVersion, int DataVersion, string SaveGuid, string VisitingDataPayloadBase64);

public sealed record NimbalGetVisitingDataResponse : NimbalBaseAPIResponse
{
    public NimbalVisitingData? VisitingData { get; init; }

    public NimbalGameProfile? GameProfile { get; init; }
}

public sealed record NimbalVisitingGameProfileResponse : NimbalBaseAPIResponse
{
    public NimbalGameProfile? GameProfile { get; init; }
}
