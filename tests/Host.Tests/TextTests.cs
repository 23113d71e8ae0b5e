/*
 * Checks the setting of text with the real fonts: that glyphs are found and joined, where lines
 * break, which way text runs, how markup is read and what happens without fonts. Some tests read
 * glyphs from the Typesetter, others the finished layout of a SkiaTextEngine. With ByLetter a
 * layout's glyphs carry their index in the text, which lets a test trace what is seen back to its
 * letters. Most tests return at once if the folder of fonts isn't there.
 */
using Engine.Skia.Text;

namespace Brambleholt.Tests;

/// <summary>With the fonts that the build fetches; without them there is nothing to test here.</summary>
public sealed class TextTests
{
    private static readonly string FontFolder = Path.Combine(AppContext.BaseDirectory, "fonts");

    [Theory]
    [InlineData("en", "Welcome to your park! 1,250 visitors are waiting (3 lions).")]
    [InlineData("de", "Größe ändern: Füttere die Äffchen, überall!")]
    [InlineData("fr", "Où êtes-vous ? Le zèbre a mangé ça, cœur léger à Noël.")]
    [InlineData("pl", "Zażółć gęślą jaźń — źrebię i łoś.")]
    [InlineData("cs", "Příliš žluťoučký kůň úpěl ďábelské ódy.")]
    [InlineData("hu", "Árvíztűrő tükörfúrógép.")]
    [InlineData("ro", "Învățați să hrăniți țestoasa și șoimul.")]
    [InlineData("tr", "Şişli'de ağaç, İstanbul ışığı, çöl güneşi.")]
    [InlineData("vi", "Chào mừng bạn đến với công viên! Hãy nuôi những chú hổ.")]
    [InlineData("ru", "Добро пожаловать! Съешь ещё этих булок.")]
    [InlineData("uk", "Ласкаво просимо! Їжак ґедзь єнот.")]
    [InlineData("el", "Καλώς ήρθατε στο πάρκο σας!")]
    [InlineData("ar", "مرحبًا بك في حديقتك! 1250 زائرًا (3 أسود)؟")]
    [InlineData("fa", "به پارک خود خوش آمدید! ۱۲۵۰ بازدیدکننده، گچ پژ")]
    [InlineData("hi", "आपके पार्क में स्वागत है! क्षत्रिय हाथी और श्री बाघ।")]
    [InlineData("th", "ยินดีต้อนรับสู่สวนสัตว์ของคุณ! ช้างและเสือ")]
    [InlineData("zh", "欢迎来到您的公园！1250名游客正在门口等待。")]
    [InlineData("ja", "あなたの公園へようこそ！お客さんが門で待っています。")]
    [InlineData("ko", "당신의 공원에 오신 것을 환영합니다! 짓는 중…")]
    public void No_language_shows_an_empty_box(string language, string text)
    {
        if (!Directory.Exists(FontFolder)) return;
        var set = new Typesetter(new FontLibrary(FontFolder).GetSet(language)).Set(new TextRequest(text, 24f, TextStyle.Plain));

        var glyphs = set.Lines.SelectMany(line => line.Pieces).SelectMany(piece => piece.Run.Glyphs).ToList();
        Assert.NotEmpty(glyphs);
        // Glyph 0 is what a font gives for a character it doesn't have, usually drawn as an empty
        // box.
        Assert.DoesNotContain(glyphs, static glyph => glyph.Id == 0);
    }

    [Fact]
    public void Letters_join_behind_a_foreign_name_as_they_do_alone()
    {
        if (!Directory.Exists(FontFolder)) return;
        var typesetter = new Typesetter(new FontLibrary(FontFolder).GetSet("hi"));
        var alone = Shape("हिन्दी");
        // Only as many glyphs are taken from the end as the word has alone. If the foreign name
        // disturbed the shaping, their numbers or their count would differ.
        Assert.Equal(alone, Shape("Zoe हिन्दी")[^alone.Length..]);

        ushort[] Shape(string text) =>
            [.. typesetter.Set(new TextRequest(text, 24f, TextStyle.Plain)).Lines[0].Pieces.SelectMany(static piece => piece.Run.Glyphs).Select(static glyph => glyph.Id)];
    }

    [Fact]
    public void Blanks_keep_words_apart_whatever_follows()
    {
        if (!Directory.Exists(FontFolder)) return;
        var engine = new SkiaTextEngine(FontFolder);
        // Each difference is the width of "o " before another letter. If the blank were drawn
        // tighter before V than before H, the two would differ by more than the one unit allowed.
        Assert.Equal(Measure("o V") - Measure("V"), Measure("o H") - Measure("H"), 1f);

        float Measure(string text) => engine.Lay(new TextRequest(text, 24f, TextStyle.Plain)).Size.X;
    }

    /// <summary>
    /// The bar in the expected text marks the break. A blank at the break stays with the upper
    /// line, while a line feed is dropped.
    /// </summary>
    [Theory]
    [InlineData("one two three", 105f, "one two |three")]
    [InlineData("line\nbreak", 500f, "line|break")]
    [InlineData("Où êtes-vous ? Là", 150f, "Où êtes-|vous ? Là")]
    [InlineData("incomprehensibilities", 120f, "incompreh|ensibilities")]
    [InlineData("あなたの公園へ、ようこそ。", 168f, "あなたの公園|へ、ようこそ。")]
    [InlineData("お店がふえれば、コインもふえます。", 240f, "お店がふえれば、|コインもふえます。")]
    [InlineData("レベル12になると手に入ります", 240f, "レベル12になると|手に入ります")]
    [InlineData("お客は１２５０人", 100f, "お客は|１２５０|人")]
    [InlineData("สวนสัตว์ที่รัก", 100f, "สวนสัตว์|ที่รัก")]
    [InlineData("มีการ์ดใหม่", 95f, "มีการ์ด|ใหม่")]
    public void Lines_break_where_readers_expect_it(string text, float width, string expected)
    {
        if (!Directory.Exists(FontFolder)) return;
        var layout = new SkiaTextEngine(FontFolder).Lay(new TextRequest(text, 24f, TextStyle.Plain, width, ByLetter: true));

        // The smallest index on a line is where that line begins in the text, whatever the order
        // of its glyphs.
        var starts = layout.Glyphs.GroupBy(glyph => glyph.Line).Select(line => line.Min(glyph => glyph.Index)).Order().ToList();
        // Each line reaches to the beginning of the next. "line\nbreak" has the starts 0 and 5, so
        // the first piece is "line\n" and loses its line feed.
        var lines = starts.Select((start, i) => text[start..(i + 1 < starts.Count ? starts[i + 1] : text.Length)].TrimEnd('\n'));
        Assert.Equal(expected, string.Join('|', lines));
    }

    [Fact]
    public void Right_to_left_text_runs_from_the_right_and_its_numbers_from_the_left()
    {
        if (!Directory.Exists(FontFolder)) return;
        const string text = "ابت 12 جد";
        var layout = new SkiaTextEngine(FontFolder) { Language = "ar" }.Lay(new TextRequest(text, 24f, TextStyle.Plain, ByLetter: true));

        // Sorted from left to right as they are seen. The Arabic letters come out in reverse and
        // 12 keeps its order; blanks are missing from the expected text, as they bring no glyph.
        var seen = layout.Glyphs.OrderBy(glyph => glyph.Place.Left).Select(glyph => text[glyph.Index]);
        Assert.Equal("دج12تبا", string.Concat(seen));
    }

    /// <summary>
    /// The language decides the direction, not the first letter. In Arabic the leading Zoe stands
    /// at the right end; in English the leading Arabic word stays at the left, with only its own
    /// letters reversed.
    /// </summary>
    [Theory]
    [InlineData("ar", "Zoe ابت", "تباZoe")]
    [InlineData("en", "ابت asks", "تباasks")]
    public void A_foreign_name_at_the_beginning_does_not_turn_a_sentence_around(string language, string text, string seen)
    {
        if (!Directory.Exists(FontFolder)) return;
        var layout = new SkiaTextEngine(FontFolder) { Language = language }.Lay(new TextRequest(text, 24f, TextStyle.Plain, ByLetter: true));
        Assert.Equal(seen, string.Concat(layout.Glyphs.OrderBy(glyph => glyph.Place.Left).Select(glyph => text[glyph.Index])));
    }

    [Fact]
    public void Markup_colours_letters_and_leaves_other_angles_alone()
    {
        var (text, styles) = Markup.Read("a <color=#FF0000>b</color> < c <x>", 24f);

        Assert.Equal("a b < c <x>", text);
        // The styles are counted by the letters left after the tags are gone: in "a b < c <x>"
        // number 2 is the b and number 4 the first angle, which has no colour of its own.
        Assert.Equal(new Color8(255, 0, 0), styles![2].Color);
        Assert.Null(styles[4].Color);
    }

    [Theory]
    [InlineData(false, "The game's own fonts are missing: the system's take their place.")]
    [InlineData(true, "The font Fredoka_700Bold.ttf is missing or broken: another takes its place.")]
    public void Missing_fonts_are_said_once_and_others_take_their_place(bool hasFolder, string expected)
    {
        using var folder = new TestFolder();
        var said = new List<string>();
        void Listen(LogEntry entry) => said.Add(entry.Text);
        Log.Received += Listen;
        // One case has a folder that exists and is empty, the other a path where nothing was
        // created; each has its own message.
        var engine = new SkiaTextEngine(hasFolder ? folder.Path : folder["fonts"]);
        // Two texts are set, so a message said for each text would show up twice. The width only
        // has to be valid, as the fonts of the system differ.
        foreach (var text in (string[])["Welcome", "to your park"]) Assert.True(engine.Lay(new TextRequest(text, 24f, TextStyle.Plain)).Size.X >= 0f);
        Log.Received -= Listen;

        // The expected message has to come exactly once. Others may come beside it, but the next
        // line allows none of them twice.
        Assert.Single(said, expected);
        Assert.Equal(said.Distinct(), said);
    }
}
