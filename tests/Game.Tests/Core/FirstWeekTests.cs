using Diary = Economy.Diary;
using Habit = Economy.Habit;
using Options = Economy.Options;

namespace Brambleholt.Tests.Core;
public sealed class FirstWeekTests
{
    private const int LongestWait = 10 * 60;

    /// <summary>Somebody plays for an hour each evening: he always finds something to begin, and everything he gets is of use.</summary>
    [Fact]
    public void There_is_always_something_to_long_for()
    {
        var week = Diary.Keep(Habit.All.Single(habit => habit.Name == "evening"), new Options([], Days: 7)).ToArray();
        Assert.InRange(week[0].Level, 4, 7);
        Assert.InRange(week[4].Level, 9, 14);
        Assert.All(week, day => Assert.InRange(day.LongestWait, 0, LongestWait));
        Assert.All(week, day => Assert.InRange(day.Balance[CurrencyType.Cash], 0, day.Income));
        // On some evenings the animals eat all there is.
        Assert.InRange(week.Average(day => day.Balance[CurrencyType.Vegetable]), 300.0, 20_000.0);
        Assert.All(week, day => Assert.InRange(day.Balance[CurrencyType.Shovel], 1, 150));
        Assert.InRange(week.Average(day => day.AnimalShare), 0.3f, 1f);
    }
}
