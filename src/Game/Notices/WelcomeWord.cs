namespace Brambleholt.Notices;

/// <summary>What the advisor tells whoever comes home: a small thing about somebody who lives in this very park.</summary>
public static class WelcomeWord
{
    private static readonly string[] OfTheYoung = ["welcome_young_quiet", "welcome_young_echo"];
    private static readonly string[] OfAnybody = ["welcome_gate", "welcome_fans"];

    /// <summary>The young come first, then who is hungry; among the others it is somebody else each half day. Null where nobody lives.</summary>
    public static ILocalizedString? Find(IslandsManager islands, DateTime now)
    {
        var animals = islands.FindBuildings<HabitatBuilding>().SelectMany(static home => home.Grid.AllAnimals).Where(static animal => animal.Revealed).ToArray();
        var turn = now.DayOfYear * 2 + now.Hour / 12;
        var young = Pick(static animal => animal.MaturingModule is { CurrentMatureState: MatureState.Timed, TimeLeftUntilMature: > 0.0 });
        if (young is not null) return Tell(OfTheYoung[turn % OfTheYoung.Length], young);
        if (Pick(static animal => animal.MaturingModule is { CurrentMatureState: MatureState.Timed }) is { } grown) return Tell("welcome_grown", grown);
        if (turn % 2 == 0 && Pick(static animal => animal.IsHungry) is { } hungry) return Tell("welcome_hungry", hungry);
        return Pick(static _ => true) is { } anybody ? Tell(OfAnybody[turn / 2 % OfAnybody.Length], anybody) : null;

        Animal? Pick(Predicate<Animal> isMeant) => Array.FindAll(animals, isMeant) is { Length: > 0 } all ? all[turn % all.Length] : null;
    }

    private static ILocalizedString Tell(string key, Animal animal) => Localization.Format(Localization.Key(key), animal.LocalizedGivenName);
}
