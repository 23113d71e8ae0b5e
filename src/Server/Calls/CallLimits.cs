using System.Net;
using System.Threading.RateLimiting;
using Brambleholt.Server.Accounts;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.RateLimiting;

namespace Brambleholt.Server.Calls;

/// <summary>How often anybody may call: players never notice, guessers of passwords do.</summary>
internal static class CallLimits
{
    public static void Set(RateLimiterOptions limits)
    {
        limits.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        // Whoever makes sessions up has a new one for each call, but not a new address. A school behind one address has enough.
        var addresses = PartitionedRateLimiter.Create<HttpContext, string>(static context => Bucket(AddressOf(context), 300, 100));
        var callers = PartitionedRateLimiter.Create<HttpContext, string>(static context =>
        {
            var (path, address) = (context.Request.Path.Value ?? "", AddressOf(context));
            if (path.Contains("/users/createUser", StringComparison.OrdinalIgnoreCase)) return Window($"register {address}", 5, TimeSpan.FromHours(1));
            if (path.Contains("/auth/", StringComparison.OrdinalIgnoreCase)) return Window($"sign in {address}", 10, TimeSpan.FromMinutes(1));
            // Only there sessions count: whoever guesses gift codes would call himself somebody else each time.
            var session = path.StartsWith("/api/", StringComparison.OrdinalIgnoreCase) ? context.Request.Headers.Authorization.ToString() : "";
            return Bucket(session.Length > 0 ? Secrets.Hash(session) : address, 60, 10);
        });
        limits.GlobalLimiter = PartitionedRateLimiter.CreateChained(addresses, callers);
    }

    /// <summary>Behind a proxy everybody would share one allowance. Whoever else says that he calls for somebody isn't heard.</summary>
    public static ForwardedHeadersOptions Trust(IPAddress proxy)
    {
        var options = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.All };
        options.KnownIPNetworks.Clear();
        options.KnownProxies.Clear();
        options.KnownProxies.Add(proxy);
        return options;
    }

    private static string AddressOf(HttpContext context) => context.Connection.RemoteIpAddress?.ToString() ?? "";

    private static RateLimitPartition<string> Bucket(string who, int atOnce, int eachSecond) => RateLimitPartition.GetTokenBucketLimiter(
        who, _ => new TokenBucketRateLimiterOptions { TokenLimit = atOnce, TokensPerPeriod = eachSecond, ReplenishmentPeriod = TimeSpan.FromSeconds(1) });

    private static RateLimitPartition<string> Window(string who, int calls, TimeSpan time) =>
        RateLimitPartition.GetFixedWindowLimiter(who, _ => new FixedWindowRateLimiterOptions { PermitLimit = calls, Window = time });
}
