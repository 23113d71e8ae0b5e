using System.Globalization;

namespace Brambleholt.Support;

/// <summary>A language that the game speaks, and how it writes numbers and dates.</summary>
public sealed class LocalizationCulture(string identifier, string nativeName, IReadOnlyList<string> names, string isoCode, CultureFlags cultureFlags)
{
    private const string NarrowNoBreakSpace = "\u202F";
    private const string NoBreakSpace = "\u00A0";

    public string Identifier => identifier;

    public LanguageType LanguageType { get; } = Enum.Parse<LanguageType>(identifier);

    /// <summary>Locale names, as "pt-BR"; the first says how numbers, dates and letters are treated.</summary>
    public IReadOnlyList<string> Names => names;

    public string ISOCode => isoCode;

    public CultureFlags CultureFlags => cultureFlags;

    public CultureInfo Info { get; } = FindInfo(names[0]);

    /// <summary>What the language calls itself.</summary>
    public ILocalizedString NativeName { get; } = Localization.Literal(nativeName);

    public bool HasFlag(CultureFlags flag) => (cultureFlags & flag) == flag;

    public override string ToString() => $"[Culture: Name=\"{Info.Name}\", Identifier=\"{identifier}\"]";

    private static CultureInfo FindInfo(string name)
    {
        try
        {
            var info = CultureInfo.GetCultureInfo(name);
            if (info.NumberFormat.NumberGroupSeparator != NarrowNoBreakSpace) return info;
            // Few fonts have the narrow space, and a number would be drawn in the letters of one that does.
            info = (CultureInfo)info.Clone();
            info.NumberFormat.NumberGroupSeparator = NoBreakSpace;
            return CultureInfo.ReadOnly(info);
        }
        catch (CultureNotFoundException)
        {
            return CultureInfo.InvariantCulture;
        }
    }
}
