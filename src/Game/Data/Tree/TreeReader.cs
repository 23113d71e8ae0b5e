/*
 * Decodes a tree by recursion: Read takes a tag byte and then the value it announces, and maps and
 * lists call Read again for their items. All bytes come through Take, which moves the position and
 * refuses to pass the end. Each new text joins a table, and later mentions give only its index
 * there. Position and table carry on from one read to the next, so each tree needs a reader of its
 * own.
 */
using System.Buffers.Binary;
using System.Text;

namespace Brambleholt.Data;

/// <summary>
/// Reads what <see cref="TreeWriter"/> wrote. The bytes may be damaged or forged: whatever they claim, a read takes
/// memory only for what is there, goes no deeper than any real tree, and ends with a tree or a format error.
/// </summary>
internal ref struct TreeReader(ReadOnlySpan<byte> bytes)
{
    private const int DeepestTree = 256;

    /// <summary>Room is made for so many items at once. Nested lists that each claim the rest of the file get no more.</summary>
    private const int TrustedCount = 1024;

    private readonly ReadOnlySpan<byte> _bytes = bytes;
    private readonly List<string> _texts = [];
    /// <summary>
    /// Lives in the struct itself: a copy of the reader would move on alone while still sharing the
    /// text table.
    /// </summary>
    private int _position;
    private int _depth;

    public object? Read()
    {
        var tag = Take(1)[0];
        switch (tag)
        {
            case TreeTag.Null: return null;
            case TreeTag.False: return false;
            case TreeTag.True: return true;
            case TreeTag.NewText: return ReadNewText();
            case TreeTag.KnownText: return ReadKnownText();
            case TreeTag.Dictionary: return ReadMap();
            case TreeTag.List: return ReadList();
            // Laid out like a list; only the kind that comes back differs.
            case TreeTag.Array: return ReadList().ToArray();
            case TreeTag.SByte: return (sbyte)Take(1)[0];
            case TreeTag.Byte: return Take(1)[0];
            case TreeTag.Int16: return BinaryPrimitives.ReadInt16BigEndian(Take(sizeof(short)));
            case TreeTag.UInt16: return BinaryPrimitives.ReadUInt16BigEndian(Take(sizeof(ushort)));
            case TreeTag.Char: return (char)BinaryPrimitives.ReadUInt16BigEndian(Take(sizeof(char)));
            case TreeTag.Int32: return ReadInt();
            case TreeTag.UInt32: return (uint)ReadInt();
            case TreeTag.Single: return BitConverter.Int32BitsToSingle(ReadInt());
            case TreeTag.Int64: return BinaryPrimitives.ReadInt64BigEndian(Take(sizeof(long)));
            case TreeTag.UInt64: return BinaryPrimitives.ReadUInt64BigEndian(Take(sizeof(ulong)));
            case TreeTag.Double: return BitConverter.Int64BitsToDouble(BinaryPrimitives.ReadInt64BigEndian(Take(sizeof(double))));
            case TreeTag.Decimal: return ReadDecimal();
            default: throw new FormatException($"Unknown type ({(char)tag}) encountered.");
        }
    }

    private Dictionary<string, object?> ReadMap()
    {
        // The shortest entry has a key of two bytes, tag and length or index, and a value that is
        // a bare tag. With 10 bytes left, a count of 4 is refused, as it needs 12.
        var count = ReadCount(smallestItem: 3);
        Descend();
        var map = new Dictionary<string, object?>(Math.Min(count, TrustedCount), StringComparer.Ordinal);
        for (var i = 0; i < count; i++)
        {
            if (Read() is not string key) throw new FormatException("A dictionary key is no text.");
            if (!map.TryAdd(key, Read())) throw new FormatException($"The dictionary key '{key}' stands twice.");
        }

        _depth--;
        return map;
    }

    private List<object?> ReadList()
    {
        var count = ReadCount(smallestItem: 1);
        Descend();
        var list = new List<object?>(Math.Min(count, TrustedCount));
        for (var i = 0; i < count; i++) list.Add(Read());
        _depth--;
        return list;
    }

    private string ReadNewText()
    {
        // The count is in bytes, not characters: "é" takes two. Invalid UTF-8 doesn't throw but
        // becomes replacement characters.
        var text = Encoding.UTF8.GetString(Take(ReadCount(smallestItem: 1)));
        _texts.Add(text);
        return text;
    }

    private string ReadKnownText()
    {
        // An index announces no bytes to follow, so ReadCount would wrongly refuse it near the
        // end. It is cast to int only once it is known to lie within the table.
        var index = ReadLength();
        return index < _texts.Count ? _texts[(int)index] : throw new FormatException("String table index out of bounds.");
    }

    private decimal ReadDecimal()
    {
        // The order is that of the decimal constructor: low, middle and high part, then sign and
        // scale. Bad flags make it throw ArgumentException.
        ReadOnlySpan<int> words = [ReadInt(), ReadInt(), ReadInt(), ReadInt()];
        try
        {
            return new decimal(words);
        }
        catch (ArgumentException exception)
        {
            throw new FormatException("Invalid decimal.", exception);
        }
    }

    private int ReadInt() => BinaryPrimitives.ReadInt32BigEndian(Take(sizeof(int)));

    /// <summary>A count of items that must still fit into the rest of the bytes.</summary>
    private int ReadCount(int smallestItem)
    {
        var count = ReadLength();
        // Multiplied as long, so a huge count can't wrap around and pass. What passes is no larger
        // than the span, so it fits an int.
        if (count * (long)smallestItem > _bytes.Length - _position) throw UnexpectedEnd();
        return (int)count;
    }

    private uint ReadLength()
    {
        // Seven bits to a byte, lowest first; a set high bit means more follow. AC 02 gives 44 +
        // (2 << 7) = 300. A fifth byte that still asks for more is an error.
        var length = 0u;
        for (var shift = 0; shift <= 28; shift += 7)
        {
            var part = Take(1)[0];
            length |= (uint)(part & 0x7F) << shift;
            if (part < 0x80) return length;
        }

        throw new FormatException("Invalid length.");
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        // Compares with what is left instead of adding to the position, which could overflow for a
        // large count.
        if (count > _bytes.Length - _position) throw UnexpectedEnd();
        _position += count;
        return _bytes.Slice(_position - count, count);
    }

    private void Descend()
    {
        // Read calls itself for each level, and a stack overflow can't be caught, whereas this
        // exception can.
        if (++_depth > DeepestTree) throw new FormatException("The tree is nested too deeply.");
    }

    private static FormatException UnexpectedEnd() => new("Unexpected end of stream.");
}
