/*
 * Checks Tweener by stepping a headless app in quarters of a second and reading the moved or
 * switched node. Build puts node and tweener into the tree, where the app's steps drive them once
 * Play, PlayReverse or PlayOnStart has set them going. Curves are linear, so expected positions
 * follow directly from the time.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class TweenerTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    private Tweener Build(Node node, params TweenerTrackBase[] tracks)
    {
        var tweener = new Tweener { Tracks = tracks };
        _app.Root.Add(node);
        _app.Root.Add(new Node("Tweener", tweener));
        return tweener;
    }

    private static TransformLocalPositionXTweenerTrack MoveX(Node node, float from, float to, float delay, float duration) =>
        new() { Component = node, From = from, To = to, Delay = delay, Duration = duration, Curve = Curve.Linear() };

    [Fact]
    public void It_plays_there_and_back()
    {
        var node = new Node("Moved");
        // The movement covers the second from 1 to 2, and the delay track stretches the whole to 3
        // s. Six steps reach 1.5 s, half of the movement, hence 5; six more reach the end.
        var tweener = Build(node, MoveX(node, 0f, 10f, 1f, 1f), new DelayTweenerTrack { Duration = 3f });
        var finished = 0;
        tweener.FinishedPlaying += _ => finished++;
        tweener.Play();
        _app.Step(0.25f, 6);
        Assert.Equal(5f, node.LocalPosition.X, 3);
        _app.Step(0.25f, 6);
        Assert.Equal((1, true, 10f), (finished, tweener.IsAtEnd, node.LocalPosition.X));

        tweener.PlayReverse();
        // Backwards from 3 s, four steps reach 2 s, where the movement is still at its end; two
        // more reach 1.5 s and six more the start.
        _app.Step(0.25f, 4);
        Assert.Equal(10f, node.LocalPosition.X, 3);
        _app.Step(0.25f, 2);
        Assert.Equal(5f, node.LocalPosition.X, 3);
        _app.Step(0.25f, 6);
        Assert.Equal((2, true, 0f), (finished, tweener.IsAtStart, node.LocalPosition.X));
    }

    [Fact]
    public void The_later_movement_has_the_last_word()
    {
        var node = new Node("Moved");
        // The later movement comes first in the list, so it is the delay that decides and not the
        // order. At 0.5 s the early one gives 5, at 1.5 s the late one gives 5 on its way down,
        // and at 2.5 s its 0 remains.
        var tweener = Build(node, MoveX(node, 10f, 0f, 1f, 1f), MoveX(node, 0f, 10f, 0f, 1f));
        tweener.Play();
        _app.Step(0.25f, 2);
        Assert.Equal(5f, node.LocalPosition.X, 3);
        _app.Step(0.25f, 4);
        Assert.Equal(5f, node.LocalPosition.X, 3);
        _app.Step(0.25f, 4);
        Assert.Equal(0f, node.LocalPosition.X, 3);
    }

    [Fact]
    public void A_target_that_is_gone_ends_the_play()
    {
        var node = new Node("Moved");
        var tweener = Build(node, MoveX(node, 0f, 10f, 0f, 5f));
        tweener.Play();
        _app.Step(0.25f);
        // The track has more than four seconds left, so only the lost target can end the play.
        node.Destroy();
        _app.Step(0.25f);
        Assert.False(tweener.IsPlaying);
    }

    /// <summary>
    /// A switch from off to on turns only at the full time of 1, one from on to off right after the
    /// start, already at 0.01. So the node is on during no part of a way that leads to or from off.
    /// </summary>
    [Theory]
    [InlineData(false, true, 0.5f, false)]
    [InlineData(false, true, 1f, true)]
    [InlineData(true, false, 0.01f, false)]
    [InlineData(true, true, 0.5f, true)]
    public void Switches_turn_at_the_very_end_of_the_way_to_on(bool from, bool to, float time, bool expected)
    {
        var node = new Node("Switched");
        var track = new SceneObjectToggleTweenerTrack { Component = node, From = from, To = to, Duration = 1f, Curve = Curve.Linear() };
        Build(node, track).TryUpdateTrackComponentValues(time, isTweenerEnd: false);
        Assert.Equal(expected, node.Active);
    }

    [Fact]
    public void Tweeners_of_one_interval_move_in_step()
    {
        var (a, b) = (new Node("A"), new Node("B"));
        _app.Root.Add(a);
        _app.Root.Add(b);
        _app.Root.Add(new Node("First", new Tweener { PlayOnStart = true, SyncInterval = 2f, Tracks = [MoveX(a, 0f, 10f, 0f, 1f)] }));
        _app.Step(0.25f, 3);
        // The second starts 0.75 s late but has to join the first in its interval of 2 s. Twenty
        // steps make 5 s, so the interval begins anew in between.
        _app.Root.Add(new Node("Second", new Tweener { PlayOnStart = true, SyncInterval = 2f, Tracks = [MoveX(b, 0f, 10f, 0f, 1f)] }));
        for (var i = 0; i < 20; i++)
        {
            _app.Step(0.25f);
            Assert.Equal(a.LocalPosition.X, b.LocalPosition.X, 3);
        }
    }
}
