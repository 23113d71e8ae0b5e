using System.Collections;
using System.Security.Cryptography;

namespace Brambleholt.Publisher;

/// <summary>
/// Packs of pictures that a publisher's server has: others than those with which the game came, or finer ones. They are fetched while
/// somebody plays and show from the next start on; nobody waits for them.
/// </summary>
public sealed class PicturePacks : IReleasable
{
    /// <summary>The program looks for such files when it starts.</summary>
    public const string FilePrefix = "pack-";

    private const string UnfinishedName = "pack.part";
    private const long LargestPack = 256L << 20;
    private const float FirstSeconds = 20f;
    private const float RetrySeconds = 300f;

    private readonly RoutineRunner _routineRunner = new(nameof(PicturePacks));

    public PicturePacks()
    {
        if (PublisherAddresses.Server is not null
            && ServerAddress.Complete(PublisherAddresses.Server) is { } server
            && PlayerFolder.Files is { } files)
        {
            _routineRunner.StartRoutine(Fetch($"{server}/packs", files));
        }
    }

    public void Release() => _routineRunner.Release();

    /// <summary>The hash is part of the name: a pack that has changed is another file.</summary>
    private static string GetFile(string name, PackDescription pack) => $"{FilePrefix}{name}-{pack.Sha256}.zip";

    private static bool IsName(string name) => name.Length is > 0 and < 60 && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.');

    private static Dictionary<string, PackDescription>? ReadManifest(string text)
    {
        try
        {
            return OnlineJson.Read<Dictionary<string, PackDescription>>(text);
        }
        catch (FormatException exception)
        {
            Log.Warning($"Nobody can read which packs there are: {exception.Message}");
            return null;
        }
    }

    private IEnumerator Fetch(string address, IFiles files)
    {
        yield return Wait.RealSeconds(FirstSeconds);
        Dictionary<string, PackDescription>? packs = null;
        while (packs is null)
        {
            using var request = WebRequest.Get($"{address}/manifest.json");
            yield return request;
            packs = request.Result == WebResult.Success ? ReadManifest(request.Text) : null;
            if (packs is null) yield return Wait.RealSeconds(RetrySeconds);
        }

        var wanted = packs
            .Where(static pack => IsName(pack.Key)
                && pack.Value is { Size: > 0 and <= LargestPack, Sha256: { Length: 64 } hash }
                && hash.All(char.IsAsciiHexDigit))
            .ToArray();
        // What the server no longer has shows no longer.
        foreach (var old in files.List(FilePrefix).Except(wanted.Select(static pack => GetFile(pack.Key, pack.Value)))) Try(old, () => files.Delete(old));
        foreach (var (name, pack) in wanted.Where(pack => !files.Exists(GetFile(pack.Key, pack.Value))))
        {
            using var request = WebRequest.Send(new WebCall("GET", $"{address}/{name}") { MostBytes = pack.Size, TimeOut = TimeSpan.FromMinutes(30) });
            yield return request;
            if (request.Result != WebResult.Success) continue;
            var keeping = Task.Run(() => Keep(files, GetFile(name, pack), pack, request.Bytes));
            while (!keeping.IsCompleted) yield return null;
        }
    }

    /// <summary>All of it, or nothing.</summary>
    private static void Keep(IFiles files, string file, PackDescription pack, byte[] bytes) => Try(file, () =>
    {
        if (bytes.Length != pack.Size
            || !Convert.ToHexString(SHA256.HashData(bytes)).Equals(pack.Sha256, StringComparison.OrdinalIgnoreCase))
        {
            throw new InvalidDataException("It isn't what was promised.");
        }

        files.Write(UnfinishedName, stream => stream.Write(bytes));
        files.Replace(UnfinishedName, file);
    });

    /// <summary>The disk may be full, and the game itself has the old packs open.</summary>
    private static void Try(string file, Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The pack '{file}' can't be brought up to date: {exception.Message}");
        }
    }
}
