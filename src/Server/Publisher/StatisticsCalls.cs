using System.Text.Json;
using System.Text.Json.Serialization;

namespace Brambleholt.Server.Publisher;

/// <summary>Keeps what players' games tell, of those who have agreed to it: a row for each event, for whoever runs the server to count.</summary>
internal static class StatisticsCalls
{
    private const int LargestParcel = 1000;
    private const int LongestEvent = 16 << 10;

    /// <summary>A share of nothing is no number, and no reason to refuse what came with it.</summary>
    private static readonly JsonSerializerOptions Form = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    public static void Map(WebApplication app, Database database, TimeProvider time)
    {
        app.MapGet("/get_properties", static () => OnlineJson.Write(new StatisticsLimits()));
        app.MapPost("/events", (HttpRequest request) => Receive(request, database, time));
    }

    /// <summary>Whoever no longer agrees takes along what was kept of him.</summary>
    public static void Forget(Work work, string player)
    {
        if (Guid.TryParse(player, out _)) work.Run($"DELETE FROM event WHERE player LIKE {$"%\"{player}\"%"}");
    }

    private static async Task<IResult> Receive(HttpRequest request, Database database, TimeProvider time)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body, request.HttpContext.RequestAborted).ConfigureAwait(false);
        try
        {
            var events = StatisticsEvent.Unpack(body.ToArray());
            if (events.Count > LargestParcel) return Results.BadRequest();
            // What is longer than any game tells is left out; refused, it would come again for ever.
            StatisticsEvent[] told = [.. events.Where(static happened => happened.Length <= LongestEvent).Select(StatisticsEvent.Read)];
            database.Do(work => Keep(work, told, time.GetUtcNow().ToUnixTimeSeconds()));
            return Results.Ok();
        }
        catch (InvalidDataException)
        {
            return Results.BadRequest();
        }
    }

    /// <summary>A parcel whose receipt got lost comes again: each event counts once.</summary>
    /// <returns>How many are new.</returns>
    private static int Keep(Work work, IReadOnlyList<StatisticsEvent> events, long received)
    {
        var kept = 0;
        foreach (var happened in events)
        {
            if (happened is { Name: "consent" }
                && happened.Parameters.GetValueOrDefault("given") is false
                && happened.Player.GetValueOrDefault("install_id") is string who)
            {
                Forget(work, who);
            }

            var (parameters, player) = (JsonSerializer.Serialize(happened.Parameters, Form), JsonSerializer.Serialize(happened.Player, Form));
            kept += work.Run(
                $"INSERT INTO event (id, happened, name, parameters, player, received) VALUES ({happened.Id}, {happened.Microseconds}, {happened.Name}, {parameters}, {player}, {received}) ON CONFLICT DO NOTHING");
        }

        return kept;
    }
}
