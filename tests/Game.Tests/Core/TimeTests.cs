/*
 * Runs the game's clock and the timers built on it against a device whose date, uptime and boot ID
 * the tests set by hand. Tests read AntiCheatDateTime for a starting point, move the device or end
 * and restart the program, and compare the next reading with the time that should have been
 * credited. Restart replaces the app but keeps the in-memory disk, so the clock finds what it
 * saved before. The clock and the player folder are reached through statics, so one app has to be
 * disposed before the next begins.
 */
using Brambleholt.Tests.Data;

namespace Brambleholt.Tests.Core;

public sealed class TimeTests : IDisposable
{
    /// <summary>
    /// Outlives the single app: Restart and Start hand the same disk to the next one, which is how
    /// saved time crosses a restart.
    /// </summary>
    private readonly MemoryFiles _disk = new();
    private HeadlessApp _app;

    public TimeTests() => _app = Start();

    public void Dispose() => _app.Dispose();

    private HeadlessApp Start()
    {
        // The app is built first and its player folder set afterwards, so this disk is the one in
        // place when a test first asks for the time.
        var app = new HeadlessApp();
        PlayerFolder.Files = _disk;
        return app;
    }

    /// <summary>Ends the program and starts it again later, with a device clock that may have been set meanwhile.</summary>
    private void Restart(TimeSpan away, TimeSpan? clockSetBy = null, bool deviceRestarted = false)
    {
        // Both values are read before the app is disposed, because the next app comes with a
        // device of its own.
        var (now, uptime) = (_app.Device.UtcNow, _app.Device.Uptime);
        _app.Dispose();
        _app = Start();
        // The date moves by the time away plus whatever the clock was set by, while uptime gains
        // only the time away. Eight hours away with the date set 30 days ahead shows 30 days and 8
        // hours more on the date but 8 hours more uptime. After a device restart uptime is 5
        // minutes, however long the absence was.
        _app.Device.UtcNow = now + away + (clockSetBy ?? TimeSpan.Zero);
        _app.Device.Uptime = deviceRestarted ? TimeSpan.FromMinutes(5) : uptime + away;
    }

    [Fact]
    public void Setting_the_date_moves_nothing()
    {
        // With an empty disk the first reading takes the device's date, and the later readings are
        // measured from it.
        var start = AntiCheatDateTime.UtcNow;
        Assert.Equal(_app.Device.UtcNow, start);
        Restart(TimeSpan.FromHours(8), clockSetBy: TimeSpan.FromDays(30));
        Assert.Equal(start.AddHours(8), AntiCheatDateTime.UtcNow);
        // Here the date jumps back while the program runs; only the ten seconds of the step may
        // count.
        _app.Device.UtcNow -= TimeSpan.FromDays(400);
        _app.Step(10f);
        Assert.Equal(start.AddHours(8).AddSeconds(10), AntiCheatDateTime.UtcNow, TimeSpan.FromMilliseconds(10));
    }

    [Theory]
    [InlineData(0, 48)]
    [InlineData(-400, 0)]
    public void After_a_restart_of_the_device_its_date_tells_but_never_backwards(int daysSet, int expectedHours)
    {
        // Uptime began again, so only the date can tell how long the absence was. A correct date
        // gives the full 48 hours; one set back 400 days lies before the last known time and gives
        // 0 rather than a negative span. Both results are marked as a guess.
        var start = AntiCheatDateTime.UtcNow;
        Restart(TimeSpan.FromHours(48), TimeSpan.FromDays(daysSet), deviceRestarted: true);
        Assert.Equal(start.AddHours(expectedHours), AntiCheatDateTime.UtcNow);
        Assert.Equal(TimestampSource.Guess, AntiCheatDateTime.LastConfirmedTimestampSource);
    }

    /// <summary>Each start is an hour after the last one, on a computer that shows its own idea of the date.</summary>
    [Theory]
    [InlineData("1970", 2)]
    [InlineData("9999", 2)]
    [InlineData("1970 9999 1970", 4)]
    [InlineData("2027", 366 * 24 + 1)]
    [InlineData("2090", 731 * 24 + 1)]
    [InlineData("2027 1970 9999", 366 * 24 + 1)]
    public void A_wrong_date_that_is_set_right_gives_nothing_away_and_stops_nothing(string wrongYears, int mostHours)
    {
        _app.Device.UtcNow = new DateTime(2026, 6, 1, 0, 0, 0, DateTimeKind.Utc);
        // The variable right holds the true time throughout, while the device may show another
        // year. The limit mostHours counts from start: for "1970" it is one hour for the wrong
        // start and one for the first right one, so 2. A believable later year may give more, but
        // no more than 366 or 731 days and an hour.
        var (start, right) = (AntiCheatDateTime.UtcNow, _app.Device.UtcNow);
        foreach (var year in wrongYears.Split(' ').Select(year => int.Parse(year, System.Globalization.CultureInfo.InvariantCulture)))
        {
            right = right.AddHours(1);
            // Only the year is changed; month, day and hour stay those of the true time.
            Boot(right.AddYears(year - right.Year));
            // The value isn't needed, but the clock has to be asked while the wrong date is
            // showing.
            _ = AntiCheatDateTime.UtcNow;
        }

        for (var visit = 0; visit < 2; visit++)
        {
            right = right.AddHours(1);
            Boot(right);
            var now = AntiCheatDateTime.UtcNow;
            // The first visit with the right date may credit nothing yet, but the second must have
            // at least one hour in total, so the clock can't stand still for good.
            Assert.InRange((now - start).TotalHours, visit, mostHours + visit);
            _app.Step(10f);
            Assert.Equal(now.AddSeconds(10), AntiCheatDateTime.UtcNow, TimeSpan.FromMilliseconds(10));
        }

        // Restart sets a date and uptime of its own, so the shown date goes in afterwards. The
        // boot ID is made from the true time, which callers move on by an hour first, so it
        // differs at each boot.
        void Boot(DateTime shown)
        {
            Restart(TimeSpan.Zero, deviceRestarted: true);
            (_app.Device.UtcNow, _app.Device.BootId) = (shown, $"{right}");
        }
    }

    [Theory]
    [InlineData("2027-11-20")]
    [InlineData("2031-06-20")]
    [InlineData("2036-02-29")]
    public void After_years_away_it_is_the_same_season_as_outside(string day)
    {
        _app.Device.UtcNow = new DateTime(2026, 1, 10, 0, 0, 0, DateTimeKind.Utc);
        // Gives the clock a known time in January 2026 before the long absence.
        _ = AntiCheatDateTime.UtcNow;
        var today = DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture);
        Restart(today - _app.Device.UtcNow, deviceRestarted: true);
        // Math.Max lets an earlier day of the same month pass. For 29 February 2036 the clock may
        // stand in 2027, which has no such day: 28 becomes Max(28, 29) = 29 and matches. A later
        // day still fails.
        Assert.Equal((today.Month, today.Day), (AntiCheatDateTime.UtcNow.Month, Math.Max(AntiCheatDateTime.UtcNow.Day, today.Day)));
        // Even ten years away bring the clock no further than 2028, though month and day follow
        // the calendar outside.
        Assert.InRange(AntiCheatDateTime.UtcNow.Year, 2027, 2028);
    }

    [Fact]
    public void A_park_goes_on_from_where_it_was_left_when_the_clocks_own_file_is_gone()
    {
        _app.Device.UtcNow = new DateTime(2027, 6, 1, 0, 0, 0, DateTimeKind.Utc);
        var saved = new Timing(new StorageDictionary()).Serialize();
        var left = AntiCheatDateTime.UtcNow;
        // With the clock's file gone and the date a year back, the serialized Timing is all that
        // still knows the later time. It has to be restored before the step, so that the ten
        // seconds count from there.
        _disk.Files.Clear();
        Restart(TimeSpan.Zero, clockSetBy: -TimeSpan.FromDays(365), deviceRestarted: true);
        var timing = new Timing(saved);
        _app.Step(10f);
        Assert.Equal((left.AddSeconds(10), 10.0), (AntiCheatDateTime.UtcNow, Math.Round(timing.GameTime, 3)));
    }

    [Fact]
    public void A_night_isnt_lost_on_a_computer_that_has_been_on_for_longer_than_the_evening_before()
    {
        (_app.Device.BootId, _app.Device.Uptime) = ("evening", TimeSpan.FromMinutes(2));
        var start = AntiCheatDateTime.UtcNow;
        // The morning's uptime of 20 minutes is greater than the evening's 2, so uptime alone
        // would look like one run with 18 minutes gone. The changed boot ID shows that it isn't,
        // and the ten hours come from the date.
        Restart(TimeSpan.FromHours(10));
        (_app.Device.BootId, _app.Device.Uptime) = ("morning", TimeSpan.FromMinutes(20));
        Assert.Equal(start.AddHours(10), AntiCheatDateTime.UtcNow);
    }

    [Fact]
    public void Time_goes_on_for_a_computer_that_slept_with_the_game_open()
    {
        var start = AntiCheatDateTime.UtcNow;
        _app.Device.Advance(TimeSpan.FromHours(9));
        _app.Step(1f, times: 2);
        // A tolerance of one second accepts anything from one to three seconds on top of the nine
        // hours.
        Assert.Equal(start.AddHours(9).AddSeconds(2), AntiCheatDateTime.UtcNow, TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void Time_away_comes_in_when_the_player_returns()
    {
        var start = AntiCheatDateTime.UtcNow;
        App.Focus(false);
        _app.Device.Advance(TimeSpan.FromHours(3));
        App.Focus(true);
        _app.Step(1f);
        _app.Step(1f);
        // Two steps of a second follow the return, yet only one second is expected beyond the
        // three hours: one of the two frames adds nothing of its own.
        Assert.Equal(start.AddHours(3).AddSeconds(1), AntiCheatDateTime.UtcNow, TimeSpan.FromMilliseconds(10));
    }

    [Fact]
    public void A_damaged_clock_file_costs_only_the_count()
    {
        _disk.Files["progress.dat"] = [1, 2, 3];
        Assert.Equal(_app.Device.UtcNow, AntiCheatDateTime.UtcNow);
    }

    /// <summary>
    /// Covers values that can be read but not reckoned with, such as a date at the very end of the
    /// range, where adding time overflows, and a text where a number belongs.
    /// </summary>
    public static TheoryData<string, object> DamagedTimes => new()
    {
        { "LastConfirmedDateTime", DateTime.MaxValue.ToBinary() },
        { "LastConfirmedDateTime", "nonsense" },
        { "LastConfirmedDeviceUptime", long.MaxValue },
        { "LastConfirmedDeviceUptime", long.MinValue },
    };

    [Theory]
    [MemberData(nameof(DamagedTimes))]
    public void A_time_that_makes_no_sense_begins_anew(string key, object value)
    {
        // Asked for its effect: the next line needs the clock's file on the disk.
        _ = AntiCheatDateTime.UtcNow;
        var root = SaveGameSerialization.FromBytes(_disk.Files["progress.dat"]);
        root[key] = value;
        _disk.Files["progress.dat"] = SaveGameSerialization.ToBytes(root);
        // Restart isn't used here, since it would carry the old device's date over; the new device
        // keeps its own.
        _app.Dispose();
        _app = Start();
        Assert.Equal(_app.Device.UtcNow, AntiCheatDateTime.UtcNow);
    }

    [Fact]
    public void A_change_of_speed_neither_loses_nor_adds_time()
    {
        var timing = new Timing(new StorageDictionary());
        _app.Step(1f, 100);
        timing.SetTimeScale(DeltaTimeType.Game, 2.0);
        // A new speed applies from the moment it is set: 100 seconds at 1, then 5 at 2 make 110,
        // and 5 at 0 leave it there. Scaling the whole time afresh would give 200 at this point.
        Assert.Equal(100.0, timing.GameTime, 3);
        _app.Step(1f, 5);
        Assert.Equal(110.0, timing.GameTime, 3);
        timing.SetTimeScale(DeltaTimeType.Game, 0.0);
        _app.Step(1f, 5);
        Assert.Equal(110.0, timing.GameTime, 3);

        var saved = timing.Serialize();
        timing = new Timing(saved);
        timing.SetTimeScale(DeltaTimeType.Game, 1.0);
        _app.Step(1f, 1);
        Assert.Equal(111.0, timing.GameTime, 3);
    }

    [Fact]
    public void What_speeds_a_time_up_doesnt_add_up()
    {
        var slow = new Speedup { Value = 1.5 };
        var fast = new Speedup { Value = 2.0 };
        var group = new TimeGroup(new StorageDictionary(), new Dictionary<EventTimeGroupType, IReadOnlyList<EventTimeGroupMultiplier>>
        {
            [EventTimeGroupType.Expansion] = [slow, fast],
        });
        var expansion = group.GetEventTimeGroup(EventTimeGroupType.Expansion)!;
        _app.Step(1f, 5);
        // The greatest multiplier rules alone: 5 seconds at 2.0 make 10, where the product of 1.5
        // and 2.0 would make 15. Once fast drops to 1.0, slow's 1.5 takes over and 10 more seconds
        // bring 15, hence 25.
        Assert.Equal((5.0, 10.0), (Math.Round(group.GetTime(), 3), Math.Round(expansion.GetTime(), 3)));
        fast.Change(1.0);
        _app.Step(1f, 10);
        Assert.Equal(25.0, expansion.GetTime(), 3);
    }

    [Fact]
    public void Timed_work_ends_also_while_nobody_plays()
    {
        var runner = new RoutineRunner("Test");
        var done = 0;
        var action = new RoutineAction(runner, 120.0, () => done++);
        _app.Step(1f, 30);
        Assert.Equal((0, 0.25f), (done, MathF.Round(action.CompletionPercentage, 2)));
        // The new duration counts from this moment, not from the start: 220 seconds have passed in
        // total at the next check, but only 190 of the 200.
        action.Reschedule(200.0);
        _app.Step(1f, 190);
        Assert.Equal(0, done);

        var saved = action.Serialize();
        Restart(TimeSpan.FromHours(1));
        runner = new RoutineRunner("Test");
        // The callback raises the same counter as the first action's did, so a second firing after
        // the restart or through CompleteAction would show as 2.
        action = new RoutineAction(saved, runner, () => done++);
        _app.Step(1f, 3);
        Assert.Equal((1, false), (done, action.IsRunning));
        action.CompleteAction();
        Assert.Equal(1, done);
    }

    [Fact]
    public void Days_of_absence_are_one_change_of_day()
    {
        var runner = new RoutineRunner("Test");
        var day = new Day(new StorageDictionary(), runner);
        day.TryLapseDay();
        day.StartLapseDayRoutine();
        // A day manager without saved data lapses at once, with no time since the change.
        Assert.Equal([TimeSpan.Zero], day.Lapses);
        Assert.Equal(TimeSpan.FromHours(12), day.TimeLeft);
        // Thirteen hours pass the end of the twelve that were left, and the routine reports the
        // change without another TryLapseDay.
        _app.Step(3600f, 13);
        Assert.Equal(2, day.Lapses.Count);

        var saved = day.Serialize();
        Restart(TimeSpan.FromDays(3));
        day = new Day(saved, new RoutineRunner("Test"));
        day.TryLapseDay();
        day.TryLapseDay();
        // About 73 hours lie between the last change and now. That is one report, not three, and
        // its 2 days fit a count from when the next change was due: 73 - 24 = 49 hours. The second
        // TryLapseDay adds nothing.
        Assert.Equal(2, Assert.Single(day.Lapses).Days);
    }

    private sealed class Speedup : EventTimeGroupMultiplier
    {
        public double Value { get; set; }

        public override double Multiplier => Value;

        /// <summary>
        /// The value is set before the event fires, so a listener that reads Multiplier in its
        /// handler gets the new one.
        /// </summary>
        public void Change(double value)
        {
            Value = value;
            FireMultiplierConditionChanged();
        }

        public override void Subscribe()
        {
        }

        public override void Unsubscribe()
        {
        }
    }

    /// <summary>
    /// Records the changes of day that the base class reports, in order, so that tests can count
    /// them and read their spans.
    /// </summary>
    private sealed class Day(StorageDictionary storage, RoutineRunner runner) : DailyManager(storage, runner)
    {
        public List<TimeSpan> Lapses { get; } = [];

        protected override void OnDayLapsed(TimeSpan timeSinceLapse) => Lapses.Add(timeSinceLapse);
    }
}
