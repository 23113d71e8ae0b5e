/*
 * Shows eight signs in a sideways list that reuses its cards. Build makes the list, the notch
 * helper and two arrows, but leaves the filling to AtStart. From then on the list calls
 * InitializeElementView to dress a card for an entry and DeinitializeElementView to let it go, so
 * whatever the first sets up for a card the second has to undo.
 */
namespace Gallery.Samples;

/// <summary>A list as short as they come: it ends before a notch, arrows say where more is, and what lies on it drifts a little.</summary>
internal sealed class SignList : RecyclerScrollRect<SignList.Entry, SignList.Card>
{
    private static readonly string[] Signs = ["paw", "heart", "gift", "clock", "gear", "hammer", "globe", "bell"];

    public static Node Build()
    {
        var content = new Node("Content");
        var list = new SignList
        {
            Content = content.RequireBox(),
            ViewTemplate = new(Card.Build),
            Layout = new RecyclerLayout
            {
                ScrollDirection = ScrollDirection.Horizontal, LayoutDirection = LayoutDirection.TopToBottom, Spacing = new Vector2(6f, 0f),
            },
        };
        var notch = new SafeAreaRecyclerScrollRect<Entry, Card> { RecyclerScrollRect = list };
        return new Node("List", new GraphicRaycastTarget(), new BoxClip(), list, notch, new AtStart(() =>
        {
            // Entries come first and the scroll last, because 0.3 is a share of a length that
            // depends on them: eight cards of 64 with seven gaps of 6 make 554.
            list.Initialize([.. Signs.Select(static sign => new Entry(sign))]);
            // Starts 40 in and is 40 narrower, so only the left edge is cut and the right one
            // stays at the display's.
            notch.UpdateSafeArea(new Rect(40f, 0f, Display.Width - 40f, Display.Height));
            list.ScrollToNormalizedPosition(new Vector2(0.3f, 0f));
        }))
        {
            content,
            Arrow("back", ScrollArrow.ArrowDirection.Left, TextAnchor.MiddleLeft),
            Arrow("next", ScrollArrow.ArrowDirection.Right, TextAnchor.MiddleRight),
        }.Filling();

        Node Arrow(string sign, ScrollArrow.ArrowDirection direction, TextAnchor side)
        {
            var picture = Kit.Icon($"ui/sign/{sign}");
            var arrow = new ScrollArrow { ScrollRect = list, Image = picture, Direction = direction };
            return new Node("Side", arrow) { new Node("Arrow", picture).Filling() }.Sized(30f, 30f).At(side);
        }
    }

    protected override void InitializeElementView(Card view, Entry element)
    {
        view.Picture.Sprite = Sprites.Get($"ui/sign/{element.Sign}");
        // The parallax is bound to this list here and released below when the card is given up.
        view.Parallax.Initialize(this, strength: 0.15f);
    }

    protected override void DeinitializeElementView(Card view) => view.Parallax.Deinitialize();

    internal sealed record Entry(string Sign) : IRecyclerElement
    {
        public Vector2 Size => new(64f, 80f);
    }

    internal sealed class Card : Component
    {
        public Picture Picture { get; } = Kit.Icon();

        public ScrollRectParallax Parallax { get; } = new();

        public static Card Build()
        {
            var view = new Card();
            // The node needs no variable: the view is a component on it, and is the way back to
            // it. The parallax sits on the picture's node, so the panel behind is not what it
            // moves.
            _ = new Node("Sign", Kit.Panel("well"), view)
            {
                new Node("Picture", view.Picture, view.Parallax).Sized(44f, 44f).At(TextAnchor.MiddleCenter),
            };
            return view;
        }
    }
}
