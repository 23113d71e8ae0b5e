/*
 * Builds the card of one event entirely in its constructor, from the organizer's state at that
 * moment. A running event gets a button that calls onPlay, any other a timer built with
 * begins_in_x. The layout is not revised later, so a change of state needs a new item.
 */
namespace Brambleholt.Ui;

/// <summary>An event in the calendar: its scene, its name, and either the way to it or the time until it begins.</summary>
internal sealed class EventCalendarItem
{
    public const float Height = 138f;

    private const float PictureWidth = 214f;
    private const float ButtonWidth = 176f;

    /// <param name="action">What the button of a running event says.</param>
    public EventCalendarItem(EventOrganizer organizer, string action, Action<EventOrganizer> onPlay)
    {
        var look = organizer.EventAsset?.LoadAsset();
        var isRunning = organizer.State == EventOrganizerState.Active;
        var picture = EventPicture.Build(prizeSize: 62f);
        picture.Show(look, EventLookKeys.CalendarBanner, organizer.HighlightedReward);
        var title = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        title.LocalizedString = EventUtils.GetEventTitle(organizer);
        var subtitle = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        // Without a look, or without a subtitle in it, the line stays empty.
        subtitle.LocalizedString = look is not null && look.TryGetText(EventLookKeys.Subtitle, out var text) ? text : Localization.LiteralEmpty;
        var timer = EventTimer.Build(isRunning ? null : "begins_in_x");
        timer.Show(organizer.CurrentProcess, updateObject: false);
        // Space kept free to the right of the words: 206 for a running event, whose button takes
        // 176 and a margin of 16, otherwise 20.
        var end = isRunning ? ButtonWidth + 30f : 20f;
        Node = new Node(organizer.Identifier, Kit.Panel("card/common"))
        {
            picture.Node.Sized(PictureWidth, Height - 20f).At(TextAnchor.MiddleLeft, 10f),
            new Node("Title", title).AlongTop(42f, 12f, PictureWidth + 26f, end),
            new Node("Subtitle", subtitle).AlongTop(38f, 50f, PictureWidth + 26f, end),
            timer.Node.Sized(isRunning ? 190f : 280f, 40f).At(TextAnchor.LowerLeft, PictureWidth + 24f, 10f),
        };
        if (isRunning)
        {
            var play = Kit.Button("Play", ButtonStyleType.RectangleRoundedGreen, action);
            play.Clicked += () => onPlay(organizer);
            Node.Add(play.Node.Sized(ButtonWidth, 72f).At(TextAnchor.MiddleRight, -16f));
        }

        // Comes last, so that the play button is already among the children.
        Node.InReadingOrder();
    }

    public Node Node { get; }
}
