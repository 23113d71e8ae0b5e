/*
 * Checks how voices, levels, music and ambience answer to calls on the AudioManager and to changes
 * of the settings. The constructor registers silent sounds, puts the audio manager below the
 * headless app's root and initializes it with the same Settings object that the tests toggle
 * later. Results are read from the Mixer or from the state of the audio sources, and the app is
 * stepped where time has to pass.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class AudioTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly Settings _settings = new(new StorageDictionary());

    public AudioTests()
    {
        foreach (var name in (string[])["clip/Click", "music/Welcome", "music/Game1", "ambience/Island", "ambience/WorldMap"])
        {
            var seconds = name == "music/Game1" ? 8 : 1;
            var sound = new Sound(name, () => new SoundData(new short[SoundData.Rate * 2 * seconds]));
            sound.Render();
            Sounds.Add(sound);
        }

        AudioTemplates.AudioManager.New(_app.Root);
        AudioManager.Initialize(_settings);
    }

    [Fact]
    public void A_sound_that_is_to_play_alone_waits_until_it_was_heard()
    {
        AudioManager.PlayClip(Clip.Click, playOneAtATime: true);
        AudioManager.PlayClip(Clip.Click, playOneAtATime: true);
        Assert.Equal(1, Mixer.VoiceCount);
        AudioManager.PlayClip(Clip.Click);
        Assert.Equal(2, Mixer.VoiceCount);

        // Two steps of 0.6 make 1.2 seconds, longer than the one-second click, so both voices have
        // ended and the next click is the first again.
        _app.Step(0.6f, times: 2);
        AudioManager.PlayClip(Clip.Click, playOneAtATime: true);
        Assert.Equal(1, Mixer.VoiceCount);

        _settings.ToggleSoundEffects(false);
        AudioManager.PlayClip(Clip.Click);
        Assert.Equal(1, Mixer.VoiceCount);
    }

    [Fact]
    public void The_levels_follow_the_settings()
    {
        Assert.Equal(0f, Mixer.GetLevel(Mixer.Music));
        _settings.SetMusicVolumeRange(0.5f);
        // Half the range is 20 · ln 0.5 = -13.86: the natural logarithm, not the decimal one,
        // which would give -6.02.
        Assert.Equal(-13.86f, Mixer.GetLevel(Mixer.Music), 0.01f);
        _settings.ToggleMusic(false);
        Assert.Equal(Mixer.Silence, Mixer.GetLevel(Mixer.Music));

        AudioManager.Mute(AudioTypeFlags.All);
        Assert.Equal(Mixer.Silence, Mixer.GetLevel(Mixer.Effects));
        AudioManager.Unmute();
        Assert.Equal(0f, Mixer.GetLevel(Mixer.Effects));
    }

    [Fact]
    public void Music_that_is_switched_on_again_comes_back_and_songs_follow_each_other()
    {
        var songs = _app.Root.GetBelow<MultiTrackMusicAudioSource>()!;
        _settings.ToggleMusic(false);
        AudioManager.PlayMusic(MusicScene.Game);
        Assert.False(songs.AudioSource!.IsPlaying);

        _settings.ToggleMusic(true);
        Assert.True(songs.AudioSource.IsPlaying);
        // Waiting has to be reached before FadeIn; otherwise the first song's own fade could pass
        // for the second song.
        _app.StepUntil(() => songs.CurrentState == MusicAudioSource.State.Waiting);
        _app.StepUntil(() => songs.CurrentState == MusicAudioSource.State.FadeIn);
    }

    [Fact]
    public void A_place_is_heard_until_its_override_is_taken_back()
    {
        var effects = _app.Root.GetBelow<SoundEffectPlayer>()!;
        // The override is pushed before the park's ambience is asked for, so the park's source
        // stays stopped until the pop, and then the two fade into each other.
        AudioManager.PushAmbienceOverride(MusicScene.WorldMap, 1);
        AudioManager.PlayAmbience(MusicScene.Game);
        Assert.Equal((MusicAudioSource.State.FadeIn, MusicAudioSource.State.Stopped), States());
        AudioManager.PopAmbienceOverride(MusicScene.WorldMap);
        Assert.Equal((MusicAudioSource.State.FadeOut, MusicAudioSource.State.FadeIn), States());

        (MusicAudioSource.State, MusicAudioSource.State) States() =>
            (effects.WorldMapAmbientAudioSource.CurrentState, effects.GameAmbientAudioSource.CurrentState);
    }

    [Fact]
    public void A_park_that_was_entered_in_silence_is_heard_when_sounds_are_switched_on()
    {
        var island = _app.Root.GetBelow<SoundEffectPlayer>()!.GameAmbientAudioSource;
        _settings.ToggleSoundEffects(false);
        AudioManager.PlayAmbience(MusicScene.Game);
        // The wish to hear the park has to be remembered while effects are off, since nobody calls
        // PlayAmbience again after the switch.
        Assert.Equal(MusicAudioSource.State.Stopped, island.CurrentState);
        _settings.ToggleSoundEffects(true);
        Assert.Equal(MusicAudioSource.State.FadeIn, island.CurrentState);
    }

    public void Dispose() => _app.Dispose();
}
