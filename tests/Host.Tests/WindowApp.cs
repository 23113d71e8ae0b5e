using Engine.Host;
using Engine.Host.Driving;
using Raylib_cs;

namespace Brambleholt.Tests;

/// <summary>A fresh engine in a real window for one test. Whatever its pictures show can be read pixel by pixel.</summary>
public sealed class WindowApp : IDisposable
{
    private readonly List<string> _errors = [];

    public WindowApp(int width = 640, int height = 360)
    {
        App.Reset();
        Log.Received += Write;
        PlayedClock = new PlayedClock(new DateTime(2030, 5, 1, 10, 0, 0, DateTimeKind.Utc));
        Host = new DesktopHost(new HostOptions("Test") { Width = width, Height = height, FixedStep = 1f / 60f, Clock = PlayedClock });
    }

    public DesktopHost Host { get; }

    public PlayedClock PlayedClock { get; }

    public Node Root => Stage.Kept;

    public Camera AddCamera(IDrawSource source, float size = 180f, Engine.Core.Color? background = null)
    {
        var camera = new Camera { OrthographicSize = size, Background = background ?? Engine.Core.Color.Black };
        camera.Sources.Add(source);
        Root.Add(new Node("Camera", camera));
        return camera;
    }

    /// <summary>The colour that the window shows at a point of the world of a camera in its middle, one unit a pixel.</summary>
    public Color8 ColorAt(float x, float y)
    {
        var found = default(Color8);
        void Look()
        {
            Rlgl.DrawRenderBatchActive();
            var image = Raylib.LoadImageFromScreen();
            var pixel = Raylib.GetImageColor(image, (int)(image.Width * 0.5f + x), (int)(image.Height * 0.5f - y));
            Raylib.UnloadImage(image);
            found = new Color8(pixel.R, pixel.G, pixel.B, pixel.A);
        }

        Host.FrameDrawn += Look;
        Host.RunFrame();
        Host.FrameDrawn -= Look;
        return found;
    }

    /// <summary>Plays a script to its end and answers what stopped it, if anything did.</summary>
    public string? Play(string script)
    {
        var player = new ScriptPlayer(Host, Script.Parse(script), PlayedClock);
        player.Begin();
        Host.Run();
        return player.Failure;
    }

    public void Dispose()
    {
        Host.Dispose();
        App.Reset();
        Log.Received -= Write;
        Assert.Empty(_errors);
    }

    private void Write(LogEntry entry)
    {
        lock (_errors)
            if (entry.Kind >= LogKind.Error) _errors.Add(entry.Text);
    }
}
