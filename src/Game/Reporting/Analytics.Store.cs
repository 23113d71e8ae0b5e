namespace Brambleholt.Reporting;

/// <summary>What is offered, and what is bought. Whatever tells who has paid stays with the store.</summary>
public static partial class Analytics
{
    public static void PurchaseBegun(string product) => Tell("purchase_intent", With("item", product));

    /// <summary>The player has what he paid for.</summary>
    public static void PurchaseCompleted(Purchase purchase) => LogEvent("in_app_purchase", AnalyticsSinks.InHouse,
        With("iap_identifier", purchase.Product.Identifier),
        With("iap_dollar_price", purchase.Product.DollarPrice),
        With("iap_price", purchase.Product.Price),
        With("iap_euro_price", purchase.Product.EuroPrice),
        With("iap_currency_code", purchase.Product.CurrencyCode));

    /// <param name="deed">As in "started", "expired" or "purchased".</param>
    public static void SpecialDeal(string deed, string identifier, string product) => Tell($"special_deal_{deed}", With("id", identifier), With("iap", product));

    public static void ContentPackPurchased(string product) => Tell("content_pack_purchased", With("iap", product));

    /// <param name="price">Of something that was earned.</param>
    public static void ContentPackPurchased(string variant, Currency price) =>
        Tell("content_pack_purchased", With("id", variant), With("virtual_currency_name", price.Name), With("value", price.Value));

    /// <summary>The small gift for a film, on the display.</summary>
    /// <param name="deed">"show" or "clicked".</param>
    public static void FilmButton(string deed) => Tell($"hud_countdown_timer_{deed}");

    /// <summary>By name and password, and never by which.</summary>
    public static void Login() => Tell("login", With("method", "UsernamePassword"));
}
