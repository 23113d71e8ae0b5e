namespace Brambleholt.Tests.Presentation;

/// <summary>A park is large. Whoever visits many of them in one evening, or comes back to his own again and again, has room for one.</summary>
[Trait("Category", "Slow")]
public sealed class ForgottenParkTests : IDisposable
{
    private readonly RunningGame _game = new();

    public ForgottenParkTests()
    {
        _game.EnterPark();
        Ui.SampleArt.Register();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Escape_leads_home_from_a_visit_and_nothing_is_left_of_it()
    {
        var visits = _game.Model.Game!.ParkVisits;
        visits.StartVisiting(Friend.DummyFriendUserId);
        _game.App.FinishLoading(() => visits.VisitedGame is { IslandsManager.IsLoadingIsland: false });
        var visited = visits.VisitedGame!;
        _game.App.Step(times: 300);
        _game.App.FinishLoading(() => !_game.Model.Game!.PopupManager.IsPopupOpened<IslandLoadingPopupRequest>());
        // News may lie over the park: the first one closes them.
        for (var i = 0; i < 3 && visits.IsVisiting; i++)
        {
            Input.Press(Key.Back);
            _game.App.Step(times: 60);
        }

        _game.App.FinishLoading(() => visits.VisitedGame is null);
        AssertForgotten(visited);
    }

    [Fact]
    public void Nothing_is_left_of_a_session_that_was_begun_anew()
    {
        var model = _game.Model;
        var old = model.Game!;
        Stage.Find("Game")!.Root.GetBelow<GameSceneLoader>()!.LoadScene(new SessionRestartSceneRequest(model));
        _game.App.StepUntil(() => Loader.IsLoading);
        _game.WaitFor("Game");
        Assert.NotSame(old, model.Game);
        AssertForgotten(old);
    }

    /// <summary>Another language shows the same park anew, and that begins at home.</summary>
    [Fact]
    public void Whoever_changes_the_language_on_a_visit_is_at_home()
    {
        var (model, visits) = (_game.Model, _game.Model.Game!.ParkVisits);
        visits.StartVisiting(Friend.DummyFriendUserId);
        _game.App.FinishLoading(() => visits.VisitedGame is { IslandsManager.IsLoadingIsland: false });
        _game.App.Step(times: 300);
        Stage.Find("Game")!.Root.GetBelow<GameSceneLoader>()!.LoadScene(new GameSceneRequest(model));
        _game.App.StepUntil(() => Loader.IsLoading);
        _game.WaitFor("Game");
        _game.App.FinishLoading(() => !model.Game!.IslandsManager.IsLoadingIsland);
        Assert.False(visits.IsVisiting || model.Game!.PopupManager.IsVisiting);
        Assert.Equal(model.Game.IslandsManager, Stage.Find("Game")!.Root.GetBelow<IslandsManagerView>()!.IslandsManager);
    }

    private void AssertForgotten(Game park)
    {
        _game.App.Step(times: 300);
        // Calls that were still to come are forgotten with the next one.
        var host = new AutoSaver();
        _game.App.Root.Add(new Node("Host", host));
        ActionInvoker.InvokeNextFrame(host, static () => { });
        _game.App.Step();
        Assert.Null(Leftovers.FindWayTo(park));
    }
}
