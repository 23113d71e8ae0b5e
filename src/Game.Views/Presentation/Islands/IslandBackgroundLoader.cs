using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>The island itself, below everything that stands on it. Whoever shows it keeps it covered until it is ready.</summary>
public sealed class IslandBackgroundLoader : Component
{
    private IslandGround? _ground;

    public void Initialize(IslandSetup islandSetup)
    {
        _ground = IslandGround.Of(islandSetup);
        Node.Add(new Node("Ground", _ground.View, new GroundCover { Map = _ground.View.Map }) { LocalPosition = new Vector3(islandSetup.Offset, 0f) });
    }

    /// <summary>Begins before the island is there.</summary>
    public void Prepare() => _ground?.View.Prepare();

    /// <summary>The island may be shown.</summary>
    public bool IsReady => _ground is not { View.IsReady: false };

    public IEnumerator LoadRoutine()
    {
        while (!IsReady) yield return null;
    }

    /// <summary>Shows a tile's road, or none.</summary>
    public void SetRoad(GridIndex index, RoadType roadType) => _ground?.SetRoad(index, roadType);

    /// <summary>A block of land, by its column and row, belongs to the park or not yet.</summary>
    public void SetUnlocked(GridIndex block, bool unlocked) => _ground?.SetUnlocked(block, unlocked);
}
