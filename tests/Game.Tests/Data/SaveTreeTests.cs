/*
 * Pins down the binary save format and the typed nodes above it. SaveGameSerialization turns a
 * tree of dictionaries, lists and simple values into bytes and back, and the first tests check
 * round trips, exact bytes and the refusal of damaged input. The later ones work on
 * StorageDictionary: its strict types, its children, and what becomes of a node whose owner fails
 * while writing. Bad bytes must end in a FormatException, since the tests accept no other
 * exception from the reader.
 */
using Brambleholt.Data;

namespace Brambleholt.Tests.Data;

public class SaveTreeTests
{
    /// <summary>
    /// Makes a new tree at each call, so no test sees another's changes. The value "int" is also a
    /// key, which makes the writer refer back to a string it already has. The 200 letters need a
    /// length of more than one byte, as one byte holds no more than 127.
    /// </summary>
    private static Dictionary<string, object?> EveryKind => new()
    {
        ["null"] = null,
        ["yes"] = true,
        ["no"] = false,
        ["letter"] = 'ß',
        ["sbyte"] = (sbyte)-2,
        ["byte"] = (byte)254,
        ["short"] = (short)-300,
        ["ushort"] = (ushort)65000,
        ["int"] = -70000,
        ["uint"] = 4000000000u,
        ["long"] = long.MinValue,
        ["ulong"] = ulong.MaxValue,
        ["float"] = 1.5f,
        ["double"] = -0.1,
        ["decimal"] = -12345678901234567890.123m,
        ["text"] = "int",
        ["long text"] = new string('é', 200),
        ["list"] = new List<object?> { 1, "text", new Dictionary<string, object?> { ["int"] = 2 } },
        ["array"] = new object?[] { null, 3L },
    };

    [Fact]
    public void Every_kind_of_value_comes_back_as_itself()
    {
        var bytes = SaveGameSerialization.ToBytes(EveryKind);
        Assert.Equivalent(EveryKind, SaveGameSerialization.FromBytes(bytes), strict: true);
        // Writing the copy again must give the same bytes, so the order of the keys has to survive
        // as well as the values.
        Assert.Equal(bytes, SaveGameSerialization.ToBytes(SaveGameSerialization.FromBytes(bytes)));
        // Equivalence looks at contents, so the array's own type is checked apart from it.
        Assert.IsType<object[]>(SaveGameSerialization.FromBytes(bytes)["array"]);
    }

    /// <summary>Players' files hold exactly these bytes: they may never change.</summary>
    [Fact]
    public void The_bytes_are_fixed_for_ever()
    {
        // 7B04 opens a dictionary of four, and 240141 is a new string of length 1, "A". 69
        // precedes the number 258 as 00000102, highest byte first. The second "A" is only 2300, a
        // reference to string 0. The decimal is 15 with a scale of 1, which makes 1.5. 5B02 opens
        // a list of two: 31 is true and 6E is null.
        var tree = new Dictionary<string, object?> { ["A"] = 258, ["B"] = "A", ["C"] = 1.5m, ["D"] = new List<object?> { true, null } };
        Assert.Equal(
            "7B04" + "240141" + "6900000102" + "240142" + "2300" + "240143" + "610000000F000000000000000000010000"
            + "240144" + "5B02" + "31" + "6E",
            Convert.ToHexString(SaveGameSerialization.ToBytes(tree)));
    }

    /// <summary>
    /// Lengths come in groups of seven bits, lowest first, and a high bit says that more follow.
    /// FFFFFFFF07 is therefore 2147483647 entries, far more than the bytes that are left. In
    /// 8080808080 the fifth byte still asks for another, so the length itself is refused. FF01 is
    /// index 255, while the table holds only "A".
    /// </summary>
    [Theory]
    [InlineData("", "Unexpected end of stream.")]
    [InlineData("6E", "Stream doesn't start with root dictionary.")]
    [InlineData("7B01240141", "Unexpected end of stream.")]
    [InlineData("7BFFFFFFFF0F", "Unexpected end of stream.")]
    [InlineData("7B8080808080", "Invalid length.")]
    [InlineData("7B012401415BFFFFFFFF07", "Unexpected end of stream.")]
    [InlineData("7B0124014123FF01", "String table index out of bounds.")]
    [InlineData("7B012401417A", "Unknown type (z) encountered.")]
    public void Damaged_bytes_are_refused_with_the_reason(string hex, string reason) =>
        Assert.Equal(reason, Assert.Throws<FormatException>(() => SaveGameSerialization.FromBytes(Convert.FromHexString(hex))).Message);

    /// <summary>Whatever a disk or a stranger does to a file: a tree or a format error, in no time and with little memory.</summary>
    [Fact]
    public void Mutated_files_never_crash_or_run_away()
    {
        var good = SaveGameSerialization.ToBytes(EveryKind);
        // The fixed seed gives the same files in each run, so a failure can be repeated.
        var random = new Random(7);
        for (var round = 0; round < 20_000; round++)
        {
            // Every third round starts from up to 63 random bytes, the others from a copy of a
            // good file. Without the copy the changes would pile up in the good file.
            var bytes = round % 3 == 0 ? new byte[random.Next(64)] : good.ToArray();
            if (round % 3 == 0) random.NextBytes(bytes);
            // Replaces one to three bytes. An empty file has none to replace and is read as it is.
            for (var change = random.Next(1, 4); change > 0 && bytes.Length > 0; change--)
                bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            // Random bytes seldom begin with the mark of a root dictionary; with it they get past
            // that first check.
            if (bytes.Length > 0 && round % 3 == 0) bytes[0] = (byte)'{';
            try
            {
                SaveGameSerialization.FromBytes(bytes);
            }
            catch (FormatException)
            {
                // The expected end of most of them.
            }
        }

        var deep = Enumerable.Repeat(new byte[] { (byte)'[', 1 }, 100_000).SelectMany(pair => pair).ToArray();
        Assert.Throws<FormatException>(() => SaveGameSerialization.FromBytes(deep));
    }

    [Fact]
    public void Lists_that_each_claim_the_whole_file_get_no_memory_for_it()
    {
        var bytes = new byte[1_000_000];
        // The three length bytes mean 60 * 16384 = 983,040 entries. Even the last of the 250 lists
        // has more bytes than that behind it, so comparing the claim with what is left doesn't
        // refuse it. Reserving eight bytes for each claimed entry would take almost 2 GB in all.
        for (var at = 0; at < 250 * 4; at += 4) new byte[] { (byte)'[', 0x80, 0x80, 0x3C }.CopyTo(bytes, at);
        // Counts what this thread allocates, freed or not, so tests on other threads don't disturb
        // the figure.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<FormatException>(() => SaveGameSerialization.FromBytes(bytes));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10_000_000);
    }

    [Fact]
    public void What_cannot_be_stored_is_named()
    {
        var error = Assert.Throws<CaughtException>(() => SaveGameSerialization.ToBytes(new() { ["when"] = DateTime.UnixEpoch }));
        Assert.Equal("SerializeObject exception of object of type DateTime", error.Message);
    }

    [Fact]
    public void A_node_insists_on_the_kind_and_falls_back_only_when_the_key_is_missing()
    {
        // The fallback also sets the expected type: 1L asks for a long, and a stored int is not
        // widened to one.
        var node = new StorageDictionary();
        node.Set("Level", 7);
        Assert.Equal(7, node.Get("Level", 1));
        Assert.Equal(1, node.Get("Missing", 1));
        Assert.Equal(
            "Found type 'Int32' at Level, but 'Int64' was expected.",
            Assert.Throws<InvalidCastException>(() => node.Get("Level", 1L)).Message);
        node.SetCollection("Names", ["a", "b"]);
        Assert.Equal(
            "Found type 'String' at Names[0], but 'Int32' was expected.",
            Assert.Throws<InvalidCastException>(() => node.GetList<int>("Names")).Message);
        Assert.Throws<ArgumentException>(() => node.SetCollection("Names", ["a", null]));
        // The refused list with a null in it must leave the earlier one whole, so nothing may be
        // replaced before the entries are checked.
        Assert.Equal(["a", "b"], node.GetList<string>("Names"));
    }

    [Fact]
    public void Child_nodes_dates_and_enumerations_survive_the_trip()
    {
        var node = new StorageDictionary();
        var noon = new DateTime(2031, 5, 6, 12, 0, 0, DateTimeKind.Utc);
        node.GetStorageDict("Child").SetDateTime("Noon", noon);
        node.GetStorageDict("Child").SetEnum("Day", DayOfWeek.Friday);
        node.SetOrRemove("Gone", (int?)null);

        var copy = new StorageDictionary(SaveGameSerialization.FromBytes(SaveGameSerialization.ToBytes(node.InternalDictionary)));
        Assert.Equal(noon, copy.GetStorageDict("Child").GetDateTime("Noon", default));
        // Comparing two DateTime values ignores their kind, so a lost UTC mark would pass the line
        // above.
        Assert.Equal(DateTimeKind.Utc, copy.GetStorageDict("Child").GetDateTime("Noon", default).Kind);
        Assert.Equal(DayOfWeek.Friday, copy.GetStorageDict("Child").GetEnum("Day", DayOfWeek.Monday));
        Assert.False(copy.Contains("Gone"));
    }

    /// <summary>A friend's park is drawn on another thread while the player's is saved.</summary>
    [Fact]
    public void What_one_thread_fails_to_save_takes_nothing_from_another()
    {
        using var app = new HeadlessApp();
        var other = new StorageDictionary();
        // The other thread writes while this node is half written. Join makes sure that its write
        // is finished before the exception comes, so the order is the same in each run.
        var own = new Unsavable(() =>
        {
            var neighbour = new Thread(() => other.Set("tree", 1));
            neighbour.Start();
            neighbour.Join();
        });
        Assert.False(own.TrySerialize());
        Assert.Single(app.TakeErrors());
        // The failed node loses its "half", and the other thread's node keeps its "tree": taking
        // back reaches only the node that failed.
        Assert.Equal((1, false), (other.Get("tree", 0), own.Node.Contains("half")));
    }

    private sealed class Unsavable(Action meanwhile) : IStorable
    {
        public StorageDictionary Node { get; } = new();

        public StorageDictionary Serialize()
        {
            Node.Set("half", 1);
            meanwhile();
            throw new InvalidOperationException("There is no more of it.");
        }
    }
}
