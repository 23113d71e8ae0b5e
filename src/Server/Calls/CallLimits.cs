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
        limits.GlobalLimiter = PartitionedRateLimiter.Create<HttpContext, string>(static context =>
        {
            var (path, address) = (context.Request.Path.Value ?? "", context.Connection.RemoteIpAddress?.ToString() ?? "");
            if (path.Contains("/users/createUser", StringComparison.OrdinalIgnoreCase)) return Window($"register {address}", 5, TimeSpan.FromHours(1));
            if (path.Contains("/auth/", StringComparison.OrdinalIgnoreCase)) return Window($"sign in {address}", 10, TimeSpan.FromMinutes(1));
            // Only there sessions count: whoever guesses gift codes would call himself somebody else each time.
            var session = path.StartsWith("/api/", StringComparison.OrdinalIgnoreCase) ? context.Request.Headers.Authorization.ToString() : "";
            return RateLimitPartition.GetTokenBucketLimiter(session.Length > 0 ? Secrets.Hash(session) : address, static _ => new TokenBucketRateLimiterOptions
            {
                TokenLimit = 60,
                TokensPerPeriod = 10,
                ReplenishmentPeriod = TimeSpan.FromSeconds(1),
            });
        });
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

    private static RateLimitPartition<string> Window(string who, int calls, TimeSpan time) =>
        RateLimitPartition.GetFixedWindowLimiter(who, _ => new FixedWindowRateLimiterOptions { PermitLimit = calls, Window = time });
}
