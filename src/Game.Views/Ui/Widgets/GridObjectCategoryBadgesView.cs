namespace Brambleholt.Ui;

/// <summary>A row of small pictures under a name, which say what kind of thing it is.</summary>
public sealed class GridObjectCategoryBadgesView : Component
{
    /// <summary>In the order in which they are filled.</summary>
    public required IReadOnlyList<Picture> CategoryBadges { get; init; }

    public void UpdateBadges(CurrencyType currencyType, bool forceHide = false) =>
        UpdateBadges(!forceHide && currencyType != CurrencyType.Unknown, () => [CurrencySpriteAssetCollection.GetCurrencySprite(currencyType)]);

    public void UpdateBadges(bool forceHide, params Sprite?[] sprites) => UpdateBadges(!forceHide, () => sprites);

    /// <summary>The pictures are only looked for when there is something to show.</summary>
    public void UpdateBadges(bool condition, Func<IEnumerable<Sprite?>> getSprites)
    {
        Node.SetActive(condition);
        if (!condition) return;
        var sprites = new Queue<Sprite>(getSprites().OfType<Sprite>());
        foreach (var badge in CategoryBadges)
        {
            var isUsed = sprites.TryDequeue(out var sprite);
            badge.Node.SetActive(isUsed);
            if (isUsed) badge.Sprite = sprite;
        }
    }

    public void HideAllBadges() => Node.SetActive(false);
}
