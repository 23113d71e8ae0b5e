using System.Globalization;
using Economy;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var habits = args.Length > 0 ? Habit.All.Where(habit => habit.Name == args[0]).ToArray() : [.. Habit.All];
var days = args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 60;
if (habits.Length == 0)
{
    Console.Error.WriteLine($"Nobody plays like '{args[0]}': {string.Join(", ", Habit.All.Select(static habit => habit.Name))}.");
    return 2;
}

CurrencyType[] purse = [CurrencyType.Cash, CurrencyType.Gold, CurrencyType.Shovel, CurrencyType.Vegetable, CurrencyType.Meat, CurrencyType.Fish, CurrencyType.Water, CurrencyType.SilverKey, CurrencyType.GoldKey, CurrencyType.PurpleGem, CurrencyType.CardDust];
foreach (var habit in habits)
{
    Console.WriteLine($"\n{habit.Name}: {habit.Visits} × {habit.Minutes} min a day");
    Console.WriteLine($" day level heart isles animals homes shops  idle  wait beasts   income | {string.Join(' ', purse.Select(static type => $"{type,9}"))}");
    foreach (var day in Diary.Keep(habit, days, log: args.Length == 3 ? Console.Out : null, folder: args.Length > 3 ? args[3] : null))
        if (day.Number <= 7 || day.Number % (days > 20 ? 5 : 1) == 0)
            Console.WriteLine($"{day.Number,4} {day.Level,5} {day.Heart,5} {day.Islands,5} {day.Animals,7} {day.Homes,5} {day.Shops,5} {day.Idle,5:0%} {day.LongestWait,4}s {day.AnimalShare,6:0%} {day.Income,8} | {string.Join(' ', purse.Select(type => $"{day.Balance[type],9}"))}");
}

return 0;
