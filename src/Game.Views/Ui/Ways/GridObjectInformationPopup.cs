/*
 * Builds its layout once in the constructor and refills the same nodes whenever it opens.
 * OnPopupOpen picks the building or the habitat object out of the request, and the Show overload
 * for that type fills picture, badges and statistics from its own sources. Both then pass name,
 * rarity and ways to the last Show overload, which sets the title, the card and one tile per way.
 */
namespace Brambleholt.Ui;

/// <summary>What something looks like and is good for, and all the ways to get it.</summary>
public sealed class GridObjectInformationPopup : Popup<GridObjectInformationPopupRequest>
{
    private const float FactsWidth = 600f;

    private readonly Picture _card = Kit.Panel("card/common");
    private readonly GridObjectImage _picture = GridObjectImage.Build();
    private readonly GridObjectCategoryBadgesView _badges = CategoryBadges.Build();
    private readonly OMBText _description = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly StatisticsView _statistics = StatisticsView.Build(FactsWidth);
    private readonly Node _ways = Kit.Row("Ways", 14f);

    public GridObjectInformationPopup() : base(new PopupShell("GridObjectInformationPopup", 980f, 0f))
    {
        var preview = new Node("Preview", _card)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            _picture.Node.Filling(18f, 24f, 18f, 18f),
            _badges.Node.Sized(40f, 128f).At(TextAnchor.UpperLeft, 12f, -12f),
        }.Fixed(270f, 280f).Flexible(width: -1f, height: 1f);
        Shell.FitHeight(
            0f,
            Kit.Row(
                "Overview",
                26f,
                preview,
                Kit.Column("Facts", 14f, _statistics.Node, new Node("Description", _description).Preferring(FactsWidth, 44f), _ways)));
    }

    public override string AnalyticsScreenName => "grid_object_information";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // A building goes first if the request carries both. With neither, no Show runs and the
        // contents stay as they were.
        if (Request.BuildingProperties is { } building) Show(building);
        else if (Request.HabitatGridObjectProperties is { } gridObject) Show(gridObject);
    }

    private void Show(BuildingProperties building)
    {
        _picture.Initialize(building);
        // The true means there is something to show, so the function is called at once. Sprites
        // beyond the number of badge pictures are dropped, and pictures left over are switched
        // off.
        _badges.UpdateBadges(true, () => CategoryBadges.Get(building, Game.Properties.WalkersProperties));
        _statistics.Show(BuildingKindStatistics.Get(building, Game.Properties.FeatureFlagProperties));
        // Rarity is asked for as if unlocked, without looking at the player's level.
        Show(building.LocalizedName, building.GetVisualRarity(isLocked: false), WaysToGet.Find(Game, building));
    }

    private void Show(HabitatGridObjectProperties gridObject)
    {
        _picture.Initialize(gridObject);
        _badges.UpdateBadges(true, () => CategoryBadges.Get(gridObject));
        _statistics.Show(HabitatStatistics.Get(gridObject));
        Show(gridObject.LocalizedKindName, gridObject.GetVisualRarity(), WaysToGet.Find(Game, gridObject));
    }

    private void Show(ILocalizedString name, VisualRarity rarity, IReadOnlyList<WayToGet> ways)
    {
        Shell.Title.LocalizedString = name;
        _card.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(rarity)}");
        _description.LocalizedString = Localization.Key("how_you_get_it");
        // Goes over a copy, because destroying a node can change Children during the loop. Without
        // this step, tiles from an earlier opening would stand beside the new ones.
        foreach (var old in _ways.Children.ToArray()) old.Destroy();
        foreach (var way in ways) _ways.Add(WayTile.Build(way, PopupManager));
    }
}
