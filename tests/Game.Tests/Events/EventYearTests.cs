/*
 * Checks the calendar text that ships with the game. ReadAll parses it into specs as seen from a
 * given day, and the tests then ask whether each day is filled, whether yearly events get new
 * names, and whether each event passes the validator. The last test sends damaged copies of the
 * same text through the running game's reader instead.
 */
using System.Globalization;

namespace Brambleholt.Tests.Events;

/// <summary>The calendar that comes with the game: nobody should ever look into it and find nothing.</summary>
public sealed class EventYearTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData(2026)]
    [InlineData(2028)]
    public void Every_day_of_a_year_something_is_on_and_never_two_of_a_kind(int year)
    {
        var events = ReadAll(new DateTime(year, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        // Each day is looked at from noon, so an event that gives way to another at midnight isn't
        // counted together with its successor.
        for (var day = new DateTime(year, 1, 1, 12, 0, 0, DateTimeKind.Utc); day.Year == year; day = day.AddDays(1))
        {
            var running = events.Where(specs => specs.StartDate <= day && day < specs.EndDate).ToArray();
            Assert.True(running.Any(specs => specs.UnlockLevel <= 10), $"Nothing is on at {day:M}.");
            // The identity is blanked before comparing, so two running events that differ in
            // nothing else count as one, and the numbers no longer match.
            Assert.Equal(running.Length, running.Select(specs => specs.EventSpecs with { Identity = default }).Distinct().Count());
            Assert.InRange(running.Count(specs => specs.UnlockLevel <= 10), 1, 3);
        }
    }

    [Fact]
    public void What_comes_each_year_has_its_own_name_each_time_and_none_is_missed_by_a_leap_year()
    {
        // Both lists come from the same text, seen from two days about a year apart. They must be
        // equally long, yet share no identifier, so that a finished event isn't taken for its
        // successor.
        var (first, next) = (ReadAll(Day("2027-02-28")), ReadAll(Day("2028-02-29")));
        Assert.Equal(first.Count, next.Count);
        Assert.Empty(first.Select(specs => specs.Identifier).Intersect(next.Select(specs => specs.Identifier)));
        // An event that covers the leap day has to end exactly with it, at the first moment of
        // March.
        Assert.Contains(next, specs => specs.StartDate <= Day("2028-02-29") && specs.EndDate == Day("2028-03-01"));
        Assert.All(next, specs => Assert.True(specs.EndDate > Day("2028-02-29")));
    }

    [Fact]
    public void Every_event_of_the_year_can_be_played()
    {
        Assert.All(ReadAll(Day("2026-01-01")), specs => Assert.True(LiveOpsEventValidator.Validate(specs, _park.Game.Properties, new RequestableAssets()), specs.Identifier));
    }

    private static DateTime Day(string day) => DateTime.Parse(day, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>
    /// The parser places the rows relative to now. An entry that is no object or can't be parsed
    /// fails the calling test at once, so no list comes back shorter than the calendar.
    /// </summary>
    private static List<EventOrganizerSpecs> ReadAll(DateTime now)
    {
        Assert.True(MiniJsonDictionary.TryParseJson(Resources.TryReadText(EventCalendarReader.CalendarFileName), out var calendar));
        return [.. ((List<object?>)calendar.Dictionary["events"]!).Select(item =>
        {
            Assert.True(MiniJsonDictionary.TryCastObject(item, out var record));
            Assert.True(LiveOpsEventParser.TryParse(record, now, out _, out var specs));
            return specs!;
        })];
    }

    [Fact]
    public void Whatever_a_server_calls_a_calendar_the_park_goes_on()
    {
        var year = Resources.ReadText(EventCalendarReader.CalendarFileName);
        // The fixed seed damages the text in the same way at each run, so a failure can be
        // repeated.
        var random = new Random(29);
        for (var attempt = 0; attempt < 25; attempt++)
        {
            var letters = year.ToCharArray();
            // The 20 characters to choose from are digits and JSON marks for the most part, so the
            // structure breaks as well as the values. The bound of random.Next has to match the
            // length of that string.
            for (var change = 0; change < 400; change++) letters[random.Next(letters.Length)] = "0123456789-\"{}[],:aE"[random.Next(20)];
            _park.Game.EventCalendarReader.Read(new string(letters), isFromServer: true);
            // Numbers alone leave it readable.
            var digits = year.ToCharArray();
            // Roughly one digit in forty is drawn anew, so ids, times and levels go wrong while
            // the brackets and quotes stay in place.
            for (var i = 0; i < digits.Length; i++)
                if (char.IsDigit(digits[i]) && random.Next(40) == 0) digits[i] = (char)('0' + random.Next(10));
            _park.Game.EventCalendarReader.Read(new string(digits), isFromServer: true);
            _park.App.Step(times: 10);
            // Each event is told of that makes no sense, and nothing else has gone wrong.
            Assert.All(_park.App.TakeErrors(), static error => Assert.StartsWith("[LiveOpsEvent", error, StringComparison.Ordinal));
        }

        // After all attempts the park must still get through a return, with whatever events the
        // damaged calendars have left in it.
        _park.ComeBackAfter(TimeSpan.FromHours(1.0));
    }
}
