/*
 * Builds a page of fifteen text samples: effects, running numbers, currencies, rarities and rising
 * words. Show makes one Timing and shares it between the wave, the timer and the rising words.
 * Views are given their texts and icons first and are initialized after that. Those that play over
 * time get their last call through AtStart, once their node has started.
 */
using static Gallery.Samples.SampleSheet;

namespace Gallery.Samples;

/// <summary>Texts with each effect, and words and numbers that change by themselves.</summary>
internal static class TextSamples
{
    private static readonly Color Gold = Color.Hex("FFC83D");
    private static readonly Color Red = Color.Hex("D8405A");

    public static void Show(Node page)
    {
        // Shared by three samples, so a scale that one of them sets on a time group holds for
        // whatever else uses that group.
        var timing = new Timing(new StorageDictionary());
        SampleSheet.Show(
            page, 5, new Vector2(236f, 190f),
            ("Gradient", Styled(new OMBTextEffectGradient(Gold, Red, 0f))),
            ("Outline", Styled(new OMBTextEffectOutline(Red, new Vector2(2f, 2f)))),
            ("Shadow", Styled(new OMBTextEffectShadow(Red, new Vector2(3f, -3f)))),
            ("Outer glow", With(new OMBTextOuterGlow { EffectColor = Red, EffectDistance = new Vector2(3f, 3f) })),
            ("Gradient on each letter", With(new UITextGradient { TopColor = Red, BottomColor = Gold })),
            ("Wave", Wave(timing)),
            ("Scrolls when it is too long", Scrolling()),
            ("Counts", Counting()),
            ("Timer, four times as fast", Timer(timing)),
            ("Level", Level()),
            ("Have and need", Missing()),
            ("Currency", Currency()),
            ("Rarity banners", Stack(4f, [.. Rarities().Select(Banner)])),
            ("Rarity pictures", Kit.Row("Rarities", 6f, [.. Rarities().Select(Picture)]).Filling()),
            ("Rises from a place", Plings(timing)));
    }

    /// <summary>
    /// Both rarity samples draw on this list. Picture has settings for just these three, so a
    /// rarity added here needs an entry there too.
    /// </summary>
    private static IEnumerable<Rarity> Rarities() => [Rarity.Common, Rarity.Rare, Rarity.Legendary];

    private static Node Styled(OMBTextEffectBase effect)
    {
        var text = Words("Brambleholt");
        // The effect travels inside a style, and applying it replaces the brown style that Words
        // gave. White and plain leave the look to the effect.
        text.ApplyStyle(new TextStyleSettings(Color.White, TextStyle.Plain) { Effects = [effect] });
        return new Node("Text", text).Filling();
    }

    private static Node With(IMeshEffect effect)
    {
        var text = Words("Brambleholt");
        (text.Style, text.Color, text.ByLetter) = (TextStyle.Plain, Color.White, true);
        // Here the effect is a component beside the text instead of a part of its style. An effect
        // that is not a Component compiles but fails at this cast when the page is built.
        return new Node("Text", text, (Component)effect).Filling();
    }

    private static Node Wave(Timing timing)
    {
        var wave = new TextWaveAnimation { CharacterYOffset = 24f };
        // Initialize has to come before Play, which is only handed over here and runs at the
        // start.
        wave.Initialize(timing);
        return new Node("Text", Words("Brambleholt"), wave, new AtStart(wave.Play)).Filling();
    }

    private static Node Scrolling()
    {
        var words = Words("The keeper has seen a fox behind the windmill");
        words.Wraps = false;
        // The fit takes the width from the unwrapped words, so the 0 given as width below is only
        // a beginning; the height of 50 stays.
        var fit = new FitContent { Horizontal = FitMode.PreferredSize };
        var content = new Node("Words", words, fit).Sized(0f, 50f).At(TextAnchor.MiddleCenter);
        var (view, clip) = (new Node("View").Filling(), new BoxClip());
        view.Add(clip);
        // Gets the boxes of both view and content, and the same clip that sits on the view, so the
        // three must belong together.
        view.Add(new ScrollingText { View = view.RequireBox(), Content = content.RequireBox(), TextMask = clip, ScrollSpeed = 60f });
        view.Add(content);
        return view;
    }

    private static Node Counting()
    {
        var text = Words("");
        // The counter and the view are given the same text object, the one shown in the row. The
        // count to 1200 waits for AtStart, so that its 3 seconds are not spent before the page is
        // there.
        var (counter, icon) = (new NumberTweenHelper { Text = text, TweenTime = 3f }, Kit.Icon());
        var view = new AnimatedCurrencyView { AmountText = text, Icon = icon, NumberTweenHelper = counter };
        var begin = new AtStart(() => view.Initialize(CurrencyType.Cash, 1200L));
        return Kit.Row("Money", 8f, new Node("Icon", icon, counter, view, begin).Fixed(56f, 56f), new Node("Amount", text)).Filling();
    }

    private static Node Timer(Timing timing)
    {
        var (time, speed) = (Words(""), Words("", FontSize.Size22));
        var fast = new Node("Fast", speed);
        var timer = new TimingTimerView { TimerLabel = time, FastForwardObject = fast, FastForwardMultiplierText = speed };
        var group = timing.GetTimeGroup(DeltaTimeType.Game);
        // At four times the speed, 600 of the group's time pass in 150 of real time.
        group.SetScale(4.0);
        // The end is worked out inside the action, from the group's time at the start. Taken while
        // building, it would lose whatever time passes until then.
        return Stack(2f, new Node("Time", time, timer, new AtStart(() => timer.StartTimer(group, group.GetTime() + 600.0))), fast);
    }

    private static Node Level()
    {
        var level = new LevelLabelView { LevelLabel = Kit.Text(FontSize.Size30, TextStyleType.GoldSh) };
        level.Initialize(12);
        return new Node("Star", Kit.Icon("currency/XP"), level) { new Node("Level", level.LevelLabel).Filling(0f, 0f, 0f, 8f) }.Filling();
    }

    private static Node Missing()
    {
        // Have and need are separate texts, so they can be styled apart; the slash between them is
        // a fixed text of the row.
        var missing = new MissingCurrencyView { AmountText = Words(""), RequiredText = Words(""), Icon = Kit.Icon() };
        missing.Initialize(CurrencyType.Water, 3, 10);
        return Kit.Row(
            "Water", 8f,
            new Node("Icon", missing.Icon, missing).Fixed(50f, 50f),
            new Node("Have", missing.AmountText),
            new Node("Of", Words("/")),
            new Node("Need", missing.RequiredText)).Filling();
    }

    private static Node Currency()
    {
        var icon = new CurrencyIconView { Icon = Kit.Icon() };
        icon.Initialize(CurrencyType.Gold);
        return new Node("Icon", icon.Icon, icon).Filling();
    }

    private static Node Banner(Rarity rarity)
    {
        var text = Kit.Text(FontSize.Size18, TextStyleType.BlueSh);
        var banner = new RarityBanner { BannerGradient = new BannerGradient(), RarityText = text };
        // The gradient and the text must be set by now, since this call dresses them for the
        // rarity. Three banners of 30 with gaps of 4 take 98 in height.
        banner.Initialize(rarity);
        return new Node("Rarity", banner, banner.BannerGradient) { new Node("Text", text).Filling(6f, 3f, 6f, 0f) }.Fixed(180f, 30f);
    }

    private static Node Picture(Rarity rarity)
    {
        var image = new RarityImage
        {
            Image = Kit.Panel("card/plain"),
            Text = Kit.Text(FontSize.Size18, TextStyleType.BrownDefault),
            RarityImageSettings =
            [
                new(VisualRarity.Common, Sprites.Get("ui/card/common"), TextStyleType.BrownDefault),
                new(VisualRarity.Rare, Sprites.Get("ui/card/rare"), TextStyleType.BlueSh),
                new(VisualRarity.Legendary, Sprites.Get("ui/card/legendary"), TextStyleType.BordeauxSh),
            ],
        };
        // Only the first letter of the rarity's name is shown, so Common gives "C". Three cards of
        // 62 with gaps of 6 make a row 198 wide.
        image.Initialize(rarity, Localization.Literal($"{rarity}"[..1]));
        return new Node("Rarity", image.Image, image) { new Node("Text", image.Text).Filling() }.Fixed(62f, 84f);
    }

    /// <summary>One from a picture, one from beside it.</summary>
    private static Node Plings(Timing timing)
    {
        var (picture, place) = (Kit.Icon("ui/sign/gift"), new Node("Beside").Sized(10f, 10f).At(TextAnchor.MiddleCenter, 60f));
        // The action below picks managers by index: 0 rises from the picture, 1 from the place 60
        // beside it. Keep the order, or the words swap places.
        PlingManager[] managers =
        [
            new ImagePlingManager { Image = picture },
            new UIPlingManager { PlingTransformPosition = place.RequireBox() },
        ];
        var node = new Node("Gift", picture) { place }.Fixed(56f, 56f).At(TextAnchor.MiddleCenter, -30f, -20f);
        foreach (var manager in managers)
        {
            // Each manager needs its timing before it is asked to show anything, which happens
            // only at the start.
            manager.Initialize(timing);
            node.Add(manager);
        }

        node.Add(new AtStart(() =>
        {
            // The delays differ by 0.1, so the two do not rise at the same moment.
            managers[0].ShowPlingDelayed(node, Localization.Literal("+5"), TextStyleType.GoldSh, 0.8);
            managers[1].ShowPlingDelayed(node, Localization.Literal("Hurray"), TextStyleType.GreenSh, 0.9);
        }));
        return node;
    }
}
