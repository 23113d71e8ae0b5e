/*
 * Edits a Vector2 through two text fields. Typing in either field runs Read, which parses both
 * texts, keeps the old number where a text can't be parsed, and raises ValueChanged if the pair
 * has moved. Callers get an instance from Build and fill it with SetValue, whose GridSize and
 * GridIndex forms pass U as X and V as Y.
 */
using System.Globalization;

namespace Gallery;

/// <summary>Two numbers that belong together, each in a field of its own. What is no number changes nothing.</summary>
internal sealed class Vector2InputField : Component
{
    private const float Difference = 0.00001f;

    private readonly TextField _x = Kit.Field("X", "player");
    private readonly TextField _y = Kit.Field("Y", "player");

    private Vector2InputField()
    {
        _x.TextChanged += _ => Read();
        _y.TextChanged += _ => Read();
        _ = new Node("Vector", this) { Kit.Row("Fields", 12f, _x.Node.Fixed(150f, 56f), _y.Node.Fixed(150f, 56f)).Filling() }.Fixed(320f, 60f);
    }

    /// <summary>Only for what was typed.</summary>
    public event Action<Vector2>? ValueChanged;

    public Vector2 Value { get; private set; }

    public static Vector2InputField Build() => new();

    public void SetValue(Vector2 value)
    {
        Value = value;
        (_x.Text, _y.Text) = (value.X.ToString(CultureInfo.InvariantCulture), value.Y.ToString(CultureInfo.InvariantCulture));
    }

    public void SetValue(GridSize size) => SetValue(new Vector2(size.U, size.V));

    public void SetValue(GridIndex index) => SetValue(new Vector2(index.U, index.V));

    /// <summary>
    /// The invariant culture takes a point for decimals and a comma for grouping, so "1,000" is
    /// 1000.
    /// </summary>
    private static float Parse(string text, float otherwise) => float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    private void Read()
    {
        var typed = new Vector2(Parse(_x.Text, Value.X), Parse(_y.Text, Value.Y));
        // Typing "1.0" over "1" gives the same number, so nobody is told.
        if (Vector2.Distance(typed, Value) < Difference) return;
        Value = typed;
        ValueChanged?.Invoke(typed);
    }
}
