/*
 * Holds the current language with its text table, and turns values into finished text. Nothing is
 * loaded up front: members that need tables or cultures go through EnsureLoaded, which reads the
 * culture list, the English fallback table and the table of the default culture. Translate asks a
 * value to build itself, the value may come back through TranslateKey or TranslatePluralKey for
 * its words, and digits are changed last. SetCulture swaps table and culture, then tells the
 * subscribers.
 */
namespace Brambleholt.Support;

/// <summary>
/// All texts of the game. Features hold <see cref="ILocalizedString"/> values, which say how a text is made, and translate
/// them when they show it; so a change of language reaches everything.
/// </summary>
public static partial class Localization
{
    public const LanguageType FallbackLanguageType = LanguageType.English;

    internal const string LogTag = "[Localizations]";

    private static LocalizationCultures? _cultures;
    private static LocalizationCulture? _current;
    private static LocalizationTable? _table;
    private static LocalizationTable? _fallbackTable;

    /// <summary>The player chose another language.</summary>
    public static event Action? CultureChangedEvent;

    public static LocalizationCulture CurrentCulture
    {
        get
        {
            EnsureLoaded();
            return _current!;
        }
    }

    /// <summary>Windows are then laid out the other way round.</summary>
    public static bool ReadsFromRight => CurrentCulture.Info.TextInfo.IsRightToLeft;

    public static LocalizationCulture DefaultCulture => Cultures.DefaultCulture;

    public static IReadOnlyList<LocalizationCulture> SupportedCultures => Cultures.SupportedCultures;

    private static LocalizationCultures Cultures
    {
        get
        {
            EnsureLoaded();
            return _cultures!;
        }
    }

    public static void SetCulture(LanguageType languageType)
    {
        if (SupportedCultures.Find(culture => culture.LanguageType == languageType) is { } culture) SetCulture(culture);
        else Log.Error($"{LogTag} Culture is not supported: {languageType}");
    }

    public static void SetCulture(LocalizationCulture culture)
    {
        ArgumentNullException.ThrowIfNull(culture);
        // Cultures are compared by reference, so only an instance from SupportedCultures passes;
        // one kept from before Reset is refused, as the list is then made of new ones.
        if (!ContainsCulture(culture)) throw new ArgumentException($"{LogTag} The specified Culture is not in the list of available cultures");
        if (culture == _current) return;
        // The table first: a language without one leaves the old language whole.
        _table = LocalizationTable.Load(culture.Identifier);
        _current = culture;
        TextEngine.Current.Language = culture.Names[0];
        // Raised last, so that subscribers who translate at once get the new language.
        CultureChangedEvent?.Invoke();
    }

    public static LocalizationCulture? FindCulture(string identifier) => SupportedCultures.Find(culture => culture.Identifier == identifier);

    public static bool ContainsCulture(LocalizationCulture culture) => SupportedCultures.Contains(culture);

    /// <summary>
    /// Looks for the exact key: one that has only plural lines, such as days$n, is not found as
    /// days.
    /// </summary>
    public static bool ContainsKey(string key)
    {
        EnsureLoaded();
        return _table!.Contains(key) || _fallbackTable!.Contains(key);
    }

    public static string Translate(ILocalizedString value) => Translate(value, CurrentCulture);

    /// <summary>The finished text, in logical order: whoever draws it puts right-to-left writing into place.</summary>
    public static string Translate(ILocalizedString value, LocalizationCulture culture)
    {
        // Words come from the current table whichever culture is passed; the culture decides
        // numbers, dates and letter case.
        var text = value.Translate(culture);
        // With both flags set, the Persian digits win.
        if (culture.HasFlag(CultureFlags.RtlFix)) return EasternDigits.Replace(text, '۰');
        return culture.HasFlag(CultureFlags.ArabicFixer) ? EasternDigits.Replace(text, '٠') : text;
    }

    /// <summary>Reads the tables anew at the next use.</summary>
    public static void Reset()
    {
        // The next use starts again with the default culture, not the player's choice, and
        // subscribers must sign up again.
        _cultures = null;
        _current = null;
        CultureChangedEvent = null;
    }

    internal static string TranslateKey(string key)
    {
        EnsureLoaded();
        return Find(key, _table!.Find(key), _fallbackTable!.Find(key), "");
    }

    internal static string TranslatePluralKey(string key, long count)
    {
        EnsureLoaded();
        // A general form in the current language goes before an exact one in English.
        return Find(key, _table!.FindPlural(key, count), _fallbackTable!.FindPlural(key, count), "plural ");
    }

    private static string Find(string key, string? text, string? fallback, string kind)
    {
        // An empty text counts as found; only null moves on to the fallback, and after that to the
        // key itself.
        if (text is not null) return text;
        if (fallback is not null)
        {
            Log.Warning($"{LogTag} No {kind}translation found for '{key}'; falling back to {FallbackLanguageType}");
            return fallback;
        }

        Log.Error($"{LogTag} Not even {FallbackLanguageType} has a {kind}translation for {key}");
        return key;
    }

    private static void EnsureLoaded()
    {
        if (_cultures is not null) return;
        var cultures = LocalizationCultures.Load();
        _fallbackTable = LocalizationTable.Load(cultures.FallbackCulture.Identifier);
        // Set before SetCulture, which comes back here through SupportedCultures and would
        // otherwise load without end. Set after the fallback table, so that a failed load of it is
        // tried again at the next use.
        _cultures = cultures;
        SetCulture(cultures.DefaultCulture);
    }
}
