/*
 * Greets a returning player with up to three rows: the advisor's word, cards that count what
 * happened, and larger cards for presents and events. The popup manager is asked for waiting
 * requests that Tells accepts, and Show turns them into the third row. ShowNews rebuilds only the
 * middle row, so it can be called again while the window is open. Rows without content are hidden,
 * and Width and HasMore follow from what is left.
 */
namespace Brambleholt.Ui;

/// <summary>
/// A word from the advisor about somebody in the park, what happened while the player was away, and below it what else would have opened a window of its own: presents that are his
/// already, and events that have begun.
/// </summary>
public sealed class HomecomingView : Component
{
    /// <summary>
    /// Width counts each card with its spacing of 8, so five news cards need 5 × 184 = 920.
    /// </summary>
    private static readonly Vector2 CardSize = new(176f, 66f);
    /// <summary>
    /// With a spacing of 12, three of these need 3 × 310 = 930.
    /// </summary>
    private static readonly Vector2 MoreSize = new(298f, 100f);

    private static readonly Vector2 WordSize = new(720f, 62f);

    private readonly OMBText _words = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly Picture _advisor = Kit.Icon();
    private readonly Node _word;
    private readonly Node _news = Kit.Row("News", 8f);
    private readonly Node _more = Kit.Row("More", 12f);

    private HomecomingView()
    {
        _word = new Node("Word")
        {
            new Node("Advisor", _advisor).Sized(62f, 62f).At(TextAnchor.MiddleLeft).AtReadingSide(),
            new Node("Words", _words).Filling(76f, 0f, 0f, 0f).AtReadingSide(),
        }.Fixed(WordSize.X, WordSize.Y);
        _ = new Node("Homecoming", this, new Column { Spacing = 12f, ChildAlignment = TextAnchor.MiddleCenter }) { _word, _news, _more };
    }

    /// <summary>So many fit; the others have windows of their own.</summary>
    public const int MostTold = 3;

    /// <summary>
    /// Further news is dropped, so the order of the calls in ShowNews decides what is left out.
    /// </summary>
    private const int MostNews = 5;

    /// <summary>A card has room for so many kinds; a festival's heap of them is worth a window.</summary>
    private const int MostGifts = 3;

    /// <summary>
    /// Holds what the last Show found; ask only after it.
    /// </summary>
    public bool HasMore => _more.Active;

    /// <summary>What its rows need.</summary>
    public float Width => Math.Max(_word.Active ? WordSize.X : 0f, Math.Max(_news.Children.Count * (CardSize.X + 8f), _more.Children.Count * (MoreSize.X + 12f)));

    public static HomecomingView Build() => new();

    /// <summary>Whether somebody else tells of it here.</summary>
    public static bool Tells(PopupRequest request) => request
        is EventAnnouncementPopupRequest { IsValid: true }
        || request is ReceiveRewardPopupRequest { DistributeRewards: false, OnCollect: null, Reward: { } present } && CountKinds(present) <= MostGifts;

    /// <param name="word">Null where nobody lives of whom there is something to tell.</param>
    public void Show(TutorialCharacterType advisor, ILocalizedString? word, TimeAway news, IReadOnlyList<PopupRequest> waiting, PopupManager popups, Action askForGrownBabies)
    {
        foreach (var old in _more.Children.ToArray()) old.Destroy();
        // Hiding the row also takes its 720 out of Width.
        _word.SetActive(word is not null);
        _advisor.Sprite = advisor.GetPicture("ring");
        _words.LocalizedString = word;
        ShowNews(news, askForGrownBabies);
        foreach (var request in waiting)
        {
            if (request is ReceiveRewardPopupRequest present) _more.Add(BuildPresent(present));
            else if (request is EventAnnouncementPopupRequest announcement) _more.Add(BuildInvitation(announcement, popups));
        }

        // Goes by the requests handed in, so these should be ones that Tells has accepted; another
        // kind would get no card here and still switch the row on.
        _more.SetActive(waiting.Count > 0);
    }

    /// <summary>Some of it may have been settled from here.</summary>
    public void ShowNews(TimeAway news, Action askForGrownBabies)
    {
        // The old cards must be gone first, since both the limit in AddNews and the check at the
        // end count the children.
        foreach (var old in _news.Children.ToArray()) old.Destroy();
        // Most important first. If all seven have something to tell, the first five are shown, and
        // the finished works and the free chest are left out.
        AddNews("ui/family/basket", "away_baskets", news.StirringBaskets);
        // The only card that can be tapped, which is why it alone passes an action.
        AddNews("ui/sign/upgrade", "away_grown", news.GrownBabies, askForGrownBabies);
        AddNews("currency/Cash", "away_tills", news.Coins);
        AddNews("currency/Appeal", "away_grateful", news.GratefulHomes);
        AddNews("currency/Vegetable", "away_hungry", news.HungryHomes);
        AddNews("currency/Crane", "away_finished", news.FinishedWorks);
        // A yes or no made into an amount: 1 gives a card, 0 is skipped.
        AddNews("chest/Free", "free_chest", news.HasFreeChest ? 1 : 0);
        _news.SetActive(_news.Children.Count > 0);
    }

    /// <summary>
    /// Currencies with a value of 0 don't count. Two things and one currency make 3 and pass in
    /// Tells; a second currency makes 4, and the present isn't told here.
    /// </summary>
    private static int CountKinds(Reward reward) => reward.Things.Count() + reward.Currencies.Rewards.Count(static currency => currency.Value != 0);

    private void AddNews(string picture, string nameKey, long amount, Action? clicked = null)
    {
        // Nothing to tell, or no room left.
        if (amount <= 0 || _news.Children.Count == MostNews) return;
        var number = Kit.Text(FontSize.Size22, TextStyleType.GreenDarkDefault, minSize: FontSize.Size18);
        number.LocalizedString = Localization.Integer(amount);
        var card = new Node(nameKey, Kit.Panel(clicked is null ? "card/plain" : "card/rare"))
        {
            new Node("Icon", Kit.Icon(picture)).Sized(44f, 44f).At(TextAnchor.MiddleLeft, 8f).AtReadingSide(),
            new Node("Words")
            {
                new Node("Amount", number).AlongTop(34f, 5f),
                new Node("Name", Kit.Text(nameKey, FontSize.Size18, TextStyleType.BrownDefault, minSize: FontSize.Size18)).AlongBottom(26f, 6f),
            }.Filling(54f, 0f, 6f, 0f).AtReadingSide(),
        }.Fixed(CardSize.X, CardSize.Y);
        _news.Add(card);
        // Cards without an action get no button, and the plain look chosen above tells them apart.
        if (clicked is null) return;
        var touch = new Button();
        touch.Clicked += clicked;
        card.Add(touch);
    }

    /// <summary>
    /// Shows the present and nothing more: there is no button, and the request isn't opened from
    /// here. That is why Tells accepts only requests that have no rewards left to hand out and no
    /// OnCollect, as neither would be carried out.
    /// </summary>
    private static Node BuildPresent(ReceiveRewardPopupRequest present)
    {
        var words = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        // A present without a text of its own gets a general one.
        words.LocalizedString = present.SubTitleText ?? Localization.Key("come_back_reward");
        return new Node("Present", Kit.Panel("card/rare"))
        {
            new Node("Words", words).AlongTop(44f, 8f, 14f, 14f),
            Kit.Row("Gifts", 10f, [.. RewardRow.BuildAll(present.Reward!, 250f)]).AlongBottom(40f, 8f, 14f, 14f),
        }.Fixed(MoreSize.X, MoreSize.Y);
    }

    private static Node BuildInvitation(EventAnnouncementPopupRequest announcement, PopupManager popups)
    {
        // The look is read at once for the banner and the title, so the announcement must have its
        // asset loaded; Tells lets only valid ones through.
        var look = announcement.Announcement.LoadedAsset;
        var (picture, title, touch) = (EventPicture.Build(), Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18), new Button());
        picture.Show(look, EventLookKeys.AnnouncementBanner);
        title.LocalizedString = look.GetText(EventLookKeys.Title);
        var card = new Node("Event", Kit.Panel("card/rare"), new GraphicRaycastTarget(), touch)
        {
            picture.Node.Sized(136f, 76f).At(TextAnchor.MiddleLeft, 12f).AtReadingSide(),
            new Node("Title", title).Filling(156f, 8f, 10f, 8f).AtReadingSide(),
        }.Fixed(MoreSize.X, MoreSize.Y);
        touch.Clicked += () =>
        {
            // The card stays after a tap, so a second tap must not queue the same announcement
            // again.
            if (popups.IsPopupRequested(announcement)) return;
            popups.RequestInActiveSequence(announcement);
            // Queueing comes first, so that the announcement is there when the next popup is
            // looked for.
            popups.TryOpenNextPopup();
        };
        return card;
    }
}
