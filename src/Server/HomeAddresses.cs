/*
 * Turns the address on which the server listens into those that can be typed in, lazily, so that a
 * malformed address throws only once the list is read.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Brambleholt.Server;

/// <summary>What friends in the same house type in to find this computer: only what the game takes.</summary>
internal static class HomeAddresses
{
    public static IEnumerable<string> List(string address)
    {
        var uri = new Uri(address
            .Replace("*", "localhost", StringComparison.Ordinal)
            .Replace("[::]", "localhost", StringComparison.Ordinal)
            .Replace("0.0.0.0", "localhost", StringComparison.Ordinal));
        yield return $"{uri.Scheme}://{uri.Host}:{uri.Port}";
        if (uri.Host != "localhost") yield break;
        foreach (var network in NetworkInterface.GetAllNetworkInterfaces().Where(static network => network.OperationalStatus == OperationalStatus.Up))
        {
            foreach (var own in network.GetIPProperties().UnicastAddresses.Where(
                static own => own.Address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(own.Address) && GameAddress.IsAtHome(own.Address)))
                yield return $"{uri.Scheme}://{own.Address}:{uri.Port}";
        }
    }
}
