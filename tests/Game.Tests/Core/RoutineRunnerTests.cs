/*
 * Pins down when a RoutineRunner does its work: which thing happens at once, which waits for a
 * step of the app, and what ends it. The tests step a HeadlessApp by hand and read the order of
 * events from a log or a counter.
 */
using System.Collections;

namespace Brambleholt.Tests.Core;

public sealed class RoutineRunnerTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Never ends by itself and writes one numbered entry each time it is resumed, so the log shows
    /// how often a routine ran and whether it began anew.
    /// </summary>
    private static IEnumerator Count(List<string> log, string name)
    {
        for (var i = 0; ; i++)
        {
            log.Add($"{name}{i}");
            yield return null;
        }
    }

    /// <summary>Whoever asks while he is being made would never hear of it.</summary>
    [Fact]
    public void An_answer_that_is_there_at_once_comes_when_the_caller_has_gone_on()
    {
        var isAnswered = false;
        new RoutineRunner("Test").SendWebRequest(new WebCall("GET", "http://nobody"), _ => isAnswered = true);
        Assert.False(isAnswered);
        _app.Step(times: 2);
        Assert.True(isAnswered);
    }

    [Fact]
    public void Other_threads_ask_and_the_main_thread_does_it()
    {
        var runner = new RoutineRunner("Test");
        var log = new List<string>();
        var first = Count(log, "a");
        var second = Count(log, "b");
        var thread = new Thread(() =>
        {
            // This stop is asked for before the start it concerns and still holds: the second
            // routine gets as far as b0, and b1 must not appear.
            runner.StopRoutine(second);
            runner.StartRoutine(first);
            runner.StartRoutine(second);
            runner.Invoke(() => log.Add("call"));
        });
        thread.Start();
        thread.Join();
        // The thread has ended, yet nothing has run. Its requests are only queued until the main
        // thread steps.
        Assert.Empty(log);
        _app.Step(times: 3);
        Assert.Equal(["a0", "b0"], log.Take(2));
        Assert.Contains("call", log);
        Assert.DoesNotContain("b1", log);
        runner.Release();
        var count = log.Count;
        _app.Step(times: 3);
        Assert.Equal(count, log.Count);
    }

    [Fact]
    public void Repeating_calls_end_when_they_are_cancelled()
    {
        var runner = new RoutineRunner("Test");
        var calls = 0;
        void Call()
        {
            // The method group makes a new delegate here, equal to the registered one but not the
            // same object. The call also cancels itself while it is being run.
            if (++calls == 3) runner.CancelInvoke(Call);
        }

        runner.InvokeRepeating(Call, 0f, 0.5f);
        Assert.Equal(0, calls);
        // Twenty steps of 0.25 seconds leave time for about ten calls, so stopping at 3 is due to
        // the cancelling.
        _app.Step(0.25f, 20);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void A_restartable_routine_runs_once_at_a_time()
    {
        var log = new List<string>();
        var routine = new RestartableRoutine(new RoutineRunner("Test"), () => Count(log, "r"));
        routine.StartRoutine(false);
        _app.Step();
        routine.StartRoutine(false);
        _app.Step();
        routine.StartRoutine(true);
        // Starting runs up to the first yield at once, which gives r0. The step gives r1, the
        // second start is ignored because the routine is playing, the next step gives r2, and the
        // forced start begins again with r0.
        Assert.Equal(["r0", "r1", "r2", "r0"], log);
        routine.StopRoutine();
        Assert.False(routine.IsPlaying);
    }
}
