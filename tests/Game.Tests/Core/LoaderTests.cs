/*
 * Checks how one scene gives way to another behind a loading scene with a progress bar, also when
 * a request fails or comes at the wrong time. Curtain holds the Loader and records its bar, Hall
 * holds a SceneLoader, and Garden is empty. A Visit is the request, and the tests step frames by
 * hand until the Loader has finished. Loader and bar keep static state, so each test has to begin
 * with NewApp, which clears it.
 */
using System.Collections;
using Brambleholt.Core;

namespace Brambleholt.Tests.Core;

public class LoaderTests
{
    /// <summary>
    /// Takes the given number of frames and reports an equal share in each: 4 frames give 0.25,
    /// 0.5, 0.75 and 1. With 0 it fails.
    /// </summary>
    private sealed class Visit(string scene, int frames) : SceneRequest
    {
        public override string SceneName => scene;

        public override string LoaderSceneName => "Curtain";

        protected override IEnumerator LoadDuringSceneSwitch()
        {
            // An iterator runs only once it is advanced, so this is thrown in the middle of
            // loading and not when the request is made.
            if (frames == 0) throw new InvalidOperationException("No way there.");
            for (var frame = 1; frame <= frames; frame++)
            {
                Progress = frame / (float)frames;
                yield return null;
            }
        }
    }

    private sealed class Curtain : Loader
    {
        public static readonly List<float> Bar = [];

        protected override void SetProgress(float normalisedProgress) => Bar.Add(normalisedProgress);
    }

    private sealed class Door : SceneLoader;

    private static HeadlessApp NewApp()
    {
        var app = new HeadlessApp();
        Loader.Reset();
        Curtain.Bar.Clear();
        Stage.Register("Curtain", static root => root.Add(new Node("loader", new Curtain())));
        Stage.Register("Hall", static root => root.Add(new Node("door", new Door())));
        Stage.Register("Garden", static _ => { });
        return app;
    }

    [Fact]
    public void The_old_scene_goes_before_the_new_one_comes_and_the_bar_only_grows()
    {
        using var app = NewApp();
        Stage.Load("Hall");
        app.Step(times: 3);

        Loader.LoadScene(new Visit("Garden", frames: 4));
        app.StepUntil(() => !Loader.IsLoading);
        app.Step(times: 2);

        Assert.Equal(["Garden"], Stage.Loaded.Select(scene => scene.Name));
        // Equal to its own sorted copy only if the bar never went back.
        Assert.Equal(Curtain.Bar.Order(), Curtain.Bar);
        Assert.Equal((0f, 1f), (Curtain.Bar[0], Curtain.Bar[^1]));
        Assert.Contains(0.4f, Curtain.Bar);
    }

    [Fact]
    public void A_request_that_fails_leads_to_its_scene_all_the_same()
    {
        using var app = NewApp();
        Loader.LoadScene(new Visit("Garden", frames: 0));
        app.StepUntil(() => !Loader.IsLoading);
        // The error costs the loading, not the switch.
        Assert.NotNull(Stage.Find("Garden"));
        Assert.Single(app.TakeErrors());
    }

    [Fact]
    public void Only_one_request_is_served_at_a_time_and_a_scene_asks_only_once()
    {
        using var app = NewApp();
        Stage.Load("Hall");
        app.Step(times: 3);
        var door = Stage.Find("Hall")!.Root.GetBelow<Door>()!;

        Loader.LoadScene(new Visit("Garden", frames: 2));
        // No frame has passed since the first request, so Garden is still being loaded and Hall is
        // refused.
        Loader.LoadScene(new Visit("Hall", frames: 1));
        Assert.Equal(["Requested scene 'Hall' while 'Garden' is being loaded."], app.TakeErrors());

        // A SceneLoader may ask while the Loader is busy. It keeps its first request waiting and
        // refuses the second with a message of its own.
        door.LoadScene(new Visit("Hall", frames: 1));
        door.LoadScene(new Visit("Garden", frames: 1));
        Assert.Equal(["Requested scene \"Garden\" while already waiting to load \"Hall\"."], app.TakeErrors());
    }
}
