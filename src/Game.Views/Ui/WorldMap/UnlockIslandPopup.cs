/*
 * Gives the shared unlock popup what is particular to an island: its picture and name, the terms
 * of the offer, and the call that starts the unlocking.
 */
namespace Brambleholt.Ui;

/// <summary>What it takes to reach an island.</summary>
public sealed class UnlockIslandPopup : BaseUnlockPopup<UnlockIslandPopupRequest>
{
    public UnlockIslandPopup() : base(new PopupShell("UnlockIslandPopup", 880f, 0f))
    {
        Shell.FitHeight(20f, new Node("Picture", IslandImage).Fixed(380f, 210f), Widgets.Needs, Widgets.Options.Node);
        Shell.AddPurse();
    }

    public Picture IslandImage { get; } = Kit.Icon();

    public override string AnalyticsScreenName => "unlock_island";

    /// <summary>
    /// Put together anew on each reading, so it follows the island's present prices. It needs the
    /// request, and can't be read before there is one.
    /// </summary>
    protected override UnlockOffer Offer
    {
        get
        {
            var island = Island.IslandProperties;
            return new UnlockOffer(
                "unlock_button",
                island.AppealLevelRequired,
                Island.ShovelPrice,
                Island.CashPrice,
                island.UnlockTimeSeconds,
                Island.GoldPrice);
        }
    }

    private Island Island => Request.Island;

    protected override void OnPopupOpen(PopupRequest request)
    {
        base.OnPopupOpen(request);
        Shell.Title.LocalizedString = Island.IslandId.ToLocalization();
        IslandImage.Sprite = Sprites.Get(Island.IslandId.GetPictureName());
    }

    /// <summary>
    /// Closing is handed over as a callback instead of being done here, so the popup doesn't close
    /// itself merely because a button was pressed.
    /// </summary>
    protected override void Unlock(Currencies price, bool instant) => Island.TryStartUnlocking(price, instant, OnCloseClicked);
}
