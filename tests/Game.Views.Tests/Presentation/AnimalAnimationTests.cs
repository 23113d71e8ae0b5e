/*
 * Checks how an animal's next animation and its number of repeats are drawn, and what a definition
 * answers for a state or loop. The draws are random, so the tests repeat them and compare the set
 * or spread of results.
 */
using static Brambleholt.Presentation.AnimalAnimationState;

namespace Brambleholt.Tests.Presentation;

public class AnimalAnimationTests
{
    private static readonly AnimalAnimationSequenceOption Option = new(AnimalAnimationLoop.Idle, [new(Idle, 2, 4), new(Happy), new(Special)]);

    [Fact]
    public void An_entry_is_played_as_often_as_it_may()
    {
        var counts = Enumerable.Range(0, 600)
            .Select(static _ => new AnimalAnimationSequenceChance(Idle, 2, 4).GetRandomRepeatCount())
            .CountBy(static count => count)
            .ToDictionary();
        Assert.Equal([2, 3, 4], counts.Keys.Order());
        // 600 draws over three counts give about 200 each. The range leaves chance ample room, but
        // a count that is clearly favoured falls outside it.
        Assert.All(counts.Values, static count => Assert.InRange(count, 130, 270));
        Assert.Equal(3, new AnimalAnimationSequenceChance(Idle, 3, 3).GetRandomRepeatCount());
    }

    [Fact]
    public void Animals_stand_still_between_their_tricks()
    {
        Assert.Equal([Happy, Special], Next(Option, Idle));
        Assert.Equal([Idle], Next(Option, Happy));
        Assert.Equal([Idle, Happy, Special], Next(Option with { CanRepeatIdle = true }, Idle));
        // Without the forced pause Happy may be followed by anything but itself.
        Assert.Equal([Idle, Special], Next(Option with { ForceIdleBetweenOthers = false }, Happy));
        // With no Idle in the list and nothing else to choose, Happy has to follow itself.
        Assert.Equal([Happy], Next(new AnimalAnimationSequenceOption(AnimalAnimationLoop.Idle, [new(Happy)]), Happy));
        Assert.Null(new AnimalAnimationSequenceOption(AnimalAnimationLoop.Idle, []).ChooseNext(null));
    }

    [Fact]
    public void A_definition_answers_what_it_has()
    {
        var definition = new AnimalAnimationDefinition { SadClips = ["sad"], AnimationSequences = [Option] };
        Assert.Equal(["sad"], definition.GetClipsForState(Sad));
        Assert.Empty(definition.GetClipsForState((AnimalAnimationState)9));
        Assert.Same(Option, definition.GetAnimationSequenceOption(AnimalAnimationLoop.Idle));
        Assert.Null(definition.GetAnimationSequenceOption(AnimalAnimationLoop.Popup));
    }

    /// <summary>
    /// 200 draws make it all but certain that each possible follower turns up. They are sorted by
    /// enum value, so expected lists must be too.
    /// </summary>
    private static IEnumerable<AnimalAnimationState> Next(AnimalAnimationSequenceOption option, AnimalAnimationState played) =>
        Enumerable.Range(0, 200).Select(_ => option.ChooseNext(played)!.AnimationState).Distinct().Order();
}
