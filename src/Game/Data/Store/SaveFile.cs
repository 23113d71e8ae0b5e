using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Data;

/// <summary>
/// A small file of its own for state that must not depend on the park's save: one tree, written whole. A save that fails
/// leaves the file as it was; nothing here ever fails its caller.
/// </summary>
public sealed class SaveFile(IFiles? files, string name)
{
    private const string TempFileSuffix = "_temp";

    public StorageDictionary Root { get; private set; } = new();

    /// <summary>How the last save or load went.</summary>
    public StorageWarning Error { get; private set; }

    /// <summary>Takes what the file holds; an unreadable or missing one gives an empty tree.</summary>
    public static SaveFile Open(IFiles? files, string name)
    {
        var file = new SaveFile(files, name);
        file.Load();
        return file;
    }

    public StorageWarning Load() => Try("load", () =>
    {
        if (files is not null) Root = files.Exists(name) ? new StorageDictionary(SaveGameSerialization.FromBytes(Seal.Check(files.Read(name)))) : new();
    });

    public StorageWarning Save() => Try("save", () =>
    {
        files?.Write(name + TempFileSuffix, stream => Seal.Write(stream, SaveGameSerialization.ToBytes(Root.InternalDictionary)));
        files?.Replace(name + TempFileSuffix, name);
    });

    [SuppressMessage("Design", "CA1031", Justification = "Whatever keeps this file from the disk, the game goes on.")]
    private StorageWarning Try(string what, Action action)
    {
        Error = StorageWarning.None;
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Warning($"Unable to {what} {name}: {exception.Message}");
            Error = StorageWarnings.Of(exception);
        }

        return Error;
    }
}
