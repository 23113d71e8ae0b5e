namespace Brambleholt.Tests.Presentation;

public sealed class StartTests
{
    [Fact]
    public void The_way_leads_from_the_splash_over_the_title_into_the_park()
    {
        using var app = new HeadlessApp();
        Loader.Reset();
        GameScenes.Register();
        Stage.Load(GameScenes.First);

        app.StepUntil(() => Stage.Find("Welcome") is not null && !Loader.IsLoading);
        Assert.Equal(["Welcome"], Stage.Loaded.Select(scene => scene.Name));

        app.StepUntil(() => ScreenPlace.FindNode("Play") is not null);
        var play = ScreenPlace.FindNode("Play")!;
        app.Step(times: 60);
        Input.Feed(new FingerEvent(0, FingerPhase.Down, ScreenPlace.Of(play)!.Value));
        Input.Feed(new FingerEvent(0, FingerPhase.Up, ScreenPlace.Of(play)!.Value));

        app.StepUntil(() => Stage.Find("Game") is not null && !Loader.IsLoading);
        Assert.Equal(["Game"], Stage.Loaded.Select(scene => scene.Name));
    }
}
