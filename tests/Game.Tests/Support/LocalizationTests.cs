/*
 * Checks how texts, numbers, dates, durations and plurals come out in different languages, and
 * whether the language tables themselves are sound. The chosen language and the tables are static
 * state in Localization, so it is reset before and after every test. Most tests go through In,
 * which sets the language and then translates. Others parse or load tables directly and read the
 * complaints that the headless app has collected from the log.
 */
using Brambleholt.Support;

namespace Brambleholt.Tests.Support;

public sealed class LocalizationTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    /// <summary>
    /// Field initializers run before this body, so the headless app already exists when
    /// Localization is reset. Dispose goes the other way round and resets while the app is still
    /// there.
    /// </summary>
    public LocalizationTests() => Localization.Reset();

    public void Dispose()
    {
        Localization.Reset();
        _app.Dispose();
    }

    /// <summary>
    /// The language stays set after the call. Tests may call this several times in a row, since
    /// each call chooses its language before it translates.
    /// </summary>
    private static string In(LanguageType language, ILocalizedString value)
    {
        Localization.SetCulture(language);
        return Localization.Translate(value);
    }

    [Theory]
    [InlineData("12/30", "١٢/٣٠")]
    [InlineData("<size=12>12</size>", "<size=12>١٢</size>")]
    [InlineData("رقم الدعم: A951EF2C", "رقم الدعم: A951EF2C")]
    [InlineData("2.5 و 192.168.0.5.", "٢.٥ و 192.168.0.5.")]
    public void Arabic_has_digits_of_its_own_but_codes_stay_as_they_are(string text, string shown) =>
        Assert.Equal(shown, In(LanguageType.Arabic, new MarkedText(text)));

    /// <summary>A name is what its owner has typed, whatever that would mean elsewhere.</summary>
    [Fact]
    public void What_players_write_is_never_markup()
    {
        var name = Localization.Translate(Localization.Literal("<size=90>Marla</size>"));
        // The name is broken up with word joiners (U+2060), which have no width. Taking them out
        // must give back exactly what was typed, and with them in place no "<" may stand directly
        // before a small letter or a slash, where a tag would begin.
        Assert.Equal("<size=90>Marla</size>", name.Replace("\u2060", ""));
        Assert.DoesNotMatch("<[a-z/]", name);
    }

    /// <summary>
    /// For Arabic a plain comma is turned into the Arabic separator before comparing, so either one
    /// passes. For the other languages the replacement changes nothing. French groups its digits
    /// with a no-break space, U+00A0, not an ordinary one.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.English, "1,234,567")]
    [InlineData(LanguageType.German, "1.234.567")]
    [InlineData(LanguageType.French, "1\u00A0234\u00A0567")]
    [InlineData(LanguageType.Arabic, "١٬٢٣٤٬٥٦٧")]
    public void Numbers_are_written_as_the_language_does(LanguageType language, string text) =>
        Assert.Equal(text, In(language, Localization.Integer(1234567)).Replace(",", language == LanguageType.Arabic ? "٬" : ","));

    /// <summary>
    /// English writes the day with two digits but the hour with one. The East Asian forms go from
    /// year to day without padding, and the month format leaves out the day altogether.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.English, "01 May 2030 7:05", "May 2030")]
    [InlineData(LanguageType.Japanese, "2030年5月1日 7:05", "2030年5月")]
    [InlineData(LanguageType.Chinese_Simplified, "2030年5月1日 7:05", "2030年5月")]
    [InlineData(LanguageType.Chinese_Traditional, "2030年5月1日 7:05", "2030年5月")]
    [InlineData(LanguageType.Korean, "2030년 5월 1일 7:05", "2030년 5월")]
    public void A_date_begins_with_what_the_language_begins_with(LanguageType language, string day, string month)
    {
        var time = new DateTime(2030, 5, 1, 7, 5, 0);
        Assert.Equal(day, In(language, Localization.Date(time, DateFormatting.DateHourMinute)));
        Assert.Equal(month, In(language, Localization.Date(time, DateFormatting.MonthYear)));
    }

    /// <summary>
    /// The two samples use different sets of digits, Arabic and Persian, which have separate code
    /// points though some look alike. Letters, dots and hyphens pass through.
    /// </summary>
    [Theory]
    [InlineData("١٩٢.١٦٨.٠.٥", "192.168.0.5")]
    [InlineData("۱۲ A-5", "12 A-5")]
    public void Digits_typed_in_another_script_are_understood(string typed, string read) => Assert.Equal(read, EasternDigits.Undo(typed));

    /// <summary>
    /// At most two neighbouring units are shown, starting with the largest that isn't zero. For 1
    /// day and 30 minutes the second unit is hours, which is 0: it is hidden or written as "0h",
    /// but the minutes never move up into its place. A duration of zero still gives "0s".
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, true, "0s")]
    [InlineData(1, 0, 30, 0, true, "1d")]
    [InlineData(1, 0, 30, 0, false, "1d 0h")]
    [InlineData(0, 2, 5, 9, true, "2h 5m")]
    [InlineData(0, 0, 0, 59, true, "59s")]
    public void Durations_name_their_largest_units(int days, int hours, int minutes, int seconds, bool hide, string text) =>
        Assert.Equal(text, In(LanguageType.English, Localization.TimeSpan(new TimeSpan(days, hours, minutes, seconds), hide)));

    /// <summary>
    /// ToString describes the nested parts, with the number 5 still unformatted, so a log entry
    /// doesn't depend on the language.
    /// </summary>
    [Fact]
    public void A_log_says_how_a_text_is_made() => Assert.Equal(
        "[FormatString: Format=[RawLiteralString: Literal={0}+], Args=[RawLongString: Long=5]]",
        Localization.Integer(5, NumberFormatting.XPlus).ToString());

    [Fact]
    public void A_plural_has_a_form_for_the_number_for_many_or_for_any()
    {
        Assert.Equal(("1 day", "3 days"), (In(LanguageType.English, Localization.Days(1)), In(LanguageType.English, Localization.Days(3))));
        Assert.Equal("3日", In(LanguageType.Japanese, Localization.Days(3)));
    }

    [Fact]
    public void A_missing_text_is_shown_in_English_or_as_its_key()
    {
        // The German table is cut down to one entry, and the reset comes after that so the
        // shortened text is the one in use. The duration then falls back to English without an
        // error; the error below comes from the key that English lacks as well.
        Resources.Replace("text/German.txt", "only = nur");
        Localization.Reset();
        Assert.Equal("2h", In(LanguageType.German, Localization.TimeSpan(TimeSpan.FromHours(2), true)));
        Assert.Equal("nowhere", In(LanguageType.German, Localization.Key("nowhere")));
        Assert.Equal(["[Localizations] Not even English has a translation for nowhere"], _app.TakeErrors());
    }

    [Fact]
    public void A_broken_line_is_named_and_costs_only_itself()
    {
        // The first "a" wins over the later one. A line is split at its first equals sign, so "b"
        // keeps the second one in its value. A known escape becomes a line break, while the
        // unknown \q is reported and left as typed. Lines are counted from 1.
        var table = LocalizationTable.Parse("a = 1\nnonsense\na = 2\nb = x = y\\n\\q\n", "text/Test.txt");
        Assert.Equal(("1", "x = y\n\\q"), (table.Find("a"), table.Find("b")));
        Assert.Equal(
            [
                "[Localizations] No equals character found in translation (text/Test.txt at line 2)",
                "[Localizations] Duplicate translation found for 'a' (text/Test.txt at line 3)",
                "[Localizations] Found unknown escape sequence \\q (text/Test.txt at line 4)",
            ],
            _app.Entries.Select(entry => entry.Text));
    }

    /// <summary>
    /// A region without a table of its own falls back to its language, so de-CH gives German. A
    /// language nobody knows gives English.
    /// </summary>
    [Theory]
    [InlineData("de-CH", "German")]
    [InlineData("de", "German")]
    [InlineData("xx", "English")]
    public void The_device_chooses_the_first_language(string wish, string identifier) =>
        Assert.Equal(identifier, LocalizationCultures.GetSystemDefaultCulture([wish], Localization.SupportedCultures).Identifier);

    public static TheoryData<string> Languages => [.. Enum.GetNames<LanguageType>()];

    /// <summary>Branches that change the same text leave both lines when they are joined, and only the first would be shown.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Each_text_is_there_once(string language)
    {
        // Reads the raw text instead of the parsed table, so the failure can quote the second line
        // in full. The key is whatever stands before the first " = ".
        var keys = new HashSet<string>();
        foreach (var line in Resources.TryReadText($"text/{language}.txt")!.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            Assert.True(keys.Add(line.Split(" = ")[0]), $"Keep one of them: {line}");
    }

    /// <summary>Of two the player reads the first, which is the older one. When two people change a line at once, both lines stay.</summary>
    [Fact]
    [Trait("Category", "Slow")]
    public void No_text_is_there_twice()
    {
        // Goes through the parser this time and looks for its "Duplicate" complaints. A change to
        // the wording of that message would make this test pass whatever the tables hold.
        foreach (var language in Enum.GetNames<LanguageType>()) LocalizationTable.Load(language);
        Assert.Empty(_app.Entries.Select(static entry => entry.Text).Where(static text => text.Contains("Duplicate", StringComparison.Ordinal)));
    }

    /// <summary>Every language has every text of English, with the same places to fill in.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Translations_are_complete(string language)
    {
        var english = LocalizationTable.Load("English");
        var other = LocalizationTable.Load(language);
        Assert.True(Localization.SupportedCultures.Any(culture => culture.Identifier == language), "Nobody can choose it.");
        // Faults are gathered and compared at the end, so one run lists everything that is missing
        // in a language.
        var faults = new List<string>();
        foreach (var (key, text) in english.Translations)
        {
            var at = key.IndexOf('$');
            // A "$" separates a plural's key from its form. A language needn't have the same forms
            // as English, so when the exact key is missing, the form it would use for 7 is
            // accepted.
            var translation = at < 0 ? other.Find(key) : other.Find(key) ?? other.FindPlural(key[..at], 7);
            // Placeholders must match in number and order. Forms ending in "$1" are excused, since
            // a text for exactly one may spell the number out or leave it away.
            if (translation is null) faults.Add($"{key} is missing");
            else if (!LocalizationUtilities.GetPlaceholderIds(translation).SequenceEqual(LocalizationUtilities.GetPlaceholderIds(text))
                && !key.EndsWith("$1", StringComparison.Ordinal)) faults.Add($"{key} fills other places: {translation}");
        }

        Assert.Empty(faults);
    }

    /// <summary>As it stands in the tables.</summary>
    private sealed record MarkedText(string Text) : ILocalizedString
    {
        /// <summary>
        /// Returns the text untouched, so any change of digits seen in a test was made by
        /// Localization.Translate afterwards.
        /// </summary>
        public string Translate(LocalizationCulture formattingCulture) => Text;
    }
}
