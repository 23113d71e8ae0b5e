/*
 * Turns a building's state into at most one piece of advice: a text, a picture and perhaps a
 * button with its action. Get tries its cases from top to bottom and takes the first that fits, so
 * their order ranks what matters more. The actions are local functions and lambdas that hold on to
 * the building and run only when pressed, against the state of that moment. GetHindrance and
 * GetUselessness word what is wrong with a provider; GenericPopupRequest uses them too, so both
 * windows tell the same story.
 */
using static Brambleholt.Support.Localization;

namespace Brambleholt.Popups;

/// <summary>How a building says what it lacks, and the button that helps.</summary>
/// <param name="ButtonKey">None when only patience helps.</param>
/// <param name="IsProblem">False when nothing is wrong, and the player only may want more.</param>
public sealed record BuildingAdvice(ILocalizedString Text, Sprite? Icon, string? ButtonKey = null, Action? Help = null, bool IsProblem = true)
{
    /// <summary>Null when there is nothing to do.</summary>
    public static BuildingAdvice? Get(Building building, PopupManager popupManager, WarehouseManager warehouse)
    {
        // Moving a case changes what the player is told. A ride that lacks supplies while its
        // upgrade runs matches the upgrade case first and shows progress; only with the upgrade
        // idle is it asked to be supplied. For power and zookeepers an idle provider is looked for
        // first, then one that reaches nobody, and the shop is the last resort.
        return building.Lack switch
        {
            BuildingLack.Road => new(
                Key("needs_road"),
                Sprites.Get("ui/sign/path"),
                building.Island is { } island && Approach.Find(island, building.Area) is not null ? "lead_path_here" : "build_paths",
                BuildPaths),
            BuildingLack.Power or BuildingLack.Zookeepers when building.FindIdleProvider() is { } provider =>
                new(GetHindrance(provider), provider.GetPicture(), "show_me", () => Show(provider), IsProblem: provider.Lack != BuildingLack.None),
            BuildingLack.Power or BuildingLack.Zookeepers when building.FindUselessProvider() is { } provider =>
                new(GetUselessness(provider), provider.GetPicture(), "show_me", () => provider.BringTo(building)),
            BuildingLack.Power => new(Key("needs_power"), Sprites.Get("ui/sign/power"), "gotoshop", () => Open(new ShopPopupRequest(Provision.Power.GetSeller()))),
            BuildingLack.Zookeepers =>
                new(Key("this_habitat_needs_a_zookeeper"), Sprites.Get("ui/sign/keeper"), "gotoshop", () => Open(new ShopPopupRequest(Provision.Zookeepers.GetSeller()))),
            BuildingLack.Animals =>
                new(Key("habitat_is_empty"), Sprites.Get("ui/sign/noanimal"), "animals", () => Open(ShopPopupRequest.ForHabitat((HabitatBuilding)building, warehouse))),
            BuildingLack.Food => new(
                Key("animals_are_hungry"),
                CurrencySpriteAssetCollection.GetCurrencySprite(((HabitatBuilding)building).NeedsModule.CurrentNeedsType),
                "feed",
                Feed),
            _ when building is HabitatBuilding { CurrentSpecies: { } species, Grid.HasRevealedAnimal: false } =>
                new(Format(Key("x_is_waiting_to_join_its_new_home"), species.LocalizedName), Sprites.Get("ui/sign/clock"), IsProblem: false),
            _ when building.BuildingUpgradeModule is UpgradeBuildingModule { UpgradeState: not UpgradeState.Idle } work => GetProgress(work),
            BuildingLack.Supplies when building is RideBuilding ride => new(
                Format(Key("ride_wants_x"), ride.NeedsModule.CurrentNeedsType.ToLocalizationInSentence(Many)),
                CurrencySpriteAssetCollection.GetCurrencySprite(ride.NeedsModule.CurrentNeedsType),
                "supply",
                () => Supply(ride)),
            _ when building is RideBuilding { StagesModule: { IsLevelLocked: true } stages } =>
                new(
                    Format(Key("next_stage_at_level_x"), Integer(stages.NextStageLevel)),
                    Sprites.Get("ui/sign/lock"),
                    "show_me",
                    () => popupManager.RequestInActiveSequence(new XPInfoPopupRequest()),
                    IsProblem: false),
            _ when building is OrderCenterBuilding { OrdersModule.CurrentOrder: null } centre =>
                new(Key("no_active_order"), Sprites.Get("ui/sign/list"), "order_something", () => Open(new OrderCenterPopupRequest(centre)), IsProblem: false),
            _ when building is OrderCenterBuilding { OrdersModule.CurrentOrder: { } order } =>
                new(
                    order.Description,
                    CurrencySpriteAssetCollection.GetCurrencySprite(order.OrderCurrencyType),
                    "all_orders",
                    () => Open(new OrderOverviewPopupRequest()),
                    IsProblem: false),
            _ when building is TrashCanBuilding { Island: { } island } && island.Roads.Any(static road => road.TrashSpawnerModule.HasTrash) =>
                new(Key("clean_park"), Sprites.Get("currency/Broom"), "show_me", () => Open(new CleanTrashModePopupRequest()), IsProblem: false),
            _ when building is { BuildingUpgradeModule.IsMaxLevel: true } => new(Key("max_level_reached"), Sprites.Get("ui/sign/check"), "get_extra", GetAnother, IsProblem: false),
            _ => null,
        };

        // Who was led here can do from its card what a tap on it does.
        BuildingAdvice GetProgress(UpgradeBuildingModule work)
        {
            // Get comes here only when the upgrade isn't idle, so whatever isn't waiting to be
            // finished counts as still running.
            var (text, icon, button) = work.UpgradeState == UpgradeState.WaitingForUpgradeFinish
                ? ("work_finished", "ui/sign/check", "open_now")
                : ("x_being_upgraded", "ui/sign/clock", "show_me");
            return new(Format(Key(text), building.BuildingProperties.LocalizedName), Sprites.Get(icon), button, Press, IsProblem: false);

            // One action serves both labels; OnPressed gets no hint of which one was shown.
            void Press()
            {
                popupManager.CloseAllOpenPopups();
                work.OnPressed();
            }
        }

        // Clears the screen before it asks for the new popup; the other way round the fresh
        // request could be closed along with the rest.
        void Open(PopupRequest request)
        {
            popupManager.CloseAllOpenPopups();
            popupManager.RequestSinglePopup(request);
        }

        // Without an island there is nowhere to scroll, and the press only closes the popups.
        void Show(Building other)
        {
            popupManager.CloseAllOpenPopups();
            building.Island?.CameraOperator.ScrollTo(other.Area);
        }

        void BuildPaths()
        {
            popupManager.CloseAllOpenPopups();
            // LeadPathTo is tried first, and only when it returns false does path building start
            // for this building's area. Both labels, lead_path_here and build_paths, end here, so
            // the label is a forecast and this call the decision. Off an island nothing follows.
            if (building.Island is { RoadBuilder: var paths } && !paths.LeadPathTo(building.Area)) paths.StartProcess(RoadType.Path, building.Area);
        }

        void Feed()
        {
            popupManager.CloseAllOpenPopups();
            ((HabitatBuilding)building).Feed();
        }

        void Supply(RideBuilding ride)
        {
            popupManager.CloseAllOpenPopups();
            ride.Supply();
        }

        // A kind with the Shop flag, alone or beside others, opens the shop at that kind. Other
        // kinds get the popup that says they are exclusive, requested in the active sequence
        // without closing first what is open.
        void GetAnother()
        {
            var kind = building.BuildingProperties;
            if (kind.Availability.HasFlag(GridObjectAvailability.Shop)) Open(new ShopPopupRequest(kind));
            else popupManager.RequestInActiveSequence(GenericPopupRequest.ExclusiveBuildingPopup(kind));
        }
    }

    /// <summary>It works, but for nobody.</summary>
    public static ILocalizedString GetUselessness(ProviderBuilding provider) =>
        Format(Key("x_colon_y"), provider.BuildingProperties.LocalizedName, Key("placement_reaches_none"));

    /// <summary>Why a building that others wait for doesn't work yet.</summary>
    public static ILocalizedString GetHindrance(Building building)
    {
        var name = building.BuildingProperties.LocalizedName;
        // The last case takes everything left: a building that has its road and is neither being
        // built nor waiting to be opened is said to be in an upgrade. So pass only a building that
        // really is held up.
        return building switch
        {
            { State: BuildingState.WaitingForConstructionFinish } => Format(Key("work_finished"), name),
            { IsConstructing: true } => Format(Key("habitat_or_facility_being_constructed"), name),
            { Lack: BuildingLack.Road } => Format(Key("x_colon_y"), name, Key("needs_road")),
            _ => Format(Key("x_being_upgraded"), name),
        };
    }
}
