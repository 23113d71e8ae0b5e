/*
 * Checks the sounds of SoundArt: that there is one for each name the game asks for, and that their
 * rendered samples meet limits of loudness, length and smoothness. The tests look sounds up by
 * name in one shared dictionary, where a prefix such as "clip/" or "tune/" tells the kind. Samples
 * are 16-bit numbers with two channels in turn, so an index divided by 2 and by SoundData.Rate is
 * a time in seconds.
 */
using Atelier.Audio;
using Brambleholt.Presentation;
using Brambleholt.World;

namespace Atelier.Tests;

public class SoundTests
{
    /// <summary>
    /// Two sounds of one name would make ToDictionary throw, and every test here would fail.
    /// </summary>
    private static readonly Dictionary<string, Sound> All = SoundArt.All.ToDictionary(static sound => sound.Name);

    [Fact]
    public void The_game_finds_every_sound_it_asks_for()
    {
        // Two names for one number would be one sound.
        Assert.Distinct(Enum.GetValues<Clip>());
        foreach (var clip in Enum.GetNames<Clip>()) Assert.Contains($"clip/{clip}", All.Keys);
        foreach (var species in Creatures.Animals.Keys) Assert.Contains($"animal/{species}", All.Keys);
        // An effect with an empty MusicKey plays no tune and is passed over.
        foreach (var ride in new Brambleholt.Core.Properties([]).BuildingPropertiesList.GetAllBuildingPropertiesOfType<RideBuildingProperties>())
            foreach (var music in ride.SpecialEffects.Where(static effect => effect.MusicKey.Length > 0)) Assert.Contains($"tune/{music.MusicKey}", All.Keys);
        Assert.Contains("music/Welcome", All.Keys);
        Assert.Contains("ambience/Island", All.Keys);
        Assert.Contains("ambience/WorldMap", All.Keys);
        Assert.True(All.Keys.Count(static name => name.StartsWith("music/Game", StringComparison.Ordinal)) >= 3);
    }

    [Fact]
    public void Effects_are_short_prompt_and_clean()
    {
        foreach (var clip in Enum.GetNames<Clip>())
        {
            var samples = All[$"clip/{clip}"].Render().Samples;
            // Widened to int first, because Math.Abs throws for the lowest short, -32768.
            var loudest = samples.Max(static sample => Math.Abs((int)sample));
            Assert.True(loudest is > 3000 and < 28000, $"{clip} peaks at {loudest}.");
            Assert.True(samples.Length < 2.5 * 2 * SoundData.Rate, $"{clip} is too long.");
            Assert.True(Math.Abs((int)samples[0]) < 100 && Math.Abs((int)samples[^1]) < 100, $"{clip} begins or ends with a click.");
            // The sound counts as begun at the first sample above a tenth of its peak: for a peak
            // of 12000 that is the first one beyond 1200. As the peak was found to be over 3000,
            // there is such a sample.
            var begins = Array.FindIndex(samples, sample => Math.Abs((int)sample) > loudest / 10) / 2.0 / SoundData.Rate;
            Assert.True(begins < 0.25, $"{clip} is heard after {begins:F2} s.");
        }
    }

    [Fact]
    public void A_barrel_organ_plays_a_short_tune_and_stops_cleanly()
    {
        foreach (var (name, tune) in All.Where(static sound => sound.Key.StartsWith("tune/", StringComparison.Ordinal)))
        {
            var samples = tune.Render().Samples;
            Assert.InRange(samples.Length / 2.0 / SoundData.Rate, 3.0, 12.0);
            Assert.True(samples.Max(static sample => Math.Abs((int)sample)) is > 3000 and < 28000, name);
            Assert.True(Math.Abs((int)samples[^1]) < 100, $"{name} ends with a click.");
        }
    }

    /// <summary>Whatever is touched answers at once and is done before the next touch.</summary>
    [Theory]
    [InlineData(Clip.Click)]
    [InlineData(Clip.ButtonClick)]
    [InlineData(Clip.ToggleClick)]
    [InlineData(Clip.MoveBuilding)]
    public void Clicks_are_over_soon(Clip clip)
    {
        var samples = All[$"clip/{clip}"].Render().Samples;
        // A twentieth of the peak is the limit of hearing here, so a peak of 8000 makes everything
        // up to 400 silence. What is louder must begin within 5 ms and end between 40 and 90 ms.
        var heard = samples.Max(static sample => Math.Abs((int)sample)) / 20;
        var end = Array.FindLastIndex(samples, sample => Math.Abs((int)sample) > heard) / 2.0 / SoundData.Rate;
        Assert.InRange(Array.FindIndex(samples, sample => Math.Abs((int)sample) > heard) / 2.0 / SoundData.Rate, 0.0, 0.005);
        Assert.InRange(end, 0.04, 0.09);
    }

    [Theory]
    [InlineData("music/Welcome")]
    [InlineData("ambience/Island")]
    [InlineData("ambience/WorldMap")]
    [InlineData("ambience/Cave")]
    public void Loops_run_on_into_themselves(string name)
    {
        var samples = All[name].Render().Samples;
        var usual = 0;
        // Finds the largest step between neighbours of the same channel, which lie two samples
        // apart. Rate samples of two channels are the first half second.
        for (var i = 2; i < SoundData.Rate; i++) usual = Math.Max(usual, Math.Abs(samples[i] - samples[i - 2]));
        // The step from the last frame back to the first is taken for each channel and may not
        // exceed what the sound does anyway, or the seam would click.
        Assert.True(Math.Abs(samples[0] - samples[^2]) <= usual && Math.Abs(samples[1] - samples[^1]) <= usual);
    }

    /// <summary>What plays for hours neither vanishes between two tunes nor wakes anybody.</summary>
    [Fact]
    public void Songs_keep_to_one_loudness()
    {
        var samples = All["music/Welcome"].Render().Samples;
        // Four seconds of both channels. A shorter rest at the end is left out, since its average
        // would not compare with the others.
        const int stretch = 4 * SoundData.Rate * 2;
        var strengths = samples.Chunk(stretch).Where(static chunk => chunk.Length == stretch)
            .Select(static chunk => 10.0 * Math.Log10(chunk.Average(static sample => (double)sample * sample))).ToList();
        // The strengths are decibels of the mean square, and 6 dB is about twice the amplitude. A
        // wholly silent stretch gives minus infinity and fails, and so does a song with less than
        // 0.5 dB of movement.
        Assert.InRange(strengths.Max() - strengths.Min(), 0.5, 6.0);
    }

    [Fact]
    public void A_sound_is_the_same_every_time()
    {
        var again = SoundArt.All.First(static sound => sound.Name == "clip/LevelUp");
        Assert.Equal(All["clip/LevelUp"].Render().Samples, again.Render().Samples);
    }
}
