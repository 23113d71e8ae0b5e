using System.Security.Cryptography;

namespace Brambleholt.Data;

/// <summary>
/// Follows what is written to a file, and tells whether the file is still the same: damage may well leave a tree that can be read,
/// but with another park in it, or none. Files from before there were seals are taken as they are.
/// </summary>
internal static class Seal
{
    private static ReadOnlySpan<byte> Mark => "SEAL"u8;

    private static int Length => Mark.Length + SHA256.HashSizeInBytes;

    public static void Write(Stream stream, ReadOnlySpan<byte> content)
    {
        Span<byte> sum = stackalloc byte[SHA256.HashSizeInBytes];
        SHA256.HashData(content, sum);
        stream.Write(content);
        stream.Write(Mark);
        stream.Write(sum);
    }

    /// <summary>What was written before the seal.</summary>
    /// <exception cref="FormatException">Since then it has changed.</exception>
    public static ReadOnlySpan<byte> Check(ReadOnlySpan<byte> file)
    {
        if (file.Length < Length || !file[^Length..].StartsWith(Mark)) return file;
        var content = file[..^Length];
        return SHA256.HashData(content).AsSpan().SequenceEqual(file[^SHA256.HashSizeInBytes..]) ? content : throw new FormatException("The file isn't what was written.");
    }
}
