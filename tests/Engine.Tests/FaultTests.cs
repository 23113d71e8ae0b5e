/*
 * Makes one thing fail at a time and checks that the rest of the app carries on. The first test
 * lets one of two components on a node throw at a given step of its life, while its neighbour must
 * still hear every step. The second puts a fault into layout, drawing, particles, motions or an
 * event and checks that a sound picture is still drawn and the canvas still follows the display.
 * In both, the log must hold a single distinct error.
 */
namespace Engine.Tests;

/// <summary>Whatever fails is told to the log once, and everybody else goes on as if nothing had happened.</summary>
public class FaultTests
{
    /// <summary>
    /// Serves both as the steps to fail at and as the full list the healthy component must hear, so
    /// a new step belongs here and in Ear.
    /// </summary>
    private static readonly string[] Life = ["created", "enabled", "box", "started", "frame", "late frame", "focus", "pause", "quit", "disabled", "destroyed"];

    public static TheoryData<string> Steps => [.. Life];

    [Theory]
    [MemberData(nameof(Steps))]
    public void One_that_fails_does_not_stop_the_others(string step)
    {
        using var app = new HeadlessApp();
        var heard = new List<string>();
        // The failing one comes first, so an exception that got through would keep the second from
        // being told.
        var node = new Node("both", new Ear(told => Fail(told == step)), new Ear(heard.Add));
        // Without a box there would be no "box" to hear.
        node.RequireBox();
        app.Root.Add(node);
        app.Step();
        App.Focus(false);
        App.Pause(true);
        App.Quit();
        node.Destroy();
        // "destroyed" is told only at the end of a frame, hence another step. The node is already
        // destroyed by then and hears no second "frame".
        app.Step();
        // Both sides are sorted: this asks that each step is heard exactly once, not in which
        // order.
        Assert.Equal(Life.Order(), heard.Order());
        Assert.Equal(["InvalidOperationException: oops"], app.TakeErrors());
    }

    [Theory]
    [InlineData("layout")]
    [InlineData("picture")]
    [InlineData("end of a cloud")]
    [InlineData("cloud of nothing")]
    [InlineData("moment of a motion")]
    [InlineData("scene that arrives")]
    [InlineData("window that changes its size")]
    public void A_fault_in_between_does_not_stop_the_frame(string place)
    {
        using var app = new HeadlessApp();
        var (camera, drawn, picture) = (new Camera(), new DrawList(), new Picture());
        app.Root.Add(new Node("camera", camera));
        var canvas = new Node("canvas", new Canvas { Camera = camera });
        app.Root.Add(canvas);
        switch (place)
        {
            case "layout": canvas.Add(new Node("bad", new BadLayout())); break;
            case "picture": canvas.Add(new Node("bad", new BadPicture())); break;
            // The moment at 0.1 is passed within the first step of 0.2.
            case "moment of a motion": canvas.Add(new Node("bad", new States().Add("only", new Motion(1f).At(0.1f, static () => Fail())))); break;
            case "window that changes its size": Display.Resized += static () => Fail(); break;
            case "end of a cloud":
                // Lasts 0.01 and doesn't loop, so it ends within the first step and raises
                // Stopped.
                var cloud = new Particles { Look = new ParticleLook { Sprites = [], Duration = 0.01f, Loops = false } };
                cloud.Stopped += static () => Fail();
                canvas.Add(new Node("bad", cloud));
                break;
            // Nothing here calls Fail: a burst without sprites has to bring about the error by
            // itself.
            case "cloud of nothing": canvas.Add(new Node("bad", new Particles { Look = new ParticleLook { Sprites = [], Burst = 1 } })); break;
            case "scene that arrives":
                Stage.Register("park", static _ => { });
                Stage.SceneLoaded += static _ => Fail();
                Stage.Load("park");
                break;
        }

        // Added after the bad node, so a frame broken off there would never reach the good
        // picture.
        canvas.Add(new Node("row", new Row()) { new Node("good", picture) });
        App.Drawing += () => UiScreens.Instance.Collect(camera, drawn);
        app.Step(0.2f);
        Display.Set(1920, 1080, 96f);
        // Only the last frame shall count, after the fault and the new size.
        drawn.Clear();
        app.Step(0.2f);
        Assert.Equal(1, drawn.Items.Length);
        Assert.Equal(new Vector2(1920f, 1080f), canvas.Box!.Size);
        // Distinct, because a fault such as the one in the layout may come again in a later frame.
        Assert.Single(app.TakeErrors().Distinct());
    }

    private static void Fail(bool fails = true)
    {
        if (fails) throw new InvalidOperationException("oops");
    }

    private sealed class Ear(Action<string> hear) : Component
    {
        protected override void OnCreate() => hear("created");
        protected override void OnEnable() => hear("enabled");
        protected override void OnStart() => hear("started");
        protected override void OnFrame() => hear("frame");
        protected override void OnLateFrame() => hear("late frame");
        protected override void OnBoxChanged() => hear("box");
        protected override void OnPause(bool paused) => hear("pause");
        protected override void OnFocus(bool focused) => hear("focus");
        protected override void OnQuit() => hear("quit");
        protected override void OnDisable() => hear("disabled");
        protected override void OnDestroy() => hear("destroyed");
    }

    private sealed class BadLayout : Layout
    {
        protected override void MeasureChildren(Axis axis)
        {
        }

        protected override void ArrangeChildren(Axis axis) => Fail();
    }

    private sealed class BadPicture : Graphic
    {
        protected override void Fill(Pen pen) => Fail();
    }
}
