/*
 * Follows guests from one emotion to the next: what sets off hunger or anger, how the player helps
 * and when the guest is content again. Guest is a walker already in the park, while tests about
 * what is noticed along the way spawn a new one that starts out Happy. Time passes through
 * App.Step, and several tests also call Update on a guest directly to hurry him along. Where a
 * certain complaint is wanted, level, elapsed time and clean roads are arranged first, so that no
 * other comes before it.
 */
namespace Brambleholt.Tests.World;

public sealed class GuestEmotionTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// Kept after the first lookup, so a test follows one and the same guest even when walkers come
    /// and go.
    /// </summary>
    private GuestWalker Guest => field ??= _park.Island.WalkerSpawnerManager.FindWalker<GuestWalker>()!;

    private IslandsStats Stats => _park.Game.GameStats.IslandsStats;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void In_a_young_park_everybody_is_happy_and_has_something_to_say()
    {
        Assert.All(_park.Island.WalkerSpawnerManager.FindWalkers<GuestWalker>(), guest =>
        {
            Assert.Equal(WalkerEmotionType.Happy, guest.CurrentEmotion?.EmotionType);
            Assert.NotEmpty(guest.CurrentEmotion!.CurrentStatus.ToString()!);
            Assert.False(guest.CanHaveProblematicEmotion);
        });
    }

    [Fact]
    public void A_hungry_guest_asks_for_help_is_shown_the_way_and_eats()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        // Without a windmill the stand has no power and Guide answers Closed, as in the test of
        // the closed place.
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("appleCart");
        Assert.Equal((BuildingCategory.Food, false), (stand.BuildingProperties.BuildingCategory, stand.IsSuspended));

        Guest.UpdateEmotion(WalkerEmotionType.Hungry);
        // Hunger does not ask for help at once, so the test waits for NeedsHelp before it offers
        // any.
        _park.App.StepUntil(() => Guest.CurrentEmotion!.NeedsHelp);
        var (helped, deeds) = (0, new List<DeedType>());
        Guest.HelpGivenEvent += () => helped++;
        _park.Game.GameStats.Deeds.DoneEvent += deed => deeds.Add(deed.Type);
        Guest.TryHelpWithProblem();
        var request = Assert.IsType<GuideGuestPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Assert.Equal([stand], request.Places);
        // A wrong place leaves the guest open to another try, and helped is still just 1 after
        // both answers.
        Assert.Equal(GuideAnswer.Wrong, Guest.Guide(_park.Island.FindBuilding<ProviderBuilding>()!));
        Assert.Equal((GuideAnswer.Thanks, 1, false), (Guest.Guide(stand), helped, Guest.CurrentEmotion!.NeedsHelp));

        // The predicate also updates the guest by 1.5 seconds per check, so he gets to the stand
        // and eats sooner than by the steps alone.
        _park.App.StepUntil(
            () =>
            {
                Guest.Update(1.5f);
                return Guest.CurrentEmotion!.EmotionType == WalkerEmotionType.Happy;
            },
            seconds: 100f);
        Assert.True(Guest.IsForcedHappy);
        Assert.Equal(1, Stats.NumberOfGuestsHelped.Value);
        Assert.Contains(DeedType.GuestHelped, deeds);
    }

    [Fact]
    public void Nobody_walks_to_a_place_that_is_closed()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        var stand = _park.Open<FacilityBuilding>("appleCart");
        Guest.UpdateEmotion(WalkerEmotionType.Hungry);
        Assert.Equal(GuideAnswer.Closed, Guest.Guide(stand));
    }

    [Fact]
    public void Without_a_place_to_eat_help_leads_to_the_shop()
    {
        Guest.UpdateEmotion(WalkerEmotionType.Hungry);
        Guest.TryHelpWithProblem();
        // No food place has been opened, so the shop comes up pointing at a building of that
        // category.
        var request = Assert.IsType<ShopPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Assert.Equal(BuildingCategory.Food, request.BuildingProperties?.BuildingCategory);
    }

    [Fact]
    public void An_angry_guest_calms_down_when_the_player_mends_what_was_wrong()
    {
        Guest.UpdateEmotion(
            WalkerEmotionType.Angry,
            new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.LackOfDecorationType, SpecificDecorationType: DecorationType.Bush));
        // This first walk shows that time alone does not calm him; the bush bought afterwards
        // matches the decoration type his problem names.
        Walk();
        Assert.Equal(WalkerEmotionType.Angry, Guest.CurrentEmotion!.EmotionType);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Buy("roundBush", instant: true);
        Walk();
        Assert.Equal(WalkerEmotionType.Happy, Guest.CurrentEmotion!.EmotionType);
        Assert.Equal(1, Stats.NumberOfAngryGuestsHelped.Value);
    }

    /// <summary>However much lies on the island, he begins with what he sees, and sees that it helps.</summary>
    [Fact]
    public void Who_minds_litter_is_content_with_ten_pieces_and_leads_to_the_nearest()
    {
        _park.Earn(CurrencyType.Broom, 100);
        foreach (var road in _park.Island.Roads) road.TrashSpawnerModule.SpawnTrash();
        // More than 20 littered roads against a problem of 10 pieces show that the amount does not
        // follow the litter on the whole island.
        Assert.InRange(_park.Island.Roads.Count, 21, 10_000);
        Guest.UpdateEmotion(WalkerEmotionType.Angry, new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.DirtyPark));
        GridPoint? shown = null;
        // Keeps the last place the camera was sent to, which must lie within a distance of 2 from
        // the guest.
        _park.Island.CameraOperator.LookCloselyEvent += (place, _, _) => shown = place;
        Guest.TryHelpWithProblem();
        Assert.IsType<CleanTrashModePopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Assert.InRange(shown!.Value.DistanceTo(Guest.Position), 0f, 2f);

        var problem = Guest.CurrentEmotion!.SolvableProblem!;
        // Nine cleaned roads put Done at 9 of 10, still unsolved; the tenth, Roads[9], tips it.
        foreach (var road in _park.Island.Roads.Take(9)) road.TrashSpawnerModule.TryCleanTrash();
        Assert.Equal((9, 10, false), (problem.Done, problem.Amount, problem.IsSolved));
        _park.Island.Roads[9].TrashSpawnerModule.TryCleanTrash();
        Walk();
        Assert.Equal(WalkerEmotionType.Happy, Guest.CurrentEmotion!.EmotionType);
    }

    [Fact]
    public void Who_walks_past_a_stand_that_is_long_without_power_minds_until_a_windmill_turns()
    {
        var level = _park.Game.Properties.WalkersProperties.GuestProblemProblematicEmotionUnlockLevel;
        _park.Game.GameState.EarnLevels(level - _park.Game.GameState.Level, FlyingCurrenciesData.Default);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Open<FacilityBuilding>("appleCart");
        // Forty steps of 60 seconds without a windmill leave the stand 40 minutes without power.
        _park.App.Step(60f, 40);
        Sweep();
        var spawners = _park.Island.WalkerSpawnerManager;
        // A new guest, since those already there may have changed their mood during the 40
        // minutes.
        var guest = new GuestWalker(Guest.WalkerProperties, spawners.Dependencies, static () => true, static () => true);
        Assert.True(_park.Island.RoadAgentManager.TrySpawnRoadAgent(guest));
        guest.UpdateEmotion(WalkerEmotionType.Happy);
        WalkUntil(guest, WalkerEmotionType.Angry);
        Assert.Contains("guest_angry_closed", guest.CurrentEmotion!.CurrentStatus.ToString());

        _park.Open<ProviderBuilding>("windmill");
        WalkUntil(guest, WalkerEmotionType.Happy);
    }

    [Fact]
    public void A_shop_that_is_never_improved_bores_people()
    {
        var level = _park.Game.Properties.WalkersProperties.GuestProblemProblematicEmotionUnlockLevel;
        _park.Game.GameState.EarnLevels(level - _park.Game.GameState.Level, FlyingCurrenciesData.Default);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Gold, 100);
        var cart = _park.Open<FacilityBuilding>("appleCart");
        _park.Open<ProviderBuilding>("windmill");
        // 25 hours without an upgrade, with the windmill in place so that missing power is not
        // what he minds.
        _park.App.Step(60f, 60 * 25);
        Sweep();
        var guest = new GuestWalker(Guest.WalkerProperties, _park.Island.WalkerSpawnerManager.Dependencies, static () => true, static () => true);
        Assert.True(_park.Island.RoadAgentManager.TrySpawnRoadAgent(guest));
        guest.UpdateEmotion(WalkerEmotionType.Happy);
        WalkUntil(guest, WalkerEmotionType.Angry);
        Assert.Contains("guest_angry_old_shop", guest.CurrentEmotion!.CurrentStatus.ToString());

        Assert.True(cart.UpgradeModule.UpgradeImmediately());
        WalkUntil(guest, WalkerEmotionType.Happy);
    }

    /// <summary>One tuft of grass is enough for nobody to call it bare.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_home_is_called_bare_while_nothing_pretty_is_in_it(bool hasGrass)
    {
        var level = _park.Game.Properties.WalkersProperties.GuestProblemProblematicEmotionUnlockLevel;
        _park.Game.GameState.EarnLevels(level - _park.Game.GameState.Level, FlyingCurrenciesData.Default);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Vegetable, 1_000);
        var home = _park.Open<HabitatBuilding>("savannaPlain");
        _park.Open<ProviderBuilding>("keepersHut");
        // Shed and ball go in too, so that the missing decoration is what the guest minds and not
        // some other want.
        foreach (var key in (ReadOnlySpan<string>)["meerkat.adultMale", "meerkat.adultFemale", "woodenShed", "rubberBall"]) _park.MoveIn(key, home).FinishRevealingObject();
        if (hasGrass) _park.MoveIn("tallGrass", home).FinishRevealingObject();
        _park.App.Step(60f, 60 * 25);
        Sweep();
        // Fed after the 25 hours, or hungry animals could be what the guest notices.
        home.Feed();
        var guest = new GuestWalker(Guest.WalkerProperties, _park.Island.WalkerSpawnerManager.Dependencies, static () => true, static () => true);
        Assert.True(_park.Island.RoadAgentManager.TrySpawnRoadAgent(guest));
        guest.UpdateEmotion(WalkerEmotionType.Happy);
        // Stops at the first anger, whatever its reason. With grass the loop has to run its 2000
        // rounds without any, as null is expected then.
        for (var i = 0; i < 2000 && guest.CurrentEmotion!.AngryProblem is null; i++)
        {
            guest.Update(4f);
            _park.App.Step();
        }

        Assert.Equal(hasGrass ? null : WalkerEmotionAngryReason.DisappointingHabitatLackOfDecorations, guest.CurrentEmotion!.AngryProblem?.AngryReason);
    }

    [Fact]
    public void Nobody_leaves_in_the_middle_of_a_feeling()
    {
        var removed = 0;
        Guest.RemovedEvent += _ => removed++;
        Guest.BecomeAProblem();
        Assert.True(Guest.CurrentEmotion!.IsProblem);
        // He must stay through these 80 seconds; the loop below then allows up to 1000 more, in
        // steps of 5, for him to leave once.
        _park.App.Step(1f, 80);
        Assert.Equal(0, removed);
        for (var frame = 0; frame < 200 && removed == 0; frame++) _park.App.Step(5f);
        Assert.Equal(1, removed);
    }

    [Fact]
    public void A_tap_opens_what_a_guest_has_to_say_and_he_waits_until_it_is_read()
    {
        // The test does the listener's part here, as a tap only asks for the information to be
        // toggled.
        Guest.InformationToggleRequestedEvent += guest => guest.ToggleInformation();
        Guest.OnClicked();
        Assert.True(Guest.InformationActive && Guest.IsWaiting);
        Guest.OnClicked();
        Guest.OnClicked();
        // Three taps open, close and open again: the two openings count, and both belong to the
        // same guest.
        Assert.Equal((1, 2), (Stats.NumberOfUniqueGuestsTapped.Value, Stats.NumberOfGuestsTapped.Value));
        // The third tap left his information open, so removal has to close it.
        Guest.Remove();
        Assert.False(Guest.InformationActive);
    }

    /// <summary>Else litter is what he minds first.</summary>
    private void Sweep()
    {
        _park.Earn(CurrencyType.Broom, 100);
        foreach (var road in _park.Island.Roads) road.TrashSpawnerModule.TryCleanTrash();
    }

    /// <summary>
    /// 200 rounds of 1.5 seconds give the guest 300 seconds beside what the steps add. There is no
    /// early exit, so it can also show that a mood stays.
    /// </summary>
    private void Walk()
    {
        for (var frame = 0; frame < 200; frame++)
        {
            _park.App.Step();
            Guest.Update(1.5f);
        }
    }

    /// <summary>
    /// The condition has a side effect: each check moves the guest on by 4 seconds, beside the step
    /// itself.
    /// </summary>
    private void WalkUntil(GuestWalker guest, WalkerEmotionType emotionType) => _park.App.StepUntil(
        () =>
        {
            guest.Update(4f);
            return guest.CurrentEmotion!.EmotionType == emotionType;
        },
        seconds: 50f);
}
