namespace Brambleholt.Data;

/// <summary>
/// Whatever outlives a session. It reads itself from its node when it is made, every field with a default, and writes
/// itself back here.
/// </summary>
public interface IStorable
{
    StorageDictionary Serialize();
}

/// <summary>
/// Makes sense without its neighbours: a building, an animal. One that fails to write itself is saved as its node last was, and
/// takes nothing else with it.
/// </summary>
public interface IStorablePart : IStorable
{
    StorageDictionary Storage { get; }
}

public static class StorableExtensions
{
    /// <summary>Writes a feature into its node; after a failure the node is as it last was. False then.</summary>
    public static bool TrySerialize(this IStorable feature) => TreeChanges.TryWrite(feature, static feature => feature.Serialize());
}

/// <summary>Listens to something that outlives the park, and lets go of it when the park ends.</summary>
public interface IReleasable
{
    void Release();
}
