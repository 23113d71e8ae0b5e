namespace Brambleholt.World;

/// <summary>Animals, or things to eat or to drink: what the park has of them, and what it could have. All guests share it.</summary>
/// <param name="lossReason">Why somebody is angry who misses it.</param>
/// <param name="getOffer">The record of what a building has to offer of this kind; nothing while it is closed.</param>
/// <param name="catalogue">Everything of this kind, by its record, and the level at which the player gets it.</param>
public sealed class FavoriteKind(
    Island island,
    GameState gameState,
    WalkerEmotionAngryReason lossReason,
    Func<Building, object?> getOffer,
    IReadOnlyDictionary<object, (FavoriteObject Favorite, int Level)> catalogue)
{
    private readonly (FavoriteObject Favorite, int Level)[] _wishes = [.. catalogue.Values];
    private readonly HashSet<FavoriteObject> _offered = new(catalogue.Count);

    public WalkerEmotionAngryReason LossReason => lossReason;

    public FavoriteObject? FindOffer(Building building) =>
        getOffer(building) is { } record && catalogue.TryGetValue(record, out var known) ? known.Favorite : null;

    public bool IsOffered(FavoriteObject favorite)
    {
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is Building building && FindOffer(building) == favorite) return true;
        return false;
    }

    /// <summary>The more there is of something, the likelier.</summary>
    public FavoriteObject? PickOffered()
    {
        var choice = new RandomChoice<FavoriteObject>();
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is Building building && FindOffer(building) is { } offer) choice.Offer(offer);
        return choice.Picked;
    }

    /// <summary>Something that the player has not, but can have soon.</summary>
    public FavoriteObject? PickMissing()
    {
        _offered.Clear();
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is Building building && FindOffer(building) is { } offer) _offered.Add(offer);
        var choice = new RandomChoice<FavoriteObject>();
        foreach (var (favorite, level) in _wishes)
            if (level <= gameState.Level + 1 && !_offered.Contains(favorite)) choice.Offer(favorite);
        return choice.Picked;
    }
}
