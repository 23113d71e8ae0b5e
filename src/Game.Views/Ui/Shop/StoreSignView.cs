/*
 * Builds a clickable panel of fixed size once, and afterwards changes just its visibility and its
 * tag. Update works out both from the shop and the running events, and nothing here listens for
 * changes, so the owner has to call it again when a sale, a free offer or the shop's unlocking
 * should show. A click plays a sound here; where it leads is up to whoever subscribes to Touch.
 */
namespace Brambleholt.Ui;

/// <summary>Below the departments, the way to the Rangers' Store. It says when something there is free, or on sale.</summary>
public sealed class StoreSignView : Component
{
    public const float Height = 88f;

    private const float Width = 560f;

    private readonly OMBText _news = Kit.Text(FontSize.Size22, TextStyleType.BordeauxSh, minSize: FontSize.Size18);
    private readonly Node _tag;

    private StoreSignView()
    {
        Touch.Clicked += static () => AudioManager.PlayClip(Clip.Click);
        _tag = new Node("News", Kit.Panel("button/red/small")) { new Node("Text", _news).Filling(10f, 4f, 10f, 1f) };
        _ = new Node("RangersStore", Kit.Panel("card/legendary"), Touch, this)
        {
            new Node("Token", Kit.Icon("currency/WildlifeToken")).Sized(66f, 66f).At(TextAnchor.MiddleLeft, 18f),
            new Node("Name", Kit.Text("rangers_store", FontSize.Size40, TextStyleType.BordeauxSh, minSize: FontSize.Size22)).Filling(92f, 14f, 92f, 10f),
            new Node("Next", Kit.Icon("ui/round/green")) { new Node("Sign", Kit.Icon(Kit.OnwardSign)).Filling(10f, 11f, 10f, 9f) }.Sized(50f, 50f).At(TextAnchor.MiddleRight, -20f),
            _tag.Sized(116f, 36f).At(TextAnchor.UpperRight, -70f, 14f),
        }.InReadingOrder().Sized(Width, Height);
    }

    public Button Touch { get; } = new();

    public static StoreSignView Build() => new();

    /// <param name="isWanted">The departments are shown, too.</param>
    public void Update(Game game, bool isWanted)
    {
        var shop = game.ShopManager;
        Node.SetActive(isWanted && shop.IsUnlocked);
        // A running bundle event counts as a sale even while neither gold nor cash is reduced.
        var isOnSale = shop.FindSale(CurrencyType.Gold) is not null
            || shop.FindSale(CurrencyType.Cash) is not null
            || game.EventDirector.GetActiveEvent<ContentPackEvent>() is not null;
        _tag.SetActive(shop.FreeOfferAvailable || isOnSale);
        // Free wins over sale when both apply. With neither, the sale wording is set all the same,
        // but the tag is hidden then.
        _news.LocalizedString = (shop.FreeOfferAvailable ? SaleBannerType.Free : SaleBannerType.Sale).ToLocalizedString();
    }
}
