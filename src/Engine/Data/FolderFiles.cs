/*
 * Maps each name to a full path below one folder before it touches the disk. Writing and then
 * replacing lets a caller swap in a finished file.
 */
namespace Engine.Data;

/// <summary>Files in a real folder, made when the first one is written.</summary>
public sealed class FolderFiles(string folder) : IFiles
{
    public string Folder => Path.GetFullPath(folder);

    public bool Exists(string name) => File.Exists(PathOf(name));

    public byte[] Read(string name) => File.ReadAllBytes(PathOf(name));

    public void Write(string name, Action<Stream> write)
    {
        var path = PathOf(name);
        // The name may hold subfolders, which must exist before the stream opens.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, 1 << 16);
        write(stream);
        // Without this the bytes could still sit in the system's cache when the caller goes on to
        // replace the old file.
        stream.Flush(flushToDisk: true);
    }

    public void Replace(string from, string to) => File.Move(PathOf(from), PathOf(to), overwrite: true);

    public void Delete(string name) => File.Delete(PathOf(name));

    /// <summary>
    /// Looks only at the folder's top level.
    /// </summary>
    public IReadOnlyList<string> List(string prefix) =>
        Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder, $"{prefix}*").Select(path => Path.GetFileName(path))] : [];

    /// <summary>A name never leads out of the folder, whoever chose it.</summary>
    private string PathOf(string name)
    {
        // The closing separator keeps a sibling such as "saves2" from passing as "saves".
        var root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(Path.Combine(root, name));
        return path.StartsWith(root, StringComparison.Ordinal)
            ? path
            : throw new UnauthorizedAccessException($"The file name '{name}' leads out of its folder.");
    }
}
