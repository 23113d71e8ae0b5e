namespace Brambleholt.Tests;

/// <summary>A folder on the real disk, which is gone after the test, whatever became of it.</summary>
public sealed class TestFolder : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("brambleholt-test-");

    public string Path => _folder.FullName;

    /// <summary>A file or folder in it, which nobody has made yet.</summary>
    public string this[string name] => System.IO.Path.Combine(Path, name);

    public void Dispose() => _folder.Delete(recursive: true);
}
