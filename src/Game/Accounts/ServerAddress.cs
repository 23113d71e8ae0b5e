using System.Net;

namespace Brambleholt.Accounts;

/// <summary>Makes an address of what people type, and sees to it that nobody on the way can read along.</summary>
public static class ServerAddress
{
    /// <summary>Null for what is no address, and for a plain one beyond this house.</summary>
    public static string? Complete(string? typed)
    {
        var text = EasternDigits.Undo(typed ?? "").Trim().TrimEnd('/');
        var isWhole = text.Contains("://", StringComparison.Ordinal);
        if (text.Length == 0 || !Uri.TryCreate(isWhole ? text : $"http://{text}", UriKind.Absolute, out var uri) || uri.Host.Length == 0 || uri.UserInfo.Length > 0) return null;
        var isAtHome = IsAtHome(uri);
        if (uri.Scheme == Uri.UriSchemeHttps) return Write(uri, uri.Scheme, uri.Port);
        if (uri.Scheme != Uri.UriSchemeHttp || !isAtHome && isWhole) return null;
        // Friends in the house tell each other a name or a number; the rest is always the same.
        return isAtHome
            ? Write(uri, uri.Scheme, uri.IsDefaultPort && !text.EndsWith(":80", StringComparison.Ordinal) ? GameAddress.DefaultPort : uri.Port)
            : Write(uri, Uri.UriSchemeHttps, uri.IsDefaultPort ? 443 : uri.Port);
    }

    private static string Write(Uri uri, string scheme, int port) => $"{scheme}://{uri.IdnHost}:{port}{uri.AbsolutePath.TrimEnd('/')}";

    /// <summary>This computer, or one on the same home network.</summary>
    private static bool IsAtHome(Uri uri)
    {
        if (uri.IsLoopback || !uri.Host.Contains('.') && uri.HostNameType == UriHostNameType.Dns || uri.Host.EndsWith(".local", StringComparison.OrdinalIgnoreCase)) return true;
        return IPAddress.TryParse(uri.Host.Trim('[', ']'), out var address) && GameAddress.IsAtHome(address);
    }
}
