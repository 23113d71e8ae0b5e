namespace Brambleholt.World;

/// <summary>How an island's gate and its wings look: as the player chose, or as he is trying out.</summary>
public sealed class EntranceLook(ZooEntranceStyleType chosen)
{
    private ZooEntranceStyleType? _triedOut;

    public event Action? ChangedEvent;

    public ZooEntranceStyleType Chosen { get; private set; } = Enum.IsDefined(chosen) ? chosen : ZooEntranceStyleType.Default;

    public ZooEntranceStyleType Shown => _triedOut ?? Chosen;

    public void Choose(ZooEntranceStyleType style)
    {
        (_triedOut, Chosen) = (null, style);
        ChangedEvent?.Invoke();
    }

    /// <param name="style">None when the player has seen enough.</param>
    public void TryOut(ZooEntranceStyleType? style)
    {
        if (_triedOut == style) return;
        _triedOut = style;
        ChangedEvent?.Invoke();
    }
}
