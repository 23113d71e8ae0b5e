namespace Brambleholt.Tests;

/// <summary>Plays the scripts of tests/Play in the real game, one after another in the same park, each after a night's sleep.</summary>
[Trait("Category", "Window")]
[Trait("Category", "Slow")]
public sealed class PlayTests
{
    [Fact]
    public void A_park_is_played_and_come_back_to()
    {
        using var save = new TestFolder();
        var day = new DateTime(2030, 5, 1, 10, 0, 0, DateTimeKind.Utc);
        foreach (var script in Directory.GetFiles(Path.Combine(BuiltProgram.Home, "tests", "Play"), "0*.drive").Order())
        {
            BuiltProgram.Play(script, save.Path, day, "--introduction", "no");
            day += TimeSpan.FromHours(8);
        }
    }
}
