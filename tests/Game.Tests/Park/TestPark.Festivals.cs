/*
 * Starts a festival by hand: BeginFestival looks up the event with the given key in the calendar
 * file, has it parsed and lets the director run it until fourteen days from now. Without a match
 * it returns and nothing is started.
 */
namespace Brambleholt.Tests;

public sealed partial class TestPark
{
    /// <param name="look">As the calendar names it.</param>
    public void BeginFestival(string look)
    {
        Assert.True(MiniJsonDictionary.TryParseJson(Resources.TryReadText(EventCalendarReader.CalendarFileName), out var calendar));
        foreach (var item in (List<object?>)calendar.Dictionary["events"]!)
        {
            if (!MiniJsonDictionary.TryCastObject(item, out var record) || record.GetValue("event_key", "") != look) continue;
            Assert.True(LiveOpsEventParser.TryParse(record, AntiCheatDateTime.UtcNow, out var type, out var specs));
            Game.EventDirector.StartEvent(type, AntiCheatDateTime.UtcNow.AddDays(14.0), specs!.EventSpecs);
            return;
        }
    }
}
