using System.Runtime.CompilerServices;

namespace Engine.Text;

/// <summary>How letters look, outline and shadow included; sizes are fractions of the font size, so a style fits any size.</summary>
public sealed record TextStyle(string Name)
{
    public static readonly TextStyle Plain = new("Plain");

    public Color Fill { get; init; } = Color.White;

    /// <summary>A second colour for the lower half of the letters.</summary>
    public Color? FillBelow { get; init; }

    public Color Outline { get; init; } = Color.Clear;

    public float OutlineWidth { get; init; }

    public Color Shadow { get; init; } = Color.Clear;

    /// <summary>Y grows upwards: a shadow below the letters is negative.</summary>
    public Vector2 ShadowOffset { get; init; }

    /// <summary>Styles are made once and shared, and they are part of the key under which a set text is remembered.</summary>
    public bool Equals(TextStyle? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}
