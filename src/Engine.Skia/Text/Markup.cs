using System.Globalization;
using System.Text;

namespace Engine.Skia.Text;

/// <summary>How letters differ from the label's own style.</summary>
internal readonly record struct LetterStyle(Color8? Color, float Scale, bool Italic)
{
    public static readonly LetterStyle Normal = new(null, 1f, false);
}

/// <summary>
/// Takes the tags out of a text (&lt;b&gt;, &lt;i&gt;, &lt;color=#…&gt;, &lt;size=…&gt;) and tells which letters they meant.
/// All our fonts are bold, so &lt;b&gt; changes nothing. What looks like a tag but is none stays as it is.
/// </summary>
internal static class Markup
{
    public static (string Text, LetterStyle[]? Styles) Read(string source, float fontSize)
    {
        if (!source.Contains('<')) return (source, null);
        var text = new StringBuilder(source.Length);
        var styles = new List<LetterStyle>(source.Length);
        var open = new Stack<(string Name, LetterStyle Before)>();
        var style = LetterStyle.Normal;
        for (var i = 0; i < source.Length; i++)
        {
            var end = source[i] == '<' ? source.IndexOf('>', i) : -1;
            if (end > 0 && TryApply(source.AsSpan(i + 1, end - i - 1), fontSize, ref style, open))
            {
                i = end;
                continue;
            }

            text.Append(source[i]);
            styles.Add(style);
        }

        return (text.ToString(), [.. styles]);
    }

    private static bool TryApply(ReadOnlySpan<char> tag, float fontSize, ref LetterStyle style, Stack<(string Name, LetterStyle Before)> open)
    {
        if (tag.StartsWith("/"))
        {
            if (open.Count == 0 || !tag[1..].SequenceEqual(open.Peek().Name)) return false;
            style = open.Pop().Before;
            return true;
        }

        var equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? "" : tag[(equals + 1)..];
        LetterStyle changed;
        if (name is "b") changed = style;
        else if (name is "i") changed = style with { Italic = true };
        else if (name is "color" && Color.TryHex(value.ToString(), out var color)) changed = style with { Color = color.ToColor8() };
        else if (name is "size" && float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size > 0f)
            changed = style with { Scale = size / fontSize };
        else return false;
        open.Push((name.ToString(), style));
        style = changed;
        return true;
    }
}
