using System.Collections.Concurrent;

namespace Brambleholt.Tests;

/// <summary>A disk in memory that can fail, or lose its power, at a chosen step.</summary>
internal sealed class MemoryFiles : IFiles
{
    public ConcurrentDictionary<string, byte[]> Files { get; init; } = [];

    /// <summary>The step at which it fails, counted from 1; steps are opening, each write, finishing and moving.</summary>
    public int FailAt { get; set; }

    public Exception Failure { get; set; } = new PowerLoss();

    public int Steps { get; private set; }

    /// <summary>Its files can be opened, but nobody may ask for their names.</summary>
    public bool IsBlind { get; set; }

    public string Folder => "/parks";

    public sealed class PowerLoss : Exception;

    public bool Exists(string name) => Files.ContainsKey(name);

    public byte[] Read(string name) => Files[name];

    public void Write(string name, Action<Stream> write)
    {
        Files[name] = [];
        Step();
        var stream = new HalfWritten(this, name);
        write(stream);
        Step();
        Files[name] = stream.ToArray();
    }

    public void Replace(string from, string to)
    {
        Step();
        Files[to] = Files[from];
        Files.TryRemove(from, out _);
        Step();
    }

    public void Delete(string name)
    {
        Step();
        Files.TryRemove(name, out _);
    }

    public IReadOnlyList<string> List(string prefix) => IsBlind
        ? throw new UnauthorizedAccessException()
        : [.. Files.Keys.Where(name => name.StartsWith(prefix, StringComparison.Ordinal))];

    public void Restart(int failAt = 0)
    {
        Steps = 0;
        FailAt = failAt;
    }

    private void Step()
    {
        if (++Steps == FailAt) throw Failure;
    }

    private sealed class HalfWritten(MemoryFiles disk, string name) : MemoryStream
    {
        public override void Write(byte[] buffer, int offset, int count)
        {
            base.Write(buffer, offset, count / 2);
            disk.Files[name] = ToArray();
            disk.Step();
            base.Write(buffer, offset + count / 2, count - count / 2);
        }
    }
}
