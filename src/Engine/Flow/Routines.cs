namespace Engine.Flow;

/// <summary>Every running routine, in the order in which they were started.</summary>
internal static class Routines
{
    private static readonly List<Routine> Running = [];

    /// <summary>The routine's first step runs before this returns.</summary>
    public static void Start(Routine routine)
    {
        routine.Continue();
        if (!routine.IsDone) Running.Add(routine);
    }

    public static void Step()
    {
        // Those started meanwhile have had their first step and go on in the next frame.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (!Running[i].WaitsForFrameEnd) Running[i].Continue();
        Running.RemoveAll(static routine => routine.IsDone);
    }

    public static void StepAtFrameEnd()
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i].WaitsForFrameEnd) Running[i].ContinueAtFrameEnd();
    }

    public static void Clear()
    {
        foreach (var routine in Running.ToArray()) routine.Stop();
        Running.Clear();
    }
}
