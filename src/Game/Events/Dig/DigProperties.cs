namespace Brambleholt.Events;

/// <summary>What lies under the park. Every dig is dug in the same ground.</summary>
public sealed class DigProperties
{
    public DigProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("dig");
        StartingPickaxes = section.GetProperty<long>("startingPickaxes");
        OpenShare = section.GetProperty<float>("openShare");
        SandShare = section.GetProperty<float>("sandShare");
        StoneShare = section.GetProperty<float>("stoneShare");
        SandFindChance = section.GetProperty<float>("sandFindChance");
        StoneFindChance = section.GetProperty<float>("stoneFindChance");
        LumpChance = section.GetProperty<float>("lumpChance");
        CrateChance = section.GetProperty<float>("crateChance");
        TwinFossilChance = section.GetProperty<float>("twinFossilChance");
        (FewestPickaxesInCrate, MostPickaxesInCrate) = (section.GetProperty<int>("fewestPickaxesInCrate"), section.GetProperty<int>("mostPickaxesInCrate"));
        DynamiteInCrateChance = section.GetProperty<float>("dynamiteInCrateChance");
        PowderKegInCrateChance = section.GetProperty<float>("powderKegInCrateChance");
        (FewestRowsToRoom, MostRowsToRoom) = (section.GetProperty<int>("fewestRowsToRoom"), section.GetProperty<int>("mostRowsToRoom"));
        Start = section.GetPropertyList<string>("start");
        Rooms = section.GetAllNestedPropertyDictionariesWithType("digRoom", room => room.GetPropertyList<string>("rows"));
    }

    public long StartingPickaxes { get; }

    /// <summary>Shares of all ground; what is left of it nothing breaks.</summary>
    public float OpenShare { get; }

    public float SandShare { get; }

    public float StoneShare { get; }

    public float SandFindChance { get; }

    public float StoneFindChance { get; }

    /// <summary>Of finds in stone.</summary>
    public float LumpChance { get; }

    /// <summary>Of fossils: the next one lies right beside it.</summary>
    public float TwinFossilChance { get; }

    public float CrateChance { get; }

    public int FewestPickaxesInCrate { get; }

    public int MostPickaxesInCrate { get; }

    public float DynamiteInCrateChance { get; }

    /// <summary>Of crates without dynamite.</summary>
    public float PowderKegInCrateChance { get; }

    public int FewestRowsToRoom { get; }

    public int MostRowsToRoom { get; }

    /// <summary>What every dig begins with.</summary>
    public IReadOnlyList<string> Start { get; }

    /// <summary>Rows of letters, one for each block.</summary>
    public IReadOnlyList<IReadOnlyList<string>> Rooms { get; }
}
