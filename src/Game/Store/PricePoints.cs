/*
 * Turns lines of text into a version and one storage dictionary for each product. Parse takes the
 * cleaned lines from ReadLines, cuts each key at its last dot into group and field, and begins a
 * new product whenever the group changes. SetField then puts the value under the key that
 * StoreProduct uses, and fields it doesn't know become custom properties. Lines that can't be read
 * are passed over, some with a warning, so a caller should look at IsValid before using the
 * result.
 */
using System.Globalization;

namespace Brambleholt.Store;

/// <summary>
/// The list of products as text, "product.field = value" in each line: the one that comes with the game and a server's look
/// alike.
/// </summary>
public sealed record PricePoints(int Version, IReadOnlyList<StorageDictionary> Products)
{
    private const string VersionKey = "version";

    /// <summary>Something else came back when not even the first product is whole.</summary>
    public bool IsValid => Products.Count > 0 && Products[0].Contains(StoreProduct.IdentifierKey) && Products[0].Contains(StoreProduct.PriceKey)
        && Products[0].Contains(StoreProduct.CustomPropertiesKey);

    public static PricePoints Parse(string text)
    {
        var products = new List<StorageDictionary>();
        // Without a version line the version stays -1; one that can't be read makes it 0, because
        // TryParse sets its result even when it fails.
        var (version, group) = (-1, "");
        foreach (var (key, value) in ReadLines(text))
        {
            if (key == VersionKey)
            {
                if (!int.TryParse(value, CultureInfo.InvariantCulture, out version)) Log.Warning($"'{value}' is no version of the price points.");
                continue;
            }

            // "pack.small.name" gives the group "pack.small" and the field "name"; a key without a
            // dot belongs to no product.
            var dot = key.LastIndexOf('.');
            if (dot < 0) continue;
            // Lines of one product must stand together: a, a, b, a makes three products. The count
            // is checked as well because a key such as ".name" has the same empty group as the
            // start.
            if (products.Count == 0 || key[..dot] != group) products.Add(new StorageDictionary());
            group = key[..dot];
            SetField(products[^1], key[(dot + 1)..], value);
        }

        return new PricePoints(version, products);
    }

    /// <summary>In the order in which keys first appear; a later value of the same key counts.</summary>
    private static IEnumerable<KeyValuePair<string, string>> ReadLines(string text)
    {
        var lines = new OrderedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var line in text.Split('\n'))
        {
            // Cuts at the first equals sign, so a value may hold more of them. Blank lines and
            // others without one drop out here.
            if (line.Split('=', 2) is not [var key, var value]) continue;
            if (lines.ContainsKey(key.Trim())) Log.Warning($"The price points name '{key.Trim()}' twice.");
            // A repeated key keeps its first place and takes the new value, so it doesn't split a
            // group. Trim also removes the carriage return of Windows line ends.
            lines[key.Trim()] = value.Trim();
        }

        return lines;
    }

    private static void SetField(StorageDictionary product, string field, string value)
    {
        switch (field)
        {
            case "name": product.Set(StoreProduct.IdentifierKey, value); break;
            case "description": product.Set(StoreProduct.DescriptionKey, value); break;
            case "points": SetPrice(product, value, null, nameof(CurrencyType.WildlifeToken), "{0:N0}"); break;
            case "dollar": SetPrice(product, value, StoreProduct.DollarPriceKey, "USD", "$ {0:0.00}"); break;
            case "euro": SetPrice(product, value, StoreProduct.EuroPriceKey, "EUR", "€ {0:0.00}"); break;
            case "available":
                // Anything but true or false leaves the field unset.
                if (bool.TryParse(value, out var available)) product.Set(StoreProduct.AvailableKey, available);
                break;
            case "type":
                if (value is not ("consumable" or "nonconsumable")) Log.Warning($"'{value}' is no type of product.");
                // An unknown type is warned of and then counts as consumable.
                product.Set(StoreProduct.TypeKey, (int)(value == "nonconsumable" ? IAPType.NonConsumable : IAPType.Consumable));
                break;
            default: product.GetStorageDict(StoreProduct.CustomPropertiesKey).Set(field, value); break;
        }
    }

    /// <summary>Of several currencies the last decides what the player reads.</summary>
    private static void SetPrice(StorageDictionary product, string value, string? referenceKey, string currencyCode, string format)
    {
        // With dollar 4.99 and then euro 5.49 the price is 5.49 in EUR, while 4.99 stays under the
        // dollar key. Text that is no number changes nothing.
        if (!decimal.TryParse(value, NumberStyles.Number, CultureInfo.InvariantCulture, out var price)) return;
        product.Set(StoreProduct.PriceKey, price);
        if (referenceKey is not null) product.Set(referenceKey, price);
        product.Set(StoreProduct.CurrencyCodeKey, currencyCode);
        // Read in the invariant culture but written in the player's: 4.5 may show as "$ 4,50".
        product.Set(StoreProduct.FormattedPriceKey, string.Format(CultureInfo.CurrentCulture, format, price));
    }
}
