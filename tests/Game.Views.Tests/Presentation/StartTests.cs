/*
 * Plays the way from the first scene into the park as a player would, by tapping nodes by name in
 * a RunningGame, and looks at what happens when the start fails, questions are open, the scene is
 * rebuilt or the window closes. Addresses and replaced resources are set before the title is
 * awaited, because the game reads them on its way there or after Play. Addresses and the browser
 * are static, so Dispose sets them back before the game goes.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class StartTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose()
    {
        PublisherAddresses.Use(null);
        WebPages.Browser = static _ => { };
        _game.Dispose();
    }

    [Fact]
    public void The_way_leads_from_the_splash_over_the_title_into_the_park()
    {
        _game.EnterPark();
    }

    [Fact]
    public void A_start_that_fails_says_so_leads_to_help_and_can_be_tried_again()
    {
        var pages = new List<string>();
        WebPages.Browser = pages.Add;
        PublisherAddresses.Use("support = https://example.org/help");
        // The properties can not be used like this, so Play ends in a question instead of the
        // park. It is closed once and met again, to show that the title survives a failure.
        Resources.Replace(PropertiesFileParser.PropertiesFileName, "nonsense = 1");
        _game.WaitFor("Welcome");
        _game.Tap("Play");
        _game.Tap("Close");
        _game.Tap("Play");
        _game.Tap("Support");
        Assert.Equal(["https://example.org/help"], pages);
        Resources.ClearReplacements();
        _game.Tap("Restart");
        // The old title is still loaded until the restart begins. Without this wait EnterPark
        // could find it and tap there.
        _game.App.StepUntil(() => Loader.IsLoading);
        _game.EnterPark();
    }

    /// <summary>
    /// Back opens the question, a second Back closes it, and the third opens it again so that Quit
    /// can be tapped.
    /// </summary>
    [Fact]
    public void Escape_on_the_title_asks_before_the_game_is_left()
    {
        _game.WaitFor("Welcome");
        _game.Press(Key.Back);
        Assert.NotNull(ScreenPlace.FindNode("Quit"));
        _game.Press(Key.Back);
        Assert.Null(ScreenPlace.FindNode("Quit"));
        _game.Press(Key.Back);
        _game.Tap("Quit");
        Assert.False(App.IsPlaying);
    }

    [Fact]
    public void Questions_come_before_the_game_and_each_answer_counts_from_then_on()
    {
        // Both addresses are given, so both questions come up: Yes answers the terms and No the
        // statistics. Play stays away until the second is answered.
        PublisherAddresses.Use("terms = https://example.org/terms\nstatistics = https://example.org");
        _game.WaitFor("Welcome");
        _game.Tap("Yes");
        Assert.Null(ScreenPlace.FindNode("Play"));
        _game.Tap("No");
        _game.EnterPark();
        var consent = _game.Model.Device.Consent;
        Assert.Equal((true, false), (consent.IsGiven(ConsentQuestion.Terms), consent.IsGiven(ConsentQuestion.Statistics)));
        Assert.DoesNotContain(Consent.Questions, consent.IsOpen);
    }

    [Fact]
    public void A_park_whose_scene_is_built_anew_asks_everything_once()
    {
        _game.EnterPark();
        var model = _game.Model;
        Ui.SampleArt.Register();
        model.Game!.GameState.EarnCurrencies(Currency.CashCurrency(100_000), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 0));
        foreach (var kind in (string[])["lemonadeStand", "windmill", "keepersHut", "wickerBin", "savannaMeadow", "cherryTree", "roundBush"])
            Assert.NotNull(CarefulPlayer.Buy(model.Game, kind, instant: true));
        Stage.Find("Game")!.Root.GetBelow<GameSceneLoader>()!.LoadScene(new GameSceneRequest(model));
        // The same model goes into a second scene of the same name, so the loading has to begin
        // before WaitFor may look for "Game".
        _game.App.StepUntil(() => Loader.IsLoading);
        _game.WaitFor("Game");
        Assert.False(model.Game!.GameState.SpendCurrencies(Currency.GoldCurrency(5000), CurrenciesSpentReason.SpeedupBuild, deed: null));
        // A listener left over from the first scene would ask a second time for the same missing
        // gold.
        Assert.Single(model.Game.PopupManager.OpenedPopupRequests.OfType<NotEnoughPopupRequest>());
        Assert.Empty(Leftovers.Of(model));
    }

    [Fact]
    public void A_closed_window_loses_nothing()
    {
        _game.EnterPark();
        _game.Model.Game!.AboutYouData.SetPlayerName("Tilda");
        App.Quit();
        // No frame runs between the new name and Quit, so quitting itself has to save. The fresh
        // model then reads it from the disk in memory.
        Assert.Equal("Tilda", new Model().StartGame().AboutYouData.PlayerName);
    }
}
