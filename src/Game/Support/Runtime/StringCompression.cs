/*
 * Turns text into UTF-8 bytes, Base64 or gzip data; Decompress undoes Compress, and both rest on
 * the same encoding pair, ToBytes and FromBytes.
 */
using System.IO.Compression;
using System.Text;

namespace Brambleholt.Support;

/// <summary>Texts as bytes, plain and packed.</summary>
public static class StringCompression
{
    public static byte[] ToBytes(string input) => Encoding.UTF8.GetBytes(input);

    public static string FromBytes(byte[] input) => Encoding.UTF8.GetString(input);

    public static string ToBase64(string input) => Convert.ToBase64String(ToBytes(input));

    public static byte[] Compress(string input)
    {
        using var packed = new MemoryStream();
        // The gzip stream must be closed before the bytes are taken, as closing writes the last
        // block and the checksum.
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(ToBytes(input));
        return packed.ToArray();
    }

    /// <summary>
    /// Bytes that aren't gzip data end in an InvalidDataException.
    /// </summary>
    public static string Decompress(byte[] input)
    {
        using var gzip = new GZipStream(new MemoryStream(input), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        gzip.CopyTo(plain);
        return FromBytes(plain.ToArray());
    }
}
