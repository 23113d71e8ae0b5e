using System.IO.Compression;
using System.Text;

namespace Brambleholt.Online;

/// <summary>Long texts travel packed.</summary>
public static class NimbalStringCompression
{
    /// <summary>No park is nearly as large. Whoever sends more wants to fill the memory of who receives it.</summary>
    public const int LargestText = 32 << 20;

    private const int Step = 64 << 10;

    public static string Pack(string text) => Convert.ToBase64String(Compress(text));

    /// <exception cref="FormatException">It isn't packed text, or too much of it.</exception>
    public static string Unpack(string packed)
    {
        try
        {
            return Decompress(Convert.FromBase64String(packed));
        }
        catch (InvalidDataException exception)
        {
            throw new FormatException(exception.Message, exception);
        }
    }

    public static byte[] Compress(string text)
    {
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true)) zip.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }

    public static string Decompress(byte[] packed)
    {
        using var zip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var text = new MemoryStream();
        var buffer = new byte[Step];
        for (int read; (read = zip.Read(buffer)) > 0;)
        {
            text.Write(buffer, 0, read);
            if (text.Length > LargestText) throw new InvalidDataException("The text is too long.");
        }

        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
