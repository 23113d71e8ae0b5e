namespace Brambleholt.Server.Calls;

/// <summary>What players and clubs say of themselves, each thing by its name: kept and handed on, never understood, and never much.</summary>
internal static class OwnWords
{
    private const int Most = 20;
    private const int Longest = 500;

    public static Dictionary<string, string> Read(string? written) => written is null ? [] : OnlineJson.Read<Dictionary<string, string>>(written) ?? [];

    /// <summary>As the database keeps them.</summary>
    /// <param name="refusal">For who wants to say more.</param>
    public static string Write(Dictionary<string, string> words, NimbalAPIResponseCode refusal) =>
        words.Count <= Most && words.All(static word => word.Key.Length <= Longest && word.Value.Length <= Longest)
            ? OnlineJson.Write(words)
            : throw new Refusal(refusal, "So much can't be shown.");
}
