namespace Brambleholt.Server;

/// <summary>Samples of all that a publisher may have, in a folder in which they can be changed, and the file that wakes it in a game.</summary>
internal static class Everything
{
    public const string Folder = "everything";

    private const string AddressesName = "addresses.txt";

    /// <summary>What stands there already stays.</summary>
    public static void Unpack()
    {
        var samples = Path.Combine(AppContext.BaseDirectory, "Samples");
        foreach (var sample in Directory.EnumerateFiles(samples, "*", SearchOption.AllDirectories))
        {
            var file = Path.Combine(Folder, Path.GetRelativePath(samples, sample));
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            if (!File.Exists(file)) File.Copy(sample, file);
        }
    }

    /// <returns>The file for ./play --addresses.</returns>
    public static string WriteAddresses(string server)
    {
        var file = Path.GetFullPath(Path.Combine(Folder, AddressesName));
        File.WriteAllText(file, $"""
            server = {server}
            store = {server}/pages/store
            terms = {server}/pages/terms
            privacy = {server}/pages/privacy
            statistics = {server}
            newsletter = {server}/newsletter
            feedback = {server}/feedback
            support = {server}/pages/support
            pages = Forum {server}/pages/forum
            otherGames = {server}/games
            campaign = everything

            """);
        return file;
    }
}
