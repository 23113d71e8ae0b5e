/*
 * Has Diary.Keep play each habit and prints one table per habit: a row for selected days, then the
 * last day's events. Options that can't be read end the run with exit code 2 before anything is
 * played; otherwise it is 0. Header and rows take their currencies from the same purse and repeat
 * the same widths, so a column must change in both.
 */
using System.Globalization;
using Economy;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}

CurrencyType[] purse =
[
    CurrencyType.Cash, CurrencyType.Gold, CurrencyType.Shovel,
    CurrencyType.Vegetable, CurrencyType.Meat, CurrencyType.Fish, CurrencyType.Water,
    CurrencyType.SilverKey, CurrencyType.GoldKey, CurrencyType.DiamondKey,
    CurrencyType.PurpleGem, CurrencyType.GreenGem, CurrencyType.OrangeGem, CurrencyType.CardDust, CurrencyType.ResearchToken,
];
foreach (var habit in options.Habits)
{
    Console.WriteLine($"\n{habit.Name}: {habit.Visits} × {habit.Minutes} min a day");
    Console.WriteLine($" day level heart isles  land animals homes shops  idle  wait beasts   income | {string.Join(' ', purse.Select(static type => $"{type,9}"))}");
    foreach (var day in Diary.Keep(habit, options))
    {
        // Of 30 days it prints 1 to 7, 10, 15, 20, 25 and 30; of 20 or fewer, each one.
        if (day.Number <= 7 || day.Number == options.Days || day.Number % (options.Days > 20 ? 5 : 1) == 0)
            Console.WriteLine(
                $"{day.Number,4} {day.Level,5} {day.Heart,5} {day.Islands,5} {day.Land,5} {day.Animals,7} {day.Homes,5} {day.Shops,5} {day.Idle,5:0%} {day.LongestWait,4}s {day.AnimalShare,6:0%} {day.Income,8} | {string.Join(' ', purse.Select(type => $"{day.Balance[type],9}"))}");
        if (day.Number == options.Days)
            foreach (var line in day.Events) Console.WriteLine($"  {line}");
    }
}

return 0;
