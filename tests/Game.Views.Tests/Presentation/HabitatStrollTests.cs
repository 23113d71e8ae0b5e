/*
 * Checks strolls of animals inside one open meadow home that the constructor sets up for all
 * tests. TryLeave and TryApproach choose a goal and make it the animal's place at once, which
 * GetPlace then returns in island tiles; the animal's own Area stays where it was put, and
 * ComeHome leads back to it. Three tests speak to the strolls directly, the last one lets an
 * AnimalView drive them frame by frame.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class HabitatStrollTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly HabitatBuilding _habitat;
    private readonly HabitatStrolls _strolls;

    public HabitatStrollTests()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        _habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        _strolls = new HabitatStrolls(_habitat, Builder);
    }

    private HabitatGridObjectBuilder Builder => _park.Island.HabitatGridObjectBuilder;

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Animals_never_leave_their_home_or_walk_into_each_other(bool isHomeFlipped)
    {
        _habitat.Flip(isHomeFlipped);
        HabitatBaseObject[] zebras = [.. Enumerable.Range(0, 4).Select(_ => Place("zebra.adultMale"))];
        Place("woodenShed");
        var places = new HashSet<GridArea>();
        for (var i = 0; i < 400; i++)
        {
            var zebra = zebras[i % 4];
            var from = _strolls.GetPlace(zebra);
            if (!_strolls.TryLeave(zebra, out var goal, out var direction)) continue;
            // A stroll is straight, so one part of the way is 0 and the sum is its length: (0, -2)
            // gives 2. A crooked way fails: (1, -1) gives length 0, and (2, 1) gives 3 but does
            // not equal three steps one way.
            var (step, way) = (direction.ToStep(), goal.Index - from.Index);
            var length = Math.Abs(way.U + way.V);
            Assert.InRange(length, 1, 3);
            Assert.Equal(way, new GridIndex(step.U * length, step.V * length));
            Assert.True(_habitat.Area.IsWithinBounds(goal));
            // Five tiles at the home's own corner stay free of goals. They are compared in local
            // tiles, so the rule is the same for a flipped home.
            Assert.DoesNotContain(_habitat.ToLocalArea(goal).Indices.ToArray(), static tile => tile is { U: 0, V: < 3 } or { U: < 3, V: 0 });
            Assert.DoesNotContain(_habitat.Grid.AllHabitatObjects, thing => _habitat.ToIslandArea(thing.Area).IsOverlapping(goal));
            Assert.DoesNotContain(zebras, other => other != zebra && _strolls.GetPlace(other).IsOverlapping(goal));
            places.Add(goal);
        }

        // Refused strolls are skipped above, so at least five different goals are demanded;
        // otherwise a run without a single stroll would pass.
        Assert.InRange(places.Count, 5, 36);
    }

    [Fact]
    public void Nobody_walks_about_while_his_home_is_arranged()
    {
        var meerkat = Place("meerkat.adultMale");
        Builder.StartBuilding(new MoveHabitatObjectBuilderRequest(meerkat), GridIndex.Invalid, moveCameraToTarget: false);
        Assert.False(_strolls.TryLeave(meerkat, out _, out _));
        Builder.CancelProcess();
        Assert.True(_strolls.TryLeave(meerkat, out var goal, out _));
        Assert.Equal(goal, _strolls.GetPlace(meerkat));
        _strolls.ComeHome(meerkat);
        Assert.Equal(_habitat.ToIslandArea(meerkat.Area), _strolls.GetPlace(meerkat));
    }

    [Theory]
    [InlineData(HabitatObjectType.FoodTray)]
    [InlineData(HabitatObjectType.Toy)]
    public void Whoever_wants_something_finds_his_way_to_it(HabitatObjectType type)
    {
        Place("rubberBall");
        var thing = _strolls.FindThing(type)!;
        // Both are in the home before the first sets out, so the second has to find its own place
        // beside the thing.
        foreach (var meerkat in (HabitatBaseObject[])[Place("meerkat.adultMale"), Place("meerkat.adultFemale")])
        {
            // One leg need not reach the thing; TryApproach is called again until it refuses, six
            // times at most.
            for (var leg = 0; leg < 6 && _strolls.TryApproach(meerkat, thing, out var goal, out _); leg++)
                Assert.Equal(goal, _strolls.GetPlace(meerkat));
            Assert.Equal(thing, _strolls.FindThingBeside(_strolls.GetPlace(meerkat), out _, thing));
        }
    }

    [Fact]
    public void Whoever_introduces_himself_stays_where_his_card_is()
    {
        var meerkat = (Animal)Place("meerkat.adultMale");
        var view = AnimalView.Create(_park.App.Root, meerkat, _habitat, _strolls);
        // Walker reports itself ready and brings its own clips, so the view can move the animal
        // without real art.
        view.Figure.Player.Figure = new Walker();
        view.Cheer();
        _park.App.StepUntil(() => _strolls.GetPlace(meerkat) != _habitat.ToIslandArea(meerkat.Area));
        _habitat.RequestHabitatObjectInfo(meerkat);
        // Gives a leg already under way time to end, so the place noted next is the one where the
        // animal stays.
        _park.App.Step(times: 200);
        var place = _strolls.GetPlace(meerkat);
        for (var i = 0; i < 1000; i++)
        {
            _park.App.Step();
            Assert.Equal(place, _strolls.GetPlace(meerkat));
        }

        _park.Game.HabitatObjectInfoManager.Clear();
        _park.App.StepUntil(() => _strolls.GetPlace(meerkat) != place);
    }

    private HabitatBaseObject Place(string key)
    {
        var placed = _park.MoveIn(key);
        placed.FinishRevealingObject();
        return placed;
    }

    private sealed class Walker : Figure
    {
        private static readonly Sprite Picture = new("walker", Vector2.One, new NoArt());

        public override IReadOnlyList<FigureClip> Clips { get; } =
            [.. ((string[])["idle", "eat", "happy", "special", "walk", "sleep"]).Select(static name => new FigureClip(name, 1, 0.1f))];

        public override bool IsReady => true;

        public override Rect Bounds => new(0f, 0f, 1f, 1f);

        public override float Stride => 10f;

        public override Sprite GetFrame(FigureClip clip, int frame, int turn, int depth) => Picture;
    }

    private sealed class NoArt : SpriteArt
    {
        public override PixelImage Paint(float scale) => PixelImage.Blank(1, 1);
    }
}
