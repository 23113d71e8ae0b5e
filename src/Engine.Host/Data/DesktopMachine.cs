using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Engine.Data;

namespace Engine.Host.Data;

public sealed class DesktopMachine : IMachine
{
    public IReadOnlyList<string> PreferredLanguages { get; } = [CultureInfo.CurrentUICulture.Name is { Length: > 0 } name ? name : "en-GB"];

    public string Country { get; } = FindCountry();

    public string Model => RuntimeInformation.ProcessArchitecture.ToString();

    public string OperatingSystem => RuntimeInformation.OSDescription;

    public string GraphicsDevice => "OpenGL 3.3";

    // Neither the window nor its library tells; this much every computer that opens one has.
    public int GraphicsMemoryMegabytes => 1024;

    public int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public int Processors => Environment.ProcessorCount;

    public void OpenAddress(string address)
    {
        // Only what a browser or a mail program opens: never a file or a command.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning($"'{address}' is no address that can be opened.");
            return;
        }

        try
        {
            Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception exception)
        {
            Log.Warning($"Nothing here opens {uri.Scheme} addresses: {exception.Message}");
        }
    }

    private static string FindCountry()
    {
        try
        {
            return RegionInfo.CurrentRegion.TwoLetterISORegionName;
        }
        catch (ArgumentException)
        {
            return "GB";
        }
    }
}
