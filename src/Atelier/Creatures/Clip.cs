namespace Atelier.Creatures;

/// <summary>What animals do. Each clip ends as it began.</summary>
public enum Clip
{
    Idle,
    Happy,
    Sad,
    Special,
    Walk,
    Eat,
    Sleep,
}
