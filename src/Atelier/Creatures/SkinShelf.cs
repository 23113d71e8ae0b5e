using System.IO.Compression;
using System.Text;

namespace Atelier.Creatures;

/// <summary>
/// Skins that were made before. Making one takes longer than several frames, reading it only a moment. Whatever is wrong with a file
/// costs nothing but the time to make the skin again.
/// </summary>
/// <param name="folder">Where they lie, with nothing but what can be made anew.</param>
/// <param name="mostBytes">All of them together. Those that nobody has looked at for longest give way.</param>
public sealed class SkinShelf(string folder, long mostBytes = 128L << 20)
{
    private const string Prefix = "skin-";

    /// <summary>Part of the label: a change of how skins are made means that all are made anew.</summary>
    private const string Version = "1";

    /// <summary>Of what is free on the disk: the player's parks need room, too.</summary>
    private const int ShareOfDisk = 4;

    private readonly Lock _gate = new();
    private volatile bool _isClosed;

    /// <summary>Takes away what was kept in a folder.</summary>
    public static void Clear(string folder)
    {
        foreach (var (path, _) in FindOldestFirst(folder)) Try(() => File.Delete(path));
    }

    /// <summary>For an animal that is about to be seen.</summary>
    internal CreatureMesh Take(Creature creature, string name, float step)
    {
        var (file, label) = (GetFile(name, step), creature.Hash(Version));
        if (TryOpen(file, label, reader => CreatureMesh.Read(reader, step)) is { } kept)
        {
            Try(() => File.SetLastWriteTimeUtc(file, DateTime.UtcNow));
            return kept;
        }

        var made = new CreatureMesh(creature, step);
        Keep(file, label, made);
        return made;
    }

    /// <summary>For an animal that may be seen some day. Nobody gives way to it.</summary>
    internal void Prepare(Creature creature, string name, float step)
    {
        var (file, label) = (GetFile(name, step), creature.Hash(Version));
        if (_isClosed || TryOpen(file, label, _ => file) is not null || FindOldestFirst(folder).Sum(static kept => kept.Bytes) >= FindRoom()) return;
        Keep(file, label, new CreatureMesh(creature, step));
    }

    /// <returns>Null for a file that isn't there, has another label, is damaged or may not be read.</returns>
    private static T? TryOpen<T>(string file, string label, Func<BinaryReader, T> read) where T : class
    {
        T? found = null;
        if (File.Exists(file))
        {
            Try(() =>
            {
                using var reader = new BinaryReader(new GZipStream(File.OpenRead(file), CompressionMode.Decompress), Encoding.UTF8);
                if (reader.ReadString() == label) found = read(reader);
            });
        }

        return found;
    }

    private static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception exception) when (exception
            is IOException or UnauthorizedAccessException or InvalidDataException
            or ArgumentException or OverflowException or OutOfMemoryException)
        {
            return false;
        }
    }

    private string GetFile(string name, float step) => Path.Combine(folder, FormattableString.Invariant($"{Prefix}{name.Replace('/', '-')}-{step * 10000f:0}.gz"));

    private void Keep(string file, string label, CreatureMesh mesh)
    {
        if (_isClosed) return;
        // Two may make the same skin at once, and whoever reads meanwhile finds a whole one.
        var draft = $"{file}.{Environment.CurrentManagedThreadId}";
        var isKept = Try(() =>
        {
            Directory.CreateDirectory(folder);
            using (var writer = new BinaryWriter(new GZipStream(File.Create(draft), CompressionLevel.Fastest), Encoding.UTF8))
            {
                writer.Write(label);
                mesh.Write(writer);
            }

            File.Move(draft, file, overwrite: true);
        });
        if (!isKept)
        {
            // Without room the game makes its skins as it always did.
            _isClosed = true;
            Try(() => File.Delete(draft));
        }

        lock (_gate) MakeRoom();
    }

    private void MakeRoom()
    {
        var kept = FindOldestFirst(folder);
        var excess = kept.Sum(static file => file.Bytes) - FindRoom();
        for (var i = 0; i < kept.Length && excess > 0; i++)
            if (Try(() => File.Delete(kept[i].Path))) excess -= kept[i].Bytes;
    }

    private static (string Path, long Bytes)[] FindOldestFirst(string folder)
    {
        (string, long)[] found = [];
        Try(() => found =
        [
            .. new DirectoryInfo(folder).EnumerateFiles($"{Prefix}*")
                .OrderBy(static file => file.LastWriteTimeUtc)
                .Select(static file => (file.FullName, file.Length)),
        ]);
        return found;
    }

    private long FindRoom()
    {
        var free = long.MaxValue;
        Try(() => free = new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace);
        return Math.Min(mostBytes, free / ShareOfDisk);
    }
}
