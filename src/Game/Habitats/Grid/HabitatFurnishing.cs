namespace Brambleholt.Habitats;

/// <summary>How much of one sort of thing stands in a habitat, and the charm that it adds. Closed crates don't count.</summary>
public sealed record HabitatFurnishing(HabitatObjectType Type, int Count, long Charm)
{
    /// <summary>How many a habitat may have; null where there may be as many as fit.</summary>
    public int? Limit => GetLimit(Type);

    public static int? GetLimit(HabitatObjectType type) => type == HabitatObjectType.Decoration ? null : 1;
}
