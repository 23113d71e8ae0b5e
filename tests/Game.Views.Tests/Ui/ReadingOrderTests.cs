/*
 * Checks that rows, text anchors and whole windows mirror under Arabic and keep their
 * left-to-right places under English. Each theory sets the culture first, then builds its nodes
 * under the headless app's root and reads back where they ended up. The culture outlives a test,
 * so Dispose resets it.
 */
using Brambleholt.Support;
using Brambleholt.Ui;

namespace Brambleholt.Tests.Ui;

public sealed class ReadingOrderTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    /// <summary>
    /// The row is 400 wide. In English the words leave 60 free on the left and the button starts at
    /// 400 - 40 = 360. Mirrored, the picture starts at 400 - 10 - 40 = 350, the words at their
    /// other margin, 100, and the button at 0.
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
        // MiddleLeft is requested in both languages. Under Arabic the anchor must still be
        // MiddleRight after the text is applied again, so the flip must not undo itself.
        text.AlignTo(TextAnchor.MiddleLeft);
        text.ApplyLocalizedText();
        Assert.Equal(expected, text.Anchor);
    }

    [Theory]
    [InlineData(LanguageType.English)]
    [InlineData(LanguageType.Arabic)]
    public void Who_reads_from_the_right_finds_every_window_the_other_way_round(LanguageType language)
    {
        Localization.SetCulture(language);
        SampleArt.Register();
        var camera = new Camera();
        _app.Root.Add(new Node("Camera", camera));
        var (shop, warehouse) = (new ShopPopup(), new WarehousePopup());
        _app.Root.With(shop.Shell.Root, warehouse.Shell.Root);
        shop.Shell.Canvas.Camera = warehouse.Shell.Canvas.Camera = camera;
        // A value below one half puts the handle before the slider's middle in reading order,
        // which the last AssertOrder depends on.
        var slider = Kit.Slider("Volume", 0.25f);
        shop.Shell.Content.Add(slider.Node.Sized(300f, 60f));
        _app.Step();

        AssertOrder(shop.BackButton.Node, shop.Shell.Ribbon, shop.CurrencyBars.Node, shop.Shell.CloseButton.Node);
        AssertOrder(warehouse.ModeTabController.Node, warehouse.List.Node);
        AssertOrder(slider.Handle!, slider.Node);

        void AssertOrder(params Node[] nodes)
        {
            // Negating X under Arabic lets one ascending check serve both directions: centres 300,
            // 200, 100 become -300, -200, -100.
            float[] places = [.. nodes.Select(node => node.Box!.GetWorldSpaceRect().Center.X * (language == LanguageType.Arabic ? -1f : 1f))];
            Assert.Equal(places.Order(), places);
        }
    }

    public void Dispose()
    {
        Localization.Reset();
        _app.Dispose();
    }
}
