/*
 * Lays out the interface with real fonts and looks for texts that are cut off or lie on each other
 * and for windows that leave the screen. The main test starts a game, builds the interface anew
 * for each of three widths and opens one popup sample after another; two smaller tests measure a
 * row of gifts and the card of a wish. They change global state such as the text engine, the
 * language and the display, so Dispose puts the text engine, the language and the publisher's
 * addresses back after each case. Without the folder of fonts the tests return at once.
 */
using Atelier.Interface;
using Brambleholt.Core;
using Brambleholt.Presentation;
using Brambleholt.Publisher;
using Brambleholt.Rewards;
using Brambleholt.Support;
using Brambleholt.Tests.Ui;
using Brambleholt.Ui;
using Engine.Skia.Text;

namespace Brambleholt.Tests;

/// <summary>The display and every popup with real letters, in every language and on the narrowest, the usual and the widest screen.</summary>
public sealed class PopupTextTests : IDisposable
{
    private static readonly string FontFolder = Path.Combine(AppContext.BaseDirectory, "fonts");

    private readonly HeadlessApp _app = new();
    private readonly TestFolder _folder = new();

    public static TheoryData<LanguageType> Languages => [.. Localization.SupportedCultures.Select(culture => culture.LanguageType)];

    [Theory]
    [MemberData(nameof(Languages))]
    public void All_words_fit_and_all_windows_are_seen_whole(LanguageType language)
    {
        if (!Directory.Exists(FontFolder)) return;
        InterfaceArt.Register();
        TextEngine.Current = new SkiaTextEngine(FontFolder);
        // Set before the model is made, so that the game finds the test's own folder in place from
        // its start.
        PlayerFolder.Files = new FolderFiles(_folder.Path);
        var model = new Model();
        var popups = model.StartGame().PopupManager;
        PublisherAddresses.Use(PopupSamples.Publisher);
        Localization.SetCulture(language);
        var touches = new MultiTouchInputModule();
        var loader = new GameSceneLoader { EventSystem = touches };
        _app.Root.Add(new Node("Touches", touches, loader));
        // Faults are gathered and asserted once at the end, so a single run names every misfit of
        // a language at all three widths.
        var faults = new List<string>();
        foreach (var (width, height) in ((int, int)[])[(960, 720), (1280, 720), (1680, 720)])
        {
            // The size is set before the interface is built, so its first layout already has the
            // new width.
            Display.Set(width, height, 96f);
            var view = GameInterface.Template.New(_app.Root);
            view.Initialize(model, new InputDisableRequestHandler(), loader);
            // Every button is there.
            model.Game!.GameState.VisuallyLevelledUp(model.Game.GameState.MaxLevel);
            Step(view.UICamera);
            LookAtDisplay(view, $"display at {width}×{height}: ");
            foreach (var (name, request) in PopupSamples.All)
            {
                popups.RequestSinglePopup(request(model.Game!));
                // Rewards that are still moving would be measured in the wrong place, so their
                // animation is brought to its end first.
                view.PopupManagerView.TopPopup?.Node.GetBelow<RewardsScrollRect>()?.FinishAnimation();
                Step(view.UICamera);
                Look(view, $"{name} at {width}×{height}: ");
                // Closed without an animation, so that the next sample is the top popup when it is
                // looked at.
                popups.CloseAllPopups(instant: true);
            }

            // Otherwise the interface of this width would stay below the root together with the
            // next one.
            view.Node.Destroy();
            _app.Step();
        }

        model.Release();
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void Step(Camera camera)
        {
            // Thirty frames pass before anything is measured. Each is also collected as if it were
            // to be drawn, but the list is dropped: here only what collecting does to the
            // interface matters.
            for (var frame = 0; frame < 30; frame++)
            {
                _app.Step();
                UiScreens.Instance.Collect(camera, new DrawList());
            }
        }

        // Needs an open popup, so it is called between the request and the closing.
        void Look(GameInterface view, string place)
        {
            var popup = view.PopupManagerView.TopPopup!;
            Read(popup.Node, place);
            // The ribbon has a box of its own that may stand out from the window, so both together
            // have to fit on the screen.
            var window = popup.Shell.Window.Box!.GetWorldSpaceRect().Union(popup.Shell.Ribbon.Box!.GetWorldSpaceRect());
            if (!IsSeenWhole(view, window)) faults.Add($"{place}the window {window} is larger than the screen");
        }

        // Regions that are hidden or whose button slot isn't available are left out. A region
        // without a slot counts, because null != false is true.
        void LookAtDisplay(GameInterface view, string place)
        {
            Read(view.HUDView.Node, place);
            (string Name, Rect Place)[] parts =
            [
                .. view.HUDView.HUDRegionUpdater.HUDRegions
                    .Where(region => region.Node.ActiveInTree && region.Node.Get<HUDButtonSlot>()?.IsAvailable != false)
                    .Select(region => (region.Node.Name, region.Node.Box!.GetWorldSpaceRect())),
            ];
            faults.AddRange(parts.Where(part => !IsSeenWhole(view, part.Place)).Select(part => $"{place}{part.Name} isn't seen whole"));
            // Each part is compared only with those after it, so a pair is reported once: three
            // parts give 0-1, 0-2 and 1-2.
            for (var i = 0; i < parts.Length; i++)
                faults.AddRange(parts.Skip(i + 1).Where(other => other.Place.Overlaps(parts[i].Place)).Select(other => $"{place}{parts[i].Name} and {other.Name} overlap"));
        }

        void Read(Node root, string place)
        {
            foreach (var text in root.AllBelow<OMBText>())
                if (text.IsRunning && text.Text.Length > 0 && text.IsCutOff) faults.Add($"{place}'{text.Text}' is cut off");
            faults.AddRange(SeenTexts.FindOverlaps(root).Select(overlap => place + overlap));
        }

        static bool IsSeenWhole(GameInterface view, Rect part)
        {
            // The small margin keeps rounding from counting as a fault where a part ends exactly
            // at the edge.
            var screen = view.UICamera.View.Grow(0.001f);
            return part.Left >= screen.Left && part.Right <= screen.Right && part.Bottom >= screen.Bottom && part.Top <= screen.Top;
        }
    }

    [Theory]
    [InlineData(LanguageType.English)]
    [InlineData(LanguageType.Arabic)]
    [InlineData(LanguageType.Russian)]
    public void Large_gifts_stand_in_one_line(LanguageType language)
    {
        if (!Directory.Exists(FontFolder)) return;
        InterfaceArt.Register();
        TextEngine.Current = new SkiaTextEngine(FontFolder);
        Localization.SetCulture(language);
        const float width = 252f;
        var gift = new CurrenciesRewardOption(new Currencies(CurrencyType.Cash, 25_000) + new Currencies(CurrencyType.XP, 1_250) + new Currencies(CurrencyType.Gold, 12));
        // The row is built for the same width that the sum is compared with below.
        var gifts = RewardRow.BuildAll(new Reward(gift), width).ToArray();
        var camera = new Camera();
        _app.Root.Add(new Node("Eye", camera));
        _app.Root.Add(new Node("Screen", new Canvas { Camera = camera }) { Kit.Row("Gifts", 0f, gifts).Sized(width, 40f) });
        _app.Step(times: 3);
        UiScreens.Instance.Collect(camera, new DrawList());
        // The row has no gaps, so the sum of the widths is its whole length. One unit is allowed
        // for rounding.
        Assert.True(gifts.Sum(static one => one.Box!.Size.X) <= width + 1f);
        foreach (var text in gifts.SelectMany(static one => one.AllBelow<OMBText>()))
            Assert.False(text.IsCutOff, text.Text);
    }

    /// <summary>The window of wishes shows only what three letters say.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Whatever_letters_say_fits_into_them(LanguageType language)
    {
        if (!Directory.Exists(FontFolder)) return;
        InterfaceArt.Register();
        TextEngine.Current = new SkiaTextEngine(FontFolder);
        Localization.SetCulture(language);
        var letter = WishCard.Build();
        var camera = new Camera();
        _app.Root.Add(new Node("Eye", camera));
        _app.Root.Add(new Node("Screen", new Canvas { Camera = camera }) { letter.Node });
        var voice = letter.Node.AllBelow<OMBText>().Single(static text => text.Node.Name == "Voice");
        // The keys come from the English table whatever the language, so each language is tested
        // with the same set.
        var words = LocalizationTable.Load("English").Translations.Keys.Where(static key => key.StartsWith("wish_voice_", StringComparison.Ordinal)).ToArray();
        // Assert.All passes on an empty list, so a changed prefix would otherwise go unnoticed.
        Assert.NotEmpty(words);
        Assert.All(words, key =>
        {
            // One label takes all the words in turn; the steps and the collecting let it lay out
            // the new text before IsCutOff is read.
            voice.LocalizedString = Localization.Key(key);
            _app.Step(times: 2);
            UiScreens.Instance.Collect(camera, new DrawList());
            Assert.False(voice.IsCutOff, voice.Text);
        });
    }

    public void Dispose()
    {
        // Declared first and so disposed last, at the end of the method, after the app has been
        // disposed.
        using var folder = _folder;
        TextEngine.Current = new FixedWidthText();
        Localization.Reset();
        PublisherAddresses.Use(null);
        _app.Dispose();
    }
}
