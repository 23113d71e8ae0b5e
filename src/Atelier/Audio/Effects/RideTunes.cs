/*
 * Turns short strings into organ music: Tune cuts a melody into bars and notes while the table is
 * built, and the recipe it returns keeps them for Play, which runs when the tune is recorded. Play
 * writes the whole melody first, then goes through the bars again and lets Accompany add bass,
 * chords and a metal stroke. Both count time in beats from 0, so they stay together even if bars
 * differ in length.
 */
namespace Atelier.Audio;

/// <summary>
/// What the barrel organ plays at each ride. A melody has bars of equal notes, where "-" holds the one before; below it a bass and a
/// chord take turns. All keep to five notes, so that they never quarrel with the park's songs.
/// </summary>
internal static class RideTunes
{
    private const float Volume = -8f;

    /// <summary>
    /// Keyed by the letters of a harmony; another letter throws, but not before the tune is
    /// recorded.
    /// </summary>
    private static readonly Dictionary<char, (string Bass, string Chord)> Chords = new()
    {
        ['C'] = ("C3", "E4+G4"),
        ['G'] = ("G3", "D4+G4"),
        ['D'] = ("D3", "A4+D4"),
        ['A'] = ("A3", "C4+E4"),
    };

    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["leafCarousel"] = Tune(0.25, "CCCAGCGC", "G5 - E5 | C5 - E5 | G5 A5 G5 | E5 - - | D5 - E5 | G5 - E5 | D5 C5 D5 | C5 - -"),
        ["swanBoats"] = Tune(0.32, "CADGCAGC", "E5 - - | G5 - - | A5 G5 E5 | D5 - - | E5 - - | C6 - - | A5 G5 D5 | C5 - -"),
        ["kiteSwing"] = Tune(0.19, "CACGCAGC", "C5 E5 G5 A5 | C6 - A5 - | G5 A5 G5 E5 | D5 - - - | C5 E5 G5 A5 | C6 - D6 - | C6 A5 G5 D5 | C5 - - -"),
        ["lanternWheel"] = Tune(0.29, "AACGACGA", "A4 C5 E5 | A5 - - | G5 E5 C5 | D5 - - | A4 C5 E5 | G5 - A5 | E5 D5 C5 | A4 - -"),
        ["otterSlide"] = Tune(0.16, "AGACAGGC", "C6 A5 G5 E5 | D5 E5 G5 - | C6 A5 G5 E5 | D5 - C5 - | C6 D6 C6 A5 | G5 A5 G5 E5 | D5 E5 D5 G4 | C5 - C6 -"),
        ["treetopRailway"] = Tune(0.17, "CCAGCCGC", "C5 C5 E5 C5 | G5 G5 E5 - | A5 A5 G5 E5 | D5 - G4 - | C5 C5 E5 C5 | G5 G5 A5 - | G5 E5 D5 E5 | C5 - - -"),
        ["mirrorGrotto"] = Tune(0.34, "ACAGCDCA", "E5 - A5 | G5 - - | E5 - G5 | D5 - - | C5 - E5 | D5 - A4 | C5 D5 E5 | A4 - -"),
        ["puppetTheatre"] = Tune(0.2, "CCCACCGC", "G4 C5 C5 D5 | E5 C5 - - | E5 G5 G5 A5 | G5 - E5 - | G4 C5 C5 D5 | E5 G5 A5 - | G5 E5 D5 D5 | C5 - - -"),
        ["whaleRide"] = Tune(0.36, "CCAGDACC", "C5 - G5 | - - E5 | A5 - G5 | - - - | D5 - A5 | - - G5 | E5 - D5 | C5 - -"),
        ["skyLanternTower"] = Tune(0.28, "CACGCAAC", "C5 D5 E5 | G5 - A5 | C6 - A5 | G5 - - | E5 G5 A5 | C6 - D6 | C6 A5 G5 | C6 - -"),
        ["brambleRacer"] = Tune(0.15, "CACGCAGC", "C5 D5 E5 G5 | A5 G5 E5 G5 | C6 A5 G5 E5 | D5 E5 D5 - | C5 D5 E5 G5 | A5 C6 D6 C6 | A5 G5 E5 D5 | C5 - C6 -"),
        ["glacierDash"] = Tune(0.16, "AAADACGC", "E6 D6 C6 A5 | G5 A5 C6 - | E6 D6 C6 A5 | D6 - - - | E6 D6 C6 A5 | G5 A5 G5 E5 | D5 E5 G5 A5 | C6 - - -"),
        ["fireflyComet"] = Tune(0.15, "ACADACGA", "A5 C6 A5 G5 | E5 G5 A5 - | A5 C6 D6 E6 | D6 - C6 - | A5 C6 A5 G5 | E5 D5 E5 G5 | A5 G5 E5 D5 | A5 - A4 -"),
    };

    /// <param name="beat">Seconds.</param>
    /// <param name="harmony">A letter for each bar.</param>
    private static Recipe Tune(double beat, string harmony, string melody)
    {
        // Notes are parted by one space: a second would yield an empty note that takes up a beat.
        string[][] bars = [.. melody.Split('|').Select(static bar => bar.Trim().Split(' '))];
        string[] notes = [.. bars.SelectMany(static bar => bar)];
        // For leafCarousel, 24 notes of 0.25 seconds make 6 seconds; the extra 1.5 let the end
        // ring on.
        return new Recipe(Volume, Play) { Seconds = notes.Length * beat + 1.5 };

        void Play(Foley foley)
        {
            foley.In(0.9f);
            for (var i = 0; i < notes.Length; i++)
            {
                if (notes[i] == "-") continue;
                // Dashes count across bar lines, since the notes are one row here: in whaleRide
                // the first G5 holds for 3 beats, 3 * 0.36 * 0.86 = 0.93 seconds. The 0.86 leaves
                // a gap before the next note.
                var length = 1 + notes.Skip(i + 1).TakeWhile(static note => note == "-").Count();
                foley.Notes(i * beat, "organ", notes[i], volume: 0f, duration: (float)(length * beat * 0.86));
            }

            // The harmony needs a letter for every bar, or the index runs out; extra letters go
            // unheard. bar++ still yields the bar just played, so time grows by that bar's length.
            for (var (bar, time) = (0, 0.0); bar < bars.Length; time += bars[bar++].Length * beat) Accompany(foley, time, Chords[harmony[bar]], bars[bar].Length);
        }

        // One, two, three; or one and two and.
        void Accompany(Foley foley, double time, (string Bass, string Chord) harmonies, int beats)
        {
            foley.Hit(time, 2637f, 0.25f, Foley.Metal, -22f, 0.1f);
            for (var i = 0; i < beats; i++)
            {
                // Three beats give bass, chord, chord; four give bass, chord, bass, chord. With
                // another count, only the first beat has the bass.
                var isBass = i == 0 || beats == 4 && i == 2;
                foley.Notes(time + i * beat, "organ", isBass ? harmonies.Bass : harmonies.Chord, volume: isBass ? -7f : -12f, duration: (float)(beat * 0.5));
            }
        }
    }
}
