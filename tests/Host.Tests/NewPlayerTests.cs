namespace Brambleholt.Tests;

/// <summary>A class of its own, so that another process can play it meanwhile.</summary>
[Trait("Category", "Window")]
[Trait("Category", "Slow")]
public sealed class NewPlayerTests
{
    [Fact]
    public void Whoever_has_never_played_finds_his_way()
    {
        using var save = new TestFolder();
        var script = Path.Combine(BuiltProgram.Home, "tests", "Play", "NewPlayer.drive");
        BuiltProgram.Play(script, save.Path, new DateTime(2030, 5, 1, 10, 0, 0, DateTimeKind.Utc));
    }
}
