using System.Threading.RateLimiting;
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

    /// <summary>A text file with what all players are told.</summary>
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
    /// <summary>Fifteen times the largest park.</summary>
    private const int LargestBody = 4 << 20;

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
        builder.Services.Configure<FormOptions>(static form => (form.ValueLengthLimit, form.ValueCountLimit) = (LargestBody, 100));
        if (settings.LimitsCalls) builder.Services.AddRateLimiter(CallLimits.Set);
        var database = new Database(settings.Database);
        var app = builder.Build();
        if (settings.LimitsCalls) app.UseRateLimiter();
        var calls = new CallMap(app, database, settings.Time, $"/api/{GameAddress.GameID}");
        AccountCalls.Map(calls);
        AdministrationCalls.Map(calls);
        SaveCalls.Map(calls);
        Profiles.Map(calls);
        FriendCalls.Map(calls);
        GiftCalls.Map(calls);
        VisitCalls.Map(calls);
        RankingCalls.Map(calls);
        ClubCalls.Map(calls);
        LetterCalls.Map(app, database, settings.Time, settings.News);
        NewsCalls.Map(app, database, settings.Time, settings.News);
        StatisticsCalls.Map(app, database, settings.Time);
        CalendarCalls.Map(app, settings.Calendar ?? Path.Combine(settings.Files ?? "", "calendar.json"));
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
        using var work = known.Begin();
        return AdministrationCalls.Describe(work, name);
    }

    public void WaitForShutdown() => _app.WaitForShutdown();

    public void Dispose()
    {
        _app.DisposeAsync().AsTask().GetAwaiter().GetResult();
        _database.Dispose();
    }

    private static void Appoint(Database database, string administrator)
    {
        using var work = database.Begin();
        if (!AdministrationCalls.Appoint(work, administrator)) Console.Error.WriteLine($"Nobody signs in as {administrator} yet.");
        work.Commit();
    }
}
