/*
 * Lets swimmers live on three islands without a screen, and checks on the first island which cells
 * count as a lake. Both tests parse an island's text into a grid and give it to IslandWaters. The
 * first also hands the waters to WaterfrontLife and then updates the swimmers by hand.
 */
namespace Brambleholt.Tests.World;

public sealed class WaterfrontTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData(IslandId.Island01)]
    [InlineData(IslandId.Island03)]
    [InlineData(IslandId.Island05)]
    public void Boats_and_ducks_never_run_aground_and_families_stay_together(IslandId id)
    {
        var grid = new IsometricGrid(IslandSetups.Parse(id, Resources.ReadText($"islands/{id}.txt")));
        var waters = new IslandWaters(grid);
        var life = new WaterfrontLife(waters, new GridIndex(80, 113));
        Assert.Contains(life.Swimmers, swimmer => swimmer.Kind == SwimmerKind.Boat);
        Assert.Contains(life.Swimmers, swimmer => swimmer.Kind == SwimmerKind.Duckling);
        var before = life.Swimmers.Select(swimmer => swimmer.Position);
        // 300 rounds of ten updates of 0.1 make 300 simulated seconds. The rules are checked after
        // each round, not after each update.
        for (var second = 0; second < 300; second++)
        {
            for (var frame = 0; frame < 10; frame++)
                foreach (var swimmer in life.Swimmers) swimmer.Update(0.1f);
            foreach (var swimmer in life.Swimmers) Assert.True(waters.GetDistanceToShore(new GridIndex(swimmer.Position)) > 0);
            // A duckling is measured against the swimmer listed just before it, so the order of
            // Swimmers matters. Index 0 has none before it.
            for (var i = 1; i < life.Swimmers.Count; i++)
                if (life.Swimmers[i].Kind == SwimmerKind.Duckling) Assert.InRange(life.Swimmers[i].Position.DistanceTo(life.Swimmers[i - 1].Position), 0f, 1f);
        }

        // Integer division: of 7 swimmers at least 4 must have moved.
        Assert.True(life.Swimmers.Select(swimmer => swimmer.Position).Where((position, i) => position != before[i]).Count() > life.Swimmers.Count / 2);
    }

    [Fact]
    public void A_lake_stays_a_lake_though_a_river_leaves_it()
    {
        var grid = new IsometricGrid(IslandSetups.Parse(IslandId.Island01, Resources.ReadText("islands/Island01.txt")));
        var waters = new IslandWaters(grid);
        Assert.True(waters.IsLake(new GridIndex(36, 80)));
        Assert.False(waters.IsLake(new GridIndex(3, 80)));
        Assert.False(waters.IsLake(new GridIndex(62, 121)));
    }
}
