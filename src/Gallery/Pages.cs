/*
 * Builds sample pages that lay out the styles and widgets of the interface for a look at them all
 * at once. Room finds a builder in All by its name and calls it with an empty node that already
 * carries a canvas; the builder hangs its content below that node. Most pages walk through an enum
 * and put a cell into the grid from Sheet for each value, so a new style turns up without a change
 * here.
 */
namespace Gallery;

/// <summary>The words of the interface, each in all its forms.</summary>
internal static class Pages
{
    /// <summary>
    /// The keys are also the names that the command line chooses from, and Room looks here before
    /// it looks among the popups, so a key shared with a popup would hide that popup.
    /// </summary>
    public static IReadOnlyDictionary<string, Action<Node>> All { get; } = new Dictionary<string, Action<Node>>
    {
        ["texts"] = Texts,
        ["buttons"] = Buttons,
        ["states"] = States,
        ["frames"] = Frames,
        ["banners"] = Banners,
        ["widgets"] = Widgets,
        ["sticker-looks"] = Stickers,
        ["kit-texts"] = Samples.TextSamples.Show,
        ["kit-pieces"] = Samples.PieceSamples.Show,
        ["kit-tweens"] = Samples.TweenSamples.Show,
    };

    private static void Texts(Node page)
    {
        var grid = Sheet(page, 5, 230f, 54f);
        // Negative values of the enum get no cell; the other pages that walk through an enum leave
        // them out likewise.
        foreach (var style in Enum.GetValues<TextStyleType>().Where(style => style >= 0))
        {
            var text = Kit.Text(FontSize.Size30, style, minSize: FontSize.Size18);
            text.LocalizedString = Localization.Literal(style.ToString());
            grid.Add(new Node("Text", text));
        }
    }

    private static void Buttons(Node page)
    {
        var grid = Sheet(page, 5, 220f, 72f);
        foreach (var style in Enum.GetValues<ButtonStyleType>().Where(style => style >= 0))
        {
            var text = new OMBText { Size = FontSize.Size22, MinSize = FontSize.Size18, LocalizedString = Localization.Literal(style.ToString()) };
            var button = Kit.Button("Button", style, text);
            // The grey style alone is shown as one that cannot be pressed.
            button.Interactable = style != ButtonStyleType.RectangleGrey;
            grid.Add(button.Node);
        }
    }

    /// <summary>Every button three times: as it waits, held down, and while there is nothing to press.</summary>
    private static void States(Node page)
    {
        // Twelve columns hold four styles of three buttons each, so a style is never broken over
        // two rows. Change the count only by threes.
        var grid = Sheet(page, 12, 96f, 64f);
        foreach (var style in Enum.GetValues<ButtonStyleType>().Where(style => style >= 0))
        {
            // Each style from 0 up must have settings: New reads them at once, without a check for
            // null.
            var settings = ButtonStyleAssetCollection.GetAsset(style)!;
            var held = New(style, settings);
            // Nobody presses the button, so its pressed look is put together by hand: the pressed
            // image, and below that the face shifted by 4. The copy made by "with" leaves the
            // settings of the style untouched for the other two buttons.
            held.InteractableStyleType.ButtonStyleSettings = settings with { ImageName = $"{settings.ImageName}/pressed" };
            held.Face!.AnchoredPosition -= Vector2.UnitY * 4f;
            // In spite of its name this is the third form, the one that cannot be pressed; the
            // plain button is made in the loop below.
            var resting = New(style, settings);
            resting.Interactable = false;
            // A round button sits 64 by 64 in the middle of a node as large as the cell, so the
            // cell of 96 by 64 does not pull it out of shape.
            foreach (var button in (OMBButton[])[New(style, settings), held, resting])
                grid.Add(settings.IsRound ? new Node("Round").Sized(96f, 64f).With(button.Node.Sized(64f, 64f).At(TextAnchor.MiddleCenter)) : button.Node);
        }

        // Round buttons carry a sign, the others the number of their style, by which it can be
        // found in the enum.
        static OMBButton New(ButtonStyleType style, ButtonStyleSettings settings) => settings.IsRound
            ? Kit.SignButton("Button", style, "paw")
            : Kit.Button("Button", style, new OMBText { Size = FontSize.Size30, LocalizedString = Localization.Integer((int)style) });
    }

    /// <summary>Each frame with its letters, large and small, and on white.</summary>
    private static void Frames(Node page)
    {
        var grid = Sheet(page, 9, 132f, 108f);
        foreach (var type in Enum.GetValues<FrameGradientType>().Where(type => type >= 0))
        {
            var settings = FrameGradientAssetCollection.GetAsset(type)!;
            grid.Add(new Node("Frame", Kit.Panel("card/plain"))
            {
                new Node("Face", Kit.Panel("note"), new FrameGradient { Type = type }).Filling(5f, 30f, 5f, 5f),
                Label(FontSize.Size30, settings.TextStyleSettings, $"{(int)type}").AlongTop(38f, 10f),
                Label(FontSize.Size18, settings.SmallTextStyleSettings, "Small").AlongTop(24f, 48f),
                Label(FontSize.Size18, settings.WhiteFramedTextStyleSettings, "On white").AlongBottom(26f, 4f),
            });
        }

        static Node Label(FontSize size, TextStyleSettings style, string words)
        {
            var text = new OMBText { Size = size, MinSize = FontSize.Size18, LocalizedString = Localization.Literal(words) };
            text.ApplyStyle(style);
            return new Node("Text", text);
        }
    }

    private static void Banners(Node page)
    {
        var grid = Sheet(page, 9, 132f, 70f);
        foreach (var type in Enum.GetValues<BannerGradientType>().Where(type => type >= 0))
        {
            var text = Kit.Text(FontSize.Size30, TextStyleType.BrownSh);
            text.LocalizedString = Localization.Integer((int)type);
            grid.Add(new Node("Banner", new BannerGradient { Type = type }) { new Node("Text", text).Filling() });
        }
    }

    private static void Widgets(Node page)
    {
        var panel = new Node("Window", Kit.Panel("window")).Sized(900f, 600f).At(TextAnchor.MiddleCenter);
        page.Add(panel);
        var column = Kit.Column("Column", 18f).Filling(50f, 50f, 50f, 50f);
        panel.Add(column);
        // Three fill levels, each with a rarity of its own, so one look covers both a nearly empty
        // and a nearly full bar.
        foreach (var (current, rarity) in ((long, Rarity)[])[(20, Rarity.Common), (55, Rarity.Rare), (90, Rarity.Legendary)])
        {
            var bar = Kit.ProgressBar("Bar", "green", TextFormat.CurrentAndMax);
            bar.SetFillBarRarity(rarity);
            column.Add(bar.Node.Preferring(420f, 34f));
            bar.SetProgress(current, 100);
        }

        column.Add(Kit.Slider("Slider", 0.6f).Node.Preferring(420f, 44f));
        var badges = Kit.Row("Badges", 20f);
        // One, two and three digits, to show how the badge copes with longer numbers.
        foreach (var amount in (int[])[3, 42, 120])
        {
            var badge = Kit.Badge("Badge");
            badges.Add(badge.Node);
            badge.SetAmount(amount);
        }

        column.Add(badges);
        column.Add(Kit.Field("Field", "player").Node.Preferring(420f, 56f));
        // The window is as large as one likes to see it.
        var size = Vector2InputField.Build();
        // The same size as the panel was given above. It is set before the handler is added, so
        // the handler runs only for later changes.
        size.SetValue(new Vector2(900f, 600f));
        // Keeps the window within 200 to 1200 by 200 to 700: a wish for 1500 by 100 gives 1200 by
        // 200.
        size.ValueChanged += wanted => panel.Sized(Math.Clamp(wanted.X, 200f, 1200f), Math.Clamp(wanted.Y, 200f, 700f));
        column.Add(size.Node);
        column.Add(Kit.Row(
            "Signs", 14f,
            [.. ((string[])["info", "gear", "cart", "back", "next", "plus", "check"]).Select(sign => Kit.SignButton(sign, ButtonStyleType.InfoButton, sign).Node.Preferring(64f, 64f))]));
    }

    /// <summary>Every species as the book shows it, pressed on and as an outline.</summary>
    private static void Stickers(Node page)
    {
        var grid = Sheet(page, 14, 84f, 76f);
        // Takes only names of the form "animal/…/male", so other pictures of a species do not fill
        // up the sheet.
        foreach (var sprite in Sprites.All.Where(static sprite => sprite.Name.StartsWith("animal/", StringComparison.Ordinal) && sprite.Name.EndsWith("/male", StringComparison.Ordinal)))
        {
            // The two looks of a species follow each other, so the 14 columns hold seven species
            // in a row; an odd count would tear pairs apart.
            foreach (var material in (MaterialType[])[MaterialType.UISticker, MaterialType.UIStickerLocked])
            {
                var picture = Kit.Icon(sprite);
                picture.ApplyMaterial(MaterialAssetCollection.GetAsset(material));
                grid.Add(new Node(sprite.Name, picture));
            }
        }
    }

    /// <summary>
    /// Adds a grid that fills the page and returns its node, to which the caller adds the cells.
    /// Reckon with the gaps of 8 when changing columns or width: 14 columns of 84 take 14 * 84 + 13
    /// * 8 = 1280.
    /// </summary>
    private static Node Sheet(Node page, int columns, float width, float height)
    {
        var grid = new Grid { Columns = columns, CellSize = new Vector2(width, height), Spacing = new Vector2(8f, 6f), ChildAlignment = TextAnchor.MiddleCenter };
        var node = new Node("Grid", grid).Filling();
        page.Add(node);
        return node;
    }
}
