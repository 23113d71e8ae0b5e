using System.Net;

namespace Brambleholt.Online;

/// <summary>Below which address a server answers this game.</summary>
public static class GameAddress
{
    public const string GameID = "brmh2";

    /// <summary>Says which game is calling. It is the same in every copy, and so no secret.</summary>
    public const string GameAPIKey = "62726d6268323032373061706b657931";

    /// <summary>Of <c>./serve</c>, where nothing else is said.</summary>
    public const int DefaultPort = 5080;

    /// <summary>Where a server says which events there are.</summary>
    public const string CalendarPath = "calendar";

    /// <summary>On this computer or a home's own network: only there the game speaks without a cipher.</summary>
    public static bool IsAtHome(IPAddress address) => IPAddress.IsLoopback(address) || address.IsIPv6LinkLocal || address.IsIPv6UniqueLocal
        || address.GetAddressBytes() is [10, ..] or [192, 168, ..] or [169, 254, ..] or [172, >= 16 and < 32, ..] and { Length: 4 };
}
