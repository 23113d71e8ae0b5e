namespace Engine.Drawing;

/// <summary>Pictures that come from elsewhere while the game runs.</summary>
public static class PictureFiles
{
    /// <summary>The host puts the real one here. Null for what is no picture, or far too large a one.</summary>
    public static Func<string, byte[], Sprite?> Open { get; set; } = static (_, _) => null;
}
