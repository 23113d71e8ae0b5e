/*
 * Turns a tree of dictionaries, lists, arrays and plain values into bytes on a stream. WriteRoot
 * is the way in: it sets the stream, lets Write call itself down the tree, flushes what is left
 * and resets the state. The helpers put bytes at _used without checking for room, so Reserve must
 * have been called before them. Texts are numbered in the order in which they first appear, and a
 * reader has to count them the same way. The fields are shared by all calls, so one writer can
 * handle only one tree at a time.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Brambleholt.Data;

/// <summary>
/// Writes a tree of values: one tag byte each, then the payload, numbers big-endian. A text is spelled out once and
/// named by its number from then on. Bytes are gathered and handed to the stream in large pieces. One writer serves many
/// trees, so that a large park asks for no new memory every time it is saved.
/// </summary>
internal sealed class TreeWriter
{
    /// <summary>
    /// Must cover the largest value written without a further Reserve: a decimal takes 1 + 16 = 17
    /// bytes, a tag with a length at most 1 + 5 = 6.
    /// </summary>
    private const int LongestFixedPart = 20;
    /// <summary>
    /// Has to stay a power of two, since WriteText uses it less one as a bit mask.
    /// </summary>
    private const int RecentTexts = 1024;

    /// <summary>However it is spelled, its length takes one byte.</summary>
    private const int LongestShortText = 127 / 3;

    private readonly Dictionary<string, int> _texts = new(StringComparer.Ordinal);

    /// <summary>Keys are mostly the same few objects: most need not be looked up letter by letter.</summary>
    private readonly (string? Text, int Index)[] _recentTexts = new (string?, int)[RecentTexts];
    private byte[] _buffer = new byte[64 * 1024];
    private int _used;
    private Stream _stream = Stream.Null;

    /// <summary>
    /// An enum has the type code of its underlying number, so it passes the first two cases and has
    /// to be refused by itself. Containers must be of exactly these types.
    /// </summary>
    public static bool CanWrite(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Object => type == typeof(Dictionary<string, object?>) || type == typeof(List<object?>) || type == typeof(object[]),
        TypeCode.DateTime => false,
        _ => !type.IsEnum,
    };

    public void WriteRoot(Stream stream, object? root)
    {
        _stream = stream;
        try
        {
            Write(root);
            Flush(root);
        }
        finally
        {
            (_stream, _used) = (Stream.Null, 0);
            // Numbers count from 0 in each tree. A text left here or in the recent ones would be
            // written as known in the next tree, though that tree never spelled it out. This also
            // runs after a failure, when part of the tree may already be in the stream.
            _texts.Clear();
            Array.Clear(_recentTexts);
        }
    }

    private void Write(object? value)
    {
        // One check here serves every fixed-size case below, and the tag and length of a
        // container.
        Reserve(LongestFixedPart, value);
        switch (value)
        {
            case null: WriteTag(TreeTag.Null); break;
            case string text: WriteText(text); break;
            case int number: WriteInt(TreeTag.Int32, number); break;
            case bool flag: WriteTag(flag ? TreeTag.True : TreeTag.False); break;
            case long number: WriteLong(TreeTag.Int64, number); break;
            // The bits are stored and not a rounded number, so NaN and negative zero come through
            // unchanged.
            case double number: WriteLong(TreeTag.Double, BitConverter.DoubleToInt64Bits(number)); break;
            case float number: WriteInt(TreeTag.Single, BitConverter.SingleToInt32Bits(number)); break;
            case Dictionary<string, object?> map: WriteMap(map); break;
            // The span looks straight into the list, which must not grow or shrink until its items
            // are written.
            case List<object?> list: WriteItems(TreeTag.List, CollectionsMarshal.AsSpan(list)); break;
            case object?[] array: WriteItems(TreeTag.Array, array); break;
            case char letter: WriteShort(TreeTag.Char, (short)letter); break;
            case sbyte number: WriteByte(TreeTag.SByte, (byte)number); break;
            case byte number: WriteByte(TreeTag.Byte, number); break;
            case short number: WriteShort(TreeTag.Int16, number); break;
            // The cast keeps the bits: 65535 becomes -1, and both are written as FF FF. The tag
            // tells them apart.
            case ushort number: WriteShort(TreeTag.UInt16, (short)number); break;
            case uint number: WriteInt(TreeTag.UInt32, (int)number); break;
            case ulong number: WriteLong(TreeTag.UInt64, (long)number); break;
            case decimal number: WriteDecimal(number); break;
            default:
                var type = value.GetType().FullName;
                throw new CaughtException(
                    value, new ArgumentException($"Can't serialize object {value} of type {type} because it is not a storable type."));
        }
    }

    private void WriteMap(Dictionary<string, object?> map)
    {
        WriteTag(TreeTag.Dictionary);
        WriteLength((uint)map.Count);
        foreach (var (key, value) in map)
        {
            // A key does not pass through Write, and the value before it may have used up the
            // room.
            Reserve(LongestFixedPart, key);
            WriteText(key);
            Write(value);
        }
    }

    private void WriteItems(byte tag, ReadOnlySpan<object?> items)
    {
        WriteTag(tag);
        WriteLength((uint)items.Length);
        foreach (var item in items) Write(item);
    }

    private void WriteText(string text)
    {
        // The slot comes from the object's identity, not its letters. Different texts can share a
        // slot, so the reference is compared before its number is believed.
        ref var recent = ref _recentTexts[RuntimeHelpers.GetHashCode(text) & (RecentTexts - 1)];
        if (!ReferenceEquals(recent.Text, text))
        {
            ref var index = ref CollectionsMarshal.GetValueRefOrAddDefault(_texts, text, out var isKnown);
            // The new entry is already counted, so the first text gets 0 and the second 1. The ref
            // into the dictionary holds only until the next entry is added.
            if (!isKnown) index = _texts.Count - 1;
            recent = (text, index);
            if (!isKnown)
            {
                WriteNewText(text);
                return;
            }
        }

        WriteTag(TreeTag.KnownText);
        WriteLength((uint)recent.Index);
    }

    private void WriteNewText(string text)
    {
        WriteTag(TreeTag.NewText);
        // 42 chars take at most 126 bytes, so the length surely fits in one byte. The text is
        // encoded behind a gap and the gap filled afterwards, which saves counting first. Longer
        // texts are counted, but come out in the same format.
        if (text.Length <= LongestShortText)
        {
            Reserve(1 + LongestShortText * 3, text);
            var bytes = Encoding.UTF8.GetBytes(text, _buffer.AsSpan(_used + 1));
            _buffer[_used] = (byte)bytes;
            _used += 1 + bytes;
            return;
        }

        var length = Encoding.UTF8.GetByteCount(text);
        WriteLength((uint)length);
        Reserve(length, text);
        _used += Encoding.UTF8.GetBytes(text, _buffer.AsSpan(_used));
    }

    private void WriteDecimal(decimal number)
    {
        WriteTag(TreeTag.Decimal);
        Span<int> words = stackalloc int[4];
        // The order is low, middle, high, then sign and scale; each word is big-endian, but the
        // low word comes first.
        decimal.GetBits(number, words);
        foreach (var word in words)
        {
            BinaryPrimitives.WriteInt32BigEndian(_buffer.AsSpan(_used), word);
            _used += sizeof(int);
        }
    }

    /// <summary>Seven bits a byte, the lowest first; the high bit says that more follow.</summary>
    private void WriteLength(uint length)
    {
        // 300 is written as AC 02: its low seven bits, 2C, with the high bit set, then 300 >> 7 =
        // 2.
        for (; length > 127; length >>= 7) _buffer[_used++] = (byte)(length | 0x80);
        _buffer[_used++] = (byte)length;
    }

    private void WriteTag(byte tag) => _buffer[_used++] = tag;

    private void WriteByte(byte tag, byte value)
    {
        _buffer[_used] = tag;
        _buffer[_used + 1] = value;
        _used += 2;
    }

    private void WriteShort(byte tag, short value)
    {
        _buffer[_used] = tag;
        BinaryPrimitives.WriteInt16BigEndian(_buffer.AsSpan(_used + 1), value);
        _used += 1 + sizeof(short);
    }

    private void WriteInt(byte tag, int value)
    {
        _buffer[_used] = tag;
        BinaryPrimitives.WriteInt32BigEndian(_buffer.AsSpan(_used + 1), value);
        _used += 1 + sizeof(int);
    }

    private void WriteLong(byte tag, long value)
    {
        _buffer[_used] = tag;
        BinaryPrimitives.WriteInt64BigEndian(_buffer.AsSpan(_used + 1), value);
        _used += 1 + sizeof(long);
    }

    /// <summary>
    /// Flushing comes before the larger array is made, because nothing is copied over. The larger
    /// array is kept for later trees.
    /// </summary>
    private void Reserve(int size, object? value)
    {
        if (_used + size <= _buffer.Length) return;
        Flush(value);
        if (size > _buffer.Length) _buffer = new byte[size];
    }

    /// <summary>
    /// The value only tells the exception what was being written; the bytes that failed may belong
    /// to values before it.
    /// </summary>
    private void Flush(object? value)
    {
        try
        {
            _stream.Write(_buffer, 0, _used);
        }
        catch (Exception exception)
        {
            throw new CaughtException(value, exception);
        }

        _used = 0;
    }
}
