/*
 * Drives the start of the game as a player would, from the first scene over the title into the
 * park, with taps, keys and frames on a headless app. The constructor points the player folder at
 * a disk in memory, resets the loader and registers the scenes before it loads the first one.
 * WaitFor, Tap and Press then step the app until the scene or button is there. Dispose also clears
 * the replaced resources, which are static and would reach into later tests.
 */
using Brambleholt.Tests.Data;

namespace Brambleholt.Tests.Presentation;

public sealed class StartTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly MemoryFiles _disk = new();

    public StartTests()
    {
        PlayerFolder.Files = _disk;
        Loader.Reset();
        GameScenes.Register();
        Stage.Load(GameScenes.First);
    }

    public void Dispose()
    {
        Resources.ClearReplacements();
        _app.Dispose();
    }

    [Fact]
    public void The_way_leads_from_the_splash_over_the_title_into_the_park()
    {
        WaitFor("Welcome");
        Tap("Play");
        WaitFor("Game");
    }

    [Fact]
    public void A_start_that_fails_says_so_and_can_be_tried_again()
    {
        Resources.Replace(PropertiesFileParser.PropertiesFileName, "nonsense = 1");
        WaitFor("Welcome");
        Tap("Play");
        Tap("Close");
        Tap("Play");
        // The second try still meets the bad file; it is put back before Restart, so the third one
        // can succeed.
        Resources.ClearReplacements();
        Tap("Restart");
        _app.StepUntil(() => Loader.IsLoading);
        WaitFor("Welcome");
        Tap("Play");
        WaitFor("Game");
    }

    [Fact]
    public void Escape_on_the_title_asks_before_the_game_is_left()
    {
        WaitFor("Welcome");
        Press(Key.Back);
        Assert.NotNull(ScreenPlace.FindNode("Quit"));
        Press(Key.Back);
        Assert.Null(ScreenPlace.FindNode("Quit"));
        // The second Back has closed the question, so a third is needed to bring Quit up again for
        // the tap.
        Press(Key.Back);
        Tap("Quit");
        Assert.False(App.IsPlaying);
    }

    [Fact]
    public void A_park_whose_scene_is_built_anew_asks_everything_once()
    {
        WaitFor("Welcome");
        Tap("Play");
        WaitFor("Game");
        var model = ((GameSceneRequest)Loader.LastSceneRequest!).Model;
        Stage.Find("Game")!.Root.GetBelow<GameSceneLoader>()!.LoadScene(new GameSceneRequest(model));
        _app.StepUntil(() => Loader.IsLoading);
        WaitFor("Game");
        // The new park can't pay 5000 gold, and the refusal must open one window. Two would mean
        // that the first scene still listens.
        Assert.False(model.Game!.GameState.SpendCurrencies(Currency.GoldCurrency(5000), CurrenciesSpentReason.SpeedupBuild));
        Assert.Single(model.Game.PopupManager.OpenedPopupRequests);
        Assert.Empty(Leftovers.Of(model));
    }

    [Fact]
    public void A_closed_window_loses_nothing()
    {
        WaitFor("Welcome");
        Tap("Play");
        WaitFor("Game");
        ((GameSceneRequest)Loader.LastSceneRequest!).Model.Game!.AboutYouData.SetPlayerName("Tilda");
        // Nothing is saved by hand here: the new Model finds the name on the memory disk only if
        // quitting has written it.
        App.Quit();
        Assert.Equal("Tilda", new Model().StartGame().AboutYouData.PlayerName);
    }

    private void WaitFor(string scene)
    {
        _app.StepUntil(
            () =>
            {
                // The ground is drawn on other threads, which take real time.
                if (Loader.IsLoading) Thread.Sleep(1);
                return Stage.Find(scene) is not null && !Loader.IsLoading;
            },
            seconds: 600f);
        // Exactly one scene may be left, so the one before must have been unloaded too.
        Assert.Equal([scene], Stage.Loaded.Select(loaded => loaded.Name));
    }

    private void Tap(string name)
    {
        _app.StepUntil(() => ScreenPlace.FindNode(name) is not null);
        _app.Step(times: 60);
        // The place is looked up after the sixty frames, so the touch lands where the node is by
        // then.
        var place = ScreenPlace.Of(ScreenPlace.FindNode(name)!)!.Value;
        _app.Touch((place.X, place.Y));
        _app.Step();
    }

    private void Press(Key key)
    {
        _app.Step(times: 60);
        Input.Press(key);
        _app.Step(times: 60);
    }
}
