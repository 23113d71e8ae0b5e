using System.Globalization;

namespace Engine.Host.Data;

/// <summary>Writes the log to a file, with the one of the last run beside it, and what went wrong to the console as well.</summary>
public sealed class LogFile : IDisposable
{
    /// <summary>A fault in every frame must not fill the disk.</summary>
    private const int MostCharacters = 16 * 1024 * 1024;

    private readonly Lock _gate = new();
    private readonly StreamWriter? _file;
    private int _written;

    public LogFile(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (File.Exists(path)) File.Move(path, Path.ChangeExtension(path, ".old.txt"), overwrite: true);
            _file = new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The log can't be kept in {path}: {exception.Message}");
        }

        Log.Received += Write;
    }

    public void Dispose()
    {
        Log.Received -= Write;
        lock (_gate)
        {
            // Another thread may be about to write.
            _written = int.MaxValue;
            Try(() => _file?.Dispose());
        }
    }

    /// <summary>A full disk must not end the game, nor keep the console from hearing of it.</summary>
    private static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (IOException)
        {
            // There is nowhere left to write that down.
        }
    }

    private void Write(LogEntry entry)
    {
        var time = DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
        var line = $"{time} {entry.Kind}: {entry.Exception?.ToString() ?? entry.Text}";
        lock (_gate)
        {
            if (_written > MostCharacters) return;
            _written += line.Length;
            if (_written > MostCharacters) line += "\nThe log is full: nothing more is written down.";
            Try(() => _file?.WriteLine(line));
            if (entry.Kind != LogKind.Message) Console.Error.WriteLine(line);
        }
    }
}
