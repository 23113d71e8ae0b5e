/*
 * Lists the forms a grand prize can take in a scrolling grid of four columns. The request carries
 * the reward item, and each opening empties the grid and builds one card per candidate, lowest
 * first unlock level first. BuildItem compares the player's level with the candidate's to choose
 * between a plain card and a grey one with a level badge.
 */
namespace Brambleholt.Ui;

/// <param name="grandPrize">What is to be shown in all its forms.</param>
public sealed class ChestGrandPrizeOverviewPopupRequest(RewardItemProperties grandPrize) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public RewardItemProperties GrandPrize => grandPrize;
}

/// <summary>All that a grand prize can be, and from which level on.</summary>
public sealed class ChestGrandPrizeOverviewPopup : Popup<ChestGrandPrizeOverviewPopupRequest>
{
    private readonly Node _grid = new("Grid", new FlowGridLayoutGroup
    {
        CellSize = new Vector2(184f, 190f),
        Spacing = new Vector2(14f, 18f),
        ConstraintCount = 4,
        ChildAlignment = TextAnchor.UpperCenter,
    });

    public ChestGrandPrizeOverviewPopup() : base(new PopupShell("ChestGrandPrizeOverviewPopup", 900f, 600f, "grand_prize_title"))
    {
        var (area, content) = Kit.ScrollColumn("List", 0f, new Insets(0f, 10f, 0f, 10f));
        content.Add(_grid);
        Shell.Content.Add(area.Filling());
    }

    public override string AnalyticsScreenName => "chest_grand_prize_overview";

    protected override void OnPopupOpen(PopupRequest request)
    {
        foreach (var old in _grid.Children.ToArray()) old.Destroy();
        // Passes isReachable: false, unlike the contents popup, which leaves that argument out.
        // Sorting goes by FirstUnlockLevel, while the lock and its badge go by
        // ChestCandidates.GetLevel.
        foreach (var thing in Game.ChestCandidates.GetThings(Request.GrandPrize, isReachable: false).OrderBy(thing => thing.FirstUnlockLevel)) _grid.Add(BuildItem(thing));
    }

    private Node BuildItem(IHaveUnlockLevels thing)
    {
        var level = Game.ChestCandidates.GetLevel(thing);
        // Strictly less: at level 12 a level 12 thing is open, at level 11 it is locked.
        var isLocked = Game.GameState.Level < level;
        // The var pattern matches whatever the cast returns and merely gives it a name, so the
        // default arm is not reached. A thing of a third type would throw at the cast. The lock
        // also goes into the rarity, and so into the choice of card.
        var (key, picture, name, rarity) = thing is BuildingProperties building
            ? (building.BaseKey, $"building/{building.BaseKey}", building.LocalizedName, building.GetVisualRarity(isLocked))
            : ((HabitatGridObjectProperties)thing) is var other ? (other.FullBaseKey, other.PictureName, other.LocalizedName, other.GetVisualRarity(isLocked)) : default;
        var icon = Kit.Icon(picture);
        icon.ApplyMaterial(MaterialAssetCollection.GetAsset(isLocked ? MaterialType.UIClipGreyscale : MaterialType.UIClip));
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = name;
        var node = new Node(key, Kit.Panel($"card/{GridObjectItemView.GetCard(rarity)}"))
        {
            new Node("Picture", icon).Sized(140f, 116f).At(TextAnchor.UpperCenter, 0f, -12f),
            new Node("Name", text).AlongBottom(46f, 8f, 6f, 6f),
        };
        if (!isLocked) return node;
        var number = Kit.Text(FontSize.Size22, TextStyleType.GoldSh, minSize: FontSize.Size18);
        number.LocalizedString = Localization.Integer(level);
        node.Add(new Node("Level", Kit.Icon("currency/XP")) { new Node("Number", number).Filling(8f, 8f, 8f, 8f) }.Sized(60f, 60f).At(TextAnchor.UpperRight, 6f, 6f));
        return node;
    }
}
