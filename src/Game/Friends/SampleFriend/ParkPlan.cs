/*
 * Reads a park plan, line by line, into islands with their roads and quarters. The first word of a
 * line says what it adds, and a road or quarter belongs to the island named last, so an island
 * line must come before them. Empty lines and those starting with # are skipped; an unknown first
 * word throws.
 */
using System.Globalization;

namespace Brambleholt.Friends;

/// <summary>What a quarter of a park is about.</summary>
public enum QuarterTheme
{
    Village,
    Rides,
    Garden,
    /// <summary>
    /// From here on QuarterBuilder compares the theme's name with that of a habitat's biome. A name
    /// that matches no biome finds no homes, and the quarter becomes a garden.
    /// </summary>
    Arctic,
    Savanna,
    Forest,
    Jungle,
    SeaLife,
    Mountains,
}

public sealed record PlannedRoad(RoadType Kind, GridIndex From, GridIndex To);

public sealed record PlannedQuarter(QuarterTheme Theme, GridIndex From, GridIndex To);

/// <summary>A park drawn in avenues and quarters, as the files in <c>content/islands</c> write it.</summary>
public sealed class ParkPlan
{
    private readonly List<PlannedIsland> _islands = [];

    public ParkPlan(string text)
    {
        foreach (var line in text.ReplaceLineEndings("\n").Split('\n'))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            switch (words[0])
            {
                case "island": _islands.Add(new PlannedIsland(Enum.Parse<IslandId>(words[1]), [], [])); break;
                // "road Path 2,3 2,9" adds a path from U 2, V 3 to U 2, V 9.
                case "road": _islands[^1].Roads.Add(new PlannedRoad(Enum.Parse<RoadType>(words[1]), ReadIndex(words[2]), ReadIndex(words[3]))); break;
                case "quarter": _islands[^1].Quarters.Add(new PlannedQuarter(Enum.Parse<QuarterTheme>(words[1]), ReadIndex(words[2]), ReadIndex(words[3]))); break;
                default: throw new FormatException($"'{words[0]}' means nothing in a plan.");
            }
        }
    }

    public sealed record PlannedIsland(IslandId Id, List<PlannedRoad> Roads, List<PlannedQuarter> Quarters);

    public IReadOnlyList<PlannedIsland> Islands => _islands;

    private static GridIndex ReadIndex(string text)
    {
        // No space may follow the comma, because the line has already been split at spaces.
        var comma = text.IndexOf(',');
        return new GridIndex(int.Parse(text.AsSpan(0, comma), CultureInfo.InvariantCulture), int.Parse(text.AsSpan(comma + 1), CultureInfo.InvariantCulture));
    }
}
