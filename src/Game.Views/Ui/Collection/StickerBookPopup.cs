/*
 * Shows the sticker collections as pages to turn, each beside the building it earns, or all
 * stickers in one scrolling row. _index picks the page, and whatever changes it calls Show, which
 * rebuilds the stickers and refreshes texts, buttons and badges. ToggleOverview swaps page and
 * row, so that one of them is visible at a time, and OpenPage leads from a sticker in the row back
 * to its page. Sticker nodes are made anew for each showing and destroyed by Clear.
 */
namespace Brambleholt.Ui;

/// <summary>Four or six stickers a page, and a statue for whoever has them all. A second look shows every sticker there is.</summary>
public sealed class StickerBookPopup : Popup<StickerBookPopupRequest>
{
    /// <summary>
    /// Width and height of a cell in the page's grid. The stickers are built 10 narrower and 8
    /// lower, 186 by 206, which leaves the gaps between them.
    /// </summary>
    private const float StickerWidth = 196f;
    private const float StickerHeight = 214f;

    private readonly BookTabs _book = new(BookPage.Stickers);
    private readonly Node _stickers = new("Stickers");
    /// <summary>
    /// The container inside the scroll row that receives the stickers; _overview is the outer node
    /// that is shown and hidden.
    /// </summary>
    private readonly Node _all;
    private readonly Node _overview;
    private readonly Node _page = new("Page");
    private readonly GridObjectImage _statue = GridObjectImage.Build();
    private readonly OMBText _statueName = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _name = Kit.Text(FontSize.Size40, TextStyleType.BordeauxSh, minSize: FontSize.Size22);
    private readonly OMBText _progress = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _pageNumber = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
    private readonly BadgeView _newBefore = Kit.Badge("New");
    private readonly BadgeView _newAfter = Kit.Badge("New");
    /// <summary>
    /// Counts from zero and must stay within Pages, because Page reads it unchecked. Turn clamps
    /// it, and OnPopupOpen raises a failed search to 0.
    /// </summary>
    private int _index;

    public StickerBookPopup() : base(PopupShell.Page("StickerBookPopup", "sticker_book"))
    {
        (_overview, _all) = Kit.ScrollRow("Overview", 14f, new Insets(30f, 10f, 30f, 10f));
        Previous.Node.Add(_newBefore.Node.At(TextAnchor.UpperRight, 6f, 6f));
        Next.Node.Add(_newAfter.Node.At(TextAnchor.UpperRight, 6f, 6f));
        Collect.Clicked += OnCollectClicked;
        // The lambda reads _index at each tap, so it turns from the page then open.
        Previous.Clicked += () => Turn(_index - 1);
        Next.Clicked += () => Turn(_index + 1);
        Overview.Clicked += ToggleOverview;
        _page.With(
            new Node("Paper", Kit.Panel("window"))
            {
                _stickers.Sized(3f * StickerWidth, 2f * StickerHeight).At(TextAnchor.MiddleCenter, 0f, -24f),
                new Node("Name", _name).AlongTop(54f, 20f, 40f, 40f),
            }.Sized(690f, 550f).At(TextAnchor.MiddleCenter, -150f, 0f),
            new Node("Reward", Kit.Panel("card/common"))
            {
                new Node("Glow", Kit.Icon("ui/glow")).Filling(10f, 140f, 10f, 10f),
                _statue.Node.Filling(20f, 178f, 20f, 20f),
                new Node("Name", _statueName).AlongBottom(34f, 142f, 12f, 12f),
                new Node("Progress", _progress).AlongBottom(40f, 98f, 12f, 12f),
                Collect.Node.Sized(230f, 72f).At(TextAnchor.LowerCenter, 0f, 18f),
            }.Sized(270f, 440f).At(TextAnchor.MiddleCenter, 350f, 20f),
            Previous.Node.At(TextAnchor.MiddleCenter, -535f, 0f),
            Next.Node.At(TextAnchor.MiddleCenter, 535f, 0f),
            new Node("Number", _pageNumber).Sized(200f, 40f).At(TextAnchor.MiddleCenter, 350f, -230f)).InReadingOrder();
        Shell.Content.With(_page.Filling(), _overview.Filling(0f, 90f, 0f, 90f), Overview.Node.Sized(220f, 56f).At(TextAnchor.LowerRight, -24f, 14f).AtReadingSide());
        Shell.Window.Add(_book.Node.At(TextAnchor.UpperRight, -110f, -24f).AtReadingSide());
    }

    public OMBButton Previous { get; } = Kit.SignButton("Previous", ButtonStyleType.BackButton, Kit.BackwardSign, 76f);

    public OMBButton Next { get; } = Kit.SignButton("Next", ButtonStyleType.BackButton, Kit.OnwardSign, 76f);

    public OMBButton Collect { get; } = Kit.Button("Collect", ButtonStyleType.RectangleRoundedGreen, "collect", FontSize.Size30);

    public OMBButton Overview { get; } = Kit.Button("ShowAll", ButtonStyleType.StickerBookOverviewButton, "all_stickers", FontSize.Size22);

    public override string AnalyticsScreenName => "sticker_book";

    private IReadOnlyList<StickerCollection> Pages => Game.StickerBookManager.StickerCollections;

    private StickerCollection Page => Pages[_index];

    /// <summary>First it lies in the warehouse, then it is shown. Whoever has had it can buy more.</summary>
    public void OnCollectClicked()
    {
        var page = Page;
        // On success the reward has already gone through the distributor, so the popup is told not
        // to distribute it again.
        if (page.TryCollectReward(Game.RewardDistributor))
        {
            PopupManager.RequestInActiveSequence(
                new ReceiveRewardPopupRequest(page.Reward, CurrenciesEarnedReason.StickerBook, WarehouseSource.StickerBook, enqueue: false)
                {
                    DistributeRewards = false,
                });
            // Redraws the page so that the button changes from "collect" to "get_extra".
            Show();
        }
        else if (page.IsRewarded)
        {
            // Reached when there is nothing left to collect on a rewarded page: the tap opens the
            // popup for the building instead. A page neither collectable nor rewarded ignores the
            // call.
            PopupManager.RequestInActiveSequence(new BuildingPopupRequest(page.Properties.BuildingReward));
        }
    }

    public override void OnBackButtonPressed()
    {
        // The first press leaves the overview, and only a press on a page reaches the base class.
        if (_overview.Active) ToggleOverview();
        else base.OnBackButtonPressed();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // A requested collection wins over news; otherwise the first page with news opens. Where
        // neither is found IndexOf gives -1, and Max makes that the first page.
        _index = Math.Max(0, Request.Collection is { } wanted ? Pages.IndexOf(wanted) : Pages.IndexOf(Pages.FirstOrDefault(static page => page.HasNews)));
        _overview.SetActive(false);
        _page.SetActive(true);
        Show();
    }

    protected override void OnPopupClosed()
    {
        Clear(_stickers);
        Clear(_all);
        base.OnPopupClosed();
    }

    private void Turn(int index)
    {
        // With five pages, Turn(5) stays on index 4 and Turn(-1) on 0.
        _index = Math.Clamp(index, 0, Pages.Count - 1);
        AudioManager.PlayClip(Clip.Woosh, volumeScale: 0.4f);
        Show();
    }

    private void Show()
    {
        var page = Page;
        _name.LocalizedString = page.LocalizedName;
        Clear(_stickers);
        // Four look best as a square.
        var columns = page.Stickers.Count > 4 ? 3 : 2;
        // Centres two columns in an area three wide: (3 - 2) * 196 / 2 leaves 98 on either side.
        // With three columns it is 0.
        var margin = (3 - columns) * StickerWidth / 2f;
        for (var i = 0; i < page.Stickers.Count; i++)
        {
            // The remainder gives the column and the whole quotient the row. Of six stickers, i =
            // 4 lands in column 1, row 1, at 196 across and 214 down. Building with setSeen also
            // marks new stickers on this page as seen.
            _stickers.Add(
                StickerView.Build(page.Stickers[i], StickerWidth - 10f, StickerHeight - 8f, setSeen: true)
                    .At(TextAnchor.UpperLeft, margin + i % columns * StickerWidth, -(i / columns) * StickerHeight));
        }

        _stickers.InReadingOrder();
        _statue.Initialize(page.Properties.BuildingReward);
        _statueName.LocalizedString = page.Properties.BuildingReward.LocalizedName;
        _progress.LocalizedString = GridObjectTexts.OutOf(page.CollectedStickers, page.Stickers.Count);
        // Stays enabled after the reward is taken, as long as the page is complete, because the
        // same button then leads to buying more.
        Collect.Interactable = page.IsComplete;
        Collect.Texts[0].LocalizedString = Localization.Key(page.IsRewarded ? "get_extra" : "collect");
        _pageNumber.LocalizedString = GridObjectTexts.OutOf(_index + 1, Pages.Count);
        Previous.Node.SetActive(_index > 0);
        Next.Node.SetActive(_index < Pages.Count - 1);
        // The open page is in neither count. At index 2 of five, this one covers pages 0 and 1,
        // and the badge on Next covers 3 and 4.
        _newBefore.SetAmount(Pages.Take(_index).Count(static other => other.HasNews));
        _book.Show(Game, this);
        _newAfter.SetAmount(Pages.Skip(_index + 1).Count(static other => other.HasNews));
    }

    private void ToggleOverview()
    {
        // The state to switch to, not the present one.
        var isShown = !_overview.Active;
        _overview.SetActive(isShown);
        _page.SetActive(!isShown);
        Overview.Texts[0].LocalizedString = Localization.Key(isShown ? "sticker_pages" : "all_stickers");
        // Emptied in both directions, so the row is built from the current stickers each time it
        // opens and holds none while a page is shown.
        Clear(_all);
        if (!isShown) return;
        // Sorted by the translated name under the player's culture, so the order changes with the
        // language.
        foreach (var sticker in Game.StickerBookManager.Stickers.OrderBy(static sticker => Localization.Translate(sticker.Species.LocalizedName), StringComparer.CurrentCulture))
        {
            // Looking through the overview doesn't use up the news; a sticker counts as seen only
            // once its page is shown.
            var view = StickerView.Build(sticker, 220f, 280f, setSeen: false);
            var touch = new Button();
            touch.Clicked += () => OpenPage(sticker);
            view.Add(touch);
            _all.Add(view.Fixed(220f, 280f));
        }
    }

    private void OpenPage(Sticker sticker)
    {
        // A sticker may belong to no collection. The player is told so, and the overview stays
        // open behind the message.
        if (Pages.FirstOrDefault(page => page.Stickers.Contains(sticker)) is not { } page)
        {
            PopupManager.RequestInActiveSequence(new GenericPopupRequest("sticker_without_collection")
                .SetTexts(sticker.Species.LocalizedName, Localization.Key("this_animal_sticker_is_not_part_of_a_sticker_collection"))
                .SetGreenOkButton());
            return;
        }

        // The index must be set before Show draws the page. Only stickers in the overview lead
        // here, so the toggle closes it.
        _index = Pages.IndexOf(page);
        ToggleOverview();
        Show();
    }

    private static void Clear(Node parent)
    {
        // Loops over a copy, because destroying a child may change Children during the loop.
        foreach (var old in parent.Children.ToArray()) old.Destroy();
    }
}
