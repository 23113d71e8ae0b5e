using System.Globalization;

namespace Engine.Data;

/// <summary>
/// A few settings of the device, kept apart from the park: numbers and texts by name. Without files they last as long as the
/// program; a broken file costs the settings in it, never the start.
/// </summary>
public static class Prefs
{
    private const string FileName = "preferences.txt";

    private static readonly Dictionary<string, string> Values = new(StringComparer.Ordinal);
    private static IFiles? _files;

    /// <summary>The newest state that is yet to be written.</summary>
    private static byte[]? _waiting;
    private static Task _writing = Task.CompletedTask;

    /// <summary>A disk that stays full is told of once.</summary>
    private static bool _isFailureTold;

    public static void Open(IFiles files)
    {
        FinishWriting();
        Values.Clear();
        (_files, _isFailureTold) = (files, false);
        try
        {
            if (files.Exists(FileName)) Read(System.Text.Encoding.UTF8.GetString(files.Read(FileName)));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences can't be read and start anew: {exception.Message}");
        }
    }

    /// <summary>Forgets everything and writes nothing any more.</summary>
    public static void Close()
    {
        FinishWriting();
        _files = null;
        Values.Clear();
    }

    /// <summary>Waits for the disk: before the program ends.</summary>
    public static void FinishWriting() => _writing.Wait();

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key)
    {
        if (Values.Remove(key)) Save();
    }

    public static string GetText(string key, string defaultValue = "") => Values.GetValueOrDefault(key, defaultValue);

    public static int GetInt(string key, int defaultValue = 0) =>
        Values.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static float GetFloat(string key, float defaultValue = 0f) =>
        Values.TryGetValue(key, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static void Set(string key, string value)
    {
        if (Values.TryGetValue(key, out var old) && old == value) return;
        Values[key] = value;
        Save();
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    private static void Read(string text)
    {
        var isDamaged = false;
        foreach (var line in text.Split('\n'))
        {
            var at = line.IndexOf('=');
            if (at > 0) Values[Unescape(line[..at])] = Unescape(line[(at + 1)..].TrimEnd('\r'));
            else isDamaged |= line.Trim().Length > 0;
        }

        if (isDamaged) Log.Warning("The preferences are damaged: what can't be read starts anew.");
    }

    /// <summary>The disk may take its time: a setting changes in every frame while its slider is dragged.</summary>
    private static void Save()
    {
        if (_files is not { } files) return;
        var lines = Values.OrderBy(pair => pair.Key, StringComparer.Ordinal).Select(pair => $"{Escape(pair.Key)}={Escape(pair.Value)}\n");
        var bytes = System.Text.Encoding.UTF8.GetBytes(string.Concat(lines));
        // Whoever writes next takes what is newest then.
        if (Interlocked.Exchange(ref _waiting, bytes) is null) _writing = _writing.ContinueWith(_ => Write(files), TaskScheduler.Default);
    }

    private static void Write(IFiles files)
    {
        var bytes = Interlocked.Exchange(ref _waiting, null);
        try
        {
            files.Write($"{FileName}.new", stream => stream.Write(bytes));
            files.Replace($"{FileName}.new", FileName);
            _isFailureTold = false;
        }
        catch (Exception exception)
        {
            if (!_isFailureTold) Log.Warning($"The preferences can't be kept: {exception.Message}");
            _isFailureTold = true;
        }
    }

    private static string Escape(string text) => text.Replace("%", "%25").Replace("=", "%3D").Replace("\n", "%0A").Replace("\r", "%0D");

    private static string Unescape(string text) => text.Replace("%0D", "\r").Replace("%0A", "\n").Replace("%3D", "=").Replace("%25", "%");
}
