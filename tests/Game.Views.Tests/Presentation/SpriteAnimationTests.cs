/*
 * Checks how animated sprites pick their picture: by time and mode, after a change of definition,
 * by angle, and in step with others. Most tests drive a SpriteAnimator or DirectionalSprites
 * directly, with definitions from Make at ten pictures a second; only the synced loops run as
 * nodes in the headless app. Pictures are told apart by index, name or instance, and nothing is
 * painted.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class SpriteAnimationTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Painting throws, so a test that came to need pixels would fail instead of passing on an
    /// empty image.
    /// </summary>
    private sealed class NoArt : SpriteArt
    {
        public override PixelImage Paint(float scale) => throw new NotSupportedException();
    }

    private static AnimatedSpriteDefinition Make(int count, AnimationMode mode, float wait = 0f) =>
        new([.. Enumerable.Range(0, count).Select(i => new Sprite($"Frame{i}", Vector2.One, new NoArt()))])
        {
            FPS = 10f,
            AnimationMode = mode,
            WaitAtEndSeconds = wait,
        };

    /// <summary>The pictures by tenths of a second; "!" is an end, "~" the far one of a way there and back.</summary>
    [Theory]
    [InlineData(AnimationMode.Loop, 3, 0.2f, "0 1 2! 2 2 0 1 2!")]
    [InlineData(AnimationMode.SyncedLoop, 3, 0.2f, "0 1 2! 0 1 2! 0 1")]
    [InlineData(AnimationMode.Single, 3, 0f, "0 1 2! 2! 2! 2! 2! 2!")]
    [InlineData(AnimationMode.PingEndPong, 3, 0f, "0 0! 1 2~ 1 0! 1 2~")]
    [InlineData(AnimationMode.PingPongEnd, 3, 0f, "0 0! 1 2 1 0! 1 2")]
    public void Pictures_follow_each_other(AnimationMode mode, int count, float wait, string expected)
    {
        var animator = new SpriteAnimator(Make(count, mode, wait));
        var told = "";
        animator.AnimationCompletedEvent += partial => told = partial ? "~" : "!";
        var seen = new List<string> { "0" };
        for (var i = 1; i < 8; i++)
        {
            told = "";
            // UpdateTime takes the time since the beginning, not a step. The extra thousandth
            // keeps rounding from leaving the time just before a picture's border. A loop of three
            // with 0.2 s of waiting lasts 0.5 s, so 0.301 and 0.401 still show 2 and 0.501 shows
            // 0.
            animator.UpdateTime(i * 0.1f + 0.001f);
            seen.Add($"{animator.SpriteIndex}{told}");
        }

        Assert.Equal(expected, string.Join(' ', seen));
    }

    [Fact]
    public void A_changed_animation_goes_on_where_it_was()
    {
        var animator = new SpriteAnimator(Make(4, AnimationMode.Loop));
        animator.UpdateTime(0.35f);
        Assert.Equal(3, animator.SpriteIndex);
        // The index is scaled by the number of pictures, 3 of 4 becoming 6 of 8, while the time
        // stays at 0.35. Changing to Single starts over at 0.
        Assert.Equal((6, 0.35f), (CopyTo(AnimationMode.Loop).SpriteIndex, CopyTo(AnimationMode.Loop).CurrentTime));
        Assert.Equal((0, 0f), (CopyTo(AnimationMode.Single).SpriteIndex, CopyTo(AnimationMode.Single).CurrentTime));
        animator.ChangeTo(Make(8, AnimationMode.Loop));
        Assert.Equal(6, animator.SpriteIndex);
        animator.ChangeTo(Make(8, AnimationMode.Single));
        Assert.Equal(0, animator.SpriteIndex);

        SpriteAnimator CopyTo(AnimationMode mode) => new SpriteAnimator(Make(8, mode)).TryCopyTiming(animator);
    }

    /// <summary>
    /// Eight sides have 45 degrees each, beginning with their lower border: 44 is side 0 and 45 is
    /// side 1. Angles wrap, so -10 counts as 350 and falls to side 7, and 720 is 0 again.
    /// </summary>
    [Theory]
    [InlineData(-10f, 7)]
    [InlineData(44f, 0)]
    [InlineData(45f, 1)]
    [InlineData(720f, 0)]
    public void Each_side_has_its_share_of_the_circle(float angle, int expected)
    {
        var sides = Enumerable.Range(0, 8).Select(_ => new DirectionalSprite(Make(1, AnimationMode.Loop))).ToArray();
        Assert.Same(sides[expected], new DirectionalSprites(sides).GetDirectionalSprite(angle));
    }

    [Fact]
    public void Synced_loops_show_the_same_picture_whenever_they_began()
    {
        SpriteView Add()
        {
            var view = new SpriteView();
            _app.Root.Add(new Node("Animated", view, new AnimatedSprite { SpriteRenderer = view, SyncInterval = 2f, Definition = Make(10, AnimationMode.SyncedLoop) }));
            return view;
        }

        var first = Add();
        _app.Step(0.1f, 5);
        var second = Add();
        for (var i = 0; i < 45; i++)
        {
            // The second began half a second late, which would be five pictures without syncing.
            // The 4.5 s walked here cross the two-second interval more than once.
            _app.Step(0.1f);
            // Make builds new sprites for each view, so names are compared and not instances.
            Assert.Equal(first.Sprite!.Name, second.Sprite!.Name);
        }
    }
}
