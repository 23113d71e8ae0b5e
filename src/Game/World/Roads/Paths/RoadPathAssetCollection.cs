namespace Brambleholt.World;

/// <summary>How people and boats cross a tile, by the manner in which they keep to the road.</summary>
public sealed class RoadPathAssetCollection : AssetCollection<WalkerPathType, RoadAgentPathAssets, RoadPathAssetCollection>
{
    protected override IEnumerable<(WalkerPathType, RoadAgentPathAssets)> Assets =>
    [
        (WalkerPathType.Straight, RoadAgentPathPatterns.Create(lane: 0.14f, isRounded: false)),
        (WalkerPathType.Rounded, RoadAgentPathPatterns.Create(lane: 0.14f, isRounded: true)),
        (WalkerPathType.Sidewalk, RoadAgentPathPatterns.Create(lane: 0.27f, isRounded: true)),
        (WalkerPathType.Centered, RoadAgentPathPatterns.Create(lane: 0f, isRounded: true)),
    ];
}

/// <summary>One manner's patterns, by the side where they enter and the side where they leave.</summary>
public sealed class RoadAgentPathAssets(IEnumerable<RoadAgentPathAsset> pathAssets)
{
    private readonly Dictionary<(Direction, Direction), RoadAgentPathAsset> _pathAssets =
        pathAssets.ToDictionary(asset => (asset.EntryDirection, asset.ExitDirection));

    public RoadAgentPathAsset? GetPathAsset((Direction Entry, Direction Exit) sides) => _pathAssets.GetValueOrDefault(sides);
}
