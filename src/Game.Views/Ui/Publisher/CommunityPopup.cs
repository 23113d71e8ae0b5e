/*
 * Builds a column of buttons that lead out of the game: one per publisher page, then one for
 * support and one for rating, where those exist. The column is put together once in the
 * constructor, so opening the popup has nothing to fill in. Whoever offers this popup can ask
 * HasAnything first, to avoid showing an empty window.
 */
namespace Brambleholt.Ui;

/// <summary>Pages on which players meet, where somebody helps, and where one may say how one likes it here.</summary>
public sealed class CommunityPopup : Popup<CommunityPopupRequest>
{
    private const float Width = 520f;

    public CommunityPopup() : base(new PopupShell("CommunityPopup", Width + 90f, 0f, "community"))
    {
        var buttons = PublisherAddresses.Pages.Select(BuildPage).ToList();
        if (PublisherAddresses.Support is not null)
        {
            buttons.Add(
                Build(
                    Localization.Key("get_help"),
                    ButtonStyleType.RectangleRoundedBlue,
                    static () => WebPages.Open(PublisherAddresses.Support)));
        }

        // Shown only where there is a store page, but the tap goes to the rating requester, looked
        // up at the time of the tap; without one, nothing happens.
        if (PublisherAddresses.Find("store") is not null)
            buttons.Add(Build(Localization.Key("rating_title"), ButtonStyleType.RectangleRoundedBlue, () => Game.RatingRequester?.Ask()));

        Shell.FitHeight(14f, [.. buttons]);
    }

    public override string AnalyticsScreenName => "community";

    /// <summary>
    /// Must name the same three conditions as the constructor, or the popup could open empty or
    /// stay hidden although it has a button.
    /// </summary>
    public static bool HasAnything => PublisherAddresses.Pages.Count > 0 || PublisherAddresses.Support is not null
        || PublisherAddresses.Find("store") is not null;

    protected override void OnPopupOpen(PopupRequest request)
    {
    }

    private static Node Build(ILocalizedString name, ButtonStyleType style, Action open)
    {
        var button = Kit.Button(Localization.Translate(name), style, new OMBText { Size = FontSize.Size30, MinSize = FontSize.Size18, Touchable = false, LocalizedString = name });
        button.Clicked += open;
        return button.Node.Fixed(Width - 60f, 72f);
    }

    /// <summary>
    /// The visit is counted by place in the list, not by name: index 0 counts as Facebook and later
    /// ones as Instagram, so reordering the pages changes the statistics.
    /// </summary>
    private Node BuildPage((string Name, string Address) page, int index) => Build(Localization.Literal(page.Name), ButtonStyleType.RectangleRoundedGreen, () =>
    {
        if (index == 0) Game.GameStats.SocialStats.FacebookVisited();
        else Game.GameStats.SocialStats.InstagramVisited();
        WebPages.Open(page.Address);
    });
}
