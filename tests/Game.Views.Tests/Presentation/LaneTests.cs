/*
 * Leads lanes that share one crowd along a straight line and checks where they end up across the
 * path. Join puts a lane into the crowd, and Walk moves lanes onward from _walked, which carries
 * over from one call to the next.
 */
namespace Brambleholt.Tests.Presentation;

/// <summary>How people share the width of a path. They all walk along the same line, here straight ahead.</summary>
public sealed class LaneTests
{
    private const float Step = 0.006f;

    private readonly Crowd _crowd = new();
    private float _walked;

    [Fact]
    public void Two_who_go_the_same_way_make_room_for_each_other_on_the_path()
    {
        Lane[] friends = [Join(), Join()];
        Walk(6f, friends);
        Assert.True(Vector2.Distance(friends[0].Place, friends[1].Place) > 0.15f);
        Assert.All(friends, friend => Assert.InRange(friend.Place.Y, 0.55f, 0.95f));
    }

    [Fact]
    public void Who_wants_to_stop_goes_to_the_edge_and_stands_there_without_sliding()
    {
        var guest = Join();
        Walk(1f, guest);
        guest.SeeksEdge = true;
        Walk(2f, guest);
        Assert.True(guest.IsAtEdge);

        var place = guest.Place;
        // The last point followed lies one Step before _walked, so this one is about 0.076 tiles
        // further on. A guest who stands must not slide after it.
        guest.Follow(new GridPoint(_walked + 0.07f, 0.77f), isStanding: true);
        Assert.Equal(0f, Vector2.Distance(place, guest.Place), 1e-4f);
    }

    private Lane Join()
    {
        var lane = new Lane(_crowd);
        _crowd.Add(lane);
        return lane;
    }

    private void Walk(float tiles, params ReadOnlySpan<Lane> people)
    {
        for (var end = _walked + tiles; _walked < end; _walked += Step)
            foreach (var person in people) person.Follow(new GridPoint(_walked, 0.77f), isStanding: false);
    }
}
