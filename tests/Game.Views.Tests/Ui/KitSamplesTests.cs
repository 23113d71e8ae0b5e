/*
 * Runs the text, piece and tween samples one after another, each on a canvas page in its own
 * headless app, for 300 steps, so that errors in later frames show up too.
 */
using Gallery.Samples;

namespace Brambleholt.Tests.Ui;

public sealed class KitSamplesTests
{
    /// <summary>An error fails it at its end.</summary>
    [Fact]
    public void Every_piece_of_the_kit_can_be_seen_at_work()
    {
        foreach (var show in (Action<Node>[])[TextSamples.Show, PieceSamples.Show, TweenSamples.Show])
        {
            using var app = new HeadlessApp();
            SampleArt.Register();
            var camera = new Camera();
            camera.Sources.Add(UiScreens.Instance);
            var page = new Node("Page", camera, new Canvas { Camera = camera });
            show(page);
            app.Root.Add(page);
            app.Step(times: 300);
        }
    }
}
