namespace Brambleholt.Publisher;

/// <summary>Another game of the same publisher, with the picture that was chosen for it. It counts as seen once, and as looked at once.</summary>
public sealed class OfferedGame(PromotedGame game, PromotedAd ad, PromotionCampaign? campaign, Sprite picture, PromotionCounts counts, bool isLarge)
{
    private bool _isSeen;
    private bool _isClicked;

    public string Name => game.Name;

    public Sprite Picture => picture;

    public void See()
    {
        if (_isSeen) return;
        _isSeen = true;
        counts.AddView(ad, campaign, isLarge);
        Analytics.OtherGameSeen(ad.Id);
    }

    public void Open()
    {
        See();
        if (!_isClicked)
        {
            counts.AddClick(ad);
            Analytics.OtherGameOpened(ad.Id);
        }

        _isClicked = true;
        WebPages.Open(game.DownloadUrl);
    }
}
