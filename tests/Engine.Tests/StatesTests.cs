namespace Engine.Tests;

public class StatesTests
{
    [Fact]
    public void A_trigger_takes_effect_at_once_and_what_lies_on_the_way_happens()
    {
        using var app = new HeadlessApp();
        var happened = new List<string>();
        var lid = 0f;
        var chest = new States()
            .Add("closed", new Motion(1f), loops: true)
            .Add("opens", new Motion(0.5f).Value(Curve.Linear(0f, 0f, 0.5f, 1f), value => lid = value).At(0.25f, () => happened.Add("creak")).At(0.5f, () => happened.Add("open")))
            .Add("open", new Motion(2f))
            .OnTrigger("reveal", "opens", from: "closed")
            .AtEnd("opens", "open", states => !states.GetBool("stuck"));
        app.Root.Add(new Node("chest", chest));
        app.Step(0.1f);

        chest.SetTrigger("reveal");
        Assert.Equal(("opens", 0.5f), (chest.Current, chest.CurrentLength));
        app.Step(0.3f);
        Assert.Equal(0.6f, lid, 3);
        Assert.Equal(["creak"], happened);
        app.Step(0.3f);
        Assert.Equal(["creak", "open"], happened);
        Assert.Equal(("open", 1f), (chest.Current, lid));

        chest.SetTrigger("reveal");
        Assert.Equal("open", chest.Current);
    }

    [Fact]
    public void A_state_that_may_not_go_on_stays_where_it_ended()
    {
        using var app = new HeadlessApp();
        var chest = new States().Add("opens", new Motion(0.1f)).Add("open", new Motion(1f)).AtEnd("opens", "open", static states => !states.GetBool("stuck"));
        chest.SetBool("stuck", true);
        app.Root.Add(new Node("chest", chest));
        app.Step(0.2f, times: 3);
        Assert.Equal("opens", chest.Current);
    }
}
