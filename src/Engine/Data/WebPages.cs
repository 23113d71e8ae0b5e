namespace Engine.Data;

/// <summary>Opens pages in the player's own browser. Nothing else can be opened this way: no file, no program.</summary>
public static class WebPages
{
    /// <summary>The host puts the real one here.</summary>
    public static Action<string> Browser { get; set; } = static _ => { };

    /// <summary>Whether some program on this computer opens such addresses ("chess" for "chess://…"). The host puts the real answer here.</summary>
    public static Func<string, bool> HasProgramFor { get; set; } = static _ => false;

    public static bool IsPage(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp) && !address!.Any(char.IsControl);

    public static void Open(string? address)
    {
        if (IsPage(address)) Browser(new Uri(address!).AbsoluteUri);
    }
}
