namespace Brambleholt.Tutorials;

/// <summary>One moment of a scene. It lasts as long as it says, whoever shows it and whether anybody does.</summary>
/// <param name="Seconds">A speech lasts until the player has read it.</param>
public abstract record CutsceneShot(float Seconds)
{
    /// <summary>The camera flies there.</summary>
    public sealed record Look(GridPoint Place, float? Zoom, float Seconds) : CutsceneShot(Seconds);

    /// <summary>The camera is on its way already.</summary>
    public sealed record Watch(float Seconds) : CutsceneShot(Seconds);

    public sealed record Fireworks(GridPoint Place, float Seconds) : CutsceneShot(Seconds);

    public sealed record Say(TutorialCharacterType Speaker, ILocalizedString Text) : CutsceneShot(0f);
}

/// <summary>A short scene in the park, during which the player only looks.</summary>
/// <param name="Finished">Happens once, also when the scene was cut short.</param>
public sealed record Cutscene(IReadOnlyList<CutsceneShot> Shots, Action? Finished = null)
{
    /// <summary>Somebody sets foot on an island for the first time. The camera has begun to fly over it.</summary>
    public static Cutscene Arrive(Island island, TutorialCharacterType speaker) => new(
    [
        new CutsceneShot.Watch(island.IslandSetup.AnimationSettings.Sum(static move => move.MinDuration)),
        new CutsceneShot.Say(speaker, Localization.Key($"island_arrival_{island.IslandId}")),
    ]);

    /// <summary>The gate opens, and half the town has heard of it.</summary>
    public static Cutscene OpenGate(GridTile gate) => new([new CutsceneShot.Look(gate.Area.Center, 420f, 1.4f), new CutsceneShot.Fireworks(gate.Area.Center, 3.2f)]);
}
