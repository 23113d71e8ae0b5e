/*
 * Checks what ExceptionReporter writes to reports.txt and whether the game goes on after an
 * exception or a logged error. Begin puts a reporter into the app and points PlayerFolder at files
 * in memory, and Guest is the component that throws on demand. The files belong to the test and
 * not to the app, so reports stay readable after the run has ended.
 */
using System.Text;
using Brambleholt.Tests.Data;

namespace Brambleholt.Tests.Reporting;

public sealed class ExceptionReporterTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly MemoryFiles _disk = new();

    public ExceptionReporterTests() => Begin();

    private string Reports => _disk.Files.TryGetValue("reports.txt", out var bytes) ? Encoding.UTF8.GetString(bytes) : "";

    /// <summary>
    /// The switch is static and the crash count is kept in the preferences, so both would reach the
    /// next test if they were left as they are.
    /// </summary>
    public void Dispose()
    {
        ExceptionReporter.KeepsRunning = false;
        PlayerProjectPrefs.DeleteKey("CrashesInARow");
        _app.Dispose();
    }

    [Fact]
    public void An_exception_is_reported_and_ends_the_run_as_if_the_player_had_left()
    {
        var guest = new Guest { Fails = true };
        var notices = new List<string>();
        ScreenView.PushScreenView("garden");
        PluginBreadcrumbs.AddBreadcrumb("errand");
        Notifier.Notified += notices.Add;
        _app.Root.Add(new Node("Guest", guest));
        // The guest would throw on any frame it is given, yet three frames must bring a single
        // notice.
        _app.Step(times: 3);
        Notifier.Notified -= notices.Add;
        Assert.Single(notices);
        Assert.Equal((false, true, true), (App.IsPlaying, guest.HasLeft, ExceptionReporter.HasCrashed));
        Assert.Contains("The guest stumbles", Reports);
        Assert.Contains("breadcrumbs: ", Reports);
        // No later breadcrumb has followed the errand, so its span is still open and ends in
        // "now".
        Assert.Matches(@"errand: [\d.]+ to now\n", Reports);
        _app.TakeErrors();
    }

    [Fact]
    public void Nobody_is_thrown_out_three_times_running()
    {
        // Each pair is one run: does the guest fail, and does the game play on. Two crashes end
        // their runs, the third and fourth in a row are survived, a quiet run clears the count,
        // and the next crash ends the run again.
        foreach (var (fails, plays) in (ReadOnlySpan<(bool, bool)>)[(true, false), (true, false), (true, true), (true, true), (false, true), (true, false)])
        {
            _app.Root.Add(new Node("Guest", new Guest { Fails = fails }));
            _app.Step(times: 3);
            Assert.Equal(plays, App.IsPlaying);
            App.Quit();
            _app.TakeErrors();
            // The reset takes the reporter's node with it, so Begin must follow before the next
            // run. The count of crashes has to outlast this.
            App.Reset();
            Begin();
        }
    }

    [Fact]
    public void Who_develops_may_go_on()
    {
        ExceptionReporter.KeepsRunning = true;
        _app.Root.Add(new Node("Guest", new Guest { Fails = true }));
        _app.Step(times: 3);
        Assert.True(App.IsPlaying);
        _app.TakeErrors();
    }

    [Fact]
    public void An_error_is_reported_once_a_second_from_each_place_and_the_game_goes_on()
    {
        // Thirty errors 0.1 seconds apart fill three seconds, which makes three reports. The
        // warning makes none.
        for (var i = 0; i < 30; i++)
        {
            Log.Error("No tea");
            _app.Step(0.1f);
        }

        Log.Warning("Little tea");
        Assert.Equal((3, 0), (Count("No tea"), Count("Little tea")));
        Assert.True(App.IsPlaying);
        _app.TakeErrors();
    }

    private void Begin()
    {
        PlayerFolder.Files = _disk;
        MainThreadDispatcher.Initialize();
        _app.Root.Add(new Node("Reporter", new ExceptionReporter()));
    }

    /// <summary>
    /// Splitting gives one piece more than there are matches, so a text that is missing counts as
    /// 0.
    /// </summary>
    private int Count(string text) => Reports.Split(text).Length - 1;

    private sealed class Guest : Component
    {
        public bool Fails { get; init; }

        public bool HasLeft { get; private set; }

        protected override void OnFrame()
        {
            if (Fails) throw new InvalidOperationException("The guest stumbles.");
        }

        protected override void OnQuit() => HasLeft = true;
    }
}
