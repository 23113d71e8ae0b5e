using System.Text;

namespace Engine.Tests;

public sealed class PrefsTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("prefs");

    [Fact]
    public void Settings_come_back_as_they_were()
    {
        Prefs.Open(new FolderFiles(_folder.FullName));
        Prefs.Set("volume", 0.1f);
        Prefs.Set("count", -3);
        Prefs.Set("a=b%\n", "100 % = all\r\n");
        Prefs.Set("gone", 1);
        Prefs.Delete("gone");

        Prefs.Open(new FolderFiles(_folder.FullName));
        Assert.Equal((0.1f, -3, "100 % = all\r\n", false), (Prefs.GetFloat("volume"), Prefs.GetInt("count"), Prefs.GetText("a=b%\n"), Prefs.Has("gone")));
        Assert.Empty(_app.Entries);
    }

    [Fact]
    public void A_broken_file_costs_only_what_is_broken_and_is_said_once()
    {
        var bytes = Encoding.UTF8.GetBytes("volume=0.5\n");
        File.WriteAllBytes(Path.Combine(_folder.FullName, "preferences.txt"), [.. bytes, 0, 0, 255, 254, 10, 7, 7, 7]);
        Prefs.Open(new FolderFiles(_folder.FullName));
        Assert.Equal((0.5f, 7), (Prefs.GetFloat("volume"), Prefs.GetInt("count", 7)));
        Assert.Equal("The preferences are damaged: what can't be read starts anew.", Assert.Single(_app.Entries).Text);
    }

    [Fact]
    public void A_disk_without_room_is_said_once_and_tried_again()
    {
        Prefs.Open(new FolderFiles(_folder.FullName));
        var obstacle = Directory.CreateDirectory(Path.Combine(_folder.FullName, "preferences.txt.new"));
        Prefs.Set("volume", 0.1f);
        Prefs.Set("volume", 0.2f);
        Assert.StartsWith("The preferences can't be kept", Assert.Single(_app.Entries).Text, StringComparison.Ordinal);

        obstacle.Delete();
        Prefs.Set("count", 1);
        Prefs.Open(new FolderFiles(_folder.FullName));
        Assert.Equal((0.2f, 1), (Prefs.GetFloat("volume"), Prefs.GetInt("count")));
    }

    public void Dispose()
    {
        Prefs.Close();
        _app.Dispose();
        _folder.Delete(recursive: true);
    }
}
