using System.Reflection;

namespace Atelier.Audio;

/// <summary>Everything that is heard: effects as "clip/…", species as "animal/…", songs as "music/…", the organs of rides as "tune/…", places as "ambience/…".</summary>
public static class SoundArt
{
    private const string SongEnding = ".song";

    private static readonly Assembly Home = typeof(SoundArt).Assembly;

    public static IEnumerable<Sound> All => [.. Effects(), .. Animals(), .. Tunes(), .. Places(), .. Songs()];

    /// <summary>
    /// Makes the sounds known, and begins to record those that will be heard soon: a click can't wait. Where nothing can be
    /// heard they are all the same second of silence, which takes the processors no time.
    /// </summary>
    public static void Register()
    {
        var all = All.ToList();
        if (!Mixer.HasDevice)
        {
            var silence = new SoundData(new short[SoundData.Rate * 2]);
            all.ForEach(sound => Sounds.Add(new Sound(sound.Name, () => silence)));
            return;
        }

        all.ForEach(Sounds.Add);
        // Recording begins at once, and goes on with what was asked for last: the title's jingle must be first either way.
        var jingle = Sounds.Find("clip/SplashScreen")!;
        jingle.Prepare();
        Sounds.Find("ambience/Island")!.Prepare();
        foreach (var sound in Enumerable.Reverse(all))
            if (sound.Name.StartsWith("clip/", StringComparison.Ordinal)) sound.Prepare();
        jingle.Prepare();
    }

    /// <summary>The songs as they are written down.</summary>
    internal static IEnumerable<(string Name, Func<Score> Read)> Scores() => Home.GetManifestResourceNames()
        .Where(static name => name.EndsWith(SongEnding, StringComparison.Ordinal))
        .Order(StringComparer.Ordinal)
        .Select(static name => (name[..^SongEnding.Length], (Func<Score>)(() => ReadScore(name))));

    private static Score ReadScore(string name)
    {
        using var reader = new StreamReader(Home.GetManifestResourceStream(name)!);
        return ScoreReader.Read(reader.ReadToEnd());
    }

    private static IEnumerable<Sound> Effects()
    {
        IEnumerable<KeyValuePair<string, Recipe>> recipes =
            [.. InterfaceEffects.All, .. BuildingEffects.All, .. RewardEffects.All, .. ChestEffects.All, .. MiningEffects.All, .. PeopleEffects.All, .. FamilyEffects.All];
        return recipes.Select(static (recipe, index) => new Sound($"clip/{recipe.Key}", () => recipe.Value.Record(1000u + (uint)index)));
    }

    private static IEnumerable<Sound> Animals() =>
        AnimalVoices.All.Select(static (voice, index) => new Sound($"animal/{voice.Key}", () => voice.Value.Record(2000u + (uint)index)));

    private static IEnumerable<Sound> Tunes() =>
        RideTunes.All.Select(static (tune, index) => new Sound($"tune/{tune.Key}", () => tune.Value.Record(3000u + (uint)index)));

    private static IEnumerable<Sound> Songs() =>
        Scores().Select(static song => new Sound($"music/{song.Name}", () => Performance.Play(song.Read()).ToSound()));

    private static IEnumerable<Sound> Places() =>
        [new Sound("ambience/Island", Ambience.Island), new Sound("ambience/WorldMap", Ambience.WorldMap), new Sound("ambience/Cave", Ambience.Cave)];
}
