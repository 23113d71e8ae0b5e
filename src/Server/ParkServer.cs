using System.Net;
using Brambleholt.Server.Accounts;
using Brambleholt.Server.Calls;
using Brambleholt.Server.Clubs;
using Brambleholt.Server.Players;
using Brambleholt.Server.Publisher;
using Brambleholt.Server.Rankings;
using Microsoft.AspNetCore.Http.Features;

namespace Brambleholt.Server;

/// <summary>How a server is to run.</summary>
public sealed record ServerSettings(string Address, string Database)
{
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Keeps guessers and eager programs at bay; tests are in more of a hurry.</summary>
    public bool LimitsCalls { get; init; } = true;

    /// <summary>The only one who is believed when he says for whom he calls.</summary>
    public IPAddress? Proxy { get; init; }

    /// <summary>A text file with what all players are told. Without one nobody can send letters, codes and statistics here either.</summary>
    public string? News { get; init; }

    /// <summary>A file with what is on, if it isn't the usual year.</summary>
    public string? Calendar { get; init; }

    /// <summary>A folder with what games may fetch: pictures, looks of events, and what is said of other games.</summary>
    public string? Files { get; init; }

    /// <summary>A player who may administer, by the name with which he signs in.</summary>
    public string? Administrator { get; init; }
}

/// <summary>Keeps accounts, games, friends and rankings for players of Brambleholt. It holds nothing in memory: any number may share a database.</summary>
public sealed class ParkServer : IDisposable
{
    /// <summary>Fifteen times the largest that was ever built.</summary>
    public const int LargestPark = 4 << 20;

    /// <summary>Of anything else.</summary>
    private const int LargestBody = 256 << 10;

    private readonly WebApplication _app;
    private readonly Database _database;

    private ParkServer(WebApplication app, Database database) => (_app, _database) = (app, database);

    /// <summary>Where it answers.</summary>
    public string Address => _app.Urls.First();

    public static ParkServer Start(ServerSettings settings)
    {
        var builder = WebApplication.CreateSlimBuilder();
        // Nothing that players send ever reaches a log.
        builder.Logging.ClearProviders().AddConsole().SetMinimumLevel(LogLevel.Warning);
        builder.WebHost.UseUrls(settings.Address).ConfigureKestrel(static kestrel => kestrel.Limits.MaxRequestBodySize = LargestBody);
        builder.Services.Configure<FormOptions>(static form => (form.ValueLengthLimit, form.ValueCountLimit) = (LargestPark, 100));
        if (settings.LimitsCalls) builder.Services.AddRateLimiter(CallLimits.Set);
        var database = new Database(settings.Database);
        var app = builder.Build();
        if (settings.Proxy is { } proxy) app.UseForwardedHeaders(CallLimits.Trust(proxy));
        app.Use((context, next) => Setbacks.Answer(context, next, app.Logger));
        if (settings.LimitsCalls) app.UseRateLimiter();
        var calls = new CallMap(app, database, settings.Time, $"/api/{GameAddress.GameID}");
        AccountCalls.Map(calls);
        AdministrationCalls.Map(calls);
        SaveCalls.Map(calls);
        Profiles.Map(calls);
        FriendCalls.Map(calls);
        GiftCalls.Map(calls);
        VisitCalls.Map(calls);
        var calendar = settings.Calendar ?? Path.Combine(settings.Files ?? "", "calendar.json");
        RankingCalls.Map(calls, calendar);
        ClubCalls.Map(calls);
        NewsCalls.Map(app, database, settings.Time, settings.News);
        CalendarCalls.Map(app, calendar);
        if (settings.News is not null)
        {
            LetterCalls.Map(app, database, settings.Time, settings.News);
            StatisticsCalls.Map(app, database, settings.Time);
        }

        if (settings.Files is { } files) FileCalls.Map(app, database, settings.Time, files);
        // Every reply tells the time; this one nothing else.
        app.MapMethods("/time.html", ["HEAD"], static () => Results.Ok());
        if (settings.Administrator is { } administrator) Appoint(database, administrator);
        app.Start();
        return new ParkServer(app, database);
    }

    /// <summary>What whoever runs the server may want to know of a player.</summary>
    /// <param name="name">With which he signs in.</param>
    public static string Describe(string database, string name)
    {
        using var known = new Database(database);
        return known.Do(work => AdministrationCalls.Describe(work, name), isQuestion: true);
    }

    public void WaitForShutdown() => _app.WaitForShutdown();

    public void Dispose()
    {
        _app.DisposeAsync().AsTask().GetAwaiter().GetResult();
        _database.Dispose();
    }

    private static void Appoint(Database database, string administrator)
    {
        if (!database.Do(work => AdministrationCalls.Appoint(work, administrator))) Console.Error.WriteLine($"Nobody signs in as {administrator} yet.");
    }
}
