namespace Brambleholt.Ui;

public sealed class UnlockIslandPopupRequest(Island island) : PopupRequest
{
    public Island Island => island;

    public override bool IsValid => !island.IsUnlocked && !island.UnlockInProgress;
}

/// <summary>What it takes to reach an island.</summary>
public sealed class UnlockIslandPopup : BaseUnlockPopup
{
    public static readonly Template<UnlockIslandPopup> Template = new(() =>
    {
        var shell = new PopupShell("UnlockIslandPopup", 880f, 0f);
        var picture = Kit.Icon();
        var widgets = new UnlockWidgets();
        shell.FitHeight(20f, new Node("Picture", picture).Fixed(380f, 210f), widgets.Needs, widgets.Options.Node);
        shell.Window.At(TextAnchor.MiddleCenter, 0f, -18f);
        var purse = shell.AddPurse();
        var popup = shell.Complete(new UnlockIslandPopup { Shell = shell, Widgets = widgets, CurrencyBars = purse, IslandImage = picture });
        widgets.UnlockNowButton.Button.Clicked += popup.OnUnlockNowClicked;
        return popup;
    });

    public required Picture IslandImage { get; init; }

    public override string AnalyticsScreenName => "unlock_island";

    protected override UnlockOffer Offer
    {
        get
        {
            var island = Island.IslandProperties;
            return new UnlockOffer("unlock_button", island.AppealLevelRequired, island.ShovelCost, island.CashCost, island.UnlockTimeSeconds, Island.InstantUnlockGoldPrice, island.GoldCost);
        }
    }

    private Island Island => GetRequest<UnlockIslandPopupRequest>().Island;

    protected override void OnPopupOpen(PopupRequest request)
    {
        base.OnPopupOpen(request);
        Shell.Title.LocalizedString = Island.IslandId.ToLocalization();
        IslandImage.Sprite = Sprites.Get(Island.IslandId.GetPictureName());
    }

    protected override void Unlock(Currencies price, bool instant)
    {
        if (Island.TryStartUnlocking(price, instant)) OnCloseClicked();
    }
}
