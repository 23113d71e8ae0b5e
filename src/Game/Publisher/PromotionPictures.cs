using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Brambleholt.Publisher;

/// <summary>Pictures of other games. Each is fetched once and kept, until nobody speaks of it any more.</summary>
public sealed class PromotionPictures
{
    public const string FilePrefix = "game-";

    private const int MostPictures = 24;
    private const long LargestPicture = 4L << 20;

    private readonly Dictionary<string, Sprite> _pictures = [];

    public Sprite? Find(string address) => _pictures.GetValueOrDefault(address);

    /// <summary>One after the other, and never so many that anybody would notice.</summary>
    /// <param name="addresses">Of all that may be shown.</param>
    /// <param name="onNew">Another is there.</param>
    public IEnumerator Fetch(IEnumerable<string> addresses, Action onNew)
    {
        var wanted = addresses.Where(WebPages.IsPage).Distinct().Take(MostPictures).ToArray();
        foreach (var old in PlayerFolder.Files?.List(FilePrefix).Except(wanted.Select(GetFile)).ToArray() ?? []) Try(old, files => files.Delete(old));
        foreach (var address in wanted)
        {
            if (_pictures.ContainsKey(address)) continue;
            var file = GetFile(address);
            byte[]? kept = null;
            Try(file, files => kept = files.Exists(file) ? files.Read(file) : null);
            if (kept is null || !TryOpen(address, kept))
            {
                using var request = WebRequest.Send(new WebCall("GET", address) { MostBytes = LargestPicture });
                yield return request;
                if (request.Result != WebResult.Success || !TryOpen(address, request.Bytes)) continue;
                var writing = Task.Run(() => Try(file, files => files.Write(file, stream => stream.Write(request.Bytes))));
                while (!writing.IsCompleted) yield return null;
            }

            onNew();
        }
    }

    private static string GetFile(string address) => FilePrefix + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(address)));

    /// <summary>Without a place for them they are fetched anew the next time.</summary>
    private static void Try(string file, Action<IFiles> work)
    {
        if (PlayerFolder.Files is not { } files) return;
        try
        {
            work(files);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture '{file}' can't be kept: {exception.Message}");
        }
    }

    private bool TryOpen(string address, byte[] bytes)
    {
        if (PictureFiles.Open(address, bytes) is not { } picture) return false;
        _pictures[address] = picture;
        return true;
    }
}
