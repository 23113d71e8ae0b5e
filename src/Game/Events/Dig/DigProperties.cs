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

    public float CrateChance { get; }

    public int FewestRowsToRoom { get; }

    public int MostRowsToRoom { get; }

    /// <summary>What every dig begins with.</summary>
    public IReadOnlyList<string> Start { get; }

    /// <summary>Rows of letters, one for each block.</summary>
    public IReadOnlyList<IReadOnlyList<string>> Rooms { get; }
}
