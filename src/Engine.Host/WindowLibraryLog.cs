using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Host;

/// <summary>
/// What the window library warns of. It doesn't survive a window that can't be opened, and goes on as if it had one: its words
/// about that are the last moment to end in good order.
/// </summary>
internal static unsafe class WindowLibraryLog
{
    /// <summary>No screen, and by their numbers: no such interface, no such version of it, no such picture format.</summary>
    private static readonly string[] NoWindow = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    internal static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* values)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)values);
        // The sound device has a line of its own.
        if (text.StartsWith("AUDIO", StringComparison.Ordinal)) return;
        Console.Error.WriteLine(text);
        // Later the same numbers mean less: a clipboard without words has no such format, either.
        if (Raylib.IsWindowReady() || !NoWindow.Any(beginning => text.StartsWith(beginning, StringComparison.Ordinal))) return;
        Console.Error.WriteLine("No window could be opened: is there a screen, and a graphics driver with OpenGL 3.3?");
        Environment.Exit(1);
    }
}
