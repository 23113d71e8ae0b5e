namespace Engine.Drawing;

/// <summary>
/// Anything whose pixels can fill a shape: a sprite, a letter, a texture written by code, what a camera saw.
/// The engine only passes it along; whoever draws finds or makes the pixels when they are first needed.
/// </summary>
public abstract class ImageSource
{
    /// <summary>Where the drawing side keeps the pixels it made. Nobody else touches it.</summary>
    public object? Prepared { get; set; }
}
