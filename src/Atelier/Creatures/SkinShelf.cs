using System.IO.Compression;
using System.Text;

namespace Atelier.Creatures;

/// <summary>
/// Skins that were made before. Making one takes longer than several frames, reading it only a moment. Whatever is wrong with a file
/// costs nothing but the time to make the skin again.
/// </summary>
public sealed class SkinShelf(IFiles files)
{
    private const string Prefix = "skin-";

    /// <summary>Part of the label: a change of how skins are made means that all are made anew.</summary>
    private const string Version = "1";

    private volatile bool _isFull;

    internal CreatureMesh Take(Creature creature, string name, float step)
    {
        var (file, label) = (GetFile(name, step), creature.Hash(Version));
        try
        {
            if (files.Exists(file) && Read(files.Read(file), label, step) is { } kept) return kept;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            // Half a file, or none that we may read.
        }

        var made = new CreatureMesh(creature, step);
        Keep(file, label, made);
        return made;
    }

    private static string GetFile(string name, float step) => FormattableString.Invariant($"{Prefix}{name.Replace('/', '-')}-{step * 10000f:0}.gz");

    private static CreatureMesh? Read(byte[] bytes, string label, float step)
    {
        using var reader = new BinaryReader(new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress), Encoding.UTF8);
        return reader.ReadString() == label ? CreatureMesh.Read(reader, step) : null;
    }

    private void Keep(string file, string label, CreatureMesh mesh)
    {
        if (_isFull) return;
        try
        {
            files.Write(file, stream =>
            {
                using var writer = new BinaryWriter(new GZipStream(stream, CompressionLevel.Fastest, leaveOpen: true), Encoding.UTF8);
                writer.Write(label);
                mesh.Write(writer);
            });
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Without room the game makes its skins as it always did.
            _isFull = true;
        }
    }
}
