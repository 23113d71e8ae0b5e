/*
 * Turns the text file of each island into an IslandSetup. Parse goes through the lines, lets the
 * first word choose how the rest is read, and gathers the results until the setup is built at the
 * end. For the two maps, land and tiles, TakeMap takes the rows that follow and moves the line
 * counter past them. The small readers at the bottom turn words into points, indices and numbers,
 * and what they throw over a malformed word comes out of Parse as a FormatException with island
 * and line.
 */
using System.Globalization;

namespace Brambleholt.World;

/// <summary>
/// Reads the islands' files: maps of letters, and lines of a word and its values. The first file tells in its comments what
/// each letter means.
/// </summary>
public static class IslandSetups
{
    private static readonly char[] Blank = [' '];

    /// <summary>
    /// Follows the order of AllIslandIds, so an island's place in the array equals its GetIndex.
    /// One file that can't be read fails the whole load.
    /// </summary>
    private static readonly Shipped<IslandSetup[]> All = new(
        static () => [.. IslandExtensions.AllIslandIds.Select(static id => Parse(id, Resources.ReadText($"islands/{id}.txt")))]);

    /// <summary>All islands, in their order. They are read once: no park changes them.</summary>
    public static IReadOnlyList<IslandSetup> Load() => All.Value;

    /// <summary>
    /// Lines may come in any order. Specials, buildings, roads and views add up, while for the
    /// other words the last one counts. Only the tiles are required: without a happiness line it is
    /// 0, without land there are no expansions.
    /// </summary>
    public static IslandSetup Parse(IslandId id, string text)
    {
        // A carriage return left at the end of a line would keep TakeMap from seeing it as empty
        // and would be read as a tile.
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        var (bounds, happiness) = (default(Rect), 0);
        var specials = new List<IslandSetupSpecialBuilding>();
        var buildings = new List<IslandSetupStartingBuilding>();
        var roads = new List<IslandSetupStartingRoad>();
        var moves = new List<IslandAnimationSettings>();
        List<IslandSetupExpansion> expansions = [];
        string[] map = [];
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(Blank, StringSplitOptions.RemoveEmptyEntries);
            // A row of tiles may begin with '#', which means plaza there. It isn't lost as a
            // comment, because TakeMap has taken the rows before this check could meet them.
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            try
            {
                switch (words[0])
                {
                    case "happiness": happiness = int.Parse(words[1], CultureInfo.InvariantCulture); break;
                    case "bounds": bounds = ReadBounds(words[1], words[2]); break;
                    case "special": specials.Add(new(Enum.Parse<SpecialBuildingType>(words[1]), words[2], ReadIndex(words[3]), IsFlipped(words))); break;
                    case "building": buildings.Add(new(words[1], ReadIndex(words[2]), IsFlipped(words))); break;
                    case "road": roads.AddRange(ReadRoad(Enum.Parse<RoadType>(words[1]), ReadIndex(words[2]), ReadIndex(words[3]))); break;
                    case "view": moves.Add(ReadMove(words)); break;
                    // TakeMap leaves i on the last row of the map, and the loop goes on behind it.
                    case "land": expansions = ReadLand(TakeMap(lines, ref i)); break;
                    case "tiles": map = TakeMap(lines, ref i); break;
                    default: throw new FormatException($"'{words[0]}' means nothing here.");
                }
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                // A missing word shows up as an index out of range and an unknown enum name as an
                // argument error; both become the one exception type that callers need to expect.
                throw new FormatException($"{id}, line {i + 1}: {exception.Message}", exception);
            }
        }

        // Also met when nothing stands directly under the word "tiles". The next line needs a
        // first row to take the width from.
        if (map.Length == 0) throw new FormatException($"{id} has no tiles.");
        return new IslandSetup(id, new GridSize(map[0].Length, map.Length), ReadTiles(id, map))
        {
            BaseHappiness = happiness,
            IslandBounds = bounds,
            Expansions = expansions,
            SpecialBuildings = specials,
            StartingBuildings = buildings,
            StartingRoads = roads,
            AnimationSettings = moves,
        };
    }

    /// <summary>
    /// Looks at the last word only, so a line that ends with its index is not flipped.
    /// </summary>
    private static bool IsFlipped(string[] words) => words[^1] == "flipped";

    /// <summary>The lines up to the next empty one.</summary>
    private static string[] TakeMap(string[] lines, ref int line)
    {
        // With the word at index 4 and three rows below, first is 5, line stops at 7 and the slice
        // is 5 to 8, its end excluded. Only a line without a single character ends the map; one of
        // blanks still belongs to it.
        var first = line + 1;
        while (line + 1 < lines.Length && lines[line + 1].Length > 0) line++;
        return lines[first..(line + 1)];
    }

    private static SurfaceType[] ReadTiles(IslandId id, string[] map)
    {
        // Stored row after row, as the indexer of IslandSetup expects: on a map 10 wide, u 3 and v
        // 2 lie at 23.
        var tiles = new SurfaceType[map[0].Length * map.Length];
        for (var v = 0; v < map.Length; v++)
        {
            if (map[v].Length != map[0].Length) throw new FormatException($"{id}: row {v} of the tiles has another length than the first.");
            for (var u = 0; u < map[v].Length; u++) tiles[u + v * map[0].Length] = ReadSurface(map[v][u]);
        }

        return tiles;
    }

    private static SurfaceType ReadSurface(char letter) => letter switch
    {
        '~' => SurfaceType.Water,
        '.' => SurfaceType.Grass,
        'b' => SurfaceType.Beach,
        's' => SurfaceType.Sand,
        'r' => SurfaceType.Rock,
        'm' => SurfaceType.Mud,
        '*' => SurfaceType.Snow,
        'j' => SurfaceType.Jungle,
        '#' => SurfaceType.Plaza,
        _ => throw new FormatException($"No surface is written as '{letter}'."),
    };

    private static List<IslandSetupExpansion> ReadLand(string[] rows)
    {
        var blocks = new List<IslandSetupExpansion>();
        for (var v = 0; v < rows.Length; v++)
        {
            var row = rows[v].Split(Blank, StringSplitOptions.RemoveEmptyEntries);
            for (var u = 0; u < row.Length; u++)
            {
                // The column is counted in words, so a square without land needs its "-", or those
                // to its right would move one to the left.
                if (row[u] == "-") continue;
                // The chest has to be asked for with a plus, although the record by itself assumes
                // one. "12+" is a square with 12 pieces of scenery and a chest, "12" the same
                // without it, and "o" and "a" have none.
                var block = new IslandSetupExpansion(new GridIndex(u, v)) { HasExpansionChest = row[u].EndsWith('+') };
                blocks.Add(row[u] switch
                {
                    "o" => block with { InitiallyUnlocked = true },
                    "a" => block with { AutomaticallyUnlocked = true },
                    var count => block with { SceneryItemCount = int.Parse(count.TrimEnd('+'), CultureInfo.InvariantCulture) },
                });
            }
        }

        return blocks;
    }

    /// <summary>
    /// Both ends belong to the road, and equal ends give a single tile. The direction is asked for
    /// again after each step, until the far end is reached.
    /// </summary>
    private static IEnumerable<IslandSetupStartingRoad> ReadRoad(RoadType type, GridIndex from, GridIndex to)
    {
        yield return new IslandSetupStartingRoad(type, from);
        while (from != to)
        {
            from = from.GetNeighbour(from.GetSingleMoveDirection(to));
            yield return new IslandSetupStartingRoad(type, from);
        }
    }

    /// <summary>
    /// Takes the corner with the smaller values first, then the one with the larger.
    /// </summary>
    private static Rect ReadBounds(string lower, string upper)
    {
        var (minimum, maximum) = (ReadPoint(lower), ReadPoint(upper));
        return Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);
    }

    /// <summary>view FROM ZOOM to TO ZOOM in SECONDS</summary>
    private static IslandAnimationSettings ReadMove(string[] words) =>
        new(ReadPoint(words[1]), ReadNumber(words[2]), ReadPoint(words[4]), ReadNumber(words[5]), ReadNumber(words[7]));

    private static GridIndex ReadIndex(string text)
    {
        var point = ReadPoint(text);
        // The cast cuts off fractions: "3.7,2" becomes 3, 2.
        return new GridIndex((int)point.X, (int)point.Y);
    }

    private static Vector2 ReadPoint(string text)
    {
        // No blank may follow the comma, since Parse has already split the line at blanks and "3,
        // 4" would arrive as two words.
        var parts = text.Split(',');
        return new Vector2(ReadNumber(parts[0]), ReadNumber(parts[1]));
    }

    /// <summary>
    /// The decimal sign is a point whatever the player's system uses; under German settings "0.5"
    /// would be read as 5.
    /// </summary>
    private static float ReadNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
