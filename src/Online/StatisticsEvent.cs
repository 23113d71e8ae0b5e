/*
 * Turns game events into compact binary messages and back. Write encodes one event, with each
 * parameter or player value as a nested message of key and value; Pack wraps finished events into
 * one parcel. Unpack and Read undo these two steps, both through MessageFields.Read, which cuts a
 * message into fields by their tags. Both directions share the field numbers, so changing one
 * makes messages written earlier come out wrong.
 */
using System.Buffers.Binary;
using System.Text;

namespace Brambleholt.Online;

/// <summary>Something that happened in a player's game, with what is known of the player.</summary>
public sealed record StatisticsEvent(string Name, long Microseconds, long Id)
{
    private const int EventsField = 16;
    private const int TimeField = 6;
    private const int NameField = 10;
    private const int ParametersField = 12;
    private const int PlayerField = 13;
    /// <summary>
    /// The same number as EventsField without a clash: that one counts in the parcel, this one
    /// inside a single event.
    /// </summary>
    private const int IdField = 16;

    /// <summary>Texts, whole numbers, fractions and flags.</summary>
    public Dictionary<string, object> Parameters { get; init; } = [];

    public Dictionary<string, object> Player { get; init; } = [];

    /// <summary>Several events as one message. They may have been written long before.</summary>
    public static byte[] Pack(IEnumerable<byte[]> events)
    {
        using var message = new MemoryStream();
        using var writer = new BinaryWriter(message);
        foreach (var written in events) WriteBytes(writer, EventsField, written);
        return message.ToArray();
    }

    /// <exception cref="InvalidDataException">It is no such message.</exception>
    public static List<byte[]> Unpack(byte[] message) =>
        [.. MessageFields.Read(message).Where(static field => field.Number == EventsField).Select(static field => field.Bytes.ToArray())];

    /// <exception cref="InvalidDataException">It is no event.</exception>
    public static StatisticsEvent Read(byte[] written)
    {
        // Starts from empty values, so a missing field leaves "" or 0. The copies made by with
        // keep the same two dictionaries, so values gathered before a later time, name or id
        // aren't lost. Of a repeated time, name or id the last one counts, and unknown numbers are
        // passed over.
        var read = new StatisticsEvent("", 0, 0);
        foreach (var field in MessageFields.Read(written))
        {
            if (field.Number == TimeField) read = read with { Microseconds = field.Value };
            else if (field.Number == NameField) read = read with { Name = field.Text };
            else if (field.Number == IdField) read = read with { Id = field.Value };
            else if (field.Number == ParametersField) ReadValue(field.Bytes, read.Parameters);
            else if (field.Number == PlayerField) ReadValue(field.Bytes, read.Player);
        }

        return read;
    }

    public byte[] Write()
    {
        using var message = new MemoryStream();
        using var writer = new BinaryWriter(message);
        WriteNumber(writer, TimeField, Microseconds);
        WriteBytes(writer, NameField, Encoding.UTF8.GetBytes(Name));
        foreach (var value in Parameters) WriteBytes(writer, ParametersField, WriteValue(value));
        foreach (var value in Player) WriteBytes(writer, PlayerField, WriteValue(value));
        WriteNumber(writer, IdField, Id);
        return message.ToArray();
    }

    /// <summary>
    /// Only long, bool and double keep their type; anything else goes as its ToString text, so a
    /// boxed int 5 comes back as the text "5".
    /// </summary>
    private static byte[] WriteValue(KeyValuePair<string, object> value)
    {
        using var message = new MemoryStream();
        using var writer = new BinaryWriter(message);
        WriteBytes(writer, 1, Encoding.UTF8.GetBytes(value.Key));
        if (value.Value is long number) WriteNumber(writer, 3, number);
        else if (value.Value is bool flag) WriteNumber(writer, 5, flag ? 1 : 0);
        else if (value.Value is double fraction)
        {
            // BinaryWriter writes the double as eight little-endian bytes. MessageFields takes
            // them back as a long, whose bits ReadValue turns into the double again.
            writer.Write7BitEncodedInt(4 << 3 | MessageFields.EightBytes);
            writer.Write(fraction);
        }
        else WriteBytes(writer, 2, Encoding.UTF8.GetBytes(value.Value.ToString() ?? ""));
        return message.ToArray();
    }

    private static void ReadValue(ReadOnlyMemory<byte> written, Dictionary<string, object> values)
    {
        // Key and value are held until the end, because the fields may come in any order.
        var (key, value) = ("", (object)"");
        foreach (var field in MessageFields.Read(written))
        {
            if (field.Number == 1) key = field.Text;
            else if (field.Number == 2) value = field.Text;
            else if (field.Number == 3) value = field.Value;
            else if (field.Number == 4) value = BitConverter.Int64BitsToDouble(field.Value);
            else if (field.Number == 5) value = field.Value != 0;
        }

        // The indexer lets a repeated key replace the former value, where Add would throw.
        values[key] = value;
    }

    private static void WriteNumber(BinaryWriter writer, int field, long number)
    {
        // A tag holds the field number above three bits of kind: 6 with kind 0 is 48, one byte; 16
        // with kind 2 is 130, two bytes, 0x82 0x01.
        writer.Write7BitEncodedInt(field << 3 | MessageFields.AnyNumber);
        writer.Write7BitEncodedInt64(number);
    }

    private static void WriteBytes(BinaryWriter writer, int field, byte[] bytes)
    {
        writer.Write7BitEncodedInt(field << 3 | MessageFields.Length);
        writer.Write7BitEncodedInt(bytes.Length);
        writer.Write(bytes);
    }
}

/// <summary>One field of a message in the protocol buffers' form.</summary>
internal readonly record struct MessageField(int Number, long Value, ReadOnlyMemory<byte> Bytes)
{
    /// <summary>
    /// Empty for a field that came as a number, since Bytes is then default.
    /// </summary>
    public string Text => Encoding.UTF8.GetString(Bytes.Span);
}

internal static class MessageFields
{
    public const int AnyNumber = 0;
    public const int EightBytes = 1;
    public const int Length = 2;
    private const int FourBytes = 5;

    /// <summary>
    /// Runs only while it is enumerated, so a broken message throws in the caller's loop, after
    /// earlier fields were handed out. Bytes are slices of the given memory; Unpack copies them
    /// with ToArray to hand out arrays of their own.
    /// </summary>
    public static IEnumerable<MessageField> Read(ReadOnlyMemory<byte> message)
    {
        while (message.Length > 0)
        {
            var tag = ReadNumber(ref message);
            var (number, kind) = ((int)(tag >> 3), (int)(tag & 7));
            // Each kind must use up its own payload, even for fields nobody wants, or the next tag
            // would be read from the wrong place. For Length the inner ReadNumber moves message on
            // first, and Take then cuts from what follows.
            yield return kind switch
            {
                AnyNumber => new MessageField(number, ReadNumber(ref message), default),
                EightBytes => new MessageField(number, BinaryPrimitives.ReadInt64LittleEndian(Take(ref message, 8).Span), default),
                Length => new MessageField(number, 0, Take(ref message, ReadNumber(ref message))),
                FourBytes => new MessageField(number, 0, Take(ref message, 4)),
                _ => throw new InvalidDataException("This is no message."),
            };
        }
    }

    private static ReadOnlyMemory<byte> Take(ref ReadOnlyMemory<byte> message, long length)
    {
        // Compared as a long before the casts, so a length above int.MaxValue is refused instead
        // of being cut down.
        if (length < 0 || length > message.Length) throw new InvalidDataException("The message ends too early.");
        var taken = message[..(int)length];
        message = message[(int)length..];
        return taken;
    }

    private static long ReadNumber(ref ReadOnlyMemory<byte> message)
    {
        // Seven bits a byte, lowest first: 0x82 0x01 gives 2 | 1 << 7 = 130. The shift ends at 63,
        // so ten bytes are the most.
        var number = 0L;
        for (var shift = 0; shift < 64; shift += 7)
        {
            var part = Take(ref message, 1).Span[0];
            number |= (long)(part & 0x7F) << shift;
            if (part < 0x80) return number;
        }

        throw new InvalidDataException("A number in the message never ends.");
    }
}
