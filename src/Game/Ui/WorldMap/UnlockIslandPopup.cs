/*
 * Shows what an island demands in park level, shovels and cash, and starts unlocking it. The
 * request carries the island, and opening the popup compares its needs with the game state. If all
 * are met, the player can pay the regular price and wait, or pay gold to have it at once; if not,
 * only a gold price that replaces all needs is offered. Each of these ways ends in BuyWith, which
 * closes the popup if the island accepts.
 */
namespace Brambleholt.Ui;

public sealed class UnlockIslandPopupRequest(Island island) : PopupRequest(typeof(UnlockIslandPopup))
{
    public Island Island => island;

    /// <summary>
    /// Worked out at each reading, so a request that has waited turns invalid once the island is
    /// unlocked or being unlocked.
    /// </summary>
    public override bool IsValid => !island.IsUnlocked && !island.UnlockInProgress;
}

/// <summary>What it takes to reach an island. Who lacks something can skip all of it for gold.</summary>
public sealed class UnlockIslandPopup : Popup
{
    public static readonly Template<UnlockIslandPopup> Template = new(() =>
    {
        var shell = new PopupShell("UnlockIslandPopup", 760f, 0f);
        var picture = Kit.Icon();
        var (level, shovels, cash) =
            (ExpansionRequirementView.Build("ParkLevel"), ExpansionRequirementView.Build("Shovels"), ExpansionRequirementView.Build("Cash"));
        var options = PurchaseOptionsView.Build();
        var unlockNow = PriceButton.Build("UnlockNow", "unlock_now");
        options.Node.Add(unlockNow.Button.Node);
        shell.FitHeight(20f, new Node("Picture", picture).Fixed(380f, 210f), Kit.Row("Needs", 20f, level.Node, shovels.Node, cash.Node), options.Node);
        var popup = shell.Complete(new UnlockIslandPopup
        {
            Shell = shell,
            IslandImage = picture,
            AppealLevelRequirementView = level,
            ShovelPriceRequirementView = shovels,
            CashPriceRequirementView = cash,
            PurchaseOptions = options,
            UnlockNowButton = unlockNow,
        });
        // The island is looked up at the click, because no request exists yet while the template
        // is being built.
        unlockNow.Button.Clicked += () => popup.BuyWith(new Currencies(popup.Island.IslandProperties.GoldCost), instant: true);
        return popup;
    });

    private GameState? _gameState;

    public required Picture IslandImage { get; init; }

    public required ExpansionRequirementView AppealLevelRequirementView { get; init; }

    public required ExpansionRequirementView ShovelPriceRequirementView { get; init; }

    public required ExpansionRequirementView CashPriceRequirementView { get; init; }

    public required PurchaseOptionsView PurchaseOptions { get; init; }

    /// <summary>For whoever doesn't have what it takes.</summary>
    public required CurrencyButton UnlockNowButton { get; init; }

    public override string AnalyticsScreenName => "unlock_island";

    private Island Island => GetRequest<UnlockIslandPopupRequest>().Island;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _gameState = model.Game!.GameState;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // The local island holds the properties, while Island is the island itself, which knows
        // its id and its current instant price.
        var (island, balance) = (Island.IslandProperties, _gameState!.Balance);
        Shell.Title.LocalizedString = Island.IslandId.ToLocalization();
        IslandImage.Sprite = IslandPicture.GetSprite(Island.IslandId);
        AppealLevelRequirementView.UpdateVisuals(Sprites.Get("currency/Appeal"), _gameState.ParkLevel, island.AppealLevelRequired);
        ShovelPriceRequirementView.UpdateVisuals(Sprites.Get("currency/Shovel"), balance.GetValue(CurrencyType.Shovel), island.ShovelCost.Value);
        CashPriceRequirementView.UpdateVisuals(Sprites.Get("currency/Cash"), balance.GetValue(CurrencyType.Cash), island.CashCost.Value);
        // Read only after the three UpdateVisuals calls above, which give the views the amounts to
        // compare.
        var isMet = AppealLevelRequirementView.MeetsRequirement && ShovelPriceRequirementView.MeetsRequirement && CashPriceRequirementView.MeetsRequirement;
        // The timed way costs cash and shovels together. The instant price is read again at the
        // click, so what is spent is the price at that moment.
        PurchaseOptions.Show(
            "unlock_button", island.CashCost, island.UnlockTimeSeconds, () => BuyWith(new Currencies(island.CashCost, island.ShovelCost), instant: false),
            Island.InstantUnlockGoldPrice, () => BuyWith(new Currencies(Island.InstantUnlockGoldPrice), instant: true));
        PurchaseOptions.TimedButton.Button.Node.SetActive(isMet);
        // Skipping the wait makes sense only where there is one. With needs met and 0 seconds only
        // the timed button shows, with 60 seconds both do, and with a need unmet only the
        // unlock-now button.
        PurchaseOptions.InstantButton.Button.Node.SetActive(isMet && island.UnlockTimeSeconds > 0);
        UnlockNowButton.Button.Node.SetActive(!isMet);
        // This is the fixed gold cost from the properties, not the instant price used above.
        UnlockNowButton.Initialize(island.GoldCost);
    }

    private void BuyWith(Currencies toSpend, bool instant)
    {
        // If the island refuses, the popup stays open and the player can choose again.
        if (Island.TryStartUnlocking(toSpend, instant)) OnCloseClicked();
    }
}
