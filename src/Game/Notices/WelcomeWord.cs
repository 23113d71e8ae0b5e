namespace Brambleholt.Notices;

/// <summary>What the advisor tells whoever comes home: a small thing about somebody who lives in this very park.</summary>
public static class WelcomeWord
{
    private static readonly string[] InTurn = ["welcome_young_quiet", "welcome_gate", "welcome_grown", "welcome_young_echo", "welcome_hungry", "welcome_fans"];

    /// <summary>Whatever there is to tell takes turns: whenever somebody comes, he doesn't hear what he heard last time. Null where nobody lives.</summary>
    /// <param name="last">What was told last time, and then what is told now.</param>
    public static ILocalizedString? Find(IslandsManager islands, DateTime now, ref string last)
    {
        var animals = islands.FindBuildings<HabitatBuilding>().SelectMany(static home => home.Grid.AllAnimals).Where(static animal => animal.Revealed).ToArray();
        var before = Array.IndexOf(InTurn, last);
        for (var step = 1; step <= InTurn.Length; step++)
        {
            var key = InTurn[(before + step) % InTurn.Length];
            if (Array.FindAll(animals, animal => IsAbout(key, animal)) is not { Length: > 0 } all) continue;
            last = key;
            return Localization.Format(Localization.Key(key), all[(now.DayOfYear + now.Hour / 12) % all.Length].LocalizedGivenName);
        }

        return null;
    }

    private static bool IsAbout(string key, Animal animal) => key switch
    {
        "welcome_young_quiet" or "welcome_young_echo" => animal.MaturingModule is { CurrentMatureState: MatureState.Timed, TimeLeftUntilMature: > 0.0 },
        "welcome_grown" => animal.MaturingModule is { WantsToGrowUp: true },
        "welcome_hungry" => animal.IsHungry,
        _ => true,
    };
}
