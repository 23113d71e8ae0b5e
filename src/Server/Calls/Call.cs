using System.Globalization;

namespace Brambleholt.Server.Calls;

/// <summary>Somebody's question: who asks, what he says, and the database in which it is answered.</summary>
internal sealed class Call(HttpRequest request, IFormCollection form, Work work, DateTimeOffset now)
{
    public HttpRequest Request => request;

    public Work Work => work;

    public DateTimeOffset Now => now;

    /// <summary>Seconds since 1970.</summary>
    public long Seconds => now.ToUnixTimeSeconds();

    /// <summary>From the session, never from what the caller says. Empty before he has signed in.</summary>
    public string Account { get; init; } = "";

    public string Login { get; init; } = "";

    public string Text(string name, int longest = 200) => Optional(name, longest) ?? throw new UnreadableCall($"'{name}' is missing.");

    public string? Optional(string name, int longest = 200)
    {
        string? value = form.TryGetValue(name, out var sent) ? sent.ToString() : null;
        if (value?.Length > longest) throw new UnreadableCall($"'{name}' is too long.");
        return value;
    }

    public long Number(string name) =>
        long.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw new UnreadableCall($"'{name}' is no number.");

    public int Number(string name, int least, int greatest) => (int)Math.Clamp(Number(name), least, greatest);

    public bool? Flag(string name) => Optional(name) is not { } text ? null
        : bool.TryParse(text, out var flag) ? flag
        : throw new UnreadableCall($"'{name}' is neither true nor false.");

    /// <summary>Null where it is missing or says so.</summary>
    public T? Json<T>(string name, int longest = 20_000) where T : class
    {
        try
        {
            return Optional(name, longest) is { } text ? OnlineJson.Read<T>(text) : null;
        }
        catch (FormatException)
        {
            throw new UnreadableCall($"'{name}' can't be read.");
        }
    }

    public byte[] Bytes(string name)
    {
        try
        {
            return Convert.FromBase64String(Text(name, int.MaxValue));
        }
        catch (FormatException)
        {
            throw new UnreadableCall($"'{name}' isn't packed as it should be.");
        }
    }

    /// <summary>One that others read: short, of letters that can be seen, and none that turn what stands beside it around.</summary>
    public string Name(string name, int longest = 25)
    {
        var text = new string([.. Text(name).Where(IsWritten)]).Trim();
        var end = StringInfo.ParseCombiningCharacters(text) is { } starts && starts.Length > longest ? starts[longest] : text.Length;
        return text[..end];

        // Persian words and many emojis are joined by two letters without a width.
        static bool IsWritten(char letter) => letter is '\u200C' or '\u200D'
            || char.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);
    }
}
