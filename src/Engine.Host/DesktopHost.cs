using System.Runtime.InteropServices;
using Engine.Host.Audio;
using Engine.Host.Data;
using Engine.Host.Drawing;
using Engine.Host.Input;
using Engine.Skia.Text;
using Raylib_cs;

namespace Engine.Host;

public sealed record HostOptions(string Title)
{
    public int Width { get; init; } = Display.DesignWidth;

    public int Height { get; init; } = Display.DesignHeight;

    public string FontFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "fonts");

    /// <summary>Seconds that each frame takes for the game, however long it really takes: for scripts that must repeat.</summary>
    public float? FixedStep { get; init; }
}

/// <summary>The window, and the loop that keeps the game running in it.</summary>
public sealed class DesktopHost : IDisposable
{
    private readonly HostOptions _options;
    private readonly WindowInput _input = new();
    private readonly Speaker _speaker;
    private readonly PosixSignalRegistration _terminate;
    private readonly PosixSignalRegistration _interrupt;
    private volatile bool _isAskedToStop;

    public DesktopHost(HostOptions options)
    {
        _options = options;
        Clock.Device = new SystemClock();
        Rng.Seed(Environment.TickCount);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window could be opened: is there a screen and a graphics driver?");
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null);
        MeasureWindow();
        TextEngine.Current = new SkiaTextEngine(options.FontFolder);
        TextField.Clipboard = new WindowClipboard();
        Machine.Current = new DesktopMachine();
        WebRequest.Transport = new HttpTransport();
        _speaker = new Speaker();
        Renderer = new Renderer();
        App.Drawing += Draw;
        // A kill or Ctrl-C is a request to leave like any other: the park is saved first.
        _terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, StopSoon);
        _interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, StopSoon);
    }

    public Renderer Renderer { get; }

    /// <summary>Runs before each frame, with the window's input already taken: a script plays here.</summary>
    public event Action? FrameStarting;

    /// <summary>Runs after a frame has been drawn and before it is shown.</summary>
    public event Action? FrameDrawn;

    public void Run()
    {
        var last = Clock.Device.Uptime;
        while (App.IsPlaying)
        {
            if (_isAskedToStop || Raylib.WindowShouldClose())
            {
                App.Quit();
                break;
            }

            Raylib.SetTargetFPS(App.TargetFrameRate);
            MeasureWindow();
            App.Focus(Raylib.IsWindowFocused() || _options.FixedStep is not null);
            App.Pause(Raylib.IsWindowMinimized());
            if (Raylib.IsKeyPressed(KeyboardKey.F11)) Raylib.ToggleBorderlessWindowed();
            _input.Read();
            FrameStarting?.Invoke();

            var now = Clock.Device.Uptime;
            var passed = (float)(now - last).TotalSeconds;
            last = now;
            Raylib.BeginDrawing();
            App.Step(_options.FixedStep ?? passed);
            FrameDrawn?.Invoke();
            Raylib.EndDrawing();
        }
    }

    /// <summary>What has been drawn of this frame, as a picture file.</summary>
    public static void SaveScreenshot(string path)
    {
        Rlgl.DrawRenderBatchActive();
        var image = Raylib.LoadImageFromScreen();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Raylib.ExportImage(image, path);
        Raylib.UnloadImage(image);
    }

    public void Dispose()
    {
        App.Drawing -= Draw;
        _terminate.Dispose();
        _interrupt.Dispose();
        _speaker.Dispose();
        Renderer.Dispose();
        Raylib.CloseWindow();
    }

    private static void MeasureWindow()
    {
        var density = Raylib.GetWindowScaleDPI();
        Display.Set(Raylib.GetRenderWidth(), Raylib.GetRenderHeight(), 96f * Math.Max(density.X, 1f));
    }

    private void Draw() => Renderer.DrawAll();

    private void StopSoon(PosixSignalContext context)
    {
        context.Cancel = true;
        _isAskedToStop = true;
    }
}
