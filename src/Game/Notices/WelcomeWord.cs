namespace Brambleholt.Notices;

/// <summary>What the advisor tells whoever comes home: a small thing about somebody who lives in this very park.</summary>
public static class WelcomeWord
{
    /// <summary>
    /// Whatever there is to tell takes turns: another sentence, and somebody else, each day and nearly each half day. Null where nobody lives.
    /// </summary>
    public static ILocalizedString? Find(IslandsManager islands, DateTime now)
    {
        var animals = islands.FindBuildings<HabitatBuilding>().SelectMany(static home => home.Grid.AllAnimals).Where(static animal => animal.Revealed).ToArray();
        var half = now.Hour / 12;
        var words = new List<(string Key, Animal Animal)>();
        Add(static animal => animal.MaturingModule is { CurrentMatureState: MatureState.Timed, TimeLeftUntilMature: > 0.0 }, "welcome_young_quiet", "welcome_young_echo");
        Add(static animal => animal.MaturingModule is { WantsToGrowUp: true }, "welcome_grown");
        Add(static animal => animal.IsHungry, "welcome_hungry");
        Add(static _ => true, "welcome_gate", "welcome_fans");
        if (words.Count == 0) return null;
        // Seven has no divisor in common with any number of sentences: who comes at the same hour each day hears them all.
        var (key, who) = words[(now.DayOfYear * 7 + half * 2) % words.Count];
        return Localization.Format(Localization.Key(key), who.LocalizedGivenName);

        void Add(Predicate<Animal> isMeant, params ReadOnlySpan<string> keys)
        {
            if (Array.FindAll(animals, isMeant) is not { Length: > 0 } all) return;
            foreach (var word in keys) words.Add((word, all[(now.DayOfYear + half) % all.Length]));
        }
    }
}
