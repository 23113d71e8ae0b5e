namespace Engine.Drawing;

/// <summary>A picture that cameras draw into instead of the screen.</summary>
public sealed class Target(int width, int height) : ImageSource
{
    public int Width => width;

    public int Height => height;
}
