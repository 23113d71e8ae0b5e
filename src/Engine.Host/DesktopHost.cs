using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine.Host.Audio;
using Engine.Host.Data;
using Engine.Host.Drawing;
using Engine.Host.Drawing.Ground;
using Engine.Host.Input;
using Engine.Skia.Text;
using Raylib_cs;

namespace Engine.Host;

public sealed record HostOptions(string Title)
{
    public int Width { get; init; } = Display.DesignWidth;

    public int Height { get; init; } = Display.DesignHeight;

    public string FontFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "fonts");

    public IDeviceClock Clock { get; init; } = new SystemClock();

    /// <summary>
    /// Seconds that each frame takes for the game, however long it really takes. Frames then follow each other as fast as
    /// they can: for scripts that must repeat, and for measuring.
    /// </summary>
    public float? FixedStep { get; init; }
}

/// <summary>The window, and the loop that keeps the game running in it.</summary>
public sealed class DesktopHost : IDisposable
{
    /// <summary>As often a game looks after itself that nobody can see: often enough to save, and to hear that it is to end.</summary>
    private static readonly TimeSpan MinimizedFrame = TimeSpan.FromSeconds(0.25);

    /// <summary>So many seconds of a new view are drawn frame by frame, even for somebody who hardly looks: a fault may last for only one.</summary>
    private const double NewView = 2.0;

    private readonly HostOptions _options;
    private readonly InputWatch _input = new();
    private readonly FramePace _pace = new();
    private readonly MemoryGuard _memory = new();
    private readonly Speaker? _speaker;
    private readonly WindowNotifier? _notifier;
    private readonly PosixSignalRegistration _terminate;
    private readonly PosixSignalRegistration _interrupt;
    private volatile bool _isAskedToStop;
    private long _lastFrame;
    private bool _draws = true;
    private Camera? _lowestCamera;
    private double _isNewUntil;

    public DesktopHost(HostOptions options)
    {
        _options = options;
        Clock.Device = options.Clock;
        Rng.Seed(options.FixedStep is null ? Environment.TickCount : 1);
        WindowLibraryLog.Listen();
        var pace = options.FixedStep is null ? ConfigFlags.VSyncHint : 0;
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow | pace);
        // Pictures of the ground are painted on other threads while the window opens, and the sound device opens too. Sounds would
        // fall behind frames that hurry ahead.
        var ground = new GroundPainter();
        var speaker = options.FixedStep is null ? Task.Run(static () => new Speaker()) : null;
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        LostScreen.Watch();
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null);
        MeasureWindow();
        TextEngine.Current = new SkiaTextEngine(options.FontFolder);
        TextField.Clipboard = new WindowClipboard();
        Machine.Current = new DesktopMachine();
        WebRequest.Transport = new HttpTransport();
        WebPages.HasProgramFor = InstalledPrograms.Opens;
        WebPages.Browser = InstalledPrograms.Open;
        if (options.FixedStep is null) _notifier = new WindowNotifier(options.Title);
        Renderer = new Renderer(ground);
        _speaker = speaker?.Result;
        App.Drawing += Draw;
        // A kill or Ctrl-C is a request to leave like any other: the park is saved first.
        _terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, StopSoon);
        _interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, StopSoon);
    }

    public Renderer Renderer { get; }

    /// <summary>How long the last frame has kept our own code busy.</summary>
    public TimeSpan OwnTime { get; private set; }

    /// <summary>While nobody looks, one frame of so many is drawn, except when the view is new; the game itself misses none.</summary>
    public int DrawEvery { get; set; } = 1;

    /// <summary>Runs before each frame, with the window's input already taken: a script plays here.</summary>
    public event Action? FrameStarting;

    /// <summary>Runs after a frame has been drawn and before it is shown.</summary>
    public event Action? FrameDrawn;

    /// <summary>A script's player looks at something else, whatever the desktop says.</summary>
    internal bool IsLeft { get; set; }

    /// <summary>The picture that the desktop shows for the window.</summary>
    public static unsafe void SetIcon(PixelImage image)
    {
        fixed (byte* pixels = image.Pixels)
        {
            Raylib.SetWindowIcon(new Image { Data = pixels, Width = image.Width, Height = image.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
        }
    }

    public void Run()
    {
        _lastFrame = Stopwatch.GetTimestamp();
        while (App.IsPlaying) RunFrame();
    }

    /// <summary>One frame from the window's input to the finished picture.</summary>
    public void RunFrame()
    {
        _input.Look(_options.FixedStep is not null || App.IsCovered || App.IsPaused ? null : _pace);
        if (_isAskedToStop || _input.TakeClosing() && App.AsksBeforeClosing?.Invoke() != true)
        {
            App.Quit();
            return;
        }

        MeasureWindow();
        App.Focus(!IsLeft && (Raylib.IsWindowFocused() || _options.FixedStep is not null));
        App.Pause(Raylib.IsWindowMinimized());
        _notifier?.Step();
        _memory.Step();
        FrameStarting?.Invoke();

        var now = Stopwatch.GetTimestamp();
        var passed = (float)Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds;
        _lastFrame = now;
        // Before the first scene there is nothing to see, and nothing to wait for.
        _draws = (Clock.Frame % DrawEvery == 0 || Clock.UnscaledTime < _isNewUntil) && Camera.All.Count > 0 && !App.IsPaused;
        var start = Stopwatch.GetTimestamp();
        App.Step(_options.FixedStep ?? passed);
        OwnTime = Stopwatch.GetElapsedTime(start) - Renderer.DriverTime;
        if (!_draws)
        {
            InputWatch.Take();
            if (App.IsPaused) Thread.Sleep(MinimizedFrame);
            return;
        }

        FrameDrawn?.Invoke();
        var work = Stopwatch.GetElapsedTime(now);
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
        _pace.NoteShown(work);
        InputWatch.Take();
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
        _speaker?.Dispose();
        _notifier?.Dispose();
        Renderer.Dispose();
        Raylib.CloseWindow();
    }

    private static void MeasureWindow()
    {
        var density = Raylib.GetWindowScaleDPI();
        Display.Set(Raylib.GetRenderWidth(), Raylib.GetRenderHeight(), 96f * Math.Max(density.X, 1f));
    }

    private void Draw()
    {
        if (Camera.All is [var lowest, ..] && lowest != _lowestCamera)
        {
            _draws |= !App.IsPaused;
            (_lowestCamera, _isNewUntil) = (lowest, Clock.UnscaledTime + NewView);
        }

        if (!_draws) return;
        Raylib.BeginDrawing();
        Renderer.DrawAll();
    }

    private void StopSoon(PosixSignalContext context)
    {
        context.Cancel = true;
        _isAskedToStop = true;
    }
}
