namespace Engine.Data;

/// <summary>
/// Something that is made of the game's own files: once, as they never change, and on whichever thread asks first. While a test has put
/// texts of its own in their place, it is made anew each time.
/// </summary>
public sealed class Shipped<T>(Func<T> make)
{
    // A failure isn't kept: the player may mend his copy of the game and try again.
    private readonly Lazy<T> _value = new(make, LazyThreadSafetyMode.PublicationOnly);

    public T Value => Resources.HasReplacements ? make() : _value.Value;
}
