/*
 * Gives each layer name its own bit, in order of first request, so that sets of layers combine and
 * compare as bit masks.
 */
namespace Engine.Scenes;

/// <summary>One or several of 32 named layers.</summary>
public readonly record struct Layer(uint Bits)
{
    /// <summary>
    /// Must stay above Default, whose initialiser calls Named and needs this list.
    /// </summary>
    private static readonly List<string> Names = [];

    public static readonly Layer All = new(uint.MaxValue);
    public static readonly Layer Default = Named("Default");

    public static Layer Named(string name)
    {
        lock (Names)
        {
            var index = Names.IndexOf(name);
            if (index < 0)
            {
                if (Names.Count == 32) throw new InvalidOperationException($"No layer is left for '{name}'.");
                index = Names.Count;
                Names.Add(name);
            }

            // The third name has index 2 and so gets Bits 4.
            return new Layer(1u << index);
        }
    }

    public bool Overlaps(Layer other) => (Bits & other.Bits) != 0;

    public static Layer operator |(Layer a, Layer b) => new(a.Bits | b.Bits);

    public static Layer operator ~(Layer layer) => new(~layer.Bits);
}
