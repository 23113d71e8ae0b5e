/*
 * Tests localized text labels and the mesh effects that go with them. Tests of language, keys,
 * fitting and settings put labels into a headless app through Add, while those for style, outline
 * and gradient work on a bare label or pen. Fitting is checked with Draw, which moves the labels
 * onto a canvas and collects it for a camera.
 */
namespace Brambleholt.Tests.Ui;

/// <summary>Letters are half as wide as their size here, and lines 1.2 times as high.</summary>
public sealed class OMBTextTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    [Fact]
    public void A_text_at_one_side_changes_sides_with_the_language_and_comes_back()
    {
        var text = Add(new OMBText { Anchor = TextAnchor.UpperLeft, LocalizedString = Localization.Integer(1234) });
        Assert.Equal((TextAnchor.UpperLeft, "1,234"), (text.Anchor, text.Text));

        text.OverrideCulture = Localization.FindCulture("Arabic");
        text.ApplyLocalizedText();
        // Applied twice on purpose: a second pass must not flip the anchor back to the left.
        text.ApplyLocalizedText();
        Assert.Equal(TextAnchor.UpperRight, text.Anchor);

        text.OverrideCulture = null;
        text.ApplyLocalizedText();
        Assert.Equal(TextAnchor.UpperLeft, text.Anchor);
    }

    [Fact]
    public void A_text_that_was_given_wins_over_the_key_it_was_made_with()
    {
        var given = Add(new OMBText { LocalizedTextKey = "free", LocalizedString = Localization.Literal("Given") });
        var keyed = Add(new OMBText { LocalizedTextKey = "free", ToUpper = true });
        // The label that has only a key gets its text by this step, in capitals because of
        // ToUpper.
        _app.Step();
        Assert.Equal(("Given", "FREE"), (given.Text, keyed.Text));
    }

    [Theory]
    [InlineData(10, FontSize.Size60)]
    [InlineData(12, FontSize.Size50)]
    [InlineData(20, FontSize.Size30)]
    [InlineData(40, FontSize.Size30)]
    public void The_size_steps_down_until_the_text_fits(int letters, FontSize expected)
    {
        var text = Add(new OMBText { Size = FontSize.Size60, MinSize = FontSize.Size30, Wraps = false, Text = new string('m', letters) });
        // Ten letters at size 60 take 10 × 30 = 300 and just fit into 301. Twelve would take 360,
        // so they drop to 50 and again take 300. Forty are too wide even at 30, where the minimum
        // stops them.
        text.Box.SizeDelta = new Vector2(301f, 100f);
        _app.Step();
        Draw();
        Assert.Equal((int)expected * 0.5f * letters, text.GetPreferred(Axis.Horizontal));
    }

    [Fact]
    public void A_style_changes_colour_and_letters_but_not_a_fade_that_is_to_stay()
    {
        var faded = new OMBText { OverrideTextAlpha = true, Color = Color.White.WithAlpha(0.5f) };
        faded.ApplyStyle(TextStyleType.RedDefault);
        // The style brings its own colour, but the override keeps the alpha of one half.
        Assert.Equal(0.5f, faded.Color.A);

        var before = faded.Color;
        faded.ApplyStyle(TextStyleType.None);
        faded.ApplyFontSize(FontSize.None);
        // None as style or size leaves the label as it was.
        Assert.Equal(before, faded.Color);
    }

    [Fact]
    public void Settings_without_a_text_hide_the_label_and_touch_nothing_else()
    {
        var text = Add(new OMBText { LocalizedString = Localization.Literal("Old") });
        text.ApplySettings(new TextSettings(Localization.LiteralEmpty, TextStyleType.RedDefault));
        // An empty text hides the node and leaves the old words in place. The next real text shows
        // it again.
        Assert.Equal((false, "Old"), (text.Node.Active, text.Text));

        text.ApplySettings(new TextSettings(Localization.Literal("New"), TextStyleType.RedDefault));
        Assert.Equal((true, "New"), (text.Node.Active, text.Text));
    }

    [Fact]
    public void An_outline_lies_below_the_letters_and_a_shadow_is_as_clear_as_what_throws_it()
    {
        var pen = new Pen();
        pen.Quad(null, new Rect(0f, 0f, 10f, 10f), new Color8(255, 0, 0, 128));
        new OMBTextEffectOutline(Color.Black.WithAlpha(0.5f), new Vector2(1f, 2f)).Apply(pen);

        // Four shifted copies and the letters themselves make five quads of four vertices.
        Assert.Equal(20, pen.VertexCount);
        Assert.Equal(new Vector2(1f, 2f), pen.Vertices[0].Position);
        // Half of the outline's alpha times the quad's 128 gives 64.
        Assert.Equal(new Color8(0, 0, 0, 64), pen.Vertices[0].Color);
        // The letters come last, from vertex 16 on, so they are drawn over the outline.
        Assert.Equal((Vector2.Zero, new Color8(255, 0, 0, 128)), (pen.Vertices[16].Position, pen.Vertices[16].Color));
    }

    [Theory]
    [InlineData(GradientDirection.TopToBottom, 0f, 255)]
    [InlineData(GradientDirection.BottomToTop, 0f, 0)]
    [InlineData(GradientDirection.BottomToTop, 1f, 0)]
    [InlineData(GradientDirection.TopToBottom, 1f, 255)]
    public void A_gradient_gives_its_first_colour_to_the_side_it_starts_from(GradientDirection direction, float offset, byte redAtTop)
    {
        var pen = new Pen();
        pen.Quad(null, new Rect(0f, 0f, 10f, 10f), Color8.White);
        MeshEffectUtilities.ApplyGradient(pen, direction, new Color(1f, 0f, 0f), new Color(0f, 0f, 1f), offset);
        Assert.Equal(redAtTop, pen.Vertices[1].Color.R);
        // At offset 1 the colour at the top fills the whole quad, so the lower corner must match
        // the upper one.
        if (offset == 1f) Assert.Equal(redAtTop, pen.Vertices[0].Color.R);
    }

    public void Dispose() => _app.Dispose();

    private T Add<T>(T component) where T : Component
    {
        _app.Root.Add(new Node("node", component));
        return component;
    }

    private void Draw()
    {
        var camera = Add(new Camera());
        var canvas = Add(new Canvas { Camera = camera });
        // Copied to an array first, because moving the nodes changes the tree that is being
        // walked.
        foreach (var text in _app.Root.AllBelow<OMBText>().ToArray()) canvas.Node.Add(text.Node);
        UiScreens.Instance.Collect(camera, new DrawList());
    }
}
