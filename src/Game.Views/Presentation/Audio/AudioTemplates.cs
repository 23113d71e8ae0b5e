/*
 * Builds the node that carries the game's audio: music sources, ambience loops, the two players
 * and the AudioManager above them. The sources are made first because the players require them at
 * construction, and the manager in turn requires the players. They all hang on one node, and the
 * template hands back the manager.
 */
namespace Brambleholt.Presentation;

public static class AudioTemplates
{
    /// <summary>Sounds are found by name: "clip/…" for effects, "music/…" and "ambience/…" for what plays on.</summary>
    public static readonly Template<AudioManager> AudioManager = new(() =>
    {
        var welcome = Loop("music/Welcome", Mixer.Music, isForgotten: true);
        var songs = new MultiTrackMusicAudioSource { InitialClips = [.. Sounds.All.Where(sound => sound.Name.StartsWith("music/Game", StringComparison.Ordinal))] };
        var island = Loop("ambience/Island", Mixer.Effects, isForgotten: false);
        var worldMap = Loop("ambience/WorldMap", Mixer.Effects, isForgotten: true);
        var dig = Loop("ambience/Cave", Mixer.Effects, isForgotten: true);
        var music = new MusicPlayer { GameMusicAudioSource = songs, WelcomeMusicAudioSource = welcome };
        var effects = new SoundEffectPlayer { GameAmbientAudioSource = island, WorldMapAmbientAudioSource = worldMap, DigAmbientAudioSource = dig };
        var manager = new AudioManager { MusicPlayer = music, SoundEffectPlayer = effects };
        _ = new Node("Audio", welcome, songs, island, worldMap, dig, music, effects, manager);
        return manager;
    });

    /// <summary>
    /// An unknown name leaves AudioSource null; such a loop still goes through its states but makes
    /// no sound.
    /// </summary>
    private static MusicAudioSource Loop(string name, string level, bool isForgotten) => new()
    {
        IsForgotten = isForgotten,
        AudioSource = Sounds.Find(name) is { } sound ? new Source(level) { Clip = sound, Loop = true } : null,
    };
}
