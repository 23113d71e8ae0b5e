using System.Collections;

namespace Brambleholt.Events;

/// <summary>A publisher's server may have another year of events than the one that came with the game. It is asked after the start, and then twice a day.</summary>
public sealed class ServerCalendar
{
    private const float FirstSeconds = 15f;
    private const float AgainSeconds = 43_200f;
    private const long LongestCalendar = 8L << 20;

    private readonly EventCalendarReader _reader;

    /// <summary>What was read last: the same again changes nothing.</summary>
    private string _text = "";

    public ServerCalendar(EventCalendarReader reader, RoutineRunner routineRunner)
    {
        _reader = reader;
        if (PublisherAddresses.Server is not null && ServerAddress.Complete(PublisherAddresses.Server) is { } server) routineRunner.StartRoutine(Ask($"{server}/calendar"));
    }

    private IEnumerator Ask(string address)
    {
        for (var wait = FirstSeconds; ; wait = AgainSeconds)
        {
            for (var until = Clock.Time + wait; Clock.Time < until;) yield return null;
            using var request = WebRequest.Send(new WebCall("GET", address) { MostBytes = LongestCalendar });
            yield return request;
            if (request.Result != WebResult.Success || request.Text == _text) continue;
            _text = request.Text;
            _reader.Read(_text, isFromServer: true);
        }
    }
}
