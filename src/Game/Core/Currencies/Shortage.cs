namespace Brambleholt.Core;

/// <summary>Somebody wanted to spend more than there is.</summary>
/// <param name="price">All that it costs.</param>
/// <param name="missing">What of it isn't there.</param>
/// <param name="deed">Tries once more what it was wanted for, with all its checks; null where nobody waits for it.</param>
public sealed class Shortage(Currencies price, Currencies missing, Action? deed)
{
    private Action? _deed = deed;

    public Currencies Price => price;

    public Currencies Missing => missing;

    /// <summary>The player has what was missing. Once, however often he is asked.</summary>
    public void GoOn()
    {
        var deed = _deed;
        _deed = null;
        deed?.Invoke();
    }
}
