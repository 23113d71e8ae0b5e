/*
 * Checks the Mixer by pulling its output directly and looking at the numbers. Steady makes sounds
 * of one constant value, so the sum of the voices can be worked out by hand. Each Listen takes the
 * next 64 frames, which moves the voices on, so the order and number of calls matter. The Mixer is
 * shared by the whole process: the constructor claims a device and Dispose gives it up.
 */
namespace Engine.Tests;

public sealed class MixerTests : IDisposable
{
    /// <summary>
    /// In frames; the buffer has two samples for each.
    /// </summary>
    private const int Stretch = 64;

    private readonly HeadlessApp _app = new();
    private readonly float[] _heard = new float[Stretch * 2];

    public MixerTests() => Mixer.HasDevice = true;

    [Theory]
    [InlineData(0f, 0.25f)]
    [InlineData(-6.0206f, 0.125f)]
    [InlineData(Mixer.Silence, 0f)]
    public void A_level_in_decibels_scales_its_sources(float decibels, float expected)
    {
        Mixer.SetLevel(Mixer.Music, decibels);
        // 0.5 times a volume of 0.5 is 0.25, and -6.0206 dB halves it to 0.125. The very first
        // sample must fit too, so a new voice starts at its level without a glide.
        new Source(Mixer.Music) { Clip = Steady(0.5f, 1000), Volume = 0.5f }.Play();
        Listen();
        Assert.All(_heard, sample => Assert.Equal(expected, sample, 0.001f));
    }

    [Fact]
    public void Voices_add_up_and_loud_moments_are_rounded_off()
    {
        var source = new Source();
        // Each Steady is a sound of its own, so the softening of a repeated sound doesn't apply,
        // and 0.3 + 0.3 stays 0.6.
        for (var i = 0; i < 2; i++) source.PlayOneShot(Steady(0.3f, 1000));
        Listen();
        Assert.Equal(0.6f, _heard[0], 0.001f);

        // With the first two still playing the sum would be 7.8, which has to be pressed below 1.
        for (var i = 0; i < 8; i++) source.PlayOneShot(Steady(0.9f, 1000));
        Listen();
        Assert.InRange(_heard[0], 0.9f, 1f);
    }

    [Fact]
    public void The_same_sound_many_times_at_once_stays_bearable()
    {
        var source = new Source();
        var coin = Steady(0.25f, 5000);
        for (var i = 0; i < 10; i++) source.PlayOneShot(coin);
        Listen();
        // Ten at full strength would add up to 2.5, so the repeats have to be much softer than the
        // first.
        Assert.InRange(_heard[0], 0.4f, 0.5f);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void Of_what_begins_together_the_most_important_is_heard_best(int first, int second)
    {
        var source = new Source();
        foreach (var importance in (int[])[first, second]) source.PlayOneShot(Steady(importance == 1 ? 0.4f : 0.2f, 5000), importance: importance);
        Listen();
        // The important one keeps its 0.4 and the other adds only 0.07 of its 0.2, whichever was
        // asked for first. Favouring the wrong one would give 0.34.
        Assert.Equal(0.47f, _heard[0], 0.001f);
    }

    [Fact]
    public void Of_too_many_the_oldest_of_the_least_important_fades()
    {
        var source = new Source();
        source.PlayOneShot(Steady(0.4f, 50000));
        // Lets time pass, so the first voice doesn't count as beginning together with the next
        // ones and keeps its full 0.4.
        for (var i = 0; i < 60; i++) Listen();
        for (var i = 0; i < 23; i++) source.PlayOneShot(Steady(0.01f, 50000), importance: 1);
        // 0.4 and 23 times 0.01 make 0.63, and the 24 voices fill the mixer.
        AssertGlide(0.63f, 0.63f);
        // A silent 25th voice makes the unimportant one give way, so the sum glides down by its
        // 0.4 to 0.23.
        source.PlayOneShot(Steady(0f, 50000), importance: 1);
        AssertGlide(0.63f, 0.23f);
        // This one is itself the least important, so it isn't heard and nobody leaves for it.
        source.PlayOneShot(Steady(0.5f, 50000));
        AssertGlide(0.23f, 0.23f);
        Assert.Equal(24, Mixer.VoiceCount);
    }

    [Fact]
    public void A_higher_pitch_ends_sooner()
    {
        new Source().PlayOneShot(Steady(0.5f, Stretch), pitch: 2f);
        Listen();
        // At double pitch 64 frames last for 32. Index 62 is frame 31, still heard, and index 66
        // is frame 33, already silent.
        Assert.Equal((0.5f, 0f), (MathF.Round(_heard[Stretch - 2], 3), _heard[Stretch + 2]));
    }

    [Fact]
    public void An_answer_that_comes_too_late_is_not_given()
    {
        using var isAllowed = new ManualResetEventSlim();
        var late = new Sound("late", () =>
        {
            isAllowed.Wait();
            return new SoundData([.. Enumerable.Repeat((short)9000, SoundData.Rate)]);
        });
        new Source().PlayOneShot(late);
        // About one second goes by while the sound is still being made.
        for (var i = 0; i < SoundData.Rate / Stretch; i++) Listen();
        isAllowed.Set();
        // The maker must have been released before this, or Render would wait for it forever. Only
        // then is it certain that the sound is there and was left out on purpose.
        late.Render();
        Listen();
        Assert.All(_heard, static sample => Assert.Equal(0f, sample));
    }

    /// <summary>A tenth of a second each, after a rest of a tenth to three tenths.</summary>
    [Fact]
    public void The_calls_of_a_place_come_by_chance_and_fade_with_it()
    {
        // Rate / 5 samples are Rate / 10 frames, a tenth of a second.
        var call = new SoundData([.. Enumerable.Repeat((short)9000, SoundData.Rate / 5)]);
        var place = new Sound("place", () => new SoundData(new short[200]) { Calls = [new Calls([call], 0.1f, 0.3f)] });
        place.Render();
        var source = new Source { Clip = place, Loop = true };
        source.Play();
        var beginnings = new List<int>();
        var wasHeard = false;
        for (var i = 0; i < 20 * SoundData.Rate / Stretch; i++)
        {
            Listen();
            var isHeard = Array.Exists(_heard, static sample => sample != 0f);
            if (isHeard && !wasHeard) beginnings.Add(i);
            wasHeard = isHeard;
        }

        // From one call to the next it takes 0.2 to 0.4 s, so 20 s hold between 50 and 100 of
        // them.
        Assert.InRange(beginnings.Count, 50, 100);
        // Gaps are counted in stretches. A regular beat would give just a few different ones.
        Assert.True(beginnings.Zip(beginnings.Skip(1), static (one, next) => next - one).Distinct().Count() > 20);
        source.Stop();
        Listen();
        // The first stretch after Stop may still hold the fading, the second must be silent.
        Listen();
        Assert.All(_heard, static sample => Assert.Equal(0f, sample));
    }

    [Fact]
    public void A_loop_goes_on_and_a_single_shot_ends()
    {
        var loop = new Source { Clip = Steady(0.5f, 10), Loop = true };
        var once = new Source { Clip = Steady(0.25f, 10) };
        loop.Play();
        once.Play();
        Listen();
        // Both are heard at first, 0.5 + 0.25. After 10 frames the single shot is over, while the
        // loop has begun again several times.
        Assert.Equal((0.75f, 0.5f), (MathF.Round(_heard[0], 3), MathF.Round(_heard[^1], 3)));
        Assert.True(loop.IsPlaying);
        Assert.False(once.IsPlaying);
    }

    [Fact]
    public void Nothing_jumps_when_a_volume_changes_or_a_source_stops()
    {
        var source = new Source { Clip = Steady(0.5f, 1000), Loop = true };
        source.Play();
        Listen();
        source.Volume = 0f;
        AssertGlide(0.5f, 0f);
        source.Volume = 1f;
        AssertGlide(0f, 0.5f);
        source.Stop();
        // The source counts as stopped at once, though its voice still fades in the next stretch
        // and only then leaves the mixer.
        Assert.False(source.IsPlaying);
        AssertGlide(0.5f, 0f);
        Assert.Equal(0, Mixer.VoiceCount);
    }

    [Fact]
    public void Without_a_device_time_passes_all_the_same()
    {
        Mixer.HasDevice = false;
        // Half a second long: still playing after 0.4 s, over after 0.6 s, with nobody calling
        // Mix.
        var source = new Source { Clip = Steady(0.5f, SoundData.Rate / 2) };
        source.Play();
        _app.Step(0.4f);
        Assert.True(source.IsPlaying);
        _app.Step(0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Listening_costs_no_memory()
    {
        new Source { Clip = Steady(0.1f, 1000), Loop = true }.Play();
        // Whatever is set up once is allocated here, before the measuring begins.
        Listen();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Listen();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0L, 1000L);
    }

    [Fact]
    public void A_song_that_is_forgotten_while_it_is_made_takes_no_memory()
    {
        Action interruption = static () => { };
        var song = new Sound("song", () =>
        {
            interruption();
            return new SoundData(new short[200]);
        });
        // Set only now, because the song has to exist first. The maker reads the variable when it
        // runs, so Forget strikes in the middle of Render.
        interruption = song.Forget;
        song.Render();
        Assert.False(song.IsReady);

        interruption = static () => { };
        song.Prepare();
        song.Render();
        Assert.True(song.IsReady);
    }

    [Fact]
    public void A_sound_that_fails_is_silent()
    {
        var sound = new Sound("broken", static () => throw new InvalidOperationException());
        sound.Render();
        var source = new Source { Clip = sound, Loop = true };
        source.Play();
        Listen();
        // Even a looping source ends when its sound couldn't be made, and the log names that
        // sound.
        Assert.False(source.IsPlaying);
        Assert.Contains(_app.Entries, static entry => entry.Text.Contains("'broken'"));
    }

    public void Dispose()
    {
        Mixer.HasDevice = false;
        _app.Dispose();
    }

    private static Sound Steady(float value, int frames)
    {
        var sound = new Sound("steady", () => new SoundData([.. Enumerable.Repeat((short)(value * short.MaxValue), frames * 2)]));
        // Made at once, so a test hears it in the very next stretch.
        sound.Render();
        return sound;
    }

    /// <summary>
    /// Takes one stretch and asks that it begins at one value, ends at the other and has no jump
    /// between neighbours of a channel. Going from 0.5 to 0 in 64 frames needs steps of about
    /// 0.008, well below 0.02. As the start is checked too, a jump at the seam to the previous
    /// stretch is noticed.
    /// </summary>
    private void AssertGlide(float from, float to)
    {
        Listen();
        Assert.Equal(from, _heard[0], 0.02f);
        Assert.Equal(to, _heard[^1], 0.02f);
        for (var i = 2; i < _heard.Length; i++) Assert.True(MathF.Abs(_heard[i] - _heard[i - 2]) < 0.02f);
    }

    private void Listen()
    {
        // Emptied first, so nothing of the previous stretch can be taken for new sound.
        Array.Clear(_heard);
        Mixer.Mix(_heard);
    }
}
