namespace Engine.Text;

/// <summary>Shapes and breaks text. The host brings one with real fonts; without it letters are boxes of one width.</summary>
public interface ITextEngine
{
    /// <summary>The language of the texts, as "de" or "zh-Hans": it decides which font is asked first.</summary>
    string Language { get; set; }

    TextLayout Lay(in TextRequest request);
}

public static class TextEngine
{
    public static ITextEngine Current { get; set; } = new FixedWidthText();
}
