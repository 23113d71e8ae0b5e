namespace Atelier.Baking;

/// <summary>A stored picture with a view of its own: not as things stand on the island.</summary>
public abstract class Portrait
{
    public abstract string Name { get; }

    /// <summary>Changes when the picture has to be taken anew.</summary>
    public abstract string Hash { get; }

    public abstract Photograph Take(float density);
}
