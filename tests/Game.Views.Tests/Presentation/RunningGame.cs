using System.Diagnostics.CodeAnalysis;
using Brambleholt.Tests.Ui;

namespace Brambleholt.Tests.Presentation;

/// <summary>The whole game from its first scene on, without a window, on a disk in memory.</summary>
public sealed class RunningGame : IDisposable
{
    private readonly MemoryFiles _disk = new();

    public RunningGame()
    {
        SampleArt.Register();
        Start();
    }

    public HeadlessApp App { get; private set; }

    /// <summary>The park that is played.</summary>
    public Model Model => ((GameSceneRequest)Loader.LastSceneRequest!).Model;

    public void Dispose() => App.Dispose();

    /// <summary>The player closes the window, and comes back.</summary>
    public void Reopen()
    {
        Engine.Core.App.Quit();
        Dispose();
        var now = App.Device.UtcNow;
        Start();
        // Whatever is being built would take longer with a clock that has been set back.
        App.Device.Advance(now - App.Device.UtcNow);
    }

    public void EnterPark()
    {
        WaitFor("Welcome");
        Tap("Play");
        WaitFor("Game");
        App.FinishLoading(() => Model.Game?.IslandsManager is { CurrentIsland: not null, IsLoadingIsland: false });
    }

    public void WaitFor(string scene)
    {
        App.FinishLoading(() => Stage.Find(scene) is not null);
        Assert.Equal([scene], Stage.Loaded.Select(loaded => loaded.Name));
    }

    public void Tap(string name)
    {
        App.StepUntil(() => ScreenPlace.FindNode(name) is not null);
        App.Step(times: 60);
        var place = ScreenPlace.Of(ScreenPlace.FindNode(name)!)!.Value;
        App.Touch((place.X, place.Y));
        App.Step();
    }

    public void Press(Key key)
    {
        App.Step(times: 60);
        Input.Press(key);
        App.Step(times: 60);
    }

    [MemberNotNull(nameof(App))]
    private void Start()
    {
        App = new HeadlessApp();
        PlayerFolder.Files = _disk;
        Loader.Reset();
        GameScenes.Register();
        Stage.Load(GameScenes.First);
    }
}
