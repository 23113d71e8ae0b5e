namespace Brambleholt.Server.Publisher;

/// <summary>
/// Tells games what is on. Whoever runs the server puts a calendar of his own beside it: it may move events, call them off and bring
/// new ones. Without one it is the year that every game has anyway.
/// </summary>
internal static class CalendarCalls
{
    private static readonly string PackedCalendar = Path.Combine(AppContext.BaseDirectory, "content", "events.json");

    /// <summary>Read each time: it may change while the server runs.</summary>
    public static void Map(WebApplication app, string? file) => app.MapGet(
        $"/{GameAddress.CalendarPath}", () => Results.File(Path.GetFullPath(File.Exists(file) ? file : PackedCalendar), "application/json"));
}
