/*
 * Reads which languages exist and which of them are switched on, and picks one for the device.
 * Load turns CulturesInfo.json into cultures and keeps those that CultureSettings.txt names; the
 * constructor then finds the English fallback and matches the device's preferred languages against
 * the list. The order of the JSON file is kept and matters, since the first match wins and the
 * first entry is the last resort.
 */
using System.Text.Json;

namespace Brambleholt.Support;

/// <summary>The languages that the game ships with, and the one that suits the device.</summary>
public sealed class LocalizationCultures
{
    private LocalizationCultures(IReadOnlyList<LocalizationCulture> supported)
    {
        SupportedCultures = supported;
        // Throws on an empty list too, so supported[0] exists by the time the default is chosen.
        FallbackCulture = supported.Find(culture => culture.LanguageType == Localization.FallbackLanguageType)
            ?? throw new InvalidOperationException("English must be among the supported languages.");
        DefaultCulture = GetSystemDefaultCulture(Machine.Current.PreferredLanguages, supported);
    }

    public IReadOnlyList<LocalizationCulture> SupportedCultures { get; }

    public LocalizationCulture DefaultCulture { get; }

    public LocalizationCulture FallbackCulture { get; }

    public static LocalizationCultures Load()
    {
        var infos = Resources.TryReadText("text/CulturesInfo.json") ?? throw new FileNotFoundException("Failed to load CulturesInfo asset");
        var settings = Resources.TryReadText("text/CultureSettings.txt")
            ?? throw new FileNotFoundException(
                "Failed to load CultureSettings asset. Make sure this file has been added to the resources folder.");
        // "English, German" gives 1 | 2 = 3. A name that is no LanguageType throws, and an empty
        // file lets no language through.
        var mask = settings.Split([' ', ',', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)
            .Select(Enum.Parse<LanguageType>)
            .Aggregate(default(LanguageType), static (all, language) => all | language);
        using var document = JsonDocument.Parse(infos);
        // The spread runs the whole query before the document is disposed, as its elements can't
        // be read afterwards. Entries are read before they are filtered, so a broken one throws
        // even if its language is switched off.
        return new LocalizationCultures([.. document.RootElement.EnumerateArray().Select(Read).Where(culture => mask.HasFlag(culture.LanguageType))]);
    }

    /// <summary>
    /// The first language that fits a wish exactly, country included; else the first of the right language; else the first.
    /// </summary>
    public static LocalizationCulture GetSystemDefaultCulture(IReadOnlyList<string> wishes, IReadOnlyList<LocalizationCulture> supported)
    {
        LocalizationCulture? partial = null;
        foreach (var wish in wishes)
        {
            if (wish.Length == 0) continue;
            var (language, country) = SplitLocale(wish);
            foreach (var culture in supported)
            {
                foreach (var name in culture.Names)
                {
                    var own = SplitLocale(name);
                    if (own.Language != language) continue;
                    // A wish without a country takes the first culture of its language; upper and
                    // lower case must agree.
                    if (country is null || country == own.Country)
                    {
                        Log.Message($"{Localization.LogTag} Found perfect lang-locale match: {wish}");
                        return culture;
                    }

                    // Only remembered, as a later wish may still fit exactly: the wishes pt-PT and
                    // de, with the cultures pt-BR and de-DE, lead to de-DE.
                    partial ??= culture;
                }
            }
        }

        var wished = $"(user's preferred languages: {string.Join(", ", wishes)})";
        Log.Message(partial is null
            ? $"{Localization.LogTag} No lang-locale match; falling back to {supported[0].Identifier}. {wished}"
            : $"{Localization.LogTag} Found partial lang-locale match: {partial.Identifier} {wished}");
        return partial ?? supported[0];
    }

    /// <summary>
    /// Cuts at the first hyphen or, without one, at the first underscore: pt_BR gives pt and BR,
    /// zh-Hans-CN gives zh and Hans-CN.
    /// </summary>
    private static (string Language, string? Country) SplitLocale(string name)
    {
        var at = name.IndexOf('-');
        if (at < 0) at = name.IndexOf('_');
        return at < 0 ? (name, null) : (name[..at], name[(at + 1)..]);
    }

    private static LocalizationCulture Read(JsonElement culture) => new(
        culture.GetProperty("identifier").GetString()!,
        culture.GetProperty("nativeName").GetString()!,
        [.. culture.GetProperty("names").EnumerateArray().Select(name => name.GetString()!)],
        culture.GetProperty("isoCode").GetString()!,
        (CultureFlags)culture.GetProperty("cultureFlags").GetInt32());
}
