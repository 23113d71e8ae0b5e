namespace Engine.Ui;

/// <summary>A line that the player types. One field has the keyboard at a time.</summary>
public class TextField : Control, IClick
{
    private string _text = "";
    private int _caret;
    private bool _showsCaret;

    public event Action<string>? TextChanged;

    public event Action<string>? Submitted;

    /// <summary>The system's clipboard; the host puts the real one here.</summary>
    public static IClipboard Clipboard { get; set; } = new OwnClipboard();

    public static TextField? Focused { get; private set; }

    public required Label Label { get; init; }

    public Label? Placeholder { get; init; }

    /// <summary>0 is no limit.</summary>
    public int CharacterLimit { get; set; }

    public bool IsPassword { get; set; }

    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (CharacterLimit > 0 && value.Length > CharacterLimit) value = value[..CharacterLimit];
            if (_text == value) return;
            _text = value;
            _caret = Math.Min(_caret, value.Length);
            Show();
            TextChanged?.Invoke(value);
        }
    }

    public void OnPointerClick(Pointer pointer)
    {
        if (IsInteractable) Focus();
    }

    public void Focus()
    {
        Focused?.Blur();
        Focused = this;
        _caret = _text.Length;
        Show();
    }

    public void Blur()
    {
        if (Focused == this) Focused = null;
        _showsCaret = false;
        Show();
    }

    protected override void OnCreate() => Show();

    protected override void OnDisable()
    {
        base.OnDisable();
        Blur();
    }

    protected override void OnFrame()
    {
        if (Focused != this) return;
        while (Input.TryTakeText(out var typed)) Insert(typed);
        while (Focused == this && Input.TryTakeKey(out var key)) Handle(key);
        var showsCaret = Focused == this && Clock.UnscaledTime % 1.0 < 0.6;
        if (showsCaret == _showsCaret) return;
        _showsCaret = showsCaret;
        Show();
    }

    private void Insert(string typed)
    {
        var clean = new string([.. typed.Where(letter => !char.IsControl(letter))]);
        var room = CharacterLimit > 0 ? CharacterLimit - _text.Length : int.MaxValue;
        if (clean.Length > room) clean = clean[..Math.Max(0, room)];
        if (clean.Length == 0) return;
        var caret = _caret + clean.Length;
        Text = _text.Insert(_caret, clean);
        _caret = caret;
        Show();
    }

    private void Handle(Key key)
    {
        switch (key)
        {
            case Key.Backspace when _caret > 0:
                var before = char.IsLowSurrogate(_text[_caret - 1]) && _caret > 1 ? 2 : 1;
                _caret -= before;
                Text = _text.Remove(_caret, before);
                break;
            case Key.Delete when _caret < _text.Length:
                Text = _text.Remove(_caret, char.IsHighSurrogate(_text[_caret]) && _caret + 1 < _text.Length ? 2 : 1);
                break;
            case Key.Left: _caret = Math.Max(0, _caret - 1); break;
            case Key.Right: _caret = Math.Min(_text.Length, _caret + 1); break;
            case Key.Home: _caret = 0; break;
            case Key.End: _caret = _text.Length; break;
            case Key.Paste: Insert(Clipboard.Text); break;
            case Key.Copy when !IsPassword: Clipboard.Text = _text; break;
            case Key.Cut when !IsPassword:
                Clipboard.Text = _text;
                Text = "";
                break;
            case Key.Enter:
                Blur();
                Submitted?.Invoke(_text);
                return;
            case Key.Back:
                Blur();
                return;
        }

        Show();
    }

    private void Show()
    {
        var shown = IsPassword ? new string('•', _text.Length) : _text;
        Label.Text = _showsCaret ? shown.Insert(Math.Min(_caret, shown.Length), "|") : shown;
        Placeholder?.Node.SetActive(_text.Length == 0 && Focused != this);
    }

    private sealed class OwnClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}

public interface IClipboard
{
    string Text { get; set; }
}
