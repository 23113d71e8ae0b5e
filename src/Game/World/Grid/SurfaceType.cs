namespace Brambleholt.World;

/// <summary>What a tile is made of; an object names all that it may stand on.</summary>
[Flags]
public enum SurfaceType
{
    None = 0,
    Grass = 1,
    Beach = 2,
    Water = 4,
    Sand = 8,
    Rock = 16,
    Mud = 32,
    Snow = 64,
    Plaza = 128,
    Jungle = 256,
    AnyTypeOfBuildableLand = Grass | Beach | Sand | Rock | Mud | Snow | Jungle,
    AnyTypeOfLand = AnyTypeOfBuildableLand | Plaza,
    All = AnyTypeOfLand | Water,
}
