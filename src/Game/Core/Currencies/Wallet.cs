/*
 * Keeps running totals of what came in, what went out and what is left, for the currency types
 * that the settings allow this kind of wallet. Earning and spending check the type first and
 * answer false without changing a total, so that a caller can offer the currency elsewhere. Stored
 * totals pass the same check when a wallet is read back. Changes stay in memory until Serialize
 * writes them into the dictionary that the wallet was made with.
 */
namespace Brambleholt.Core;

/// <summary>
/// Holds the currencies of one kind of owner, and all that ever went in and out. It takes only its own types; who offers it
/// others goes on to the next wallet.
/// </summary>
public sealed class Wallet : IStorable
{
    private const string WalletTypeKey = "WalletType";
    private const string BalanceKey = "Balance";
    private const string EarnedKey = "Earned";
    private const string SpentKey = "Spent";
    private const string OwnersKey = "Owners";

    private readonly StorageDictionary _storage;
    private readonly IReadOnlySet<CurrencyType> _currencyTypes;
    private readonly List<string> _owners;

    public Wallet(WalletType walletType, string ownerIdentifier)
    {
        _storage = new StorageDictionary();
        WalletType = walletType;
        // Without settings for this type the set is empty, and the wallet then refuses every
        // currency instead of failing.
        _currencyTypes = WalletSettingsAssetCollection.GetAsset(walletType) ?? new HashSet<CurrencyType>();
        _owners = [ownerIdentifier];
    }

    public Wallet(StorageDictionary storage)
    {
        _storage = storage;
        WalletType = storage.GetEnum(WalletTypeKey, WalletType.GameState);
        // Has to be set before the three totals are read, because ReadAccepted asks it which types
        // may stay.
        _currencyTypes = WalletSettingsAssetCollection.GetAsset(WalletType) ?? new HashSet<CurrencyType>();
        Balance = ReadAccepted(BalanceKey);
        Earned = ReadAccepted(EarnedKey);
        Spent = ReadAccepted(SpentKey);
        _owners = storage.GetList<string>(OwnersKey);
    }

    public WalletType WalletType { get; }

    public Currencies Balance { get; private set; } = new();

    public Currencies Earned { get; private set; } = new();

    public Currencies Spent { get; private set; } = new();

    public bool HasOwners => _owners.Count > 0;

    public bool CanEarnCurrency(CurrencyType type) => _currencyTypes.Contains(type);

    /// <summary>
    /// From an empty wallet, earning 50 and then spending 20 of one type leaves Balance 30, Earned
    /// 50 and Spent 20.
    /// </summary>
    public bool EarnCurrency(Currency currency)
    {
        if (!CanEarnCurrency(currency.ToCurrencyType())) return false;
        Balance += currency;
        Earned += currency;
        return true;
    }

    /// <summary>Doesn't look whether there is enough: whoever spends has looked.</summary>
    public bool SpendCurrency(Currency currency)
    {
        // True means only that the type belongs here, not that the balance covered the amount.
        if (!CanEarnCurrency(currency.ToCurrencyType())) return false;
        Balance -= currency;
        Spent += currency;
        return true;
    }

    /// <summary>
    /// All three totals go through the same filter, and nothing is counted as spent by it.
    /// </summary>
    public void RemoveCurrency(string currency)
    {
        Balance = Balance.Filter(currency);
        Earned = Earned.Filter(currency);
        Spent = Spent.Filter(currency);
    }

    public void AddOwner(string ownerIdentifier)
    {
        // An owner is listed once however often he is added, so a single RemoveOwner takes him out
        // again.
        if (!_owners.Contains(ownerIdentifier)) _owners.Add(ownerIdentifier);
    }

    public bool RemoveOwner(string ownerIdentifier) => _owners.Remove(ownerIdentifier);

    public StorageDictionary Serialize()
    {
        _storage.SetEnum(WalletTypeKey, WalletType);
        _storage.Set(BalanceKey, Balance);
        _storage.Set(EarnedKey, Earned);
        _storage.Set(SpentKey, Spent);
        _storage.SetCollection(OwnersKey, _owners);
        return _storage;
    }

    /// <summary>What an older version let in and this one doesn't is left out.</summary>
    private Currencies ReadAccepted(string key)
    {
        var stored = _storage.GetCurrencies(key);
        // The array is a snapshot: Remove changes the collection that the query would otherwise
        // still be walking through.
        foreach (var currency in stored.Where(currency => !CanEarnCurrency(currency.ToCurrencyType())).ToArray())
        {
            Log.Error($"Currencies object '{key}' contains a currency type '{currency.ToCurrencyType()}' that should not be in a '{WalletType}' wallet");
            stored.Remove(currency.Name);
        }

        return stored;
    }
}
