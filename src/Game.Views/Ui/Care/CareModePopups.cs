/*
 * Four care bars fill in what NeedsPopup leaves open: the mode, the supplies, the hint and what
 * becomes of an object under the finger. While a supply is dragged, the base calls Serve when the
 * finger reaches an object, and for the same one again only after another has been passed. Food
 * and ride supplies note a shortage in RanShort, which the base reads at the end of the drag to
 * open what TellSource returns. Water and brooms leave it alone, so there only a tap on the button
 * asks TellSource.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>Food for every home that it passes.</summary>
public sealed class FeedModePopup() : NeedsPopup<FeedModePopupRequest>("FeedModePopup", GamePlayMode.FeedMode, CurrencyType.Vegetable, CurrencyType.Meat, CurrencyType.Fish)
{
    public override string AnalyticsScreenName => "feed_mode";

    protected override ILocalizedString Hint => Localization.Key("feed_mode_description");

    /// <summary>Words that rise from a home are gone before the player has looked up: the ribbon keeps what is missing.</summary>
    protected override void Serve(IGridObject passed, CurrencyType supply, long available)
    {
        if (passed is not HabitatBuilding home) return;
        var isFed = home.Feed(supply, available);
        // Feed has had its try by now. A home without its zookeeper is never short, however little
        // food there is: it gets the words about the zookeeper instead.
        var isShort = !isFed && home.ZookeepersModule.IsProvided && home.NeedsModule.WantsMore(supply, available);
        Shell.Title.LocalizedString = isShort ? Localization.Format(Localization.Key("not_enough_0"), supply.ToLocalizationInSentence(Localization.Many))
            : isFed || home.ZookeepersModule.IsProvided ? Hint
            : Localization.Key("missing_zookeeper");
        // Adds up over the whole drag. If the first home runs short and the second is fed, the
        // ribbon is back at the hint, but RanShort stays true and the source still opens at the
        // end.
        RanShort |= isShort;
    }
}

/// <summary>Supplies for every ride that stands still.</summary>
public sealed class SupplyModePopup() : NeedsPopup<SupplyModePopupRequest>("SupplyModePopup", GamePlayMode.SupplyMode, CurrencyType.Soap, CurrencyType.Grease, CurrencyType.Drill)
{
    public override string AnalyticsScreenName => "supply_mode";

    protected override ILocalizedString Hint => Localization.Key("supply_mode_description");

    protected override void Serve(IGridObject passed, CurrencyType supply, long available)
    {
        // Supply does the work and must come first; only its refusal leads to the question of a
        // shortage. A suspended ride doesn't count as short.
        if (passed is RideBuilding ride && !ride.Supply(supply, available)) RanShort |= !ride.IsSuspended && ride.NeedsModule.WantsMore(supply, available);
    }
}

/// <summary>Water for withered flowers.</summary>
public sealed class WaterModePopup() : NeedsPopup<WaterModePopupRequest>("WaterModePopup", GamePlayMode.WaterMode, CurrencyType.Water)
{
    public override string AnalyticsScreenName => "water_mode";

    protected override ILocalizedString Hint => Localization.Key("water_mode_description");

    /// <summary>Before he buys water, he hears that it falls from the sky.</summary>
    protected override PopupRequest? TellSource(CurrencyType supply) =>
        Game.IslandsManager.FindBuildings<Building>(static building => building.BuildingProperties is WaterStorageBuildingProperties).Any()
            ? base.TellSource(supply)
            : new WateringInfoPopupRequest();

    /// <summary>
    /// Neither the supply nor the amount is looked at here: whether the flowers can be restored is
    /// left to TryRestore.
    /// </summary>
    protected override void Serve(IGridObject passed, CurrencyType supply, long available) => (passed as SpecialDecorationBuilding)?.DeteriorationModule.TryRestore();
}

/// <summary>Brooms for littered paths, which are easier to see without the buildings.</summary>
public sealed class CleanTrashModePopup() : NeedsPopup<CleanTrashModePopupRequest>("CleanTrashModePopup", GamePlayMode.CleanTrashMode, CurrencyType.Broom)
{
    public override string AnalyticsScreenName => "clean_trash_mode";

    protected override ILocalizedString Hint => Localization.Format(Localization.Key("clean_mode_description"), Localization.Key("broom_currency$1"));

    /// <summary>
    /// Makes the base look up the ground tile below the finger instead of picking a view, and lets
    /// a tap on a path clean it without a drag.
    /// </summary>
    protected override bool ServesRoads => true;

    protected override void OnPopupOpen(PopupRequest request)
    {
        base.OnPopupOpen(request);
        IsometricGridView.TilesHidden = true;
    }

    protected override void Release()
    {
        // The switch belongs to the class, not to this popup, so the buildings would stay hidden
        // after closing.
        IsometricGridView.TilesHidden = false;
        base.Release();
    }

    protected override void Serve(IGridObject passed, CurrencyType supply, long available) => (passed as Road)?.TrashSpawnerModule.TryCleanTrash();
}
