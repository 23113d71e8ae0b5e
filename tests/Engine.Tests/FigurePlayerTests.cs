/*
 * Checks how FigurePlayer turns passing time into frames of a clip, when it reports the end, and
 * what it does while the figure is unready or unseen. Advance moves the time and returns the
 * sprite to show. Doll stands in for a real figure: its sprites carry clip and frame in their
 * names, and it counts the pictures asked for ahead.
 */
namespace Engine.Tests;

public class FigurePlayerTests
{
    [Fact]
    public void A_clip_begins_again_and_tells_it()
    {
        var player = new FigurePlayer { Figure = new Doll() };
        var ends = 0;
        player.LoopPointReached += () => ends++;
        player.Play("nod");
        Assert.Equal("nod 0", player.Advance(0f)?.Name);
        // At 2 frames a second, 1.9 s is 3.8 frames, so frame 3. The next 0.2 s passes the end at
        // 2 s and begins again at 0.
        Assert.Equal("nod 3", player.Advance(1.9f)?.Name);
        Assert.Equal(0, ends);
        Assert.Equal("nod 0", player.Advance(0.2f)?.Name);
        // However long a frame was, it ends once.
        player.Advance(20f);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void Who_hears_the_end_may_begin_another_clip()
    {
        var player = new FigurePlayer { Figure = new Doll(), Speed = 2f };
        player.LoopPointReached += () => player.Play("bow", 0.5f);
        // The start is a share of the clip: 0.9 of 2 s is 1.8 s, and 0.2 s at double speed passes
        // the end. The listener then starts "bow" at half of its 2 s, which is frame 1.
        player.Play("nod", 0.9f);
        Assert.Equal("bow 1", player.Advance(0.2f)?.Name);
        player.Play("unknown");
        Assert.Equal("bow", player.Clip);
    }

    [Fact]
    public void Nothing_is_shown_before_the_figure_is_ready()
    {
        var doll = new Doll { IsMade = false };
        var player = new FigurePlayer { Figure = doll };
        player.Play("nod");
        Assert.Null(player.Advance(1f));
        doll.IsMade = true;
        // The time spent waiting doesn't count: had the earlier second been kept, this would be
        // frame 2.
        Assert.Equal("nod 0", player.Advance(0f)?.Name);
    }

    [Fact]
    public void Nothing_is_drawn_ahead_for_whom_nobody_sees()
    {
        var doll = new Doll();
        var player = new FigurePlayer { Figure = doll, IsSeen = false };
        player.Play("nod");
        player.Advance(0.6f);
        Assert.Equal(0, doll.PicturesAhead);
        player.IsSeen = true;
        player.Advance(0.6f);
        Assert.Equal(1, doll.PicturesAhead);
    }

    private sealed class Doll : Figure
    {
        public bool IsMade { get; set; } = true;

        public int PicturesAhead { get; private set; }

        public override IReadOnlyList<FigureClip> Clips { get; } = [new("nod", 4, 2f), new("bow", 2, 1f)];

        public override bool IsReady => IsMade;

        public override Rect Bounds => new(0f, 0f, 1f, 1f);

        public override Sprite GetFrame(FigureClip clip, int frame, int turn, int depth) => new($"{clip.Name} {frame}", Vector2.One, null!);

        /// <summary>
        /// Counts the call and reports success, as the count is above 0 from the first one on.
        /// </summary>
        public override bool PaintAhead(FigureClip clip, int frame, int turn, int depth) => ++PicturesAhead > 0;
    }
}
