/*
 * Builds the store card of one bundle, with prices that can be used right there. Tapping the card
 * or its info button requests the popup with all of the contents, which gets the pack and the
 * variant and finds the offer by itself. The card keeps the layout it was built with; the store
 * page builds new ones when its offers change.
 */
namespace Brambleholt.Ui;

/// <summary>A bundle on the shelf: its showpiece, and who comes with it. A tap shows all of it.</summary>
public static class ContentPackView
{
    private const float Width = 372f;
    private const float PricesWidth = 236f;

    /// <summary>Each theme has its own colours.</summary>
    private static readonly Dictionary<ContentPackType, (BannerGradientType Colors, string Pattern)> Grounds = new()
    {
        [ContentPackType.SpringFeverBundle] = (BannerGradientType.BundleSpringFeverBackground, "leaves"),
        [ContentPackType.UnderwaterRealmsBundle] = (BannerGradientType.BundleUnderwaterRealmsBackground, "gems"),
        [ContentPackType.LostJungleBundle] = (BannerGradientType.BundleLostJungleBackground, "leaves"),
        [ContentPackType.ArcticAuroraBundle] = (BannerGradientType.BundleArcticAuroraBackground, "stars"),
    };

    public static Node Build(Game game, ContentPackOffer offer)
    {
        var (pack, variant, prices) = (offer.Pack, offer.Variant, new ContentPackPrices());
        // The offer is looked up by pack and variant whenever the prices ask, so a purchase
        // doesn't rest on the offer this card was built from.
        prices.Show(game, () => game.ContentPackShelf.Find(pack, variant), PricesWidth);
        var (info, touch) = (Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", 56f), new Button());
        info.Clicked += ShowAll;
        touch.Clicked += ShowAll;
        // A type without an entry in Grounds gets yellow with paws, so a new bundle can be shown
        // before it has colours of its own.
        var (colors, pattern) = Grounds.GetValueOrDefault(pack.ContentPackEventType, (BannerGradientType.Yellow, "paws"));
        var card = StoreCard.Build(
            pack.ContentPackEventType.ToString(), "legendary", Width, glow: false,
            DriftingPattern.BuildGround(colors, pattern).Filling(10f, 12f, 10f, 10f),
            new Node("Rays", Kit.Icon("ui/rays")).Sized(Width - 30f, Width - 30f).At(TextAnchor.MiddleCenter, 0f, 44f),
            new Node("Title", Kit.Text(GetNameKey(pack), FontSize.Size30, TextStyleType.BordeauxSh, minSize: FontSize.Size18)).AlongTop(50f, 16f, 24f, 24f),
            new Node("Showpiece", Kit.Icon(variant.PictureName)).Sized(250f, 190f).At(TextAnchor.MiddleCenter, 0f, 66f),
            Kit.Row("Animals", 10f, [.. variant.Animals.Select(animal => new Node(animal.FullBaseKey, Kit.Icon(animal.PictureName)).Fixed(96f, 84f))]).AlongBottom(86f, 120f),
            prices.Node.Sized(PricesWidth, ContentPackPrices.ButtonHeight).At(TextAnchor.LowerCenter, 0f, 18f),
            info.Node.At(TextAnchor.LowerRight, -8f, 28f).AtReadingSide());
        // The countdown goes before the ribbon: a new bundle whose sale has an end shows the time
        // and not "new".
        if (offer.Sale?.EndProcess is { } process) card.Add(StoreCard.BuildTime(process));
        else if (pack.ShowIsNew) card.Add(StoreCard.BuildRibbon("new", 200f));
        card.Add(touch);
        return card;

        void ShowAll() => game.PopupManager.RequestInActiveSequence(new ContentPackPopupRequest(pack, variant));
    }

    /// <summary>
    /// The key contains the enum member's name, such as bundle.LostJungleBundle, so renaming a
    /// member changes which text is looked up. The popup takes its title from here, too.
    /// </summary>
    public static string GetNameKey(ContentPackProperties pack) => $"bundle.{pack.ContentPackEventType}";
}
