namespace Engine.Text;

public enum TextAnchor
{
    UpperLeft = 0,
    UpperCenter = 1,
    UpperRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    LowerLeft = 6,
    LowerCenter = 7,
    LowerRight = 8,
}

/// <summary>
/// A text as it is to be set, in logical order and with its markup (&lt;b&gt;, &lt;i&gt;, &lt;color=#…&gt;, &lt;size=…&gt;).
/// Lines break at <see cref="Width"/> unless it is infinite. With <see cref="ByLetter"/> each letter has a picture of its
/// own; otherwise the whole text may be one. With <see cref="IsPlain"/> no markup means anything.
/// </summary>
public readonly record struct TextRequest(
    string Text,
    float Size,
    TextStyle Style,
    float Width = float.PositiveInfinity,
    TextAnchor Anchor = TextAnchor.MiddleCenter,
    bool ByLetter = false,
    bool IsPlain = false);
