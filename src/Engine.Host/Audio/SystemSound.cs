using System.Runtime.InteropServices;

namespace Engine.Host.Audio;

/// <summary>The sound system of Linux, which by itself writes every device that it doesn't find to the console.</summary>
internal static unsafe class SystemSound
{
    public static void Quieten()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var library)) return;
        if (!NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler)) return;
        delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler = &Ignore;
        _ = ((delegate* unmanaged[Cdecl]<void*, int>)setHandler)(handler);
    }

    /// <summary>What follows the format is nobody's concern here.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format)
    {
    }
}
