/*
 * Plain data for replies about accounts, with no logic; fields that a reply leaves out keep the
 * defaults given here, which are empty text, zero, false or empty collections.
 */
namespace Brambleholt.Online;

public sealed record AccountLinkMetadata(string LinkedAccountId, long LinkedAtTimestamp, long UnlinkedAtTimestamp);

/// <summary>What an administrator may know of an account.</summary>
public sealed record MasterAccountMetadata
{
    public string UserId { get; init; } = "";

    public string DisplayName { get; init; } = "";

    public long CreationTimeStamp { get; init; }

    public long DeletionTimeStamp { get; init; }

    public bool IsDeleted { get; init; }

    public bool HasUsernamePasswordAuth { get; init; }

    public bool HasGooglePlayAuth { get; init; }

    public bool HasGameCenterAuth { get; init; }

    public bool HasAccountLinks { get; init; }

    public bool IsAdmin { get; init; }

    /// <summary>
    /// One link for each key, while LinkedFromAccounts holds a list for each. Records compare such
    /// collections by reference, so two replies with the same content are not equal.
    /// </summary>
    public Dictionary<string, AccountLinkMetadata> LinkedToAccounts { get; init; } = [];

    public Dictionary<string, List<AccountLinkMetadata>> LinkedFromAccounts { get; init; } = [];
}

public sealed record GetMasterAccountMetadataResponse : NimbalBaseAPIResponse
{
    /// <summary>
    /// Null when the reply carries no account, so check it before use.
    /// </summary>
    public MasterAccountMetadata? MasterAccountMetadata { get; init; }
}

public sealed record GetMasterAccountsMetadataResponse : NimbalBaseAPIResponse
{
    public MasterAccountMetadata? RequestedMasterAccountMetadata { get; init; }

    public List<MasterAccountMetadata> RelatedMasterAccounts { get; init; } = [];
}
