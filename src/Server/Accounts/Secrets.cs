using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Brambleholt.Server.Accounts;

/// <summary>Makes what nobody can guess, and keeps only what nobody can use.</summary>
internal static class Secrets
{
    /// <summary>Without letters and digits that look like others.</summary>
    private const string ReadableLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    public static string NewToken() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    /// <summary>For people to read out to each other.</summary>
    public static string NewCode(int length = 8) => RandomNumberGenerator.GetString(ReadableLetters, length);

    public static byte[] NewSalt() => RandomNumberGenerator.GetBytes(16);

    public static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    /// <summary>The game has stretched the password already: trying them out is slow without making signing in slow here.</summary>
    public static byte[] Hash(string password, byte[] salt) => HMACSHA256.HashData(salt, Encoding.UTF8.GetBytes(password));
}
