using System.Collections;

namespace Brambleholt.Store;

/// <summary>What whoever publishes the game puts in place of its own store, before a park begins.</summary>
public static class PublisherStore
{
    /// <summary>Takes money. Without it the game's own store takes wildlife points.</summary>
    public static IStorePlatform? Platform { get; set; }

    /// <summary>May change what is sold, and for how much.</summary>
    public static IStoreServer? Server => PublisherAddresses.Find("prices") is { } address ? new PriceServer(address) : null;

    private sealed class PriceServer(string address) : IStoreServer
    {
        private const int LongestText = 1 << 20;
        private static readonly TimeSpan TimeOut = TimeSpan.FromSeconds(10.0);

        public IEnumerator DownloadPricePoints(Action<string?> callback)
        {
            using var request = WebRequest.Send(new WebCall("GET", address) { TimeOut = TimeOut, MostBytes = LongestText });
            yield return request;
            callback(request.Result == WebResult.Success ? request.Text : null);
        }
    }
}
