/*
 * Checks how a picture that cycles through elements takes turns over time, with and without a
 * riddle, and that it hides when given nothing. Each test builds a picture, adds it to a headless
 * app and shows it.
 */
namespace Brambleholt.Tests.Ui;

public sealed class CyclePictureTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly List<string> _seen = [];

    public CyclePictureTests() => SampleArt.Register();

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData(1, false, 1)]
    [InlineData(1, true, 3)]
    [InlineData(3, false, 5)]
    [InlineData(3, true, 3)]
    public void Pictures_take_turns_and_a_riddle_comes_between_them(int elements, bool withRiddle, int turns)
    {
        var cycle = CyclePicture.Build(100f, withRiddle);
        // Subscribed before Show, so that the very first picture is counted too.
        cycle.UpdatedEvent += element => _seen.Add(element.Key);
        _app.Root.Add(cycle.Node);
        cycle.Show([.. Enumerable.Range(0, elements).Select(i => new CycleElement($"{i}", Sprites.Get("ui/sign/paw")))]);
        // Four pictures and the turns between them.
        for (var time = 0f; time < 4.3f * 4.4f; time += 0.1f) _app.Step(0.1f);
        Assert.Equal(turns, _seen.Count);
        // Nothing may come twice before the rest had their turn: of five turns with three
        // elements, the first three must differ.
        Assert.Equal(elements, _seen.Take(elements).Distinct().Count());
    }

    [Fact]
    public void Where_there_is_nothing_to_win_nothing_is_seen()
    {
        var cycle = CyclePicture.Build(100f);
        _app.Root.Add(cycle.Node);
        cycle.Show([]);
        Assert.False(cycle.Node.Active);
    }
}
