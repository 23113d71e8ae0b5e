/*
 * Shows a balloon with name, rarity and details above a pressed warehouse item. Show fills and
 * places it and plays the pop-in; Hide plays that animation backwards, and only its end switches
 * the node off, unless the balloon is to close at once. Element remembers what is shown and is
 * cleared as soon as hiding starts, so the same item can be shown again while the balloon still
 * shrinks.
 */
namespace Brambleholt.Ui;

/// <summary>Says more about the thing under the finger.</summary>
public sealed class WarehouseDetailsBalloon : Component
{
    private const float BalloonYOffset = 150f;

    /// <summary>
    /// Passes 1.08 at 0.6 before it settles at 1, so the balloon grows slightly too large and falls
    /// back.
    /// </summary>
    private static readonly Curve Pop = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.08f), new CurveKey(1f, 1f));

    public required OMBText NameText { get; init; }

    public required OMBText DetailsText { get; init; }

    public required Tweener Tweener { get; init; }

    public WarehouseItemElement? Element { get; private set; }

    public static WarehouseDetailsBalloon Build()
    {
        var node = new Node("Details", Kit.Panel("tooltip"));
        var balloon = new WarehouseDetailsBalloon
        {
            NameText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18),
            DetailsText = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18),
            Tweener = Kit.PopIn(node, 0.18f, Pop, from: 0.4f),
        };
        node.With(new Node("Name", balloon.NameText).AlongTop(34f, 10f, 14f, 14f), new Node("Text", balloon.DetailsText).AlongBottom(32f, 10f, 14f, 14f));
        node.Add(balloon);
        node.Add(balloon.Tweener);
        balloon.Tweener.FinishedPlaying += balloon.OnTweenerFinishedPlaying;
        node.Sized(250f, 86f).SetActive(false);
        return balloon;
    }

    public void Show(WarehouseItemView item)
    {
        // Elements are records and compared by value, so an equal one doesn't start the animation
        // again.
        if (item.Element is not { } element || element == Element) return;
        Element = element;
        NameText.LocalizedString = element.Name;
        DetailsText.LocalizedString = element.Details is { } details ? Localization.Format(Localization.Key("x_comma_y"), element.Rarity, details) : element.Rarity;
        Node.SetActive(true);
        var box = item.Node.Box!;
        // Takes the item's position first, then moves in local units to the centre of its box and
        // 150 further up.
        Node.Position = item.Node.Position;
        Node.LocalPosition += new Vector3(box.Rect.Center.X, box.Rect.Center.Y + BalloonYOffset, 0f);
        Tweener.PlayFromStart();
    }

    public void Hide(bool instant = false)
    {
        if (instant) Close();
        else if (Element is not null) Tweener.PlayReverseFromEnd();
        Element = null;
    }

    private void OnTweenerFinishedPlaying(Tweener tweener)
    {
        // The event comes after playing forwards too, when the balloon has to stay.
        if (tweener.IsPlaybackReversed) Close();
    }

    private void Close()
    {
        Tweener.StopIfPlaying();
        Node.SetActive(false);
    }
}
