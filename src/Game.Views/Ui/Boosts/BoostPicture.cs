/*
 * Builds the square picture of a boost: a large icon for what it improves, a small sign for the
 * way it does so, and a badge if there is a text for it. Build asks GetPicture for the large icon
 * and layers the rest on the same node. Nothing is kept between calls.
 */
namespace Brambleholt.Ui;

/// <summary>What a boost is about, with how much better it makes that.</summary>
public static class BoostPicture
{
    public static Node Build(PurchasableBoostProperties boost, float size)
    {
        var node = new Node("Boost") { new Node("Icon", Kit.Icon(GetPicture(boost.BoostingType))).Filling() }.Fixed(size, size);
        // Types other than these three share the general boost sign.
        var kind = Kit.Icon(boost.BoostType switch
        {
            PurchasableBoostType.SpeedUp => "ui/sign/speed",
            PurchasableBoostType.Discount => "ui/sign/discount",
            PurchasableBoostType.Collect => "ui/sign/check",
            _ => "ui/sign/boost",
        });
        // The sign scales with the picture: at size 78 it is 32.76 wide, at 104 it is 43.68. The
        // badge further down keeps 78 by 32 whatever the size, so it weighs more on a small
        // picture.
        node.Add(new Node("Kind", kind).Sized(size * 0.42f, size * 0.42f).At(TextAnchor.UpperRight, size * 0.08f, size * 0.06f));
        // Without a badge text the picture is finished here, and no empty pill is added.
        if (boost.BadgeText is not { } words) return node;
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        text.LocalizedString = words;
        node.Add(new Node("Badge", Kit.Panel("pill")) { new Node("Text", text).Filling(6f, 1f, 6f, 1f) }.Sized(78f, 32f).At(TextAnchor.LowerCenter, 0f, -8f));
        return node;
    }

    /// <summary>
    /// A type without its own arm gets the trash sign instead of an exception, so a new type needs
    /// an arm here to be recognisable.
    /// </summary>
    public static string GetPicture(PurchasableBoostBoostingType type) => type switch
    {
        PurchasableBoostBoostingType.ProduceSoap => "currency/Soap",
        PurchasableBoostBoostingType.ProduceBrooms => "currency/Broom",
        PurchasableBoostBoostingType.ProduceGrease => "currency/Grease",
        PurchasableBoostBoostingType.ProduceDrills => "currency/Drill",
        PurchasableBoostBoostingType.ProduceWater => "currency/Water",
        PurchasableBoostBoostingType.ProduceVegetables => "currency/Vegetable",
        PurchasableBoostBoostingType.ProduceMeat => "currency/Meat",
        PurchasableBoostBoostingType.ProduceFish => "currency/Fish",
        PurchasableBoostBoostingType.EntranceProfit => "currency/Cash",
        PurchasableBoostBoostingType.AttractionPopularity => "currency/Appeal",
        PurchasableBoostBoostingType.AttractionMusic => "ui/sign/music",
        PurchasableBoostBoostingType.AttractionShow => "ui/sign/show",
        PurchasableBoostBoostingType.UpgradeFacilities => "ui/sign/upgrade",
        PurchasableBoostBoostingType.GiftShop => "ui/sign/gift",
        PurchasableBoostBoostingType.BuildRareDecorations => "ui/sign/tree",
        PurchasableBoostBoostingType.GuideGuest => "ui/sign/people",
        PurchasableBoostBoostingType.FacilityProfit => "ui/sign/shop",
        _ => "ui/sign/trash",
    };
}
