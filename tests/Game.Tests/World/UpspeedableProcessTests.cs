/*
 * Halves the time left of a running process and checks what listeners are told and how the two
 * measures of progress differ afterwards. Start makes a process on the test's own time group, and
 * stepping the park's app lets its time pass.
 */
namespace Brambleholt.Tests.World;

public sealed class UpspeedableProcessTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly TimeGroup _time = new(new StorageDictionary());

    public void Dispose() => _park.Dispose();

    private UpspeedableProcess Start(double seconds) =>
        new(_time, _park.Game.GameState, _park.Game.Properties.GoldCostBucketsProperties.BuildingUpgradeBuckets, seconds, CurrenciesSpentReason.SpeedupBuild);

    [Fact]
    public void Half_of_the_rest_can_be_given_away_and_the_bar_goes_on_from_where_it_was()
    {
        var process = Start(100.0);
        var heard = new List<(double, long, float)>();
        process.EndTimeHalvedEvent += (timeLeft, cost, completion) => heard.Add((timeLeft, cost.Value, MathF.Round(completion, 3)));
        _park.App.Step(1f, 40);
        var cost = process.UpspeedCost.Value;
        process.HalfEndTime();
        Assert.Equal((60.0, cost, 0.4f), Assert.Single(heard));
        // After 40 of 100 seconds, 60 are left and become 30. Plain completion is 40 of the new 70
        // seconds, 0.571; the compensated one counts the time given away as done, 70 of 100, or
        // 0.7.
        Assert.Equal((30.0, 0.571f, 0.7f), (process.TimeLeft, MathF.Round(process.CompletionPercentage, 3), MathF.Round(process.CompensatedCompletionPercentage, 3)));
        process.HalfEndTime();
        Assert.Equal(15.0, process.TimeLeft);

        // What is over stays as it is.
        _park.App.Step(1f, 20);
        var end = process.EndTime;
        process.HalfEndTime();
        Assert.Equal((end, 1f, 1f), (process.EndTime, process.CompletionPercentage, process.CompensatedCompletionPercentage));
    }
}
