/*
 * Checks that preferences survive being closed and opened, a damaged file, a disk that refuses and
 * a disk that is slow. Prefs is static, so a test opens it on a folder of its own and Dispose
 * closes it again. Opening a second time is how the tests read back what was really written, and
 * the app's entries show what was reported on the way.
 */
using System.Text;

namespace Engine.Tests;

public sealed class PrefsTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly TestFolder _folder = new();

    [Fact]
    public void Settings_come_back_as_they_were()
    {
        Prefs.Open(new FolderFiles(_folder.Path));
        Prefs.Set("volume", 0.1f);
        Prefs.Set("count", -3);
        // The name holds the equals sign and line break that the file itself uses to part names
        // and values, so both must be escaped on the way out and back.
        Prefs.Set("a=b%\n", "100 % = all\r\n");
        Prefs.Set("gone", 1);
        Prefs.Delete("gone");

        Prefs.Open(new FolderFiles(_folder.Path));
        Assert.Equal((0.1f, -3, "100 % = all\r\n", false), (Prefs.GetFloat("volume"), Prefs.GetInt("count"), Prefs.GetText("a=b%\n"), Prefs.Has("gone")));
        Assert.Empty(_app.Entries);
    }

    [Fact]
    public void A_broken_file_costs_only_what_is_broken_and_is_said_once()
    {
        var bytes = Encoding.UTF8.GetBytes("volume=0.5\n");
        // The damage comes after a whole line and spreads over more than one, yet Assert.Single
        // allows one report for all of it.
        File.WriteAllBytes(_folder["preferences.txt"], [.. bytes, 0, 0, 255, 254, 10, 7, 7, 7]);
        Prefs.Open(new FolderFiles(_folder.Path));
        Assert.Equal((0.5f, 7), (Prefs.GetFloat("volume"), Prefs.GetInt("count", 7)));
        Assert.Equal("The preferences are damaged: what can't be read starts anew.", Assert.Single(_app.Entries).Text);
    }

    [Fact]
    public void A_disk_without_room_is_said_once_and_tried_again()
    {
        Prefs.Open(new FolderFiles(_folder.Path));
        // A folder that bears the name of the file written first makes the write fail without
        // filling a disk.
        var obstacle = Directory.CreateDirectory(_folder["preferences.txt.new"]);
        foreach (var volume in (float[])[0.1f, 0.2f])
        {
            Prefs.Set("volume", volume);
            // Waiting here makes each value fail in a write of its own. Otherwise both could end
            // in a single attempt, and one report would prove nothing.
            Prefs.FinishWriting();
        }

        Assert.StartsWith("The preferences can't be kept", Assert.Single(_app.Entries).Text, StringComparison.Ordinal);

        obstacle.Delete();
        Prefs.Set("count", 1);
        Prefs.Open(new FolderFiles(_folder.Path));
        // The 0.2 was never set again after the failures: it was kept in memory and went out with
        // the next change.
        Assert.Equal((0.2f, 1), (Prefs.GetFloat("volume"), Prefs.GetInt("count")));
    }

    [Fact]
    public void A_slow_disk_holds_nobody_up_and_gets_what_is_newest()
    {
        using var isReady = new ManualResetEventSlim();
        var disk = new SlowFiles(new FolderFiles(_folder.Path), isReady);
        Prefs.Open(disk);
        // The disk is still blocked here. If Set wrote on the calling thread, this loop would
        // never end.
        for (var volume = 0; volume <= 100; volume++) Prefs.Set("volume", volume);
        isReady.Set();
        Prefs.Open(disk);
        Assert.Equal(100, Prefs.GetInt("volume"));
        // One write may have begun with an early value and been held up; a second then carries the
        // newest. The values between are never written.
        Assert.InRange(disk.Writes, 1, 2);
    }

    public void Dispose()
    {
        // Declared first so that it is disposed last: the folder has to outlive Prefs.Close, which
        // may still use it.
        using var folder = _folder;
        Prefs.Close();
        _app.Dispose();
    }

    private sealed class SlowFiles(IFiles files, ManualResetEventSlim isReady) : IFiles
    {
        public string Folder => files.Folder;

        public int Writes { get; private set; }

        public bool Exists(string name) => files.Exists(name);

        public byte[] Read(string name) => files.Read(name);

        public void Write(string name, Action<Stream> write)
        {
            isReady.Wait();
            Writes++;
            files.Write(name, write);
        }

        public void Replace(string from, string to) => files.Replace(from, to);

        public void Delete(string name) => files.Delete(name);

        public IReadOnlyList<string> List(string prefix) => files.List(prefix);
    }
}
