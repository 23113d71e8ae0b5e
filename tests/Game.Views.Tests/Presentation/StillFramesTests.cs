/*
 * Counts the frames in which a running park allocates memory, and fails with the most frequent
 * types if there are too many. A test furnishes the park, opens it as a real scene with Open, lets
 * a minute pass to warm up and then calls CountAllocatingFrames. Look stands in for the window's
 * drawing, so that collecting what is to be drawn is measured as well. Only after a failed count
 * does FindCulprits play on and listen to the runtime's allocation events.
 */
using System.Diagnostics.Tracing;
using Brambleholt.Tests.Ui;

namespace Brambleholt.Tests.Presentation;

/// <summary>Whatever frames leave behind is swept up one day, and players feel that: a park that merely lives leaves nothing.</summary>
public sealed class StillFramesTests : IDisposable
{
    /// <summary>
    /// Ten seconds at sixty frames each.
    /// </summary>
    private const int Frames = 600;

    /// <summary>Somebody has a new wish or drops something, a till has more in it.</summary>
    private const int MostWithNews = 15;

    /// <summary>In fifty seconds the park is saved, and perhaps a guest comes by.</summary>
    private const int MostAtRest = 4;

    private readonly TestPark _park = new();
    /// <summary>
    /// One list is cleared and filled again for each camera, since a new one in Look would be
    /// counted as the park's own allocation.
    /// </summary>
    private readonly DrawList _seen = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_lively_park_leaves_nothing_behind_but_when_something_happens()
    {
        Furnish();
        Open();
        // Everything has been there once.
        _park.App.Step(times: 60 * 60);
        var count = CountAllocatingFrames();
        if (count > MostWithNews) Assert.Fail($"{count} of {Frames} frames allocate. Most of it: {FindCulprits()}");
    }

    [Fact]
    public void A_large_park_at_rest_leaves_nothing_behind()
    {
        var island = _park.Island;
        var kind = _park.Kind<BuildingProperties>("roundBush");
        // ToArray settles the places before the first bush stands, so the query is not walked
        // while the island changes under it.
        var places = island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.AvailableIndices)
            .Where(place => island.CanPlaceGridObject(new GridArea(place, kind.Size), kind.SurfaceType)).Take(300).ToArray();
        foreach (var place in places) island.PlaceNewBuilding(kind, place, isFlipped: false, instant: true, GridObjectObtainSource.Initial)!.FinishConstruction();
        // With fewer bushes the test would pass on an easier park than it claims.
        Assert.Equal(300, places.Length);
        Open();
        _park.App.Step(times: 60 * 60);
        // Five rounds of 600 frames make 3000, and the limit holds for their sum. The single
        // counts go into the message, to show whether the frames come evenly or all at once.
        int[] counts = [.. Enumerable.Range(0, 5).Select(_ => CountAllocatingFrames())];
        if (counts.Sum() > MostAtRest) Assert.Fail($"{string.Join(", ", counts)} of {Frames} frames each allocate. Most of it: {FindCulprits()}");
    }

    private void Furnish()
    {
        var (state, island) = (_park.Game.GameState, _park.Island);
        state.EarnLevels(20, FlyingCurrenciesData.Default);
        _park.Earn(CurrencyType.Appeal, state.GetAppealForParkLevel(18));
        _park.Earn(CurrencyType.Cash, 100_000_000);
        // A copy is walked, so that unlocking a block may change the list of those for sale.
        foreach (var block in island.ExpansionManager.BlocksForSale.ToArray()) block.Unlock();
        foreach (var kind in (string[])["windmill", "keepersHut", "lemonadeStand", "appleCart", "savannaMeadow", "littleWashroom", "daisyBed", "roundBush", "oakBench"])
            for (var i = 0; i < 3; i++) _park.Open<Building>(kind);
        var animal = _park.Game.Properties.HabitatGridObjectPropertiesList.AllSpeciesProperties.First(species => species.BiomeType == HabitatBiomeType.Savanna)!.Animals[0];
        // Each home gets an animal and a toy, revealed at once, so that the park has something
        // moving in it.
        foreach (var home in island.FindBuildings<HabitatBuilding>().ToArray())
            foreach (var key in (string[])[animal.FullBaseKey, "rubberBall"])
                _park.MoveIn(key, home).FinishRevealingObject();
    }

    private void Open()
    {
        SampleArt.Register();
        Loader.Reset();
        GameScenes.Register();
        Loader.LoadScene(new GameSceneRequest(_park.Model));
        _park.App.FinishLoading();
        // Drawing is joined only after loading, when the cameras of the scene are there.
        App.Drawing += Look;
    }

    /// <summary>As a window does it.</summary>
    private void Look()
    {
        for (var i = 0; i < Camera.All.Count; i++)
        {
            _seen.Clear();
            foreach (var source in Camera.All[i].Sources) source.Collect(Camera.All[i], _seen);
        }
    }

    private int CountAllocatingFrames()
    {
        var count = 0;
        for (var i = 0; i < Frames; i++)
        {
            // The counter only grows, whatever the collector frees, so any rise means an
            // allocation in this frame. It sees this thread alone, and a frame counts once however
            // much it allocates.
            var before = GC.GetAllocatedBytesForCurrentThread();
            _park.App.Step();
            if (GC.GetAllocatedBytesForCurrentThread() > before) count++;
        }

        return count;
    }

    /// <summary>Samples are rare, so that it takes a while; the types name the methods whose closures and routines they are.</summary>
    private string FindCulprits()
    {
        using var samples = new Samples();
        // Stops at a hundred samples or after half an hour of the park's time, 3600 frames being a
        // minute. The queue is then copied and the twelve most frequent types are named with their
        // counts.
        for (var minute = 0; minute < 30 && samples.Types.Count < 100; minute++) _park.App.Step(times: 3600);
        return string.Join(
            ", ",
            samples.Types.ToArray()
                .CountBy(static type => type)
                .OrderByDescending(static type => type.Value)
                .Take(12)
                .Select(static type => $"{type.Key} ({type.Value})"));
    }

    /// <summary>One of what is allocated for each hundred kilobytes.</summary>
    private sealed class Samples : EventListener
    {
        private const EventKeywords Collector = (EventKeywords)1;

        /// <summary>
        /// Events may come from other threads than the one that reads, hence the concurrent queue.
        /// It is set by an initializer because the base constructor already reports existing
        /// sources, and initializers run before it.
        /// </summary>
        public System.Collections.Concurrent.ConcurrentQueue<string> Types { get; } = new();

        protected override void OnEventSourceCreated(EventSource eventSource)
        {
            // The runtime sends allocation ticks only for the collector's keyword and at the
            // verbose level; a lower level would bring no samples.
            if (eventSource.Name == "Microsoft-Windows-DotNETRuntime") EnableEvents(eventSource, EventLevel.Verbose, Collector);
        }

        protected override void OnEventWritten(EventWrittenEventArgs eventData)
        {
            // The runtime adds a version to the event's name, so only its beginning is compared,
            // and the type's place is looked up by name rather than by a fixed position.
            if (eventData.EventName?.StartsWith("GCAllocationTick", StringComparison.Ordinal) == true && eventData.PayloadNames!.IndexOf("TypeName") is >= 0 and var index)
                Types.Enqueue((string)eventData.Payload![index]!);
        }
    }
}
