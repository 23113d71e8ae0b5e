/*
 * Checks that rows and text alignment are mirrored for languages read from right to left. The
 * language is static state, so each test sets it first and Dispose resets it for the tests that
 * follow.
 */
using Brambleholt.Support;
using Brambleholt.Ui;

namespace Brambleholt.Tests.Ui;

public sealed class ReadingOrderTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    /// <summary>
    /// The row is 400 wide. In Arabic the picture's margin counts from the right, 400 - 10 - 40 =
    /// 350, the words swap their insets of 60 and 100, and the button goes from 400 - 40 = 360 to
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.English, 10f, 60f, 360f)]
    [InlineData(LanguageType.Arabic, 350f, 100f, 0f)]
    public void A_picture_its_words_and_their_button_follow_each_other_from_where_the_player_begins_to_read(
        LanguageType language, float picture, float words, float button)
    {
        Localization.SetCulture(language);
        var row = new Node("Row")
        {
            new Node("Picture").Sized(40f, 40f).At(TextAnchor.MiddleLeft, 10f),
            new Node("Words").Filling(60f, 0f, 100f, 0f),
            new Node("Button").Sized(40f, 40f).At(TextAnchor.MiddleRight),
        }.InReadingOrder().Sized(400f, 50f);
        _app.Root.Add(row);

        // Measured from the row's own left edge, so its place on the screen doesn't matter.
        Assert.Equal([picture, words, button], row.Children.Select(child => child.Box!.GetWorldSpaceRect().Left - row.Box!.GetWorldSpaceRect().Left));
    }

    [Theory]
    [InlineData(LanguageType.English, TextAnchor.MiddleLeft)]
    [InlineData(LanguageType.Arabic, TextAnchor.MiddleRight)]
    public void Words_that_are_aligned_later_change_sides_too(LanguageType language, TextAnchor expected)
    {
        Localization.SetCulture(language);
        var text = new OMBText { LocalizedString = Localization.Key("free") };
        _app.Root.Add(new Node("Text", text));
        text.AlignTo(TextAnchor.MiddleLeft);
        text.ApplyLocalizedText();
        Assert.Equal(expected, text.Anchor);
    }

    public void Dispose()
    {
        Localization.Reset();
        _app.Dispose();
    }
}
