namespace Engine.Ui;

/// <summary>
/// A line that the player types. One field has the keyboard at a time. All of its text is selected at first, so that typing
/// replaces it; another click puts the caret between two letters, and dragging selects.
/// </summary>
public class TextField : Control, IClick, IDrag
{
    private string _text = "";
    private int _caret;

    /// <summary>The selection reaches from here to the caret.</summary>
    private int _anchor;

    /// <summary>The latest touch that left it the keyboard.</summary>
    private Pointer? _focusedBy;

    public event Action<string>? TextChanged;

    public event Action<string>? Submitted;

    /// <summary>Somebody begins to write in it, or has stopped.</summary>
    public event Action? FocusChanged;

    /// <summary>The system's clipboard; the host puts the real one here.</summary>
    public static IClipboard Clipboard { get; set; } = new OwnClipboard();

    public static TextField? Focused { get; private set; }

    public required Label Label { get; init; }

    public Label? Placeholder { get; init; }

    /// <summary>Shows where the next letter goes.</summary>
    public TextCaret? Caret { get; init; }

    /// <summary>0 is no limit.</summary>
    public int CharacterLimit { get; set; }

    public bool IsPassword { get; set; }

    /// <summary>Where the tab key leads.</summary>
    public TextField? Next { get; set; }

    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (CharacterLimit > 0) value = Shorten(value, CharacterLimit);
            if (_text == value) return;
            _text = value;
            (_caret, _anchor) = (Math.Min(_caret, value.Length), Math.Min(_anchor, value.Length));
            Show();
            TextChanged?.Invoke(value);
        }
    }

    /// <summary>Before the first and after the last selected letter; the same where there is but a caret.</summary>
    public (int Start, int End) Selection => (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));

    private string ShownText => IsPassword ? new string('•', _text.Length) : _text;

    public void OnPointerClick(Pointer pointer)
    {
        if (!IsInteractable) return;
        if (Focused == this) MoveTo(FindLetter(pointer.Position, pointer));
        else Focus();
    }

    public void OnBeginDrag(Pointer pointer)
    {
        if (!IsInteractable) return;
        Focus();
        _anchor = FindLetter(pointer.PressPosition, pointer);
    }

    public void OnDrag(Pointer pointer)
    {
        if (Focused == this) Select(_anchor, FindLetter(pointer.Position, pointer));
    }

    public void OnEndDrag(Pointer pointer)
    {
    }

    /// <param name="caret">Before which letter to go on; without it all is selected.</param>
    public void Focus(int? caret = null)
    {
        if (Focused != this) Focused?.Blur();
        Focused = this;
        _focusedBy = Touches.Current?.LastPressed;
        Select(caret ?? 0, caret ?? _text.Length);
        FocusChanged?.Invoke();
    }

    public void Blur()
    {
        var wasFocused = Focused == this;
        if (wasFocused) Focused = null;
        Show();
        if (wasFocused) FocusChanged?.Invoke();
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
        if (IsTouchedElsewhere())
        {
            Blur();
            return;
        }

        while (Input.TryTakeText(out var typed)) Insert(typed);
        while (Focused == this && Input.TryTakeKey(out var key)) Handle(key);
        Caret?.Blink();
    }

    private bool IsTouchedElsewhere()
    {
        if (Touches.Current?.LastPressed is not { } pointer || pointer == _focusedBy) return false;
        _focusedBy = pointer;
        for (var node = pointer.Press.Node; node is not null; node = node.Parent)
            if (node == Node) return false;
        return true;
    }

    private void Insert(string typed)
    {
        var clean = new string([.. typed.Where(letter => !char.IsControl(letter))]);
        if (clean.Length == 0) return;
        var (start, end) = Selection;
        var room = CharacterLimit > 0 ? CharacterLimit - _text.Length + end - start : int.MaxValue;
        Replace(start, end, Shorten(clean, Math.Max(0, room)));
    }

    private void Replace(int start, int end, string with)
    {
        Text = _text[..start] + with + _text[end..];
        Select(start + with.Length, start + with.Length);
    }

    private void Handle(Key key)
    {
        var (start, end) = Selection;
        var isSelected = end > start;
        switch (key)
        {
            case Key.Backspace: Replace(isSelected ? start : Before(start), end, ""); break;
            case Key.Delete: Replace(start, isSelected ? end : After(end), ""); break;
            case Key.Left: MoveTo(isSelected ? start : Before(start)); break;
            case Key.Right: MoveTo(isSelected ? end : After(end)); break;
            case Key.Home: MoveTo(0); break;
            case Key.End: MoveTo(_text.Length); break;
            case Key.SelectAll: Select(0, _text.Length); break;
            case Key.Paste: Insert(Clipboard.Text); break;
            case Key.Copy or Key.Cut when isSelected && !IsPassword:
                Clipboard.Text = _text[start..end];
                if (key == Key.Cut) Replace(start, end, "");
                break;
            case Key.Enter:
                Blur();
                Submitted?.Invoke(_text);
                break;
            case Key.Tab: Next?.Focus(); break;
            case Key.Back:
                Blur();
                break;
        }
    }

    /// <summary>A letter of two halves is never torn apart.</summary>
    private int Before(int index) => Math.Max(0, index - (index > 1 && char.IsLowSurrogate(_text[index - 1]) ? 2 : 1));

    private int After(int index) => Math.Min(_text.Length, index + (index + 1 < _text.Length && char.IsHighSurrogate(_text[index]) ? 2 : 1));

    private static string Shorten(string text, int length)
    {
        if (text.Length <= length) return text;
        return text[..(length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];
    }

    private void MoveTo(int caret) => Select(caret, caret);

    private void Select(int anchor, int caret)
    {
        // Whoever heard of the change may have made the text shorter.
        (_anchor, _caret) = (Math.Min(anchor, _text.Length), Math.Min(caret, _text.Length));
        Show();
    }

    /// <summary>The letter whose edge is nearest to a place on the screen.</summary>
    private int FindLetter(Vector2 screen, Pointer pointer)
    {
        if (pointer.Press.Camera is not { } camera) return _text.Length;
        var x = Label.Node.ToLocal(new Vector3(camera.ScreenToWorld(screen), 0f)).X;
        var (nearest, least) = (0, float.PositiveInfinity);
        for (var i = 0; ; i = After(i))
        {
            var distance = Math.Abs(Label.GetEdge(i) - x);
            if (distance < least) (nearest, least) = (i, distance);
            if (i == _text.Length) return nearest;
        }
    }

    private void Show()
    {
        (Label.IsPlain, Label.Text) = (true, ShownText);
        Placeholder?.Node.SetActive(_text.Length == 0 && Focused != this);
        Caret?.Show(Label, _caret, Selection, Focused == this);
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
