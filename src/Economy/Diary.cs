/*
 * Simulates a player over many days and yields one Day of figures for each. Keep opens a
 * PlayedPark and, for every visit, lets time pass in short looks: the Caretaker and the
 * FestivalGoer act at each look, then the Planner or the Pastimes find one deed. Looks without a
 * deed add up to the idle time and the longest wait. Keep is an iterator, so nothing runs until
 * the caller enumerates it, and the park is copied to the save folder only when the caller goes on
 * to the end.
 */
using System.Globalization;

namespace Economy;

/// <summary>Plays for days and writes down how it went.</summary>
public static class Diary
{
    /// <summary>A player looks about, taps and thinks: so many seconds for each thing that he begins.</summary>
    private const int Look = 15;

    /// <summary>Nobody builds without a break: now and then he first sees what else there is.</summary>
    private const int LooksUntilRest = 4;

    /// <summary>On his first days all is new: he reads, is shown around and looks what his animals do.</summary>
    private static readonly int[] FirstLooks = [45, 30];

    private const int Seed = 1;

    public static IEnumerable<Day> Keep(Habit habit, Options options)
    {
        var (days, log) = (options.Days, options.WritesLog ? Console.Out : null);
        using var park = new PlayedPark(Seed, options.StartFolder);
        var events = new EventDiary(park);
        // A park from a start folder goes on after the days it already has, so Days is the number
        // of the last day and not how many are played.
        for (var day = park.DaysBefore + 1; day <= days; day++)
        {
            events.Today = day;
            var (idle, wait, longest, income) = (0, 0, 0, 0L);
            var (before, animalsBefore) = GetExperience(park);
            // Gives 45 seconds on day 1, 30 on day 2 and 15 from day 3 on.
            var look = day <= FirstLooks.Length ? FirstLooks[day - 1] : Look;
            for (var visit = 0; visit < habit.Visits; visit++)
            {
                // Made anew for each visit from the game of that moment, so the caretaker's
                // position and the festival goer's counted looks begin again.
                var (caretaker, planner, pastimes, goer) = (
                    new Caretaker(park.Game),
                    new Planner(park.Game, habit.Decorates),
                    new Pastimes(park.Game),
                    new FestivalGoer(park.Game, events, options.BuysPass));
                for (var second = 0; second < habit.Minutes * 60; second += look)
                {
                    // Income is the growth of cash up to the end of TakePart, before the planner
                    // can spend any. From 500 to 620 adds 120; a drop adds nothing.
                    var cash = park.Game.GameState.GetBalance(CurrencyType.Cash);
                    park.Pass(look, 3f);
                    caretaker.LookAround();
                    var isCelebrating = goer.TakePart();
                    income += Math.Max(0L, park.Game.GameState.GetBalance(CurrencyType.Cash) - cash);
                    // True at the first look of a visit and each fourth after it: with looks of 15
                    // seconds, at 0, 60 and 120.
                    var isResting = second / look % LooksUntilRest == 0;
                    // Each call runs only if those before it found nothing. At a rest the pastimes
                    // come before the planner, otherwise after it; the festival counts only when
                    // nothing else was done.
                    var deed = (isResting ? pastimes.Play() : null) ?? planner.Begin() ?? pastimes.Play() ?? (isCelebrating ? "plays the festival" : null);
                    // Seconds without a deed in a row, set back to 0 by any deed. It belongs to
                    // the day, so a wait goes on from one visit into the next: three empty looks
                    // of 15 make 45.
                    wait = deed is null ? wait + look : 0;
                    if (deed is null) idle += look;
                    longest = Math.Max(longest, wait);
                    if (day == days)
                    {
                        var (state, cranes) = (park.Game.GameState, park.Game.CraneManager);
                        var (free, all) = (cranes.AvailableWorkerCount, cranes.TotalWorkerCount);
                        var money = state.GetBalance(CurrencyType.Cash);
                        log?.WriteLine(string.Create(
                            CultureInfo.InvariantCulture,
                            $"{visit + 1}:{second / 60.0:00.00} level {state.Level,2} cranes {free}/{all} {money,7} {deed ?? "-"}"));
                    }
                }

                // The absence after the last visit is left until the day has been described, so
                // the figures show the park as the player leaves it.
                if (visit < habit.Visits - 1) park.ComeBackAfter(habit.Away);
            }

            var (after, animalsAfter) = GetExperience(park);
            // Idle is a share of the planned time: 180 seconds in four visits of five minutes give
            // 0.15. Math.Max keeps a day without experience from dividing by zero; its animal
            // share is 0. The event lines are copied here, since the diary goes on changing.
            yield return Describe(
                day,
                park.Game,
                idle / (float)(habit.Visits * habit.Minutes * 60),
                longest,
                (animalsAfter - animalsBefore) / (float)Math.Max(1L, after - before),
                income,
                [.. events.Lines]);
            if (day == days && log is not null) WriteSources(park, log);
            park.ComeBackAfter(habit.Away);
        }

        if (options.SaveFolder is { } folder) park.CopyTo(folder, days);
    }

    /// <summary>Where each currency came from since the beginning, and where it went.</summary>
    private static void WriteSources(PlayedPark park, TextWriter log)
    {
        foreach (var type in park.Earned.Keys.Select(static key => key.Type).Distinct().Order())
            log.WriteLine($"{type}: + {List(park.Earned.Where(earned => earned.Key.Type == type).Select(static earned => (earned.Key.Reason.ToString(), earned.Value)))}"
                + $" | - {List(park.Spent.Where(spent => spent.Key.Type == type).Select(static spent => (spent.Key.Reason.ToString(), spent.Value)))}");

        // Names the eight largest amounts at most, the largest first.
        static string List(IEnumerable<(string Reason, long Amount)> amounts) => string.Join(", ", amounts
            .OrderByDescending(static each => each.Amount)
            .Take(8)
            .Select(static each => $"{each.Reason} {each.Amount}"));
    }

    /// <summary>Animals bring it when they arrive and after each meal.</summary>
    private static (long All, long Animals) GetExperience(PlayedPark park) => (
        park.Earned.Where(static earned => earned.Key.Type == CurrencyType.XP).Sum(static earned => earned.Value),
        park.Earned.GetValueOrDefault((CurrencyType.XP, CurrenciesEarnedReason.AdoptHabitatAnimal))
            + park.Earned.GetValueOrDefault((CurrencyType.XP, CurrenciesEarnedReason.FacilityCollect)));

    private static Day Describe(int number, Game game, float idle, int longest, float animalShare, long income, IReadOnlyList<string> events)
    {
        var homes = game.IslandsManager.FindBuildings<HabitatBuilding>().ToArray();
        // Distinct is needed because GetValues repeats a value that has two names in the enum, and
        // ToDictionary throws on a repeated key.
        return new Day(
            number, game.GameState.Level, game.GameState.ParkLevel,
            game.IslandsManager.Islands.Count(static island => island.IsUnlocked), game.ExpansionRequirementManager.CurrentPosition, homes.Sum(static home => home.Grid.TotalAnimals),
            homes.Length, game.IslandsManager.FindBuildings<FacilityBuilding>().Count(), idle, longest, animalShare, income,
            Enum.GetValues<CurrencyType>().Distinct().ToDictionary(static type => type, type => game.GameState.GetBalance(type)), events);
    }
}
