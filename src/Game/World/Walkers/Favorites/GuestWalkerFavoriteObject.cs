namespace Brambleholt.World;

/// <summary>What a guest likes best of its kind in the park, and what he would love to find there.</summary>
/// <param name="recognize">What a building has to offer of this kind; nothing while it is closed.</param>
/// <param name="catalogue">Everything of this kind that the player could have by now.</param>
public sealed class GuestWalkerFavoriteObject(Island island, Func<Building, FavoriteObject?> recognize, IReadOnlyList<FavoriteObject> catalogue)
{
    public FavoriteObject? CurrentFavorite { get; private set; } = PickFavorite(island, recognize);

    public FavoriteObject? DesiredObject { get; private set; } = PickDesired(island, recognize, catalogue);

    public void TrySetFavoriteObject() => CurrentFavorite ??= PickFavorite(island, recognize);

    /// <summary>Whether something new is just what he likes, or has been waiting for.</summary>
    /// <param name="applyChance">That it takes the place of what he liked best so far.</param>
    public bool IsDelightedBy(Building building, float applyChance)
    {
        if (recognize(building) is not { } offer) return false;
        if (offer == CurrentFavorite) return true;
        if (offer != DesiredObject) return false;
        DesiredObject = PickDesired(island, recognize, catalogue);
        if (CurrentFavorite is not null && Rng.Value > applyChance) return false;
        CurrentFavorite = offer;
        return true;
    }

    /// <summary>When nothing like it is left he misses it, and makes do with something else.</summary>
    public void OnBuildingRemoved()
    {
        if (CurrentFavorite is not { } lost || FindOffers(island, recognize).Contains(lost)) return;
        DesiredObject = lost;
        CurrentFavorite = PickFavorite(island, recognize);
    }

    private static IEnumerable<FavoriteObject> FindOffers(Island island, Func<Building, FavoriteObject?> recognize) =>
        island.FindBuildings<Building>().Select(recognize).OfType<FavoriteObject>();

    private static FavoriteObject? PickFavorite(Island island, Func<Building, FavoriteObject?> recognize) =>
        FindOffers(island, recognize).ToList().PickRandom();

    private static FavoriteObject? PickDesired(Island island, Func<Building, FavoriteObject?> recognize, IReadOnlyList<FavoriteObject> catalogue) =>
        catalogue.Except(FindOffers(island, recognize)).ToList().PickRandom();
}
