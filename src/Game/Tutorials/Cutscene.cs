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

    /// <summary>An animal goes its way, looks back once to hear a last word, and is gone.</summary>
    /// <param name="Thanks">What the park has got for it.</param>
    public sealed record Leave(Animal Animal, IReadOnlyList<GridIndex> Way, Currency Thanks, Say Farewell) : CutsceneShot(0f);
}

/// <summary>A short scene in the park, during which the player only looks.</summary>
/// <param name="Finished">Happens once, also when the scene was cut short.</param>
public sealed record Cutscene(IReadOnlyList<CutsceneShot> Shots, Action? Finished = null)
{
    /// <summary>A new level is celebrated first.</summary>
    public bool FollowsCelebration { get; init; }

    /// <summary>Somebody sets foot on an island for the first time. The camera has begun to fly over it.</summary>
    public static Cutscene Arrive(Island island, TutorialCharacterType speaker) => new(
    [
        new CutsceneShot.Watch(island.IslandSetup.AnimationSettings.Sum(static move => move.MinDuration)),
        new CutsceneShot.Say(speaker, Localization.Key($"island_arrival_{island.IslandId}")),
    ]);

    /// <summary>To be made while it still lives there.</summary>
    public static Cutscene ReturnToTheWild(Animal animal, HabitatBuilding home, Island island, TutorialCharacterType speaker) => new(
    [
        new CutsceneShot.Leave(
            animal, WayToTheWild.Find(island, home, animal), new Currency(CurrencyType.WildlifeToken, animal.SpeciesProperties.WildlifePoints),
            new CutsceneShot.Say(speaker, Localization.Format(Localization.Key("0_was_released_to_the_wild_good_luck_0"), animal.LocalizedGivenName))),
        new CutsceneShot.Look(home.Area.Center, 300f, 1.4f),
    ]);

    /// <summary>The gate opens, and half the town has heard of it.</summary>
    public static Cutscene OpenGate(GridTile gate) => new([new CutsceneShot.Look(gate.Area.Center, 420f, 1.4f), new CutsceneShot.Fireworks(gate.Area.Center, 3.2f)]);
}
