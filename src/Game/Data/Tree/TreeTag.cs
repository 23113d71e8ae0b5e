/*
 * Gives each kind of value that TreeWriter can store its own printable byte, which tells a reader
 * what payload follows. Null, False and True are whole values in themselves and have no payload.
 */
namespace Brambleholt.Data;

/// <summary>The byte that stands before each value of a saved tree.</summary>
internal static class TreeTag
{
    public const byte Null = (byte)'n';
    public const byte False = (byte)'0';
    public const byte True = (byte)'1';
    public const byte Dictionary = (byte)'{';
    public const byte List = (byte)'[';
    public const byte Array = (byte)']';
    /// <summary>
    /// Followed by length and UTF-8 bytes; KnownText is followed by the text's number alone.
    /// </summary>
    public const byte NewText = (byte)'$';
    public const byte KnownText = (byte)'#';
    public const byte SByte = (byte)'b';
    public const byte Byte = (byte)'B';
    public const byte Int16 = (byte)'s';
    public const byte UInt16 = (byte)'S';
    public const byte Char = (byte)'c';
    public const byte Int32 = (byte)'i';
    public const byte UInt32 = (byte)'I';
    public const byte Single = (byte)'f';
    public const byte Int64 = (byte)'l';
    public const byte UInt64 = (byte)'L';
    public const byte Double = (byte)'d';
    public const byte Decimal = (byte)'a';
}
