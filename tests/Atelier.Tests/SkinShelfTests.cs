/*
 * Checks that SkinShelf keeps made creature meshes as files in a folder, gives them back unchanged
 * and stays within its size limit. The tests work on the folder directly: they cut a file in half,
 * set back its time or put a file where the folder should be. The test framework makes a new
 * instance for each test, so each has a folder of its own, removed by Dispose.
 */
using Atelier.Creatures;

namespace Atelier.Tests;

public sealed class SkinShelfTests : IDisposable
{
    /// <summary>Coarse, and so made quickly.</summary>
    private const float Step = 0.05f;

    private readonly Brambleholt.Tests.TestFolder _folder = new();
    private readonly Creature _hare = Animals.Make("arcticHare", Form.Male);

    [Fact]
    public void A_skin_that_was_kept_is_the_same_and_a_damaged_one_is_made_again()
    {
        var shelf = new SkinShelf(_folder.Path);
        var made = shelf.Take(_hare, "hare", Step);
        AssertSame(made, shelf.Take(_hare, "hare", Step));

        var file = Assert.Single(Directory.GetFiles(_folder.Path));
        var whole = File.ReadAllBytes(file);
        File.WriteAllBytes(file, whole[..(whole.Length / 2)]);
        AssertSame(made, shelf.Take(_hare, "hare", Step));
        // Equal meshes don't show whether the file was mended, but its full length does.
        Assert.Equal(whole.Length, new FileInfo(file).Length);
    }

    [Fact]
    public void Who_was_not_seen_for_longest_gives_way_and_nobody_does_to_who_may_never_come()
    {
        new SkinShelf(_folder.Path).Take(_hare, "first", Step);
        var size = new FileInfo(Assert.Single(Directory.GetFiles(_folder.Path))).Length;
        var shelf = new SkinShelf(_folder.Path, mostBytes: size * 2);
        shelf.Take(_hare, "second", Step);
        SetAge("first", hours: 2);
        SetAge("second", hours: 1);
        // Preparing must not push anybody out, and "some" would show up in the names below if this
        // skin had been kept.
        shelf.Prepare(_hare, "some-day", Step);
        // Being taken makes "first" the most recently seen although its file was the older one.
        // Only two files fit, so "third" then displaces "second".
        shelf.Take(_hare, "first", Step);
        shelf.Take(_hare, "third", Step);
        Assert.Equal(["first", "third"], Directory.GetFiles(_folder.Path).Select(static file => Path.GetFileName(file).Split('-')[1]).Order());
    }

    [Fact]
    public void Without_a_place_to_keep_them_skins_are_made_each_time()
    {
        // An ordinary file bears the name of the folder, so nothing can be stored there. Take must
        // still deliver and Prepare must not throw.
        File.WriteAllText(_folder["taken"], "");
        var shelf = new SkinShelf(_folder["taken"]);
        AssertSame(shelf.Take(_hare, "hare", Step), shelf.Take(_hare, "hare", Step));
        shelf.Prepare(_hare, "hare", Step);
    }

    public void Dispose() => _folder.Dispose();

    private static void AssertSame(CreatureMesh expected, CreatureMesh actual)
    {
        Assert.Equal(expected.Points, actual.Points);
        Assert.Equal(expected.Triangles, actual.Triangles);
    }

    /// <summary>
    /// The file has to exist already, so this comes after the Take that writes it.
    /// </summary>
    private void SetAge(string name, int hours) => File.SetLastWriteTimeUtc(Assert.Single(Directory.GetFiles(_folder.Path, $"skin-{name}-*")), DateTime.UtcNow.AddHours(-hours));
}
