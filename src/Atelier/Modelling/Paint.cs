namespace Atelier.Modelling;

/// <summary>The few colours that make everything look as if it came from one toy box.</summary>
public static class Paint
{
    public const int Cream = 0xFFEFD2;
    public const int White = 0xFFF9EE;
    public const int Coral = 0xF26B5B;
    public const int Terracotta = 0xE8774A;
    public const int Teal = 0x35B5AC;
    public const int Sky = 0x79CBF2;
    public const int Mustard = 0xFBC440;
    public const int Wood = 0xC98A52;
    public const int DarkWood = 0x8F5A38;
    public const int Leaf = 0x86C93F;
    public const int DarkLeaf = 0x4FA34A;
    public const int Pink = 0xFB9DB8;
    public const int Purple = 0x9A7AE0;
    public const int Stone = 0xE2D6C4;
    public const int Dark = 0x4A3A52;
    public const int Glass = 0x6FB7D6;
    public const int Green = 0x55B56A;
    public const int Water = 0x53C4EA;
    public const int Brick = 0xD9A27A;
    public const int Sand = 0xFBE3AE;
    public const int Snow = 0xF2F7FB;

    /// <summary>Light is reckoned with in its own strength, not in that of the screen.</summary>
    public static Vector3 Color(int hex) => new(Part(hex >> 16), Part(hex >> 8), Part(hex));

    private static float Part(int value) => MathF.Pow((value & 255) / 255f, 2.2f);
}
