using Raylib_cs;

namespace Engine.Host;

/// <summary>Puts what there is to say into the window's title, where the task bar shows it, and asks the desktop to show it too.</summary>
internal sealed class WindowNotifier : IDisposable
{
    private readonly string _title;
    private bool _isCalling;

    public WindowNotifier(string title)
    {
        _title = title;
        Notifier.Notified += Show;
    }

    /// <summary>Whoever looks at the window again needs no calling.</summary>
    public void Step()
    {
        if (!_isCalling || !App.HasFocus) return;
        _isCalling = false;
        Raylib.SetWindowTitle(_title);
    }

    public void Dispose() => Notifier.Notified -= Show;

    private void Show(string text)
    {
        _isCalling = true;
        Raylib.SetWindowTitle($"\u25CF {text} \u2013 {_title}");
        DesktopNotice.Show(_title, text);
    }
}
