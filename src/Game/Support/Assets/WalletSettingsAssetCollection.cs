/*
 * Pairs the wallets with the currencies they take: event wallets list theirs by hand, and
 * GameState gets what is left of the enum.
 */
namespace Brambleholt.Support;

/// <summary>Which currencies each wallet takes. What belongs to an event goes when its wallet goes.</summary>
public sealed class WalletSettingsAssetCollection : AssetCollection<WalletType, IReadOnlySet<CurrencyType>, WalletSettingsAssetCollection>
{
    private static readonly Dictionary<WalletType, IReadOnlySet<CurrencyType>> EventWallets = new()
    {
        [WalletType.ParkFestivalEvent] = new HashSet<CurrencyType> { CurrencyType.ParkFestivalEventPoint },
        [WalletType.AdventureLandEvent] = new HashSet<CurrencyType> { CurrencyType.AdventureLandEventPoint },
        [WalletType.LeaderboardEvent] = new HashSet<CurrencyType> { CurrencyType.LeaderboardEventPoint },
        [WalletType.MiningMadnessEvent] = new HashSet<CurrencyType>
        {
            CurrencyType.MiningMadnessEventPoint,
            CurrencyType.MiningMadnessEventResource,
            CurrencyType.MiningMadnessEventFirstMaterial,
            CurrencyType.MiningMadnessEventSecondMaterial,
            CurrencyType.MiningMadnessEventThirdMaterial,
        },
    };

    /// <summary>
    /// GameState is worked out by subtraction: a currency newly added to the enum lands there by
    /// itself, unless EventWallets names it. Taking a row out of EventWallets moves its currencies
    /// to GameState for as long as the enum still has them. Unknown belongs to no wallet.
    /// </summary>
    protected override IEnumerable<(WalletType, IReadOnlySet<CurrencyType>)> Assets =>
    [
        (WalletType.GameState, Enum.GetValues<CurrencyType>().Except([CurrencyType.Unknown, .. EventWallets.Values.SelectMany(types => types)]).ToHashSet()),
        .. EventWallets.Select(pair => (pair.Key, pair.Value)),
    ];
}
