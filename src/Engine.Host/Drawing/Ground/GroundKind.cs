namespace Engine.Host.Drawing.Ground;

/// <summary>
/// Kinds of stretches of ground. Each has a program of its own that leaves out what can't be there, so that the open sea or
/// a plain lawn cost little.
/// </summary>
internal enum GroundKind
{
    OpenSea,
    Coast,
    Lawn,
    Jungle,
    Savanna,
    Mud,
    Sand,
    Rock,
    Snow,
    MixedSoils,
    Shore,
}
