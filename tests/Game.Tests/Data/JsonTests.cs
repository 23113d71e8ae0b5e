/*
 * Pins down how the game's JSON readers and its writer behave, above all where they differ: what
 * number types they give, what they convert, and what they refuse. Most tests parse a short
 * literal and compare the results; the last one writes a tree and reads part of it back.
 */
namespace Brambleholt.Tests.Data;

public class JsonTests
{
    [Fact]
    public void Whole_numbers_are_told_from_floating_ones()
    {
        // The text after the closing brace is ignored.
        Assert.True(MiniJsonDictionary.TryParseJson("""{"a": 5, "b": 5.0, "c": "x", "big": 4294967297, "d": {"e": [true, null]}} rest""", out var json));
        Assert.Equal((5L, 5.0), (json.Dictionary["a"], json.Dictionary["b"]));
        // An integer is accepted where a floating number is asked for, but 5.0 isn't taken as an
        // integer and the fallback 7 comes back.
        Assert.Equal((7L, 5.0), (json.GetIntegerNumber("b", 7), json.GetFloatingPointNumber("a", 0)));
        // 4294967297 is 2^32 + 1, so its low 32 bits leave 1 as an int: GetValue wraps around, and
        // doesn't fall back to 0.
        Assert.Equal((1, 5m, "x"), (json.GetValue("big", 0), json.GetValue("a", 0m), json.GetValue("c", "")));
        // TryGetValue doesn't convert: the number is held as a long, so asking for an int fails.
        Assert.False(json.TryGetValue<int>("a", out _));
        Assert.True(json.TryGetNestedDictionary("d", out var nested));
        Assert.Equal([true, null], (List<object?>)nested.Dictionary["e"]!);
    }

    [Fact]
    public void A_list_of_texts_holds_nothing_else()
    {
        MiniJsonDictionary.TryParseJson("""{"mixed": ["a", 1], "none": [], "texts": ["a", "b"]}""", out var json);
        Assert.False(json!.TryGetList("mixed", out var list));
        Assert.Null(list);
        Assert.True(json.TryGetList("none", out list));
        Assert.Empty(list);
        Assert.True(json.TryGetList("texts", out list));
        Assert.Equal(["a", "b"], list);
    }

    [Theory]
    [InlineData("""{"a": [1, 2}""")]
    [InlineData("""{"a" 1}""")]
    [InlineData("[tru]")]
    [InlineData("[\"open]")]
    [InlineData("""["\u12"]""")]
    [InlineData("{a: 1}")]
    [InlineData("")]
    public void A_malformed_document_gives_nothing_at_all(string text)
    {
        Assert.Null(Json.Deserialize(text));
        Assert.Null(JsonTool.Decode(text, out var success));
        Assert.False(success);
    }

    [Fact]
    public void Brackets_without_end_are_refused_and_spare_commas_are_not()
    {
        // A reader that went one call deeper for each bracket without a limit would overflow the
        // stack, which ends the whole test run instead of failing one test.
        Assert.Null(Json.Deserialize(new string('[', 1_000_000)));
        Assert.Equal([1.0, 2.0], (List<object?>)JsonTool.Decode("[,1,,2,]")!);
        // The two decoders differ here: JsonTool refuses "1-1", while Json takes it as a single
        // element of value 0.
        Assert.Null(JsonTool.Decode("[1-1]"));
        Assert.Equal([0L], (List<object?>)Json.Deserialize("[1-1]")!);
    }

    [Fact]
    public void Values_are_found_by_their_path()
    {
        var json = new JsonHelper("""{"m": [{"k": 3, "t": " TRUE ", "n": "2.5", "far": 1e12}, [7, "8", null]]}""");
        Assert.Equal((3, -1, "3"), (json.GetInt("m[0].k", -1), json.GetInt("m[0].z", -1), json.GetString("m[0].k", "")));
        Assert.Equal((2, 0, 0), (json.GetArrayCount("m"), json.GetArrayCount("x"), json.GetArrayCount("m[0]")));
        // The text "8" is converted, and null becomes 0.
        Assert.Equal([7, 8, 0], json.GetIntArray("m[1]")!);
        Assert.Equal(7, json.GetInt("m[1].[0]", 0));
        // Text is trimmed and read without regard to case, and 1e12 is held at the greatest int
        // rather than wrapped.
        Assert.Equal((true, 2.5, int.MaxValue), (json.GetBool("m[0].t", false), json.GetDouble("m[0].n", 0), json.GetInt("m[0].far", 0)));
        // The fallback 4 shows that an index past the end gives null; an empty object would answer
        // 0.
        Assert.Equal(4, json.GetObject("m[5]")?.GetInt("k", 0) ?? 4);
        Assert.Equal(uint.MaxValue, json.GetUInt("missing", uint.MaxValue));
    }

    [Fact]
    public void What_is_written_reads_back()
    {
        var tree = new Dictionary<string, object?> { ["a"] = 1, ["b"] = "é\n\"", ["c"] = new List<object?> { null, 0.1, true }, ["d"] = new Dictionary<string, object?>() };
        var text = JsonTool.Encode(tree);
        Assert.Equal("""{"a":1, "b":"\u00e9\n\"", "c":[null, 0.1, true], "d":{}}""", text);
        Assert.Equal("é\n\"", new JsonHelper(text!).GetString("b", ""));
        // One value that can't be written makes the whole result null, not just its place in the
        // list.
        Assert.Null(JsonTool.Encode(new List<object?> { new JsonTests() }));
        Assert.Null(JsonTool.Encode(double.NaN));
    }
}
