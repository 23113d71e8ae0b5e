namespace Brambleholt.Presentation;

public enum AnimalAnimationState
{
    Idle = 0,
    Happy = 1,
    Sad = 2,
    Special = 3,
    Walking = 4,
    Eating = 5,
    Sleeping = 6,
}

/// <summary>What an animal goes on doing by itself.</summary>
public enum AnimalAnimationLoop
{
    Idle = 0,
    Sad = 1,
    Popup = 2,
}

/// <summary>One entry of a loop; it is played so often before the next is chosen.</summary>
public sealed record AnimalAnimationSequenceChance(AnimalAnimationState AnimationState, int MinimumRepeats = 1, int MaximumRepeats = 1)
{
    public int GetRandomRepeatCount() => Rng.Range(MinimumRepeats, MaximumRepeats + 1);
}

/// <summary>How the entries of a loop follow each other.</summary>
public sealed record AnimalAnimationSequenceOption(AnimalAnimationLoop Loop, IReadOnlyList<AnimalAnimationSequenceChance> AnimationSequenceChances)
{
    /// <summary>After anything else an animal first stands still.</summary>
    public bool ForceIdleBetweenOthers { get; init; } = true;

    public bool CanRepeatIdle { get; init; }

    /// <param name="played">What it has just done, if anything.</param>
    public AnimalAnimationSequenceChance? ChooseNext(AnimalAnimationState? played)
    {
        if (ForceIdleBetweenOthers && played is not (null or AnimalAnimationState.Idle)
            && AnimationSequenceChances.Find(static chance => chance.AnimationState == AnimalAnimationState.Idle) is { } idle) return idle;
        var canRepeat = played == AnimalAnimationState.Idle && CanRepeatIdle;
        return Draw(except: canRepeat ? null : played) ?? Draw(except: null);
    }

    /// <summary>Each as likely as any other.</summary>
    private AnimalAnimationSequenceChance? Draw(AnimalAnimationState? except)
    {
        var (drawn, candidates) = ((AnimalAnimationSequenceChance?)null, 0);
        for (var i = 0; i < AnimationSequenceChances.Count; i++)
            if (AnimationSequenceChances[i].AnimationState != except && Rng.Range(0, ++candidates) == 0) drawn = AnimationSequenceChances[i];
        return drawn;
    }
}

/// <summary>The clips of an animal by what they show, and the loops that are made of them.</summary>
public sealed record AnimalAnimationDefinition
{
    /// <summary>All species are animated alike; what is special about each is in its own clip.</summary>
    public static AnimalAnimationDefinition Usual { get; } = new()
    {
        IdleClips = ["idle", "idle", "eat"],
        HappyClips = ["happy"],
        SadClips = ["sad"],
        SpecialClips = ["special"],
        WalkingClips = ["walk"],
        EatingClips = ["eat"],
        SleepingClips = ["sleep"],
        AnimationSequences =
        [
            new(AnimalAnimationLoop.Idle, [new(AnimalAnimationState.Idle, 2, 4), new(AnimalAnimationState.Happy), new(AnimalAnimationState.Special)]),
            new(AnimalAnimationLoop.Sad, [new(AnimalAnimationState.Sad, 2, 4)]),
            new(AnimalAnimationLoop.Popup, [new(AnimalAnimationState.Idle), new(AnimalAnimationState.Happy), new(AnimalAnimationState.Special)]),
        ],
    };

    public IReadOnlyList<string> IdleClips { get; init; } = [];

    public IReadOnlyList<string> HappyClips { get; init; } = [];

    public IReadOnlyList<string> SadClips { get; init; } = [];

    public IReadOnlyList<string> SpecialClips { get; init; } = [];

    public IReadOnlyList<string> WalkingClips { get; init; } = [];

    public IReadOnlyList<string> EatingClips { get; init; } = [];

    public IReadOnlyList<string> SleepingClips { get; init; } = [];

    public IReadOnlyList<AnimalAnimationSequenceOption> AnimationSequences { get; init; } = [];

    public IReadOnlyList<string> GetClipsForState(AnimalAnimationState state) => state switch
    {
        AnimalAnimationState.Idle => IdleClips,
        AnimalAnimationState.Happy => HappyClips,
        AnimalAnimationState.Sad => SadClips,
        AnimalAnimationState.Special => SpecialClips,
        AnimalAnimationState.Walking => WalkingClips,
        AnimalAnimationState.Eating => EatingClips,
        AnimalAnimationState.Sleeping => SleepingClips,
        _ => [],
    };

    public AnimalAnimationSequenceOption? GetAnimationSequenceOption(AnimalAnimationLoop loop)
    {
        for (var i = 0; i < AnimationSequences.Count; i++)
            if (AnimationSequences[i].Loop == loop) return AnimationSequences[i];
        return null;
    }
}
