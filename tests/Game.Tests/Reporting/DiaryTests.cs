/*
 * Checks how GameEventSequenceManager gathers logged events into sequences, closes them after a
 * set number of minutes and carries its state over a restart. Open builds a manager on the test's
 * one StorageDictionary, so calling it again after Serialize plays the part of a new start. The
 * last test reads the diary of a whole park instead.
 */
namespace Brambleholt.Tests.Reporting;

public sealed class DiaryTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly StorageDictionary _storage = new();

    public void Dispose() => _app.Dispose();

    private GameEventSequenceManager Open(int minutes, int cap)
    {
        var root = PropertiesFileParser.ParsePropertyFileFormat(
            $"gameEventSequence.sendIntervalGameTimeMinutes = {minutes}\ngameEventSequence.totalSequenceCap = {cap}");
        return new GameEventSequenceManager(_storage, new Timing(new()), new GameEventSequenceProperties(root), new RoutineRunner("Test"));
    }

    [Fact]
    public void A_sequence_ends_after_its_minutes_and_the_diary_when_it_is_full()
    {
        var diary = Open(minutes: 2, cap: 3);
        diary.MinutePlayed();
        diary.Serialize();
        diary = Open(minutes: 2, cap: 3);
        diary.LogCurrencyEarned(Currency.CashCurrency(1500), CurrenciesEarnedReason.Quest);
        // One minute was played before the restart and this is the second, so the sequence closes
        // here only if the count was saved.
        diary.MinutePlayed();
        Assert.EndsWith(" currency_earned\nParameters: Cash, 1500, Quest", Assert.Single(Assert.Single(diary.PendingSequenceOutbox).Steps).ToString());

        // Ten minutes would fill five more sequences of two, but the cap of 3 leaves room for two
        // after the first. Sequences without a step count too.
        for (var minute = 0; minute < 10; minute++) diary.MinutePlayed();
        diary.LogCranesAcquired(1);
        var saved = diary.Serialize();
        Assert.Equal((3, 3, false), (saved.Get("TotalSequenceCount", 0), diary.PendingSequenceOutbox.Count, saved.Contains("ActiveSequence")));
        Assert.Null(Open(minutes: 2, cap: 3).ActiveSequence);
    }

    [Fact]
    public void Nothing_is_written_when_no_sequence_may_be()
    {
        var diary = Open(minutes: 1, cap: 0);
        diary.LogExpansionChestOpened();
        diary.MinutePlayed();
        Assert.Empty(diary.PendingSequenceOutbox);
        Assert.False(diary.Serialize().Contains("ActiveSequence"));
    }

    /// <summary>
    /// The pause falls in whole seconds, 3.5, 2.5, 1.5, 0.5, -0.5, and stops there, although 20
    /// steps of half a second last ten seconds.
    /// </summary>
    [Fact]
    public void A_stored_pause_runs_out_second_by_second()
    {
        _storage.Set("BackOffTimeLeftSeconds", 3.5);
        var diary = Open(minutes: 1, cap: 1);
        _app.Step(0.5f, times: 20);
        Assert.Equal(-0.5, diary.Serialize().Get("BackOffTimeLeftSeconds", 0.0));
    }

    [Fact]
    public void What_happens_in_the_park_is_written_down()
    {
        using var park = new TestPark();
        park.Earn(CurrencyType.Gold, 100);
        park.Buy("lemonadeStand", instant: true)!.FinishConstruction();
        var diary = string.Join('\n', park.Game.GameEventSequenceManager.ActiveSequence!.Steps);
        Assert.All(["island_unlocked", "currency_earned", "currency_spent", "building_unlock"], step => Assert.Contains(step, diary));
    }
}
