/*
 * Tells the engine about the computer, mostly from what .NET reports, with fixed values where
 * nothing better is at hand.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Engine.Data;

namespace Engine.Host.Data;

public sealed class DesktopMachine : IMachine
{
    /// <summary>
    /// The invariant culture has an empty name, which is no language to look up.
    /// </summary>
    public IReadOnlyList<string> PreferredLanguages { get; } = [CultureInfo.CurrentUICulture.Name is { Length: > 0 } name ? name : "en-GB"];

    public string Country { get; } = FindCountry();

    public string Model => RuntimeInformation.ProcessArchitecture.ToString();

    public string OperatingSystem => RuntimeInformation.OSDescription;

    public string GraphicsDevice => "OpenGL 3.3";

    // Neither the window nor its library tells; this much every computer that opens one has.
    public int GraphicsMemoryMegabytes => 1024;

    /// <summary>
    /// Shifting by 20 bits turns bytes into megabytes: 8,589,934,592 becomes 8192.
    /// </summary>
    public int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public int Processors => Environment.ProcessorCount;

    private static string FindCountry()
    {
        try
        {
            return RegionInfo.CurrentRegion.TwoLetterISORegionName;
        }
        catch (ArgumentException)
        {
            // Thrown further, the exception would leave a property initialiser, and no
            // DesktopMachine could be made.
            return "GB";
        }
    }
}
