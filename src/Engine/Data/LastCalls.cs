namespace Engine.Data;

/// <summary>
/// What must still reach a server when the program is on its way out. There are no more frames then in which anybody could hear an
/// answer: whoever sends something here finds out at the next start whether it has arrived.
/// </summary>
public static class LastCalls
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(4.0);

    private static readonly List<WebRequest> Calls = [];

    /// <summary>All have been answered, or have had their time: the program may end.</summary>
    public static bool AreOver => Calls.TrueForAll(static call => call.IsDone);

    public static void Send(WebCall call) => Calls.Add(WebRequest.Send(call with { TimeOut = LongestWait }));
}
