namespace Brambleholt.Presentation;

public static class CurrencyClips
{
    /// <summary>How it sounds when it is collected.</summary>
    public static Clip ToCollectedClip(this CurrencyType type) => type switch
    {
        CurrencyType.Cash => Clip.CollectCoinsCash,
        CurrencyType.Appeal => Clip.CollectAppeal,
        _ => Clip.CollectCurrency,
    };
}
