/*
 * Names the islands by values that serve as indices from 0 to 4, and turns an index back into an
 * island, with None for whatever lies outside.
 */
namespace Brambleholt.World;

/// <summary>The names of the values are keys in save files.</summary>
public enum IslandId
{
    None = -1,
    Island01 = 0,
    Island02 = 1,
    Island03 = 2,
    Island04 = 3,
    Island05 = 4,
    Count = 5,
}

public static class IslandExtensions
{
    public const int IslandCount = (int)IslandId.Count;

    /// <summary>
    /// Written out by hand: a new island must be added here as well as to the enum.
    /// </summary>
    public static IReadOnlyList<IslandId> AllIslandIds { get; } =
        [IslandId.Island01, IslandId.Island02, IslandId.Island03, IslandId.Island04, IslandId.Island05];

    /// <summary>
    /// As uint, the -1 of None becomes 4294967295, so one comparison refuses it along with Count.
    /// </summary>
    public static bool IsValid(this IslandId id) => (uint)id < IslandCount;

    /// <summary>An island in small.</summary>
    public static string GetPictureName(this IslandId id) => $"map/{id}";

    public static int GetIndex(this IslandId id) => id.IsValid() ? (int)id : -1;

    public static IslandId GetIsland(int index) => ((IslandId)index).IsValid() ? (IslandId)index : IslandId.None;
}
