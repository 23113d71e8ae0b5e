namespace Engine.Data;

/// <summary>
/// The player's own files. Names are plain file names or paths below the folder that the store stands for.
/// Tests put a store in its place that fails or stops at a chosen step.
/// </summary>
public interface IFiles
{
    /// <summary>The folder, as a player would look for it.</summary>
    string Folder { get; }

    bool Exists(string name);

    byte[] Read(string name);

    /// <summary>Writes a file and waits until the disk has it.</summary>
    void Write(string name, Action<Stream> write);

    /// <summary>Puts a file in another's place in one step: whoever looks finds the old or the new one, never none.</summary>
    void Replace(string from, string to);

    void Delete(string name);

    /// <summary>Names that begin with a prefix, in any order.</summary>
    IReadOnlyList<string> List(string prefix);
}
