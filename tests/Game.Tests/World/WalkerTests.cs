/*
 * Watches the people on the paths: how many there are, where they leave, what they complain of and
 * which kinds may come. AssertFull is the common measure and compares the walkers with the number
 * the park's level brings. One test sends a guest away and lets him return, then uses Describe and
 * Sum to compare his fields by reflection with those of a newly made guest. A field added to the
 * walker's classes therefore enters this comparison by itself.
 */
using System.Reflection;

namespace Brambleholt.Tests.World;

public sealed class WalkerTests : IDisposable
{
    private readonly TestPark _park = new();

    private Island Island => _park.Island;

    private WalkerSpawnerManager Spawners => Island.WalkerSpawnerManager;

    private ParkLevelProperties ParkLevel => _park.Game.GameState.CurrentParkLevelProperties;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void The_paths_are_as_full_as_the_parks_level_brings_and_whoever_leaves_is_replaced()
    {
        AssertFull();
        var guest = Spawners.FindWalker<GuestWalker>()!;
        guest.Remove();
        AssertFull();
        Assert.DoesNotContain(guest, Spawners.FindWalkers<GuestWalker>());

        // However famous the park is, few come to an island that has nothing to see.
        _park.Earn(CurrencyType.Appeal, 5000);
        var few = Spawners.FindWalkers<GuestWalker>().Count;
        Assert.True(few < ParkLevel.Guests);
        // One stand is opened for each five guests missing, or part of five: from 20 to 32 the
        // loop runs at 20, 25 and 30, which makes three.
        for (var guests = few; guests < ParkLevel.Guests; guests += 5) _park.Open<FacilityBuilding>("lemonadeStand");
        // Somebody leaves so that the paths are filled again, now up to the full number the level
        // allows.
        Spawners.FindWalker<GuestWalker>()!.Remove();
        AssertFull();
    }

    [Fact]
    public void Few_complain_of_the_same()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Game.GameState.EarnLevels(9, FlyingCurrenciesData.Default);
        _park.Earn(CurrencyType.Appeal, 50_000);
        for (var i = 0; i < 8; i++) _park.Open<FacilityBuilding>("lemonadeStand");
        Spawners.SpawnRoadAgents();
        for (var minute = 0; minute < 20; minute++)
        {
            _park.App.Step(60f);
            // Counts the guests with a problem by its kind and leaves out those with an angry
            // problem. Kinds that nobody has do not appear, so a minute without complaints passes.
            var complaints = Spawners.FindWalkers<GuestWalker>(static guest => guest.CurrentEmotion is { IsProblem: true, AngryProblem: null })
                .CountBy(static guest => guest.CurrentEmotion!.EmotionType);
            Assert.All(complaints, static kind => Assert.InRange(kind.Value, 1, 2));
        }
    }

    [Fact]
    public void Nobody_comes_where_there_is_no_path_and_everybody_when_there_is_one()
    {
        // The places are noted before the roads are destroyed, because afterwards the island has
        // no roads from which to read them.
        var places = Island.Roads.Select(road => road.Area.Index).ToArray();
        foreach (var road in Island.Roads.ToArray()) road.Destroy();
        Island.RoadsGrid.RefreshWalkerPaths();
        // With no path left, those who are removed are not replaced, and the list of agents stays
        // empty.
        foreach (var walker in Spawners.FindWalkers<Walker>()) walker.Remove();
        Assert.Empty(Island.RoadAgentManager.RoadAgents);
        Island.RoadBuilder.StartProcess(RoadType.Path);
        foreach (var place in places) Island.RoadBuilder.CurrentProcess!.PlaceRoad(place, canRotate: false, canRemove: false);
        Island.RoadBuilder.CurrentProcess!.ApplyRoads();
        // Nobody is spawned by hand here: laying the roads must itself bring everybody back.
        AssertFull();
    }

    [Fact]
    public void A_guest_goes_home_through_the_gate()
    {
        var gate = Island.FindBuilding<ZooEntranceBuilding>()!;
        var left = new List<GridPoint>();
        Island.RoadAgentManager.RoadAgentRemovedEvent += agent => left.Add(agent.Position);
        // Ends after 12 departures or 600 rounds, whichever comes first. A round lets one second
        // pass in two steps, and the extra Update moves the walkers on further.
        for (var second = 0; second < 600 && left.Count < 12; second++)
        {
            _park.App.Step(0.5f, 2);
            foreach (var walker in Spawners.FindWalkers<Walker>()) walker.Update(0.4f);
        }

        Assert.NotEmpty(left);
        // One departure near the gate is enough, as walkers may also leave elsewhere; the gate's
        // area is widened by two tiles, since the position is that of the walker and not of the
        // gate.
        Assert.Contains(left, position => gate.Area.AddRange(2).IsOverlapping(new GridIndex(position)));
        AssertFull();
    }

    [Fact]
    public void People_of_a_theme_come_once_the_player_has_it_and_the_park_remembers()
    {
        Assert.All(Island.WalkerManager.GetAvailableWalkers(WalkerType.Pedestrian), static kind => Assert.Equal(WalkerUnlockType.None, kind.UnlockType));
        Island.WalkerManager.UnlockWalkerType(WalkerUnlockType.LostJungleBundle);
        // The unlocked theme must survive the restart, while a theme that was not unlocked stays
        // out.
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.Equal(2, Island.WalkerManager.GetAvailableWalkers(WalkerType.Pedestrian).Count(static kind => kind.UnlockType == WalkerUnlockType.LostJungleBundle));
        Assert.DoesNotContain(Island.WalkerManager.GetAvailableWalkers(WalkerType.Pedestrian), static kind => kind.UnlockType == WalkerUnlockType.ArcticAuroraBundle);
    }

    [Fact]
    public void Whoever_has_left_comes_back_later_with_nothing_left_of_the_last_visit()
    {
        var guest = Spawners.FindWalker<GuestWalker>()!;
        // The guest is given as much to remember as possible: an opened information, a
        // destination, a walk and a problem that needs help. Whatever ComeBack forgets to reset
        // shows up in the comparison.
        guest.InformationToggleRequestedEvent += toggled => toggled.ToggleInformation();
        guest.OnClicked();
        Assert.True(guest.TrySetDestination(Island.FindBuilding<ZooEntranceBuilding>()!));
        for (var frame = 0; frame < 100; frame++)
        {
            _park.App.Step();
            guest.Update(1f);
        }

        guest.BecomeAProblem();
        _park.App.StepUntil(() => guest.CurrentEmotion!.NeedsHelp);
        guest.Remove();
        // A place becomes free right after the guest has left, and it must go to somebody else: he
        // may not return so soon.
        Spawners.FindWalker<GuestWalker>()!.Remove();
        Assert.DoesNotContain(guest, Spawners.FindWalkers<GuestWalker>());

        guest.ComeBack(guest.WalkerProperties);
        var newcomer = new GuestWalker(guest.WalkerProperties, Spawners.Dependencies, static () => true, static () => true);
        Assert.Equal(Describe(newcomer), Describe(guest));
        guest.Remove();

        // Twelve seconds later he may return, and the next free place is filled with the same
        // object.
        _park.App.Step(1f, 12);
        Spawners.FindWalker<GuestWalker>()!.Remove();
        Assert.Contains(guest, Spawners.FindWalkers<GuestWalker>());
        AssertFull();
    }

    [Theory]
    [InlineData(WalkerGender.None, false)]
    [InlineData(WalkerGender.Male, true)]
    [InlineData(WalkerGender.All, true)]
    public void Guests_have_names(WalkerGender gender, bool hasName) =>
        Assert.Equal(hasName, _park.Game.Properties.WalkersProperties.GetRandomName(gender) is not null);

    /// <summary>All that an object remembers; of what chance has chosen, whether there is any.</summary>
    private static IEnumerable<string> Describe(object remembering)
    {
        // Reflection does not return the private fields of a base class through the derived type,
        // so each class on the way up to object is asked for its own.
        for (var type = remembering.GetType(); type != typeof(object); type = type.BaseType!)
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                var value = field.GetValue(remembering);
                // Fields for delegates are passed over, filled or empty, since listeners belong to
                // those outside and may differ between the two guests.
                if (value is Delegate or null && typeof(Delegate).IsAssignableFrom(field.FieldType)) continue;
                // An emotion in a readonly field stays with its guest for life, so its content is
                // compared; a changeable one counts just as there or not.
                if (value is WalkerEmotion && field.IsInitOnly)
                    foreach (var line in Describe(value)) yield return line;
                else yield return $"{field.Name}: {Sum(value)}";
            }
        }
    }

    /// <summary>
    /// Numbers, flags and enums are compared by value, lists by length, other objects by being
    /// there: 0.5 stays 0.5, a list of three gives 3, a text gives "some". DateTime must come
    /// before ValueType, or two different moments would count as a difference.
    /// </summary>
    private static object Sum(object? value) => value switch
    {
        null => "none",
        DateTime => "some",
        ValueType => value,
        System.Collections.ICollection all => all.Count,
        _ => "some",
    };

    private void AssertFull()
    {
        Assert.Equal(ParkLevel.Guests, Spawners.FindWalkers<GuestWalker>().Count);
        // Nobody lives here yet who needs keepers.
        Assert.Single(Spawners.FindWalkers<EmployeeWalker>());
        // The one employee is added to the guests, so 30 guests make 31 agents; a walker removed
        // without his agent, or the other way round, would break the sum.
        Assert.Equal(ParkLevel.Guests + 1, Island.RoadAgentManager.RoadAgents.Count);
    }
}
