/*
 * Turns a tree of plain values into bytes in two steps, so that the writing can be timed without
 * the walk through the tree. The constructor calls Add, which goes down through lists and maps and
 * appends a tag and a payload for each value. Write then runs along that row and can be called
 * repeatedly, as it changes nothing in it.
 */
using System.Buffers.Binary;

namespace Bench;

/// <summary>Writes the bytes of a saved tree with nothing but the platform's writer: its values lie ready in a row.</summary>
internal sealed class PlainWriter
{
    /// <summary>
    /// The payload is null where the tag says it all: 'n', '1' and '0'.
    /// </summary>
    private readonly List<(char Tag, object? Payload)> _values = [];
    /// <summary>
    /// Each text with its number, counted from zero in the order of first appearance.
    /// </summary>
    private readonly Dictionary<string, int> _texts = [];

    public PlainWriter(object root) => Add(root);

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        foreach (var (tag, payload) in _values)
        {
            writer.Write((byte)tag);
            switch (payload)
            {
                case string text: writer.Write(text); break;
                // Lengths take as few bytes as they need, 300 becoming AC 02, while an int takes
                // four.
                case Length length: writer.Write7BitEncodedInt(length.Value); break;
                case int number: writer.Write(number); break;
                case long number: writer.Write(number); break;
                case decimal number: writer.Write(number); break;
            }
        }
    }

    private void Add(object? value)
    {
        switch (value)
        {
            case null: _values.Add(('n', null)); break;
            case bool flag: _values.Add((flag ? '1' : '0', null)); break;
            // BinaryWriter puts the lowest byte first, so the reversed number comes out highest
            // byte first: 1 is written as 00 00 00 01.
            case int number: _values.Add(('i', BinaryPrimitives.ReverseEndianness(number))); break;
            case long number: _values.Add(('l', BinaryPrimitives.ReverseEndianness(number))); break;
            case float number: _values.Add(('f', BinaryPrimitives.ReverseEndianness(BitConverter.SingleToInt32Bits(number)))); break;
            case double number: _values.Add(('d', BinaryPrimitives.ReverseEndianness(BitConverter.DoubleToInt64Bits(number)))); break;
            case decimal number: _values.Add(('m', number)); break;
            // A text is written out once and afterwards by its number: "a", "b", "a" gives $a, $b,
            // #0.
            case string text: _values.Add(_texts.TryAdd(text, _texts.Count) ? ('$', text) : ('#', new Length(_texts[text]))); break;
            case List<object?> list:
                _values.Add(('[', new Length(list.Count)));
                list.ForEach(Add);
                break;
            case Dictionary<string, object?> map:
                _values.Add(('{', new Length(map.Count)));
                foreach (var (key, item) in map)
                {
                    // Keys go the same way as values, so a key that recurs costs just a number.
                    Add(key);
                    Add(item);
                }

                break;
            default: throw new NotSupportedException($"The measured park holds a {value.GetType().Name}.");
        }
    }

    /// <summary>
    /// A type of its own lets Write tell lengths and text numbers from ordinary ints.
    /// </summary>
    private sealed record Length(int Value);
}
