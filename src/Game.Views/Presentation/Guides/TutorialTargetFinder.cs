/*
 * Turns a tutorial target into a rectangle or point in screen pixels, which TutorialView asks for
 * anew as it guides. The public methods pick a Box or the bounds of a picture from the current
 * island, the top popup or the display, and the ToScreen pair measures it through the fitting
 * camera. A missing island or window comes out as null, and then nothing is pointed at. Where a
 * target lies several touches away, as in the shop, the answer is the next thing to touch. The
 * only state kept is which offer the shop was last scrolled to.
 */
namespace Brambleholt.Presentation;

/// <summary>Finds out where on the screen it is that a lesson speaks of: in the park, in a window or on the display.</summary>
public sealed class TutorialTargetFinder(GameInterface gameInterface, IslandsManagerView islands)
{
    /// <summary>
    /// Together with _soughtIn this notes the last scroll: for which offer, and in which visit to
    /// the shop. Both must match for FindOffer to leave the list alone.
    /// </summary>
    private TutorialTarget.Offer? _soughtOffer;
    private PopupRequest? _soughtIn;

    /// <summary>In pixels; null while it can't be seen.</summary>
    public Rect? Find(TutorialTarget target) => target switch
    {
        TutorialTarget.Display display => ToScreen(FindOnDisplay(display.Region)),
        TutorialTarget.InPark { Building: var building } => FindInPark(building),
        TutorialTarget.Resident resident => FindResident(resident),
        TutorialTarget.Crate { Home: var home, Content: var content } =>
            FindView(home, content)?.Node.GetBelow<Drawn>() is { } crate ? ToScreen(crate.Bounds, islands.CurrentIslandView!.Camera) : null,
        TutorialTarget.InWindow { Part: var part } => ToScreen(FindPart(part)),
        TutorialTarget.Offer offer => ToScreen(FindOffer(offer)),
        TutorialTarget.Meal meal => ToScreen((gameInterface.PopupManagerView.TopPopup as FeedModePopup)?.GetNeedsButtonMaskTransform(meal.Food)),
        TutorialTarget.BetterPlace => islands.CurrentIslandView?.IsometricGridView.Node.GetBelow<BuildingPreviewView>()?.Node.Get<Shape>() is { } carried
            ? ToScreen(new Rect(carried.Node.Position.X + carried.LocalBounds.Left, carried.Node.Position.Y + carried.LocalBounds.Bottom, carried.LocalBounds.Width, carried.LocalBounds.Height), islands.CurrentIslandView.Camera)
            : null,
        TutorialTarget.WayToWish { Place: var place } => ToScreen((gameInterface.PopupManagerView.TopPopup as PersonalizedQuestsPopup)?.Cards[place].GoButton?.Box),
        TutorialTarget.OnMap { Island: var id } => ToScreen(
            (gameInterface.PopupManagerView.TopPopup as WorldMapPopup)?.IslandViews.Find(view => view.IslandId == id)?.Button.Node.Box),
        TutorialTarget.OnShelf { Chest: var chest } => ToScreen(FindChest(chest)),
        TutorialTarget.Mother { Species: var species } => ToScreen((gameInterface.PopupManagerView.TopPopup as BreedingCenterSelectAnimalPopup)?.FindChoice(species)),
        TutorialTarget.EventOnDisplay { Event: var liveEvent } => ToScreen(
            gameInterface.HUDView.Node.AllBelow<HUDEventButton>().FirstOrDefault(button => button.Organizer?.Event == liveEvent)?.Node.Box),
        TutorialTarget.FestivalTab { Tab: var tab } => ToScreen((gameInterface.PopupManagerView.TopPopup as MilestonesEventPopup)?.FindTab(tab)?.Box),
        TutorialTarget.FestivalGift { NeedsGoldPass: var needsGoldPass } =>
            ToScreen((gameInterface.PopupManagerView.TopPopup as MilestonesEventPopup)?.FindGift(needsGoldPass)?.Box),
        TutorialTarget.DigBlock { Tile: var tile } => ToScreen((gameInterface.PopupManagerView.TopPopup as MilestonesEventPopup)?.FindBlock(tile)?.Box),
        _ => null,
    };

    /// <summary>What belongs to it and must be seen, too.</summary>
    public Rect? FindPanel(TutorialTarget target) => ToScreen((target, gameInterface.PopupManagerView.TopPopup) switch
    {
        (TutorialTarget.Resident resident, _) => FindGreeted(resident)?.InfoButtonMaskTransform?.Node.GetAbove<HabitatObjectInfoGridTileIcon>()?.Node.Box,
        (TutorialTarget.BetterPlace or TutorialTarget.InWindow { Part: TutorialWindowPart.Confirm }, BuildConfirmPopup popup) => popup.Bar.Shell.Content.Parent!.Box,
        (TutorialTarget.InWindow { Part: TutorialWindowPart.Confirm }, BuildHabitatObjectConfirmPopup popup) => popup.Bar.Shell.Content.Parent!.Box,
        _ => null,
    });

    /// <summary>The open window.</summary>
    public Rect? FindWindow() => ToScreen(gameInterface.PopupManagerView.TopPopup?.Shell.Window.Box);

    /// <summary>The only button of a window that announces something.</summary>
    public Rect? FindAnswer() => ToScreen(gameInterface.PopupManagerView.TopPopup switch
    {
        LevelUpPopup popup => popup.ContinueButton.Node.Box,
        AppealLevelUpPopup popup => popup.ContinueButton.Node.Box,
        ReceiveRewardPopup popup => popup.CollectButton.Node.Box,
        AnimalBreedingUnlockedPopup popup => popup.ContinueButton.Node.Box,
        GenericPopup popup => popup.Acknowledgement?.Box,
        _ => null,
    });

    /// <summary>Where the touched thing is to be dragged.</summary>
    public Vector2? FindGoal(TutorialTarget target) => target switch
    {
        TutorialTarget.Meal { Home.Area: var area } => FindGround(area, height: 0f),
        // Half a tile above, the finger doesn't hesitate between two of them.
        TutorialTarget.BetterPlace { Area: var area } => FindGround(area, GridGeometry.ElementSize.Y * 0.5f),
        _ => null,
    };

    /// <summary>
    /// The height is added in the park's units before the projection, so on the screen it scales
    /// with the zoom. FindGoal passes 0 for a meal and half a tile for a better place.
    /// </summary>
    private Vector2? FindGround(GridArea area, float height)
    {
        if (islands.CurrentIslandView is not { } island) return null;
        var middle = island.IsometricGridView.GridPointToWorldPosition(area.Center);
        return island.Camera.WorldToScreen(new Vector2(middle.X, middle.Y + height));
    }

    /// <summary>
    /// Appeal and level have views of their own; other regions are looked up as buttons, and a
    /// region without one gives null.
    /// </summary>
    private Box? FindOnDisplay(HUDRegionType region) => region switch
    {
        HUDRegionType.Appeal => gameInterface.HUDView.AppealView.Node.Box,
        HUDRegionType.Level => gameInterface.HUDView.LevelView.Node.Box,
        _ => gameInterface.HUDView.FindButton(region)?.Node.Box,
    };

    private Rect? FindInPark(GridTile building)
    {
        if (islands.CurrentIslandView is not { } island || island.IsometricGridView.GetGridObjectView(building) is not { } view) return null;
        // A sign over the building goes before its picture, but only while it is alive and active.
        // The sign is a Box, for which ToScreen finds the camera; the picture's bounds lie in the
        // park and take the island's camera directly.
        if (view.Node.Get<GridTileIconManager>()?.CurrentIcon is { Alive: true, Node.ActiveInTree: true } sign) return ToScreen(sign.MaskTransform);
        return view.Node.GetBelow<Drawn>() is { } picture ? ToScreen(picture.Bounds, island.Camera) : null;
    }

    private Rect? FindResident(TutorialTarget.Resident resident)
    {
        // The view may belong to another animal than the target names, because FindGreeted prefers
        // the one now speaking. Button and picture are therefore both read from this view, not
        // looked up by resident.Animal.
        if (islands.CurrentIslandView is not { } island || FindGreeted(resident) is not { } view) return null;
        if (view.InfoButtonMaskTransform is { Node.ActiveInTree: true } button) return ToScreen(button);
        return view.Node.GetBelow<Drawn>() is { } picture ? ToScreen(picture.Bounds, island.Camera) : null;
    }

    /// <summary>Any of the family will do: whoever tells about itself already goes on.</summary>
    private HabitatObjectView? FindGreeted(TutorialTarget.Resident resident) =>
        (islands.CurrentIslandView?.HabitatObjectInfoManagerView.Speaker is Animal speaker ? FindView(resident.Home, speaker) : null) ?? FindView(resident.Home, resident.Animal);

    /// <summary>
    /// Null without an island, without a view of the home, or when that view isn't a
    /// HabitatBuildingView. Conversely, an answer proves that there is a current island, which Find
    /// relies on when it takes the camera for a crate.
    /// </summary>
    private HabitatObjectView? FindView(HabitatBuilding home, HabitatBaseObject resident) =>
        (islands.CurrentIslandView?.IsometricGridView.GetGridObjectView(home) as HabitatBuildingView)?.FindView(resident);

    /// <summary>
    /// Part and top popup are matched as a pair, so a part sought while another window is on top
    /// gives null. So does Confirm on a bad spot: with Hint at Bad neither of the first two cases
    /// fits, though FindPanel still finds the bar. Close fits whatever popup is open. In a new kind
    /// of window any other part needs its own case here before it can be pointed at.
    /// </summary>
    private Box? FindPart(TutorialWindowPart part) => (part, gameInterface.PopupManagerView.TopPopup) switch
    {
        // Where it can't stand, the bar says why.
        (TutorialWindowPart.Confirm, BuildConfirmPopup { Bar: { Hint: not PlacementHint.Bad } bar }) => bar.ConfirmButton.Node.Box,
        (TutorialWindowPart.Confirm, BuildHabitatObjectConfirmPopup { Bar: { Hint: not PlacementHint.Bad } bar }) => bar.ConfirmButton.Node.Box,
        (TutorialWindowPart.Cancel, BuildConfirmPopup popup) => popup.Bar.CancelButton.Node.Box,
        (TutorialWindowPart.Cancel, BuildHabitatObjectConfirmPopup popup) => popup.Bar.CancelButton.Node.Box,
        (TutorialWindowPart.AnimalFacts, AnimalStatsPopup popup) => popup.Shell.Ribbon.Box,
        (TutorialWindowPart.Adopt, BirthPopup popup) => popup.AdoptButton.Button.Node.Box,
        (TutorialWindowPart.Adopt, PurchaseAnimalPopup popup) => popup.Adoption.Timed.Button.Node.Box,
        (TutorialWindowPart.BuyNow, BuildingPopup popup) => popup.PurchaseOptions.InstantPurchaseButtonMaskTransform,
        (TutorialWindowPart.OpenGift, PersonalizedQuestsPopup popup) => popup.Cards.Select(static card => card.OpenButton).FirstOrDefault(static button => button is not null)?.Box,
        (TutorialWindowPart.FreeRoom, BreedingCenterPopup popup) => FindRoom(popup, BreedingSlotState.Free),
        (TutorialWindowPart.WaitingRoom, BreedingCenterPopup popup) => FindRoom(popup, BreedingSlotState.Waiting),
        (TutorialWindowPart.BreedingChance, BreedingProcessPopup popup) => popup.Dial.Node.Box,
        (TutorialWindowPart.BetterChance, BreedingProcessPopup popup) => popup.Increases.Children.FirstOrDefault()?.Box,
        (TutorialWindowPart.FinishNow, BreedingProcessPopup popup) => popup.TimerView.SpeedUpButton.Button.Node.Box,
        (TutorialWindowPart.Newborn, BirthPopup popup) => popup.Stage.Box,
        (TutorialWindowPart.StoryReward, StoryChapterPopup popup) => popup.CollectButton.Node.Box,
        (TutorialWindowPart.WayOfStory, StoryChapterPopup popup) => popup.GoButton?.Box,
        (TutorialWindowPart.UnwrapGift, GiftShopPopup popup) => popup.StartButton.Button.Node.Box,
        (TutorialWindowPart.AnyGift, GiftShopPopup popup) => popup.FirstBox.Box,
        (TutorialWindowPart.TakePrize, GiftShopPopup popup) => popup.CollectButton.Node.Box,
        (TutorialWindowPart.IslandNeeds, UnlockIslandPopup popup) => popup.Widgets.Needs.Box,
        (TutorialWindowPart.StartBreeding, BreedingProcessPopup popup) => popup.Start.Button.Node.Box,
        (TutorialWindowPart.EventList, EventCalendarPopup popup) => popup.FirstItem?.Box,
        (TutorialWindowPart.JoinTournament, LeaderboardEventPopup popup) => popup.JoinButton.Box,
        (TutorialWindowPart.TournamentTask, LeaderboardEventPopup popup) => popup.Task.Box,
        (TutorialWindowPart.TournamentPrizes, LeaderboardEventPopup popup) => popup.PrizesButton.Box,
        (TutorialWindowPart.TournamentSignIn, LeaderboardEventPopup popup) => popup.SignInButton.Box,
        (TutorialWindowPart.Close, { } popup) => popup.CloseButtonMaskTransform,
        _ => null,
    };

    /// <summary>
    /// The first room in that state decides. If it has no ActionButton the answer is null, and
    /// later rooms aren't tried.
    /// </summary>
    private static Box? FindRoom(BreedingCenterPopup nursery, BreedingSlotState state) =>
        nursery.Rooms.FirstOrDefault(room => room.Slot.State == state)?.ActionButton?.Node.Box;

    /// <summary>
    /// Leads there touch by touch. From the animals' tab it is first the back button, then the
    /// entry for chests on the front page, where CurrentSettings is null, and then the chest's
    /// OpeningBox. With no window open it begins at the display's shop button.
    /// </summary>
    private Box? FindChest(ChestType chest) => gameInterface.PopupManagerView.TopPopup switch
    {
        null => gameInterface.HUDView.ShopButton.MaskTransform,
        ShopPopup { CurrentSettings: ChestsContentTabSettings } shop => shop.Chests.Find(chest)?.OpeningBox,
        ShopPopup { CurrentSettings: null } shop => shop.GetContentMask<ChestsContentTabSettings>(),
        ShopPopup shop => shop.BackButtonMaskTransform,
        _ => null,
    };

    /// <summary>The next thing to touch on the way to what the shop is to sell.</summary>
    private Box? FindOffer(TutorialTarget.Offer offer)
    {
        switch (gameInterface.PopupManagerView.TopPopup)
        {
            case null:
                return gameInterface.HUDView.ShopButton.MaskTransform;
            // Only a window without a Building of its own, and about the very kind that is sought,
            // ends the way at its timed purchase. A window about another kind falls to the default
            // and gives null.
            case BuildingPopup { Building: null } popup when popup.BuildingProperties == offer.Building:
                return popup.PurchaseOptions.TimedPurchaseButtonMaskTransform;
            case ShopPopup shop:
                return FindOffer(shop, offer);
            default:
                return null;
        }
    }

    private Box? FindOffer(ShopPopup shop, TutorialTarget.Offer offer)
    {
        // Building types are compared as bits, so an overlap is enough: a tab of 0b110 would hold
        // a building of 0b010, as the two share 0b010. For animals and habitat objects the kind of
        // tab alone decides.
        var isThere = (offer, shop.CurrentSettings) switch
        {
            ({ Building: { } building }, BuildingsContentTabSettings tab) => (tab.BuildingType & building.BuildingType) != 0,
            ({ GridObject: AnimalProperties }, AnimalsContentTabSettings) => true,
            ({ GridObject: HabitatObjectProperties }, HabitatObjectsContentTabSettings) => true,
            _ => false,
        };
        if (!isThere)
        {
            // Forgotten on leaving the right tab, so that coming back scrolls to the offer once
            // more.
            _soughtOffer = null;
            // A tab that can be touched from here is the shorter way; without one the back button
            // leads out. The front page has nothing to go back to, hence null.
            return FindTab(shop, offer) ?? (shop.CurrentSettings is null ? null : shop.BackButtonMaskTransform);
        }

        // Once for each visit: the player may look at the other things, too.
        if ((offer.Building ?? (IHaveUnlockLevels?)offer.GridObject) is not { } kind) return null;
        // TutorialView asks frame after frame, and scrolling each time would hold the list fast.
        // The first call for an offer in a Request scrolls and notes the pair, and the next ones
        // skip this; another offer or another Request differs from the note and scrolls again.
        if (_soughtOffer != offer || _soughtIn != shop.Request)
        {
            (_soughtOffer, _soughtIn) = (offer, shop.Request);
            shop.ScrollToOffer(kind);
        }

        return shop.FindOffer(kind);
    }

    /// <summary>
    /// The same goal has two things to touch: GetContentMask serves the front page, GetTabMask an
    /// open tab. An offer that is neither a building nor an animal ends at the habitat objects.
    /// </summary>
    private static Box? FindTab(ShopPopup shop, TutorialTarget.Offer offer) => offer switch
    {
        { Building: { } building } => shop.CurrentSettings is null ? shop.GetContentMask(building.BuildingType) : shop.GetTabMask(building.BuildingType),
        { GridObject: AnimalProperties } => shop.CurrentSettings is null ? shop.GetContentMask<AnimalsContentTabSettings>() : shop.GetTabMask<AnimalsContentTabSettings>(),
        _ => shop.CurrentSettings is null ? shop.GetContentMask<HabitatObjectsContentTabSettings>() : shop.GetTabMask<HabitatObjectsContentTabSettings>(),
    };

    /// <summary>Signs in the park hang before its camera, everything else before the interface's.</summary>
    private Rect? ToScreen(Box? box)
    {
        // The lookups pass on null from any step of their chains, so here what is missing and what
        // is hidden become the same answer.
        if (box is null || !box.Node.ActiveInTree) return null;
        // Canvases can be nested, and the outermost one tells which camera applies. The climb goes
        // on from the parent of the canvas just found, so that it moves upwards and comes to an
        // end.
        var canvas = box.Node.GetAbove<Canvas>();
        while (canvas?.Node.Parent?.GetAbove<Canvas>() is { } outer) canvas = outer;
        // A box without a canvas, or one in the world while no island is shown, is measured
        // through the interface's camera.
        return ToScreen(box.GetWorldSpaceRect(), canvas is { IsInWorld: true } && islands.CurrentIslandView is { } island ? island.Camera : gameInterface.UICamera);
    }

    private static Rect ToScreen(Rect world, Camera camera)
    {
        // Two corners are enough: (100, 200) and (180, 260) give a rectangle at (100, 200), 80
        // wide and 60 high. Nothing is cut off here at the screen's edge, so a result doesn't mean
        // the target is in sight; TutorialView checks that in IsInSight.
        var (from, to) = (camera.WorldToScreen(world.Minimum), camera.WorldToScreen(world.Maximum));
        return new Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }
}
