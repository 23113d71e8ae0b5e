/*
 * Checks when a routine takes its steps, what it can wait for and how it ends. Each test makes its
 * own HeadlessApp, hangs a Runner into its tree and hands Run an iterator. Time moves only through
 * Step, so frames can be counted exactly. The iterators are mostly local functions that leave
 * their traces in captured variables, which the test compares after a step.
 */
using System.Collections;

namespace Engine.Tests;

public class RoutineTests
{
    private sealed class Runner : Component;

    private static Runner NewRunner(HeadlessApp app)
    {
        var runner = new Runner();
        app.Root.Add(new Node("runner", runner));
        return runner;
    }

    [Fact]
    public void The_first_step_runs_inside_the_call_and_the_next_in_the_next_frame()
    {
        using var app = new HeadlessApp();
        var steps = 0;
        IEnumerator Count()
        {
            while (true)
            {
                steps++;
                yield return null;
            }
        }

        NewRunner(app).Run(Count());
        Assert.Equal(1, steps);
        app.Step();
        Assert.Equal(2, steps);
        app.Step();
        Assert.Equal(3, steps);
    }

    [Fact]
    public void An_inner_routine_runs_to_its_end_and_the_outer_goes_on_in_the_same_frame()
    {
        using var app = new HeadlessApp();
        var pages = new List<string>();
        IEnumerator Inner()
        {
            pages.Add("inner");
            yield return null;
            pages.Add("inner end");
        }

        IEnumerator Outer()
        {
            // Yielding an iterator runs it as part of this routine: its first step comes at once,
            // and its end costs no extra frame.
            yield return Inner();
            pages.Add("outer end");
        }

        var routine = NewRunner(app).Run(Outer());
        Assert.Equal(["inner"], pages);
        app.Step();
        Assert.Equal(["inner", "inner end", "outer end"], pages);
        Assert.True(routine.IsDone);
    }

    /// <summary>
    /// Each wait with the number of frames it must take. At 0.1 seconds a frame, 0.45 seconds are
    /// over in the fifth, when 0.5 have passed. A wait that is already fulfilled takes no frame at
    /// all.
    /// </summary>
    public static TheoryData<string, int> Waits => new()
    {
        { "nothing to wait for", 0 },
        { "scaled seconds", 5 },
        { "real seconds", 5 },
        { "until", 3 },
        { "routine", 2 },
    };

    [Theory]
    [MemberData(nameof(Waits))]
    public void A_routine_waits_for_what_it_yields(string kind, int frames)
    {
        using var app = new HeadlessApp();
        var runner = NewRunner(app);
        var start = Clock.Frame;
        IEnumerator TwoFrames()
        {
            yield return null;
            yield return null;
        }

        IEnumerator Body()
        {
            yield return kind switch
            {
                "nothing to wait for" => Wait.Until(() => true),
                "scaled seconds" => Wait.Seconds(0.45f),
                "real seconds" => Wait.RealSeconds(0.45f),
                "until" => Wait.Until(() => Clock.Frame >= start + 3),
                _ => runner.Run(TwoFrames()),
            };
        }

        // Clock.Frame is compared with the start afterwards, so a wait that is over within Run
        // leaves the difference at zero.
        var routine = runner.Run(Body());
        while (!routine.IsDone) app.Step(0.1f);
        Assert.Equal(frames, Clock.Frame - start);
    }

    [Theory]
    [InlineData("stopped")]
    [InlineData("stops itself")]
    [InlineData("node switched off")]
    [InlineData("node destroyed")]
    public void However_a_routine_ends_early_it_lets_go_of_what_it_held(string end)
    {
        using var app = new HeadlessApp();
        var runner = NewRunner(app);
        var released = false;
        // Declared ahead because Hold refers to it. Run takes the first step before it returns, so
        // the variable is still null then; Hold touches it only after its first yield.
        Routine? routine = null;
        IEnumerator Hold()
        {
            try
            {
                yield return null;
                if (end == "stops itself") routine!.Stop();
                // The test never lets 100 seconds pass, so the finally block can run only because
                // the routine was ended from outside the normal course.
                yield return Wait.Seconds(100f);
            }
            finally
            {
                released = true;
            }
        }

        IEnumerator Outer()
        {
            // Hold lies one level deeper, so ending the outer routine has to release the inner
            // iterator too.
            yield return Hold();
        }

        routine = runner.Run(Outer());
        app.Step();
        if (end == "stopped") runner.Stop(routine);
        if (end == "node switched off") runner.Node.SetActive(false);
        if (end == "node destroyed") runner.Node.Destroy();
        Assert.True(released);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void A_routine_that_switches_its_node_off_in_its_first_step_ends_there()
    {
        using var app = new HeadlessApp();
        var runner = NewRunner(app);
        // The node goes off while Run is still taking the first step, so the routine must already
        // be done when Run returns.
        var routine = runner.Run(Hide());
        Assert.True(routine.IsDone);

        IEnumerator Hide()
        {
            runner.Node.SetActive(false);
            yield return null;
        }
    }

    [Fact]
    public void Switching_off_only_the_component_leaves_its_routines_running()
    {
        using var app = new HeadlessApp();
        var runner = NewRunner(app);
        var routine = runner.Run(Once());
        // Routines hang on the node being active, not on the component being enabled.
        runner.Enabled = false;
        app.Step();
        Assert.True(routine.IsDone);

        static IEnumerator Once()
        {
            yield return null;
        }
    }

    [Fact]
    public void The_end_of_the_frame_comes_after_drawing_in_the_same_frame()
    {
        using var app = new HeadlessApp();
        var pages = new List<string>();
        App.Drawing += () => pages.Add($"drawn {Clock.Frame}");
        IEnumerator Body()
        {
            yield return null;
            yield return Wait.FrameEnd;
            pages.Add($"end {Clock.Frame}");
        }

        NewRunner(app).Run(Body());
        app.Step(times: 2);
        // Body resumes in frame 1 and then waits for its end, so its entry follows that frame's
        // drawing and comes before the drawing of frame 2.
        Assert.Equal(["drawn 1", "end 1", "drawn 2"], pages);
    }
}
