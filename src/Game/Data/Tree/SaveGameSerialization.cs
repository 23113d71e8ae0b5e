/*
 * Turns a map into bytes with TreeWriter and back with TreeReader; the stream and text forms go
 * through the same two, so all hold one format.
 */
namespace Brambleholt.Data;

/// <summary>A tree of saved values as bytes, as a stream and as text.</summary>
public static class SaveGameSerialization
{
    /// <summary>
    /// Made at a thread's first write, since an initializer on a ThreadStatic field would run for
    /// one thread only.
    /// </summary>
    [ThreadStatic]
    private static TreeWriter? _writer;

    public static void Serialize(Stream stream, Dictionary<string, object?>? dictionary) =>
        (_writer ??= new TreeWriter()).WriteRoot(stream, dictionary);

    public static Dictionary<string, object?> Deserialize(Stream stream)
    {
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        // The buffer can be longer than what was copied into it, so it is cut to Length.
        return FromBytes(bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
    }

    public static byte[] ToBytes(Dictionary<string, object?>? dictionary)
    {
        using var stream = new MemoryStream();
        Serialize(stream, dictionary);
        return stream.ToArray();
    }

    public static Dictionary<string, object?> FromBytes(ReadOnlySpan<byte> bytes) =>
        new TreeReader(bytes).Read() as Dictionary<string, object?>
        ?? throw new FormatException("Stream doesn't start with root dictionary.");

    public static string ToBase64String(Dictionary<string, object?>? dictionary) => Convert.ToBase64String(ToBytes(dictionary));

    /// <summary>
    /// Bad Base64 throws FormatException, just as damaged bytes do.
    /// </summary>
    public static Dictionary<string, object?> FromBase64String(string text) => FromBytes(Convert.FromBase64String(text));
}
