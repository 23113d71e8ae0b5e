/*
 * Checks which sounds start, how loud they are and how music and ambience take turns. The
 * constructor registers silent sounds under the names the tests need, then builds the audio nodes
 * and initializes AudioManager with the settings. The tests act through AudioManager and the
 * settings, and read the result from Mixer, Sounds or the sources below the root. Those three are
 * reached statically, so each test builds its own app and disposes of it.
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
            // Rate * 2 samples make one second, so the click lasts one second and Game1 eight. The
            // timing in the tests rests on these lengths.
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
        // Without the flag a second voice starts although the first still sounds.
        AudioManager.PlayClip(Clip.Click);
        Assert.Equal(2, Mixer.VoiceCount);

        // Two steps of 0.6 pass the click's one second, so both old voices are gone and the next
        // click is the only one.
        _app.Step(0.6f, times: 2);
        AudioManager.PlayClip(Clip.Click, playOneAtATime: true);
        Assert.Equal(1, Mixer.VoiceCount);

        _settings.ToggleSoundEffects(false);
        AudioManager.PlayClip(Clip.Click);
        Assert.Equal(1, Mixer.VoiceCount);
    }

    /// <summary>Neither silence nor two clicks at once; and what lies behind everything says nothing.</summary>
    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 0)]
    public void Every_tap_is_answered_once(bool hasOwnSound, bool isBackground, int expected)
    {
        var button = new Button { IsBackground = isBackground };
        // The button has to notice that its handler played something: with a click of its own the
        // count must still be 1, not 2.
        if (hasOwnSound) button.Clicked += static () => AudioManager.PlayClip(Clip.Click);
        _app.Root.Add(new Node("Button", button));
        button.OnPointerClick(null!);
        Assert.Equal(expected, Mixer.VoiceCount);
    }

    [Fact]
    public void Gains_that_follow_each_other_climb_until_there_is_a_rest()
    {
        var repeats = new ClipRepeats();
        // The gains come 0.2 seconds apart, the last at 5.8.
        var pitches = Enumerable.Range(0, 30).Select(i => repeats.FindPitch(Clip.CollectCoinsCash, i * 0.2)).ToList();
        Assert.Equal(1f, pitches[0]);
        // Sorting alone would let equal neighbours pass; the comparison of pairs below rules them
        // out, so the first five really climb.
        Assert.Equal(pitches[..5].Order(), pitches[..5]);
        // From the sixth gain on the pitch climbs no further but moves between the third and the
        // fifth value.
        Assert.All(pitches[5..], pitch => Assert.InRange(pitch, pitches[2], pitches[4]));
        Assert.DoesNotContain(pitches.Zip(pitches.Skip(1)), static pair => pair.First == pair.Second);
        // 4.2 seconds after the last gain the climb starts over at 1.
        Assert.Equal(1f, repeats.FindPitch(Clip.CollectCoinsCash, 10.0));
        // Another clip starts at 1 only 0.1 seconds later, because repeats are counted for each
        // clip.
        Assert.Equal(1f, repeats.FindPitch(Clip.LevelUp, 10.1));
    }

    [Fact]
    public void The_levels_follow_the_settings()
    {
        Assert.Equal(0f, Mixer.GetLevel(Mixer.Music));
        _settings.SetMusicVolumeRange(0.5f);
        // The level is 20 times the natural logarithm of the volume: 20 * ln(0.5) = -13.86. With
        // base ten it would be -6.02. Full volume gives 0.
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
        // The scene is remembered though nothing may sound, which is why switching music on is
        // enough to start it below.
        AudioManager.PlayMusic(MusicScene.Game);
        Assert.False(songs.AudioSource!.IsPlaying);

        _settings.ToggleMusic(true);
        Assert.True(songs.AudioSource.IsPlaying);
        _app.StepUntil(() => songs.CurrentState == MusicAudioSource.State.Waiting);
        _app.StepUntil(() => songs.CurrentState == MusicAudioSource.State.FadeIn);
    }

    [Fact]
    public void The_title_s_music_gives_its_memory_back_when_it_has_faded()
    {
        AudioManager.PlayMusic(MusicScene.Welcome);
        _app.Step(0.5f, times: 2);
        AudioManager.PlayMusic(MusicScene.Game);
        // The old song is still needed while it fades, so its data may go only afterwards, here
        // within four seconds.
        Assert.True(Sounds.Find("music/Welcome")!.IsReady);
        _app.StepUntil(static () => !Sounds.Find("music/Welcome")!.IsReady, seconds: 4f);
    }

    [Fact]
    public void Each_visit_begins_with_another_song()
    {
        Sound[] songs = [.. Enumerable.Range(0, 3).Select(static i => new Sound($"{i}", static () => new SoundData([])))];
        // Four sources are made one after the other from the same three songs. The first three
        // begin differently and the fourth begins like the first, so the turn has to outlast the
        // single source.
        var first = Enumerable.Range(0, 4).Select(_ =>
        {
            var source = new MultiTrackMusicAudioSource { InitialClips = songs };
            _app.Root.Add(new Node("Visit", source));
            return source.AudioSource!.Clip;
        }).ToList();
        Assert.Equal(3, first.Distinct().Count());
        Assert.Equal(first[0], first[3]);
    }

    [Fact]
    public void A_place_is_heard_until_its_override_is_taken_back()
    {
        var effects = _app.Root.GetBelow<SoundEffectPlayer>()!;
        // The override is there before the island's ambience is asked for. That request is kept
        // back, and taking the override away lets it fade in while the map fades out.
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
        // The request made in silence isn't lost: switching effects on starts it without a second
        // call.
        AudioManager.PlayAmbience(MusicScene.Game);
        Assert.Equal(MusicAudioSource.State.Stopped, island.CurrentState);
        _settings.ToggleSoundEffects(true);
        Assert.Equal(MusicAudioSource.State.FadeIn, island.CurrentState);
    }

    public void Dispose() => _app.Dispose();
}
