/*
 * Puts the parts list into a book page, with tabs above and the purse below. The constructor lays
 * out the nodes, Initialize hands the game to the list, and OnPopupOpen fills it, so they must run
 * in that order. Release undoes what opening did.
 */
namespace Brambleholt.Ui;

/// <summary>The collection of parts for machines.</summary>
public sealed class PartsPopup : Popup<PartsPopupRequest>
{
    private readonly BookTabs _book = new(BookPage.Parts);

    public PartsPopup() : base(PopupShell.Page("PartsPopup", "parts_title"))
    {
        var content = new Node("Parts");
        List = new PartsCollectionRecyclerScrollRect
        {
            Content = content.RequireBox(),
            ViewTemplate = PartsCollectionItemView.Template,
            Layout = new RecyclerLayout { Cells = 4, Padding = new Insets(24f, 16f, 24f, 16f), Spacing = new Vector2(22f, 26f) },
        };
        // The purse has a strip of its own.
        Shell.Content.With(
            new Node("List", new GraphicRaycastTarget(), new BoxClip(), List) { content }.Filling(bottom: 84f),
            new Node("Empty", EmptyText).Sized(800f, 120f).At(TextAnchor.MiddleCenter));
        Shell.Window.Add(_book.Node.At(TextAnchor.UpperRight, -110f, -24f).AtReadingSide());
        Shell.AddPurseToPage().Node.At(TextAnchor.LowerRight, -24f, 14f).AtReadingSide();
    }

    public PartsCollectionRecyclerScrollRect List { get; }

    public OMBText EmptyText { get; } = Kit.Text("no_parts_yet", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);

    public override string AnalyticsScreenName => "parts";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        Shell.Purse!.Show(CurrencyType.Bolt);
        // Only stores the game; the cards come with List.Show in OnPopupOpen.
        List.Initialize(Game);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.PartsPopup);
        _book.Show(Game, this);
        List.Show(Request.FocusRarity);
        // Has to follow List.Show, which fills Elements. The text appears when Elements is null or
        // empty.
        EmptyText.Node.SetActive(List.Elements is not { Count: > 0 });
    }

    protected override void Release()
    {
        // Matches the push in OnPopupOpen and must name the same source, or the request for an
        // unlimited frame rate would stay in force.
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.PartsPopup);
        List.Hide();
    }
}
