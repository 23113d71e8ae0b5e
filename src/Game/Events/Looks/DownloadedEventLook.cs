using System.IO.Compression;

namespace Brambleholt.Events;

/// <summary>A look that a server has sent, in the file in which it came. Pictures are opened when they are first wanted.</summary>
public sealed class DownloadedEventLook : IEventLook
{
    private const string ManifestName = "manifest.json";
    private const long LargestPart = 16L << 20;

    private readonly string _name;
    private readonly LookContent _content;
    private readonly Dictionary<string, byte[]> _files = [];
    private readonly Dictionary<string, Sprite?> _images = [];

    /// <exception cref="InvalidDataException">It is no look.</exception>
    public DownloadedEventLook(string name, byte[] packed)
    {
        _name = name;
        using var archive = new ZipArchive(new MemoryStream(packed));
        try
        {
            _content = OnlineJson.Read<LookContent>(System.Text.Encoding.UTF8.GetString(Read(archive, ManifestName))) ?? throw new InvalidDataException("Nothing is said of it.");
            // One with more gaps than there is to fill them would fail where it is shown.
            foreach (var key in _content.Texts.Keys) _ = Localization.Translate(FindText(key)!);
        }
        catch (FormatException exception)
        {
            throw new InvalidDataException(exception.Message, exception);
        }

        foreach (var image in _content.Images.Values.OfType<LookImage>()) _files[image.ImagePath] = Read(archive, image.ImagePath);
    }

    public ILocalizedString? FindText(string key) => _content.Texts.GetValueOrDefault(key) is { Text: { } text } found
        ? Localization.Format(text, [.. (found.TextParameters ?? []).Select(Localization.Literal)])
        : null;

    public Sprite? FindImage(string key)
    {
        if (_images.TryGetValue(key, out var known)) return known;
        return _images[key] = _content.Images.GetValueOrDefault(key) is { } image ? PictureFiles.Open($"{_name}/{image.ImagePath}", _files[image.ImagePath]) : null;
    }

    private static byte[] Read(ZipArchive archive, string name)
    {
        if (archive.GetEntry(name) is not { Length: <= LargestPart } entry) throw new InvalidDataException($"'{name}' is missing or too large.");
        using var stream = entry.Open();
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return bytes.ToArray();
    }
}

/// <summary>What a server has sent, and the game's own for all the rest.</summary>
public sealed class RenewedEventLook(IEventLook sent, IEventLook own) : IEventLook
{
    public ILocalizedString? FindText(string key) => sent.FindText(key) ?? own.FindText(key);

    public Sprite? FindImage(string key) => sent.FindImage(key) ?? own.FindImage(key);
}
