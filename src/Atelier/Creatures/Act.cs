namespace Atelier.Creatures;

/// <summary>What only one species does, or a few of them.</summary>
/// <param name="time">From 0 to 1.</param>
internal delegate void Act(Creature creature, Pose pose, float time);
