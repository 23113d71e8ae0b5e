using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Host;

/// <summary>
/// When the screen itself goes away, as at the end of a remote session, the window library of Linux ends the program on the
/// spot. The game is left in order first, so that nothing is lost.
/// </summary>
internal static unsafe class LostScreen
{
    public static void Watch()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libX11.so.6", out var library)) return;
        if (!NativeLibrary.TryGetExport(library, "XSetIOErrorHandler", out var setHandler)) return;
        delegate* unmanaged[Cdecl]<void*, int> handler = &Leave;
        _ = ((delegate* unmanaged[Cdecl]<void*, void*>)setHandler)(handler);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Leave(void* display)
    {
        Log.Warning("The screen is gone: the game is saved and ends.");
        App.Quit();
        return 0;
    }
}
