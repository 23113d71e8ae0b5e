/*
 * Covers small independent helpers: text compression, zip archives, addresses with parameters,
 * download sizes and keyed asset collections. The headless app is there to collect log entries,
 * which the asset test reads.
 */
namespace Brambleholt.Tests.Support;

public sealed class SmallHelpersTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Packed_texts_and_archives_come_back_whole()
    {
        // Umlauts, Chinese and Arabic together would show any step that loses characters in its
        // encoding.
        const string Text = "Füchse, 狐, ثعالب";
        Assert.Equal(Text, StringCompression.Decompress(StringCompression.Compress(Text)));
        using var archive = ZipHelper.CreateNew();
        archive.Add("a/text.txt", Text);
        archive.Add("bytes", [1, 2, 3]);
        using var read = ZipHelper.Read(archive.Complete());
        Assert.Equal(Text, read.GetString("a/text.txt"));
        Assert.Equal([1, 2, 3], read.GetBytes("bytes"));
        Assert.Throws<InvalidDataException>(() => read.GetBytes("none"));
    }

    [Fact]
    public void A_parameter_cant_become_another()
    {
        var url = new URLBuilder("https://example.org/park");
        url.AddParameter("name", "Kai & Maya");
        url.AddParameter("level", "3");
        // Unescaped, the "&" in the name would end the parameter and begin a new one.
        Assert.Equal("https://example.org/park?name=Kai%20%26%20Maya&level=3", url.ToString());
    }

    /// <summary>
    /// The maximum picks the unit for both numbers: 512 of 2048 bytes is 0.5 of 2 KB, not 512 B.
    /// </summary>
    [Theory]
    [InlineData(512, 2048, 0.5, 2, "KB")]
    [InlineData(0, 0, 0, 0, "B")]
    [InlineData(1 << 20, 3 << 20, 1, 3, "MB")]
    public void Downloads_are_shown_in_the_unit_of_the_whole(long current, long maximum, double shown, double of, string unit) =>
        Assert.Equal(((decimal)shown, (decimal)of, unit), FileSizeUtils.CalcSize(current, maximum));

    [Fact]
    public void The_first_entry_of_a_key_counts_and_a_missing_one_is_named()
    {
        Assert.Equal("grass", Ground.GetAsset(1));
        Assert.Null(Ground.GetAsset(9));
        Ground.UpdateAsset(9, "moss");
        Assert.True(Ground.ContainsAsset(9));
        // The duplicate is logged as an error. The missing key isn't among the errors, so its
        // message is looked up in the full log.
        Assert.Equal(["Duplicate asset '1' in 'Ground'"], _app.TakeErrors());
        Assert.Equal("Couldn't find asset '9' in 'Ground' Asset Collection", _app.Entries[^1].Text);
    }

    private sealed class Ground : AssetCollection<int, string, Ground>
    {
        protected override IEnumerable<(int Key, string Value)> Assets => [(1, "grass"), (1, "sand"), (2, "snow")];
    }
}
