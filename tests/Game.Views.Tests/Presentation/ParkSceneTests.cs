/*
 * Checks scene duties around the park itself: the greeting after an absence, loading that fails,
 * the frame rate limit and the choice of audible spending. The tests set up the view they need on
 * the test park's root and then drive it through pauses, focus changes or steps.
 */
namespace Brambleholt.Tests.Presentation;

/// <summary>What the park's scene does besides showing the park.</summary>
public sealed class ParkSceneTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// The limit lies above 1800 seconds: 1800 brings no greeting and 1801 does. Even 90000 brings
    /// none while a critical process, here a purchase, is registered.
    /// </summary>
    [Theory]
    [InlineData(1800, false, false)]
    [InlineData(1801, false, true)]
    [InlineData(90000, true, false)]
    public void Who_comes_back_after_a_long_while_is_greeted(int secondsAway, bool isPurchasing, bool isGreeted)
    {
        var inputs = new InputDisableRequestHandler();
        _park.App.Root.Add(new Node("Inputs", inputs));
        var view = StartScenes.BuildSplashTrigger(_park.App.Root);
        var properties = _park.Game.Properties;
        view.Initialize(_park.Game.CriticalProcesses, properties.SplashScreenTriggerProperties, properties.FeatureFlagProperties, inputs);
        if (isPurchasing) _park.Game.CriticalProcesses.RegisterCriticalProcess(this);
        _park.App.Step();
        // Starting the game is no return, so nothing may show before the pause.
        Assert.False(view.AnimationRoot.ActiveInTree);

        App.Pause(true);
        _park.App.Device.Advance(TimeSpan.FromSeconds(secondsAway));
        App.Pause(false);
        Assert.Equal(isGreeted, view.AnimationRoot.ActiveInTree);
        _park.App.StepUntil(() => !view.AnimationRoot.ActiveInTree, seconds: 3f);
    }

    [Fact]
    public void An_island_that_cannot_be_shown_keeps_nobody_waiting()
    {
        var inputs = new InputDisableRequestHandler();
        var view = new IslandsManagerView();
        _park.App.Root.Add(new Node("Islands", inputs, view));
        // The handler throws while the island is being changed. Loading must end all the same, and
        // the error must be reported exactly once.
        view.IslandChangedEvent += _ => throw new InvalidOperationException("No island in sight.");
        view.Initialize(_park.Game, inputs);
        _park.App.Step(times: 3);
        Assert.False(view.IsLoading);
        Assert.Single(_park.App.TakeErrors());
    }

    [Fact]
    public void Only_who_does_something_else_sees_fewer_frames()
    {
        // The requests are static and may be left over from other tests. One of them would keep
        // the frame rate unlimited without focus.
        foreach (var source in Enum.GetValues<FPSLimitRequestSource>()) FPSLimiter.PopUnlimitedFPSRequest(source);
        _park.App.Root.Add(new Node("Limiter", new FPSLimiter.FocusListener()));
        App.Focus(false);
        Assert.Equal(FPSLimiter.LimitedFPS, App.TargetFrameRate);
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        Assert.Equal(FPSLimiter.UnlimitedFPS, App.TargetFrameRate);
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.LevelUpPopup);
        Assert.Equal(FPSLimiter.LimitedFPS, App.TargetFrameRate);
        App.Focus(true);
        Assert.Equal(FPSLimiter.UnlimitedFPS, App.TargetFrameRate);
    }

    /// <summary>
    /// Three cases: gold spent on a speedup is heard, gold with the GoldBuilding reason is not, and
    /// XP is not heard even with a reason that is audible for gold.
    /// </summary>
    [Theory]
    [InlineData(CurrencyType.Gold, CurrenciesSpentReason.SpeedupBuild, true)]
    [InlineData(CurrencyType.Gold, CurrenciesSpentReason.GoldBuilding, false)]
    [InlineData(CurrencyType.XP, CurrenciesSpentReason.SpeedupBuild, false)]
    public void Spending_is_heard_unless_it_has_a_sound_of_its_own(CurrencyType type, CurrenciesSpentReason reason, bool isAudible) =>
        Assert.Equal(isAudible, GameStateView.IsAudible(new Currencies(type, 5), new HashSet<CurrenciesSpentReason> { reason }));
}
