/*
 * Builds the popups that explain why something can't be placed, kept or run, and offers a way on.
 * The factory methods fill texts, icon and buttons and return the request; showing it is the
 * caller's part. NoHabitatPopup, GetWayToHome, LeadToHome and GetReason all ask first for a home
 * still to come, and must keep agreeing, or a button's label and its deed fall apart. Texts are
 * settled when a popup is built, while button actions run later.
 */
namespace Brambleholt.Popups;

/// <summary>Why something can't be built, moved in or taken down just now, and what helps.</summary>
public sealed partial class GenericPopupRequest
{
    public static GenericPopupRequest NoBreedingOpportunitiesPopup(Action goToShop) => new GenericPopupRequest("gs_error")
        .SetTexts(Localization.Key("no_breeding_opportunities"), Localization.Key("no_breeding_opportunities_description"))
        .SetGreenButton(new ButtonSettings(Localization.Key("gotoshop"), goToShop));

    /// <summary>The open island has no place for it.</summary>
    public static GenericPopupRequest UnavailableSurfaceTypePopupRequest(PopupManager popupManager, BuildingProperties properties)
    {
        var surface = properties.SurfaceType.ToLocalizedString();
        // The red button carries no action, and the green one only clears all popups at once;
        // neither scrolls anywhere.
        return new GenericPopupRequest("unavailable_surface")
            .SetTexts(properties.LocalizedName, Localization.Format(Localization.Key("no_x_available_explore"), surface))
            .SetIcon(Sprites.Get($"building/{properties.BaseKey}"))
            .SetRedButton(new ButtonSettings(Localization.Key("perhaps_later")))
            .SetGreenButton(new ButtonSettings(Localization.Key("explore"), () => popupManager.CloseAllOpenPopups(instant: true)));
    }

    /// <summary>Asks before a building is taken down. The caller says what a yes does.</summary>
    public static GenericPopupRequest DemolishPopupRequest(BuildingType buildingType, GridObjectObtainSource buildingObtainSource)
    {
        var name = buildingType.ToLocalizedString(plural: false);
        // Decides whether the extra warning is left out. A habitat from ShopPurchase gets none, a
        // habitat from any other source gets one, and a decoration gets none whatever its source.
        var isReplaceable = buildingObtainSource == GridObjectObtainSource.ShopPurchase || buildingType == BuildingType.Decoration;
        return new GenericPopupRequest("building_demolish_confirm")
            .SetTexts(
                Localization.Key("demolish"),
                Localization.Format(
                    "{0} {1} {2}",
                    Localization.Format(Localization.Key("demolish.confirm"), name),
                    Localization.Key("cannot_be_undone"),
                    Localization.Key("demolish_no_refund")),
                warning: isReplaceable ? null : Localization.Key("warning_this_0_was_obtained_purchase_1"));
    }

    /// <summary>Asks before a habitat is taken down; who lives there goes to the warehouse.</summary>
    public static GenericPopupRequest DemolishHabitatPopupRequest(GridObjectObtainSource buildingObtainSource)
    {
        var request = DemolishPopupRequest(BuildingType.Habitat, buildingObtainSource);
        var keeps = Localization.Format(Localization.Key("its_contents_will_be_stored_in_your_0"), Localization.Key("warehouse"));
        // DemolishPopupRequest has just filled the body, which is why null is ruled out here; the
        // note about the warehouse goes on a new line below it. Without that call first there
        // would be no text to extend.
        request.Body = Localization.Format("{0}\n{1}", request.Body!, keeps);
        return request;
    }

    /// <summary>Somebody in it can't go to the warehouse yet.</summary>
    public static GenericPopupRequest CannotStoreHabitatRequest() => CreateErrorRequest(Localization.Key("habitat_cannot_be_stored"));

    /// <summary>Nobody moves in where there is no home of the right kind. If none is being built or waits in the warehouse, the shop has one.</summary>
    public static GenericPopupRequest NoHabitatPopup(HabitatGridObjectProperties properties, Game game)
    {
        // The label is worked out now, but LeadToHome searches again when pressed, so the action
        // follows the state of that moment and not the label.
        var findHome = new ButtonSettings(GetWayToHome(properties, game), () => LeadToHome(properties, game));
        var request = new GenericPopupRequest("no_habitat")
            .SetIcon(Sprites.Get(properties.PictureName))
            .SetTexts(properties.LocalizedName, GetReason(properties, game));
        // Three outcomes: a home to come gets a single green button that leads to it; with none,
        // and no room on any island, the player may wait or go for a new habitat; with room
        // somewhere, green scrolls there and the new habitat becomes the gold choice.
        if (game.HabitatGridObjectsManager.FindHomeToCome(properties) is not null) return request.SetGreenButton(findHome);
        if (FindRoom(properties, game) is not { } elsewhere) return request.SetRedButton(new ButtonSettings(Localization.Key("perhaps_later"))).SetGreenButton(findHome);
        return request.SetGoldButton(findHome).SetGreenButton(new ButtonSettings(Localization.Key("show_me"), () =>
        {
            game.PopupManager.CloseAllOpenPopups();
            game.IslandsManager.ScrollTo(elsewhere);
        }));
    }

    /// <summary>What the button says that does <see cref="LeadToHome"/>.</summary>
    public static ILocalizedString GetWayToHome(HabitatGridObjectProperties properties, Game game) =>
        Localization.Key(game.HabitatGridObjectsManager.FindHomeToCome(properties) is null ? "habitats" : "show_me");

    /// <summary>To one that is being built or waits for its ribbon, else to the warehouse's, otherwise to the shop's.</summary>
    public static void LeadToHome(HabitatGridObjectProperties properties, Game game)
    {
        // The shop may be below, on its page of animals.
        game.PopupManager.CloseAllOpenPopups();
        // A home on its way ends the search without a popup; going on would offer a second one
        // while the first is unfinished.
        if (game.HabitatGridObjectsManager.FindHomeToCome(properties) is { } unfinished)
        {
            game.IslandsManager.ScrollTo(unfinished);
            return;
        }

        // A fitting habitat in the warehouse comes first, as the player has it already; then the
        // first fitting kind in the properties list, shown in the shop; and if no kind fits, the
        // shop's habitats page. The list's order picks the kind, not its price or level.
        game.PopupManager.RequestSinglePopup(
            game.WarehouseManager.FindBuilding(slot => Fits(slot.BuildingProperties)) is not null ? new WarehousePopupRequest(BuildingType.Habitat)
            : game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<HabitatBuildingProperties>().FirstOrDefault(Fits) is { } home ? new ShopPopupRequest(home)
            : new ShopPopupRequest(ContentTab.Habitats));

        // Null, and buildings other than habitats, fail the type test and so never fit.
        bool Fits(BuildingProperties? building) => building is HabitatBuildingProperties home && properties.FitsBiome(home.BiomeType);
    }

    /// <summary>
    /// Offers land without checking that any is for sale, so the caller must know it; when there is
    /// none, IslandIsFullPopupRequest is the one to use.
    /// </summary>
    public static GenericPopupRequest LandIsFullPopupRequest(PopupManager popupManager, Island island, BuildingProperties building) => new GenericPopupRequest("land_is_full")
        .SetIcon(Sprites.Get($"building/{building.BaseKey}"))
        .SetTexts(building.LocalizedName, Localization.Key("land_is_full"))
        .SetRedButton(new ButtonSettings(Localization.Key("perhaps_later")))
        .SetGreenButton(BuyLandButton(popupManager, island, building));

    /// <summary>There is no more land for sale.</summary>
    public static GenericPopupRequest IslandIsFullPopupRequest(PopupManager popupManager, BuildingProperties building) => new GenericPopupRequest("island_is_full")
        .SetIcon(Sprites.Get($"building/{building.BaseKey}"))
        .SetTexts(building.LocalizedName, Localization.Key("island_is_full"))
        .SetRedButton(new ButtonSettings(Localization.Key("perhaps_later")))
        .SetGreenButton(new ButtonSettings(Localization.Key("world_map"), () =>
        {
            popupManager.CloseAllOpenPopups();
            popupManager.RequestSinglePopup(new WorldMapPopupRequest());
        }));

    /// <summary>Nobody needs to buy land while his own only lacks a way in.</summary>
    public static GenericPopupRequest RoomIsWalledInPopupRequest(PopupManager popupManager, Island island, BuildingProperties building, GridArea room)
    {
        // Null when no obstacle is found: the popup then names none, and its button shows the room
        // instead.
        var way = island.FindObstacleBefore(building);
        var request = new GenericPopupRequest("room_is_walled_in")
            .SetIcon(Sprites.Get($"building/{building.BaseKey}"))
            .SetTexts(building.LocalizedName, Localization.Key("missing_path_enclosed"),
                way is { } known ? Localization.Format(Localization.Key("in_the_way_x"), known.Obstacle.BuildingProperties.LocalizedName) : null)
            .SetGreenButton(new ButtonSettings(Localization.Key("show_me"), () =>
            {
                // A null way doesn't match the tuple pattern, and the camera just goes to the
                // middle of the room. The return matters: only past it are obstacle and to
                // assigned.
                if (way is not var (obstacle, to))
                {
                    popupManager.CloseAllOpenPopups();
                    island.CameraOperator.ScrollTo(room.Center);
                    return;
                }

                obstacle.RequestMoveBuilding(closePopups: true, to);
            }));
        // Land is the second choice, hence gold beside green, and is offered only while the island
        // has expansions left.
        return island.ExpansionManager.HasExpansionsLeft ? request.SetGoldButton(BuyLandButton(popupManager, island, building)) : request;
    }

    /// <summary>Asks before somebody pays for what no guest can reach.</summary>
    public static GenericPopupRequest OutOfReachPopup(BuildingProperties building, Action build) => new GenericPopupRequest("out_of_reach")
        .SetIcon(Sprites.Get($"building/{building.BaseKey}"))
        .SetTexts(Localization.Key("placement_NoRoad"), Localization.Key("build_out_of_reach"))
        .SetRedButton(new ButtonSettings(Localization.Key("timewarp_confirm"), build))
        .SetGreenButton(new ButtonSettings(Localization.Key("timewarp_cancel")));

    /// <summary>The player wants one more of something that isn't for sale.</summary>
    public static GenericPopupRequest ExclusiveBuildingPopup(BuildingProperties properties) => new GenericPopupRequest("exclusive_building")
        .SetTexts(properties.LocalizedName, Localization.Format(
            Localization.Key("this_x_exclusive_cannot_be_purchased_from_shop"), properties.BuildingType.ToLocalizedString(plural: false)))
        .SetIcon(Sprites.Get($"building/{properties.BaseKey}"))
        .SetGreenOkButton();

    /// <summary>A building stands still, and the shop has what would help, unless somebody near it is about to.</summary>
    public static GenericPopupRequest MissingProvisionPopup(Building building, PopupManager popupManager)
    {
        // Whatever isn't Power is worded as a missing zookeeper, so only a building that needs one
        // of these two belongs here.
        var provision = building.BuildingProperties.Needs;
        var request = provision == Provision.Power
            ? new GenericPopupRequest("missing_power").SetTexts(Localization.Key("missing_power"), Localization.Format(
                Localization.Key("needs_operate_place_in_range"),
                Localization.Key("facility$1"),
                Localization.Key("shop_power").ToLower(isNoun: true),
                Localization.Key("power_generator")))
            : new GenericPopupRequest("missing_zookeeper").SetTexts(
                Localization.Format(Localization.Key("missing_0"), Localization.Key("zookeeper$1")),
                Localization.Key("move_this_habitat_in_the_range_of_a_zookeeper_hut_or_buy_one_from_the_shop"));
        // An idle provider adds a subtitle and a gold button that finds it, and the shop's green
        // button still follows at the end.
        if (building.FindIdleProvider() is { } provider)
        {
            request.Subtitle = BuildingAdvice.GetHindrance(provider);
            request.SetIcon(provider.GetPicture()).SetGoldButton(new ButtonSettings(Localization.Key("show_me"), () => building.Island?.CameraOperator.ScrollTo(provider.Area)));
        }
        else if (building.FindUselessProvider() is { } useless)
        {
            request.Subtitle = BuildingAdvice.GetUselessness(useless);
            // Returns early, so the shop isn't offered: a provider stands there already and only
            // has to be brought within reach.
            return request.SetIcon(useless.GetPicture()).SetGreenButton(new ButtonSettings(Localization.Key("show_me"), () => useless.BringTo(building)));
        }
        else
        {
            request.SetIcon(Sprites.Get(provision == Provision.Power ? "building/windmill" : "building/keepersHut"));
        }

        return request.SetGreenButton(new ButtonSettings(Localization.Key("gotoshop"), () =>
        {
            popupManager.CloseAllOpenPopups(instant: true);
            popupManager.RequestSinglePopup(new ShopPopupRequest(provision.GetSeller()));
        }));
    }

    /// <summary>The player looks for what he could improve, and there is nothing yet.</summary>
    public static GenericPopupRequest NothingToImprovePopup() => new GenericPopupRequest("nothing_to_improve")
        .SetTexts(Localization.Key("nothing_to_improve"), Localization.Key("nothing_to_improve_description"))
        .SetIcon(Sprites.Get("advisor/alder/joy"), showBackground: false)
        .SetGreenOkButton();

    /// <summary>Why nothing here has room for it.</summary>
    public static ILocalizedString GetReason(HabitatGridObjectProperties properties, Game game)
    {
        if (game.HabitatGridObjectsManager.FindHomeToCome(properties) is { } unfinished) return BuildingAdvice.GetHindrance(unfinished);
        if (FindRoom(properties, game) is not null) return Localization.Key("no_habitat_available");
        // Without an open island the comparison with true fails on null, and the general answer
        // below is given. Coming this far means that no habitat has room, so if an active one of a
        // fitting biome stands here, something other than the biome keeps the newcomer out, and
        // the two cases inside try to name it.
        if (game.IslandsManager.CurrentIsland?.FindBuildings<HabitatBuilding>(habitat => habitat.IsActive && properties.FitsBiome(habitat.BiomeType)).Any() == true)
        {
            if (properties is HabitatObjectProperties { ObjectType: not HabitatObjectType.Decoration }) return Localization.Key("habitat_one_each");
            // Fitting habitats stand here, but none houses this species, so it needs one of its
            // own. If its species already lives on the island, neither case holds and the general
            // text is used.
            if (properties is AnimalProperties { SpeciesProperties: var species }
                && game.IslandsManager.CurrentIsland.FindBuilding<HabitatBuilding>(home => home.CurrentSpecies == species) is null)
            {
                return Localization.Format(Localization.Key("species_own_home"), properties.BiomeType.ToLandscape());
            }
        }

        // Any has no landscape to put into the text, so it gets the plain one.
        return properties.BiomeType == HabitatBiomeType.Any
            ? Localization.Key("no_habitat_available")
            : Localization.Format(Localization.Key("no_x_biome_available"), properties.BiomeType.ToLandscape());
    }

    /// <summary>On any island.</summary>
    private static HabitatBuilding? FindRoom(HabitatGridObjectProperties properties, Game game) =>
        game.IslandsManager.FindBuildings<HabitatBuilding>(home => home.HasRoomFor(properties)).FirstOrDefault();

    /// <summary>
    /// Shared by LandIsFullPopupRequest and RoomIsWalledInPopupRequest. Popups close first so that
    /// the player sees the land the camera goes to; nothing is bought here yet.
    /// </summary>
    private static ButtonSettings BuyLandButton(PopupManager popupManager, Island island, BuildingProperties building) =>
        new(Localization.Key("buy_expansion"), () =>
        {
            popupManager.CloseAllOpenPopups();
            island.CameraOperator.ScrollToClosestExpansion(popupSequence: null, building);
        });
}
