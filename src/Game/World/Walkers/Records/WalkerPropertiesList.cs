/*
 * Finds kinds of walkers by key, by condition or by unlock theme, each time with a scan of the
 * list it was built with, and leaves that list unchanged.
 */
namespace Brambleholt.World;

/// <summary>Everybody who can walk through a park, in the order of the balance data.</summary>
public sealed class WalkerPropertiesList(IReadOnlyList<WalkerProperties> walkers)
{
    /// <summary>
    /// Keys are compared exactly, and should two entries share one, the first in the list wins.
    /// </summary>
    public WalkerProperties? GetWalkerProperties(string baseKey) => GetWalkerProperties(walker => walker.BaseKey == baseKey);

    public WalkerProperties? GetWalkerProperties(Func<WalkerProperties, bool> predicate) => walkers.FirstOrDefault(predicate);

    /// <summary>
    /// The result follows the order of the keys, not that of the list. A key given twice brings its
    /// walker twice, and an unknown one is logged and left out, so the result can be shorter than
    /// the input.
    /// </summary>
    public IReadOnlyList<WalkerProperties> GetAllWalkerProperties(IEnumerable<string> baseKeys)
    {
        var found = new List<WalkerProperties>();
        foreach (var key in baseKeys)
        {
            if (GetWalkerProperties(key) is { } walker) found.Add(walker);
            else Log.Error($"Invalid key for WalkerProperties: '{key}'");
        }

        return found;
    }

    /// <summary>Theme by theme; who belongs to two of them comes twice.</summary>
    public IReadOnlyList<WalkerProperties> GetAllWalkerProperties(WalkerUnlockType unlockType) =>
    [
        .. Enum.GetValues<WalkerUnlockType>()
            .Where(theme => theme != WalkerUnlockType.None && unlockType.HasFlag(theme))
            .SelectMany(theme => walkers.Where(walker => walker.UnlockType.HasFlag(theme))),
    ];

    /// <summary>
    /// Without a predicate this hands out the list itself, otherwise a new one.
    /// </summary>
    public IReadOnlyList<WalkerProperties> GetApplicableWalkerProperties(Func<WalkerProperties, bool>? predicate = null) =>
        predicate is null ? walkers : [.. walkers.Where(predicate)];
}
