/*
 * Checks how a till earns stacks over time and how a press on a building collects them. The first
 * tests drive a StackingProfitProcess directly: its storage node holds the progress, a TimeGroup
 * gives the pace of its clock, and stepping the park's app moves time on. The later ones open real
 * buildings and send the press calls in the order down, hold or drag, up, pressed. Each test has
 * its own park, disposed afterwards.
 */
namespace Brambleholt.Tests.World;

public sealed class ProfitTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Time_that_is_under_way_is_kept_and_time_without_room_is_lost()
    {
        var time = new TimeGroup(new StorageDictionary());
        var node = new StorageDictionary();
        var till = Load(100.0, maxStacks: 3);
        Pass(150);
        // 150 seconds at 100 a stack make one stack and leave 50 seconds of the next, which
        // collecting must not touch.
        Assert.Equal((1, 50.0), (till.CurrentStacks, till.TimeLeft));
        Assert.True(till.TryCollectStacks(out var stacks));
        Assert.Equal((1, 50.0), (stacks, till.TimeLeft));
        Assert.False(till.TryCollectStacks(out _));

        // Closed for long: it is full, and begins anew when it is emptied.
        till.Serialize();
        till.Release();
        Pass(1030);
        till = Load(100.0, maxStacks: 3);
        // The 50 seconds kept in the node and the 1030 away would fill ten stacks, but the cap
        // holds the count at 3.
        Assert.Equal((3L, true), (till.CurrentStacks, till.IsMaxed));
        Pass(30);
        till.TryCollectStacks(out _);
        // The 30 seconds spent full count for nothing, so the wait is a whole 100 and not 70.
        Assert.Equal(100.0, till.TimeLeft);
        Pass(100);
        Assert.Equal(1, till.CurrentStacks);

        // A better shop is quicker with what it is doing already.
        Pass(40);
        till.UpdateStats(5, 50.0);
        // The 40 seconds already served carry over to the new interval: 50 − 40 leaves 10.
        Assert.Equal(10.0, till.TimeLeft);
        time.SetScale(0.0);
        Pass(3600);
        Assert.Equal((1, 10.0), (till.CurrentStacks, till.TimeLeft));

        // Both processes share one node and one clock, so the second resumes from what the first
        // serialized.
        StackingProfitProcess Load(double seconds, long maxStacks)
        {
            var process = new StackingProfitProcess(node, _park.Game.GameRoutineRunner, time);
            process.UpdateStats(maxStacks, seconds);
            return process;
        }

        void Pass(int seconds) => _park.App.Step(1f, seconds);
    }

    [Fact]
    public void Time_without_a_pace_is_worth_nothing_later()
    {
        var till = new StackingProfitProcess(new StorageDictionary(), _park.Game.GameRoutineRunner, new TimeGroup(new StorageDictionary()));
        till.UpdateStats(3, 0.0);
        _park.App.Step(1f, 500);
        // The 500 seconds at a pace of zero would be five stacks if they were counted once a pace
        // is set.
        till.UpdateStats(3, 100.0);
        Assert.Equal((0L, 100.0), (till.CurrentStacks, till.TimeLeft));

        // Nor does a till that was stopped half way remember it.
        _park.App.Step(1f, 50);
        till.ResetProcess();
        _park.App.Step(1f, 20);
        till.UpdateStats(3, 100.0);
        // Only the 20 seconds after the reset count, 100 − 20; the 50 before it are gone.
        Assert.Equal((0L, 80.0), (till.CurrentStacks, till.TimeLeft));
    }

    /// <summary>30.6 + 60 − 30.6 is a little less than 60: the wait for that stack once never ended, and the game stood still.</summary>
    [Fact]
    public void A_stack_is_there_when_its_time_has_come_whatever_the_rounding()
    {
        var (time, node) = (new StorageDictionary(), new StorageDictionary());
        // In ticks this is 90.6 seconds, exactly 30.6 + 60, and the zero scale holds the clock
        // there so that no later moment can hide the rounding.
        time.Set("BaseTime", 906_000_000L);
        time.Set("Scale", 0.0);
        node.Set("StartTime", 30.6);
        node.Set("MaxStacks", 3L);
        node.Set("SecondsPerInterval", 60.0);
        var till = new StackingProfitProcess(node, _park.Game.GameRoutineRunner, new TimeGroup(time));
        till.UpdateStats(3, 60.0);
        Assert.Equal(1, till.CurrentStacks);
    }

    /// <summary>What a finger does on a shop with coins in its till, and what comes of it.</summary>
    [Theory]
    [InlineData("tap", true, true, false)]
    [InlineData("hold", true, true, true)]
    [InlineData("drag", false, true, false)]
    public void A_press_collects_once(string gesture, bool isCollected, bool isHandled, bool isCollectedWhileHeld)
    {
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.App.StepUntil(() => stand.ProfitModule.HasProfitStacks, 120f);
        var collected = 0;
        stand.ProfitCollectedEvent += (_, _, _) => collected++;

        stand.OnPressDown(Vector2.Zero);
        if (gesture == "hold") _park.App.Step(times: 12);
        if (gesture == "drag") stand.OnDrag(new Vector2(25f, 0f));
        // Only a hold pays before the finger is lifted; the count at the end proves that the
        // release does not pay again.
        Assert.Equal(isCollectedWhileHeld, collected == 1);
        // A drag also reports the release as handled, though it collects nothing.
        Assert.Equal(isHandled, stand.OnPressUp());
        if (gesture != "drag") Assert.True(stand.OnPressed());
        Assert.Equal(isCollected ? 1 : 0, collected);
        Assert.False(_park.Game.PopupManager.IsShowingPopup);
    }

    [Fact]
    public void A_tap_on_an_empty_till_shows_what_the_building_is()
    {
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        stand.OnPressDown(Vector2.Zero);
        // With no stacks the release is left unhandled, and OnPressed then opens the popup.
        Assert.False(stand.OnPressUp());
        Assert.True(stand.OnPressed());
        Assert.IsType<BuildingPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
    }
}
