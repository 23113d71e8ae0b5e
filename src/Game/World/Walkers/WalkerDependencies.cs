namespace Brambleholt.World;

/// <summary>Everything that the people of an island work with. A feature that they need adds itself here.</summary>
public sealed record WalkerDependencies(
    Island Island, IslandsManager IslandsManager, WalkerManager WalkerManager, WalkersProperties WalkersProperties, GridTileDependencies Services)
{
    public GuestWalkerFavorites Favorites { get; } = new(Island, Services);
}
