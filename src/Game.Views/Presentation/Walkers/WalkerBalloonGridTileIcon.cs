/*
 * Builds a gold balloon icon and fills it for one guest. Build makes the nodes and the button;
 * Initialize must follow, as it picks the sprite from the reward's currency and hands the
 * balloon's Collect to the base class.
 */
namespace Brambleholt.Presentation;

/// <summary>A guest's balloon, with what is in it.</summary>
public sealed class WalkerBalloonGridTileIcon : ButtonGridTileIcon
{
    public override bool ComesBack => true;

    public required Picture Filling { get; init; }

    public static GridTileIcon Build()
    {
        var icon = new WalkerBalloonGridTileIcon { Priority = 48, Tweener = new Tweener(), Filling = Kit.Icon() };
        // The same Picture goes into the tree and into Filling, so Initialize can change it
        // without a search.
        GridTileIconTemplates.Finish(icon, Kit.Icon("ui/balloon/gold"), 96f, 106f, [new Node("Filling", icon.Filling).Sized(62f, 62f).At(TextAnchor.MiddleCenter, y: 5f)]);
        icon.Node.Box!.AnchoredPosition = new Vector2(0f, -4f);
        GridTileIconTemplates.AddButton(icon);
        return icon;
    }

    public void Initialize(WalkerBalloon balloon)
    {
        Filling.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(balloon.Reward.ToCurrencyType());
        Initialize(balloon.Collect);
    }
}
