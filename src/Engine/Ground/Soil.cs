namespace Engine.Ground;

/// <summary>What nature put on a tile. Soils flow into each other in soft, uneven lines.</summary>
public enum Soil : byte
{
    Water,
    Grass,
    Jungle,
    Savanna,
    Mud,
    Sand,
    Snow,
    Rock,
}

/// <summary>What people laid on a tile. Paved tiles join to one surface with a kerb and rounded corners.</summary>
public enum Paving : byte
{
    None,
    Path,
    StonePath,
    WoodPath,
    MudPath,
    SnowPath,
    Canal,
    Plaza,
}
