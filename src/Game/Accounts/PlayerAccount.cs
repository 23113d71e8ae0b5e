using System.Security.Cryptography;
using System.Text;

namespace Brambleholt.Accounts;

/// <summary>With what the player signs in again by himself. The password is kept stretched, as the server knows it, and never travels with the park.</summary>
public sealed class PlayerAccount(StorageDictionary storage) : IStorable
{
    public const int MinUserNameLength = 3;
    public const int MaxUserNameLength = 25;
    public const int MinPasswordLength = 5;

    private const int Rounds = 600_000;
    private const int Bytes = 20;

    public string Username { get; private set; } = storage.Get("Username", "");

    public string Password { get; private set; } = storage.Get("Password", "");

    public bool IsKnown => Username.Length > 0 && Password.Length > 0;

    /// <summary>Forty digits, the same on every computer. It takes a while on purpose: not on the game's own thread.</summary>
    public static string Stretch(string username, string password) => Convert.ToHexString(Rfc2898DeriveBytes.Pbkdf2(
        Encoding.UTF8.GetBytes(password), Encoding.UTF8.GetBytes($"{GameAddress.GameID}/{username.Trim().ToLowerInvariant()}"), Rounds, HashAlgorithmName.SHA256, Bytes));

    /// <summary>What is wrong with what was typed; null if nothing is.</summary>
    public static ILocalizedString? FindFault(string username, string password, bool termsAccepted)
    {
        var key = !termsAccepted ? "OVP_TOS_ACCEPT"
            : username.Trim().Length == 0 ? "OVP_USERNAME_EMPTY"
            : username.Trim().Length is < MinUserNameLength or > MaxUserNameLength ? "OVP_NAME_LENGTH_ERROR"
            : password.Length == 0 ? "OVP_PASSWORD_EMPTY"
            : password.Length < MinPasswordLength ? "OVP_PASSWORD_LENGTH_ERROR"
            : null;
        return key is null ? null : Localization.Key(key);
    }

    public void Remember(string username, string password) => (Username, Password) = (username, password);

    public void Forget() => Remember("", "");

    public StorageDictionary Serialize()
    {
        storage.Set("Username", Username);
        storage.Set("Password", Password);
        return storage;
    }
}
