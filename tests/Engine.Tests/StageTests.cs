/*
 * Checks the life of a scene from registering to unloading, where loading and unloading go on over
 * several frames.
 */
namespace Engine.Tests;

public class StageTests
{
    [Fact]
    public void A_scene_comes_alive_only_when_it_may()
    {
        using var app = new HeadlessApp();
        Stage.Register("Park", static root => root.Add(new Node("gate")));
        var load = Stage.Load("Park");
        load.MayActivate = false;
        app.Step(times: 5);
        // Loading stops at 0.9 and waits there, however many frames pass, until MayActivate allows
        // the rest.
        Assert.Equal((0.9f, false), (load.Progress, load.IsDone));
        Assert.Empty(Stage.Loaded);

        load.MayActivate = true;
        app.Step();
        Assert.True(load.IsDone);
        Assert.Equal("gate", Assert.Single(Stage.Find("Park")!.Root.Children).Name);

        var gate = Stage.Find("Park")!.Root.Children[0];
        var unload = Stage.Unload("Park");
        // The nodes die within the call, while the scene itself is gone only when the unload is
        // done.
        Assert.False(gate.Alive);
        app.StepUntil(() => unload.IsDone);
        Assert.Null(Stage.Find("Park"));
    }
}
