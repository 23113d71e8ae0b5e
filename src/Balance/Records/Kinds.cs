/*
 * Sends each row of a table to the method that writes its kind, chosen by the file's name. For
 * each row, Write first notes the source, then takes the row's own settings, and only then runs
 * the formulas, all into the one Output that the tables share.
 */
namespace Balance.Records;

/// <summary>Which formulas write which table: a table's name, without its number, is the kind of its rows.</summary>
internal static class Kinds
{
    /// <summary>
    /// Names match exactly, capitals included. A new kind of table needs an entry here.
    /// </summary>
    private static readonly Dictionary<string, Action<Output, Row>> Writers = new()
    {
        ["levels"] = Progress.WriteLevels,
        ["parkLevels"] = Progress.WriteParkLevels,
        ["islands"] = Land.WriteIsland,
        ["expansions"] = Land.WriteExpansions,
        ["scenery"] = Land.WriteScenery,
        ["roadLayers"] = Land.WriteRoadLayer,
        ["gridTiles"] = Land.WriteGridTile,
        ["facilities"] = Buildings.WriteFacility,
        ["decorations"] = Buildings.WriteDecoration,
        ["sights"] = Buildings.WriteSight,
        ["flowerBeds"] = Buildings.WriteFlowerBed,
        ["habitats"] = Buildings.WriteHabitat,
        ["services"] = Services.WriteService,
        ["orders"] = Services.WriteOrder,
        ["attractions"] = Rides.WriteAttraction,
        ["coasters"] = Rides.WriteCoaster,
        ["boosts"] = Services.WriteBoost,
        ["species"] = Animals.WriteSpecies,
        ["habitatObjects"] = Animals.WriteHabitatObject,
        ["dailyQuests"] = Lists.Of("dailyQuest"),
        ["festivalQuests"] = Lists.Of("festivalQuest"),
        ["ongoingQuests"] = Lists.Of("ongoingQuest"),
        ["walkers"] = Lists.Of("walker"),
        ["emotions"] = Lists.Of("walkerEmotion"),
        ["balloons"] = Lists.Of("walkerBalloon"),
        ["avatarPortraits"] = Lists.Of("avatarPortrait"),
        ["avatarBackgrounds"] = Lists.Of("avatarBackground"),
        ["deals"] = Deals.WriteDeal,
        ["products"] = Products.WriteProduct,
        ["specialDeals"] = Products.WriteSpecialDeal,
    };

    public static void Write(Output output, string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        // Cuts up to the first hyphen: "20-species" gives "species". Without a hyphen IndexOf
        // answers -1, and the whole name is kept.
        var kind = name[(name.IndexOf('-') + 1)..];
        if (!Writers.TryGetValue(kind, out var write)) throw new SourceException(file, 1, $"Nothing knows how to write '{kind}'.");
        foreach (var row in Tables.Read(file))
        {
            try
            {
                output.NameSource(file, row.Line);
                // Must come before the formulas: Output then skips a formula's value for a key set
                // here, whereas the other way round the key would count as set twice.
                output.Override(row);
                write(output, row);
            }
            catch (FormatException exception)
            {
                // A number that can't be parsed, as in a deal's amounts, is reported through its
                // row.
                throw row.Wrong(exception.Message);
            }
        }
    }
}
