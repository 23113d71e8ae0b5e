namespace Brambleholt.World;

/// <summary>What a guest likes best of its kind in the park, and what he would love to find there.</summary>
public sealed class GuestWalkerFavoriteObject(FavoriteKind kind)
{
    public WalkerEmotionAngryReason LossReason => kind.LossReason;

    public FavoriteObject? CurrentFavorite { get; private set; }

    public FavoriteObject? DesiredObject { get; private set; }

    /// <summary>Makes up his mind, whatever he thought before.</summary>
    public void Choose() => (CurrentFavorite, DesiredObject) = (kind.PickOffered(), kind.PickMissing());

    public void TrySetFavoriteObject() => CurrentFavorite ??= kind.PickOffered();

    /// <summary>Whether something new is just what he likes, or has been waiting for.</summary>
    /// <param name="applyChance">That it takes the place of what he liked best so far.</param>
    public bool IsDelightedBy(Building building, float applyChance)
    {
        if (kind.FindOffer(building) is not { } offer) return false;
        if (offer == CurrentFavorite) return true;
        if (offer != DesiredObject) return false;
        DesiredObject = kind.PickMissing();
        if (CurrentFavorite is not null && Rng.Value > applyChance) return false;
        CurrentFavorite = offer;
        return true;
    }

    /// <summary>When nothing like it is left he misses it, and makes do with something else.</summary>
    public LostFavorite? TryMiss()
    {
        if (CurrentFavorite is not { } lost || kind.IsOffered(lost)) return null;
        DesiredObject = lost;
        CurrentFavorite = kind.PickOffered();
        return new LostFavorite(kind, lost);
    }
}
