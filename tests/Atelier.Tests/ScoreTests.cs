/*
 * Checks how ScoreReader turns the text of a song into a score and how Arrangement lays that score
 * out as notes with key, beat, length, part and chord. Small songs written in place pin down the
 * notation and its errors. The other tests run over the songs of SoundArt.Scores() and hold their
 * melodies and chords to musical rules, naming the song that breaks one.
 */
using Atelier.Audio;

namespace Atelier.Tests;

public class ScoreTests
{
    /// <summary>
    /// With octave 4 the sign 1 is key 60. So 3' is 64 + 12 = 76, 5, is 67 - 12 = 55, and "-"
    /// lengthens the note before it. In a chords part x sounds the whole chord, and 4 goes past its
    /// three notes to 72. The bass sign a gives 64 here, one below the F of the next bar.
    /// </summary>
    [Theory]
    [InlineData("melody", "1 - 3' .", "60@0+2 76@2+1")]
    [InlineData("melody", "5, 4# 7b 1", "55@0+1 66@1+1 70@2+1 60@3+1")]
    [InlineData("chords", "x - 2 4", "60@0+2 64@0+2 67@0+2 64@2+1 72@3+1")]
    [InlineData("bass", "r 5 8 a", "60@0+1 67@1+1 72@2+1 64@3+1")]
    public void Signs_become_notes(string kind, string bar, string expected)
    {
        var score = ScoreReader.Read($"""
            song  Test
            part  p marimba {kind} octave=4
            section A
            chords | C | F |
            p | {bar} | . |
            form A
            """);
        var notes = Arrangement.Of(score)
            .Select(static note => (note.Key, Beat: Math.Round(note.Beat, 1), note.Length))
            .OrderBy(static note => note.Beat)
            .ThenBy(static note => note.Key);
        Assert.Equal(expected, string.Join(' ', notes.Select(static note => $"{note.Key}@{note.Beat}+{note.Length}")));
    }

    [Fact]
    public void A_section_goes_on_from_another_and_bars_repeat()
    {
        var score = ScoreReader.Read("""
            song  Test
            part  p kick drum
            section A
            chords | C | F | G | C |
            p | x . . . | x . x . | x . . . | % |
            section B A
            chords | Am |
            +p | x x x x |
            form A B
            """);
        // The % bar repeats the hit at 8 as one at 12. Section B has one chord bar and yields a
        // single hit, at 16, as A's first bar would, not the four of its +p line.
        Assert.Equal([0.0, 4.0, 6.0, 8.0, 12.0, 16.0], Arrangement.Of(score).Select(static note => note.Beat));
    }

    /// <summary>Nobody has to listen to find the notes that would hurt: long ones that rub against their harmony.</summary>
    [Fact]
    public void Melodies_rest_on_their_chords()
    {
        foreach (var (name, read) in SoundArt.Scores())
        {
            var melody = Arrangement.Of(read()).Where(static note => note.Part.Kind == PartKind.Melody && note.Length >= 1).ToList();
            Assert.True(melody.Count > 20, $"{name} has hardly a melody.");
            var foreign = melody.Where(static note => !note.Chord.Has(note.Key)).ToList();
            // A foreign note one semitone above a chord note is harsh, as F is over C because of
            // the E. D over C is merely foreign, and fewer than one in eight may be so: of 40
            // notes 4 pass and 5 fail.
            var harsh = foreign.Find(static note => note.Chord.Has(note.Key - 1));
            Assert.True(harsh is null, $"{name}: {harsh?.Part.Name} rubs against {harsh?.Chord.Name} at beat {harsh?.Beat}.");
            Assert.True(foreign.Count * 8 < melody.Count, $"{name}: {foreign.Count} of {melody.Count} long notes don't belong to their chord.");
        }
    }

    [Fact]
    public void Chords_are_spread_so_that_nothing_rubs()
    {
        foreach (var (name, read) in SoundArt.Scores())
        {
            // The 0.1 keeps a note that comes slightly early with its chord: beat 1.99 gives 8.06
            // and so quarter 8, just as beat 2 does.
            foreach (var chord in Arrangement.Of(read()).Where(static note => note.Part.Kind == PartKind.Chords).GroupBy(static note => (note.Part, (int)(note.Beat * 4 + 0.1))))
                Assert.True(chord.All(note => chord.All(other => other.Key - note.Key != 1)), $"{name}: {chord.Key.Part.Name} at beat {chord.First().Beat}.");
        }
    }

    /// <summary>A small tune that never changes drives players away: what has been heard comes back in another dress.</summary>
    [Fact]
    public void Tunes_return_changed()
    {
        const int phrase = 4;
        foreach (var (name, read) in SoundArt.Scores())
        {
            var score = read();
            var bars = Arrangement.Of(score).Where(static note => note.Part.Kind == PartKind.Melody)
                .ToLookup(note => (int)(note.Beat / score.Beats + 1e-6), note => (note.Part.Name, note.Key, Math.Round(note.Beat % score.Beats, 1)));
            // Phrases overlap: 8 bars, the last numbered 7, give 7 - 4 + 2 = 5 of them. A bar
            // without notes is an empty string, so a phrase of rests is nothing but bars of "|"
            // and drops out.
            var phrases = Enumerable.Range(0, bars.Max(static bar => bar.Key) - phrase + 2)
                .Select(first => string.Join('|', Enumerable.Range(first, phrase).Select(bar => string.Join(' ', bars[bar].Order()))))
                .Where(static notes => notes.Trim('|').Length > 0).ToList();
            // Five bars repeated exactly make two equal phrases and pass, six make three and fail.
            Assert.True(phrases.Count - phrases.Distinct().Count() <= 2, $"{name} says the same again.");
        }
    }

    [Theory]
    [InlineData("chords | C | Hm |", "Line 5")]
    [InlineData("flute | 1 2 |", "Line 5")]
    public void A_mistake_names_its_line(string line, string expected)
    {
        // The blank line counts too, which makes the inserted line the fifth.
        var song = $"song Test\npart p flute melody\n\nsection A\n{line}\nform A";
        Assert.Contains(expected, Assert.Throws<FormatException>(() => ScoreReader.Read(song)).Message);
    }
}
