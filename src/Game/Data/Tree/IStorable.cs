namespace Brambleholt.Data;

/// <summary>
/// Whatever outlives a session. It reads itself from its node when it is made, every field with a default, and writes
/// itself back here.
/// </summary>
public interface IStorable
{
    StorageDictionary Serialize();
}
