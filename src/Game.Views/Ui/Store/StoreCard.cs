namespace Brambleholt.Ui;

/// <summary>What the cards of the store have in common: a picture on rays, words, perhaps a ribbon and a star, and the way to get it.</summary>
public static class StoreCard
{
    public const float Height = 452f;

    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.62f, 1.06f), new CurveKey(1f, 1f));

    /// <param name="glow">Light behind the picture, for what stands out.</param>
    public static Node Build(string name, string card, float width, bool glow, params ReadOnlySpan<Node> children)
    {
        var node = new Node(name, Kit.Panel($"card/{card}"));
        if (glow)
        {
            node.Add(
                new Node("Window", new BoxClip())
                {
                    new Node("Rays", Kit.Icon("ui/rays")).Sized(width * 1.3f, width * 1.3f).At(TextAnchor.MiddleCenter, 0f, 44f),
                }.Filling(4f, 4f, 4f, 4f));
        }

        return node.With(children).Fixed(width, Height);
    }

    /// <summary>Hangs over the upper edge and says why this one.</summary>
    public static Node BuildRibbon(string textKey, float width) =>
        new Node("Ribbon", Kit.Panel("ribbon"))
        {
            new Node("Text", Kit.Text(textKey, FontSize.Size22, TextStyleType.BordeauxSh, minSize: FontSize.Size18))
                .Filling(44f, 12f, 44f, 2f),
        }.Sized(width, 52f).At(TextAnchor.UpperCenter, 0f, 18f);

    /// <summary>A star that says how much more one gets, or how much less one pays.</summary>
    /// <param name="height">Above the card's upper edge.</param>
    public static Node BuildStar(ILocalizedString text, float height = 16f)
    {
        var words = Kit.Text(FontSize.Size22, TextStyleType.GoldSh, minSize: FontSize.Size18);
        words.LocalizedString = text;
        return new Node("Star", Kit.Icon("ui/badge")) { new Node("Text", words).Filling(8f, 8f, 8f, 8f) }.Sized(92f, 92f).At(TextAnchor.UpperRight, 14f, height).AtReadingSide();
    }

    /// <summary>Sits on the upper edge and counts down how long the offer stays.</summary>
    public static Node BuildTime(IRoutineAction process)
    {
        var time = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var timer = new RoutineActionView { TimerLabel = time, TimeSpanType = TimeSpanType.Short };
        var node = new Node("Time", Kit.Panel("pill"), timer) { new Node("Text", time).Filling(14f, 2f, 14f, 2f) }.Sized(170f, 40f).At(TextAnchor.UpperCenter, 0f, 15f);
        timer.Show(process, updateObject: false);
        return node;
    }

    /// <summary>Cards come up one after the other.</summary>
    public static void Appear(Node card, int index)
    {
        var tweener = Kit.PopIn(card, 0.3f, Spring, delay: 0.05f * index, from: 0.6f);
        card.Add(tweener);
        tweener.PlayFromStart();
    }
}
