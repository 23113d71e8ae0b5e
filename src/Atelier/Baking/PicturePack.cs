using System.IO.Compression;
using SkiaSharp;

namespace Atelier.Baking;

/// <summary>Some of a gallery's pictures with their list, in one file: the other gallery shows them instead of its own.</summary>
public static class PicturePack
{
    private const long MostBytes = 1L << 30;

    /// <param name="isWanted">By the picture's name.</param>
    /// <returns>How many.</returns>
    public static int Write(string gallery, string file, Func<string, bool> isWanted)
    {
        var pictures = new Gallery(gallery).Pictures.Where(picture => isWanted(picture.Name)).ToArray();
        File.Delete(file);
        using var archive = ZipFile.Open(file, ZipArchiveMode.Create);
        using (var list = new StreamWriter(archive.CreateEntry(Gallery.ListName).Open()))
            foreach (var picture in pictures) list.WriteLine(picture);
        foreach (var picture in pictures) archive.CreateEntryFromFile(Path.Combine(gallery, picture.FileName), picture.FileName, CompressionLevel.NoCompression);
        return pictures.Length;
    }

    /// <summary>Each is unpacked once, into a folder of its name; what was unpacked of others goes.</summary>
    public static void RegisterAll(IReadOnlyList<string> files, string folder)
    {
        var names = files.Select(static file => Path.GetFileNameWithoutExtension(file)).ToArray();
        if (Directory.Exists(folder))
            foreach (var old in Directory.GetDirectories(folder).Where(old => !names.Contains(Path.GetFileName(old)))) Forget(old);
        foreach (var (file, name) in files.Zip(names)) Register(file, Path.Combine(folder, name));
    }

    /// <summary>What can't be deleted now may be at the next start: the game doesn't wait for it.</summary>
    private static void Forget(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Old pictures stay in {folder}: {exception.Message}");
        }
    }

    /// <summary>What can't be read costs its own pictures, and nothing else.</summary>
    private static void Register(string file, string folder)
    {
        try
        {
            if (!Directory.Exists(folder)) Unpack(file, folder);
            new Gallery(folder).Register();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException or FormatException or IndexOutOfRangeException)
        {
            Log.Warning($"The pictures in {file} can't be shown: {exception.Message}");
        }
    }

    private static void Unpack(string file, string folder)
    {
        var unfinished = $"{folder}.part";
        if (Directory.Exists(unfinished)) Directory.Delete(unfinished, recursive: true);
        using (var archive = ZipFile.OpenRead(file))
        {
            if (archive.Entries.Sum(static entry => entry.Length) > MostBytes) throw new InvalidDataException("It is far too large.");
            archive.ExtractToDirectory(unfinished);
        }

        // A picture is read when it is first seen: that would be too late to find out.
        foreach (var picture in new Gallery(unfinished).Pictures)
        {
            using var codec = picture.Name.Contains("..", StringComparison.Ordinal) ? null : SKCodec.Create(Path.Combine(unfinished, picture.FileName));
            if (codec is null || codec.Info.Width != picture.Width * picture.Frames || codec.Info.Height != picture.Height)
                throw new InvalidDataException($"'{picture.Name}' isn't what the list says.");
        }

        Directory.Move(unfinished, folder);
    }
}
