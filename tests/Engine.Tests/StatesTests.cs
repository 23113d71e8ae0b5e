/*
 * Checks that playing a state applies its start at once and that its events fire once when time
 * passes them.
 */
namespace Engine.Tests;

public class StatesTests
{
    [Fact]
    public void A_motion_shows_its_beginning_at_once_and_what_lies_on_the_way_happens()
    {
        using var app = new HeadlessApp();
        var happened = new List<string>();
        // Starts at 1 so that the 0 after Play can only come from the motion's first value.
        var lid = 1f;
        var chest = new States()
            .Add("closed", new Motion(1f))
            .Add("opens", new Motion(0.5f).Value(Curve.Linear(0f, 0f, 0.5f, 1f), value => lid = value).At(0.25f, () => happened.Add("creak")).At(0.5f, () => happened.Add("open")));
        app.Root.Add(new Node("chest", chest));
        app.Step(0.1f);

        chest.Play("opens");
        Assert.Equal(0f, lid);
        app.Step(0.3f);
        // 0.3 of 0.5 seconds is 0.6 of the way, past the event at 0.25.
        Assert.Equal(0.6f, lid, 3);
        Assert.Equal(["creak"], happened);
        app.Step(0.3f, times: 2);
        Assert.Equal(["creak", "open"], happened);
        Assert.Equal(1f, lid);
    }
}
