using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Host.Input;

/// <summary>
/// Each press and release of the left mouse button, as the system tells of them. The window library only tells how the button
/// stands when it has taken all that waits: on a slow computer whole clicks fit between two looks. Other systems than these go by
/// the button alone.
/// </summary>
internal static unsafe class ButtonEvents
{
    private static readonly Queue<(bool IsPress, Vector2 Position)> Heard = new();
    private static readonly delegate* unmanaged[Cdecl]<void*> GetDisplay;
    private static readonly delegate* unmanaged[Cdecl]<void*, void*, delegate* unmanaged[Cdecl]<void*, WaitingEvent*, void*, int>, void*, int> LookAtEach;
    private static readonly delegate* unmanaged<nint, int, nint, nint, nint> PassOn;

    static ButtonEvents()
    {
        if (OperatingSystem.IsLinux())
        {
            GetDisplay = (delegate* unmanaged[Cdecl]<void*>)Find("libGL.so.1", "glXGetCurrentDisplay");
            LookAtEach = (delegate* unmanaged[Cdecl]<void*, void*, delegate* unmanaged[Cdecl]<void*, WaitingEvent*, void*, int>, void*, int>)Find("libX11.so.6", "XCheckIfEvent");
        }
        else if (OperatingSystem.IsWindows())
        {
            const int takenMessages = 3;
            PassOn = (delegate* unmanaged<nint, int, nint, nint, nint>)Find("user32.dll", "CallNextHookEx");
            var setHook = (delegate* unmanaged<int, delegate* unmanaged<int, nint, TakenMessage*, nint>, nint, uint, nint>)Find("user32.dll", "SetWindowsHookExW");
            var getThread = (delegate* unmanaged<uint>)Find("kernel32.dll", "GetCurrentThreadId");
            if (PassOn is not null && setHook is not null && getThread is not null) _ = setHook(takenMessages, &SeeTaken, 0, getThread());
        }
    }

    /// <summary>Before the window library takes what waits; on the thread that has opened the window.</summary>
    public static void Look()
    {
        if (GetDisplay is null || LookAtEach is null) return;
        var display = GetDisplay();
        if (display is null) return;
        // Larger than any event; none is taken.
        var room = stackalloc long[24];
        _ = LookAtEach(display, room, &SeeWaiting, null);
    }

    /// <param name="position">Pixels from the window's upper left corner.</param>
    public static bool TryTake(out bool isPress, out Vector2 position)
    {
        var found = Heard.TryDequeue(out var heard);
        (isPress, position) = heard;
        return found;
    }

    private static void* Find(string library, string name) =>
        NativeLibrary.TryLoad(library, out var loaded) && NativeLibrary.TryGetExport(loaded, name, out var function) ? (void*)function : null;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int SeeWaiting(void* display, WaitingEvent* waiting, void* nothing)
    {
        const int press = 4, release = 5;
        if (waiting->Type is press or release && waiting->Button == 1) Heard.Enqueue((waiting->Type == press, new Vector2(waiting->X, waiting->Y)));
        return 0;
    }

    [UnmanagedCallersOnly]
    private static nint SeeTaken(int code, nint isTaken, TakenMessage* message)
    {
        const uint press = 0x201, release = 0x202;
        if (code >= 0 && isTaken != 0 && message->Kind is press or release) Heard.Enqueue((message->Kind == press, new Vector2(message->X, message->Y)));
        return PassOn(0, code, isTaken, (nint)message);
    }

    /// <summary>What the X server tells of a button, as far as it matters here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct WaitingEvent
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(64)]
        public int X;

        [FieldOffset(68)]
        public int Y;

        [FieldOffset(84)]
        public uint Button;
    }

    /// <summary>What Windows tells of one, likewise.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct TakenMessage
    {
        [FieldOffset(8)]
        public uint Kind;

        [FieldOffset(24)]
        public short X;

        [FieldOffset(26)]
        public short Y;
    }
}
