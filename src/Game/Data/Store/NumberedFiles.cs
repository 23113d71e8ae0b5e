using System.Globalization;

namespace Brambleholt.Data;

/// <summary>
/// The files of a <see cref="Storage"/> on the disk: "Data", "Data1", "Data2" … A number is written whole beside its file before
/// it takes that file's place, and only then the oldest ones go.
/// </summary>
internal sealed class NumberedFiles(IFiles files)
{
    private const string TemporaryPrefix = "tmp_";
    private const string DamagedPrefix = "Damaged-";

    public string Folder => files.Folder;

    /// <summary>Their names, the oldest first; none when the folder can't be looked through.</summary>
    public IReadOnlyList<string> List()
    {
        try
        {
            return [.. Enumerable.OrderBy(files.List(Storage.DataFilename), NumberOf).ThenBy(static file => file, StringComparer.Ordinal)];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Unable to get files: {exception.Message}");
            return [];
        }
    }

    public static long NumberOf(string file) =>
        long.TryParse(file.AsSpan(Storage.DataFilename.Length), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0L;

    public static string NameOf(long number) =>
        number == 0 ? Storage.DataFilename : string.Create(CultureInfo.InvariantCulture, $"{Storage.DataFilename}{number}");

    /// <summary>Unlike <see cref="List"/> it fails with the disk: a number that is taken must never be given out again.</summary>
    public long FindHighestNumber() => files.List(Storage.DataFilename).Select(NumberOf).DefaultIfEmpty().Max();

    /// <summary>Null for a file that can't be read.</summary>
    public Dictionary<string, object?>? Read(string file)
    {
        try
        {
            return SaveGameSerialization.FromBytes(Seal.Check(files.Read(file)));
        }
        catch (Exception exception) when (exception is FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Unable to load dictionary to {file}: {exception.Message}");
            return null;
        }
    }

    /// <summary>May run beside the game. Answers what went wrong, if anything did; the file is then as it was.</summary>
    public Exception? Write(string file, Action<Stream> write)
    {
        try
        {
            files.Write(TemporaryPrefix + file, write);
            files.Replace(TemporaryPrefix + file, file);
        }
        catch (Exception exception)
        {
            // Half a park is good for nothing, and on a full disk it takes the room that somebody makes.
            TryDelete(TemporaryPrefix + file);
            return exception;
        }

        foreach (var old in List().SkipLast(Storage.OldVersionCount)) TryDelete(old);
        return null;
    }

    /// <summary>For files that can't be read. Somebody may still mend them, so they make room for no other.</summary>
    public void SetAside()
    {
        foreach (var file in List())
        {
            var name = DamagedPrefix + file;
            for (var copy = 2; files.Exists(name); copy++) name = string.Create(CultureInfo.InvariantCulture, $"{DamagedPrefix}{file}-{copy}");
            try
            {
                files.Replace(file, name);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"Unable to set {file} aside: {exception.Message}");
            }
        }
    }

    public void DeleteAll()
    {
        foreach (var file in List()) TryDelete(file);
    }

    private void TryDelete(string file)
    {
        try
        {
            files.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Unable to delete dictionary at {file}: {exception.Message}");
        }
    }
}
