namespace Brambleholt.Habitats;

/// <summary>How much of one sort of thing stands in a habitat, and the charm that it adds. Closed crates don't count.</summary>
public sealed record HabitatFurnishing(HabitatObjectType Type, int Count, long Charm);
