/*
 * Explains a festival with three picture steps and lists the ways to earn its points as cards to
 * touch. The constructor lays out what stays the same: the steps, the row of block kinds and three
 * empty rows for the ways. Each opening fills the steps, shows the block row only if the festival
 * has a dig, and builds the way cards anew from the festival's rewarded actions. A touched card
 * leads either to the tasks tab or to wherever the quest factory sends a quest of that type.
 */
namespace Brambleholt.Ui;

/// <summary>Explains a festival in three pictures, and shows all that brings its points: each leads to where it is done.</summary>
public sealed class MilestonesEventInfoPopup : Popup<MilestonesEventInfoPopupRequest>
{
    private const float Width = 940f;
    /// <summary>
    /// Four cards of 216 with three gaps of 8 take 888 and fit into Width; a fifth would not.
    /// </summary>
    private const int WaysInRow = 4;

    /// <summary>
    /// Block serves both as the node's name and as a part of the picture's path, so it has to match
    /// the sprite folders.
    /// </summary>
    private static readonly (string Block, string TextKey)[] Blocks =
    [
        ("sand", "dig_block_sand"),
        ("stone", "dig_block_stone"),
        ("metal", "dig_block_metal"),
        ("crate", "dig_block_crate"),
    ];

    /// <summary>
    /// Made once and only refilled by Show on each opening, so the index passed to Show must be
    /// from 0 to 2.
    /// </summary>
    private readonly (Picture Picture, OMBText Text)[] _steps =
    [
        .. Enumerable.Range(0, 3)
            .Select(static _ => (Kit.Icon(), Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18))),
    ];
    private readonly Node _blocks;
    private readonly Node[] _ways = [Kit.Row("Ways", 8f), Kit.Row("MoreWays", 8f), Kit.Row("LastWays", 8f)];

    public MilestonesEventInfoPopup() : base(new PopupShell("MilestonesEventInfoPopup", Width, 0f))
    {
        var steps = Kit.Row("Steps", 6f);
        foreach (var (place, (picture, text)) in _steps.Index())
        {
            // An arrow goes before each step but the first, which gives two arrows between three
            // steps.
            if (place > 0) steps.Add(new Node("Arrow", Kit.Icon(Kit.OnwardSign)).Fixed(40f, 40f));
            steps.Add(
                new Node("Step", Kit.Panel("card/rare"))
                {
                    new Node("Picture", picture).Sized(120f, 84f).At(TextAnchor.UpperCenter, 0f, -12f),
                    new Node("Text", text).AlongBottom(60f, 10f, 12f, 12f),
                }.Fixed(250f, 168f));
        }

        _blocks = Kit.Row("Blocks", 8f, [.. Blocks.Select(static block => new Node(block.Block, Kit.Panel("card/plain"))
        {
            new Node("Picture", Kit.Icon($"dig/{block.Block}/15")).Sized(46f, 46f).At(TextAnchor.MiddleLeft, 10f),
            new Node("Text", Kit.Text(block.TextKey, FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18)).Filling(64f, 2f, 8f, 0f),
        }.InReadingOrder().Fixed(205f, 62f))]);
        Shell.FitHeight(
            12f,
            steps,
            _blocks,
            new Node("All", Kit.Text("festival_ways", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18))
                .Preferring(Width - 100f, 36f),
            _ways[0],
            _ways[1],
            _ways[2]);
    }

    public override string AnalyticsScreenName => "milestones_event_info";

    protected override void OnPopupOpen(PopupRequest request)
    {
        var festival = Request.MilestonesEvent;
        var isDig = festival.Dig is not null;
        Shell.Title.LocalizedString = EventUtils.GetEventTitle(festival);
        // In a festival with a dig the first step shows the currency earned and the second the one
        // that counts as points. Others go from the currency earned to a gift sign. The third step
        // is the grand prize either way.
        Show(0, CurrencySpriteAssetCollection.GetCurrencySprite(festival.Kind.Earned), isDig ? "dig_step_tools" : "festival_step_points");
        Show(1, isDig ? CurrencySpriteAssetCollection.GetCurrencySprite(festival.Kind.Points) : Sprites.Get("ui/sign/gift"), isDig ? "dig_step_fossils" : "festival_step_gifts");
        Show(2, RewardPicture.OfFirst(festival.GrandPrize).Picture, "festival_step_prize");
        _blocks.SetActive(isDig);
        // Cards of the previous opening must go first, as the rows outlive it and new cards are
        // added to whatever they hold.
        foreach (var old in _ways.SelectMany(static row => row.Children).ToArray()) old.Destroy();
        // Several rewards may be tied to the same action, for instance with different amounts;
        // each action should get just one card.
        var actions = festival.Properties.ActionBasedRewards.Select(static reward => reward.ActionType).Distinct();
        // Tasks come first and chests last, with the actions in between. An action that has no
        // quest type of its own leads to collecting profit, so its card still goes somewhere.
        Node[] ways =
        [
            BuildWay("Tasks", Sprites.Get("ui/sign/list"), Localization.Key("festival_tasks"), () => ShowTasks(festival)),
            .. actions.Select(action => BuildWay(action.ToLocalizedString(), QuestFactory.ToQuestType(action) ?? QuestType.CollectProfit)),
            BuildWay(MilestonesEventCurrencyInfoItemType.OpenChests.ToLocalizedString(), QuestType.OpenSilverChest),
        ];
        // Cards 0 to 3 go to the first row and 4 to 7 to the second. Everything from 8 on goes to
        // the last row, which may grow longer than four: place 13 gives 13 / 4 = 3, held at 2.
        // Nothing is dropped.
        foreach (var (place, way) in ways.Index()) _ways[Math.Min(_ways.Length - 1, place / WaysInRow)].Add(way);
    }

    private void Show(int step, Sprite? picture, string textKey) => (_steps[step].Picture.Sprite, _steps[step].Text.LocalizedString) = (picture, Localization.Key(textKey));

    private void ShowTasks(MilestonesEvent festival)
    {
        // Closing must come before the request, or the newly requested popup could be closed along
        // with the others.
        PopupManager.CloseAllOpenPopups();
        festival.RequestEventPopup(new MilestonesEventPopupRequestData(MilestonesEventTab.Tasks));
    }

    /// <summary>
    /// The quest made here serves only to look up a picture for its type; it isn't given to the
    /// player. The touch itself goes by type through ShowWay.
    /// </summary>
    private Node BuildWay(ILocalizedString deed, QuestType quest) =>
        BuildWay(quest.ToString(), QuestPictures.Get(new QuestProperties("", quest)), deed, () => Game.QuestFactory.ShowWay(quest));

    private static Node BuildWay(string id, Sprite? picture, ILocalizedString deed, Action go)
    {
        // The button is handed to the card's own node, so the card as a whole takes the touch and
        // not just its text.
        var (name, touch) = (Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18), new Button());
        name.LocalizedString = deed;
        touch.Clicked += go;
        return new Node(id, Kit.Panel("card/common"), touch)
        {
            new Node("Picture", Kit.Icon(picture)).Sized(40f, 40f).At(TextAnchor.MiddleLeft, 8f),
            new Node("Name", name).Filling(52f, 2f, 4f, 0f),
        }.InReadingOrder().Fixed(216f, 60f);
    }
}
