namespace Atelier.Creatures;

/// <summary>What only one species does, or a few of them.</summary>
/// <param name="time">From 0 to 1.</param>
internal delegate void Act(Creature creature, Pose pose, float time);

/// <summary>What goes on whatever an animal does, in a way that suits it.</summary>
/// <param name="time">From 0 to 1 through the clip.</param>
internal delegate void Habit(Pose pose, Clip clip, float time);
