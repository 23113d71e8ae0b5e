namespace Engine.Host.Drawing;

/// <summary>Quads that one command draws, or an item that draws itself.</summary>
internal readonly record struct Batch(Look Look, uint Texture, uint Mask, int FirstQuad, int Quads, int SpecialItem = -1);

/// <summary>
/// Gathers runs of quads that share texture and look, and brings those together that may be drawn at once: a run moves ahead
/// of others when it touches none of them. A hundred cards with frame, picture and text then take three commands.
/// </summary>
internal sealed class Batches
{
    /// <summary>Few pictures have more, and a frame in the middle of play shouldn't have to make room.</summary>
    private const int UsualRuns = 256;

    /// <summary>How many groups a run may move past.</summary>
    private const int FarthestMove = 16;

    /// <summary>Larger groups are only asked which squares of the picture they cover.</summary>
    private const int MostRunsCompared = 96;

    private record struct Run(Look Look, uint Texture, uint Mask, int FirstQuad, int Quads, int SpecialItem, Vector2 Minimum, Vector2 Maximum, int Next);

    private record struct Group(int FirstRun, int LastRun, int Runs, Vector2 Minimum, Vector2 Maximum);

    private Run[] _runs = new Run[UsualRuns];
    private Group[] _groups = new Group[UsualRuns];

    /// <summary>Of the last groups, in turn.</summary>
    private readonly CoveredArea[] _areas = [.. Enumerable.Range(0, FarthestMove).Select(static _ => new CoveredArea())];
    private int _runCount;

    public List<Batch> Sorted { get; } = new(UsualRuns);

    public void Clear() => _runCount = 0;

    /// <summary>
    /// The quads from here on are of this kind, and near each other: a run that reached from one card to the next could never
    /// pass what lies between.
    /// </summary>
    public void Begin(Look look, uint texture, uint mask, int quad)
    {
        End(quad);
        Append(new Run(look, texture, mask, quad, 0, -1, default, default, -1));
    }

    public void AddSpecial(int item, int quad)
    {
        End(quad);
        Append(new Run(default, 0, 0, quad, 0, item, default, default, -1));
    }

    /// <summary>Finds the batches and writes the order in which they want the quads.</summary>
    /// <param name="perPixel">From pixels to fractions of the picture.</param>
    public void Sort(QuadBuffer quads, Vector2 perPixel)
    {
        End(quads.QuadCount);
        Sorted.Clear();
        if (_groups.Length < _runCount) _groups = new Group[_runs.Length];
        var groups = 0;
        var barrier = 0;
        for (var i = 0; i < _runCount; i++)
        {
            ref var run = ref _runs[i];
            if (run.SpecialItem < 0 && run.Quads == 0) continue;
            if (run.SpecialItem < 0) (run.Minimum, run.Maximum) = quads.FindBounds(run.FirstQuad, run.Quads);
            if (run.SpecialItem < 0 && TryJoin(i, groups, barrier, perPixel)) continue;
            var area = _areas[groups % FarthestMove];
            area.Clear();
            area.Add(run.Minimum * perPixel, run.Maximum * perPixel);
            _groups[groups++] = new Group(i, i, 1, run.Minimum, run.Maximum);
            if (run.SpecialItem >= 0) barrier = groups;
        }

        for (var i = 0; i < groups; i++) Write(_groups[i], quads);
    }

    /// <summary>As far ahead as it may go: what comes after it then finds the way free too.</summary>
    private bool TryJoin(int index, int groups, int barrier, Vector2 perPixel)
    {
        ref var run = ref _runs[index];
        var (minimum, maximum) = (run.Minimum * perPixel, run.Maximum * perPixel);
        var joined = -1;
        for (var i = groups - 1; i >= Math.Max(barrier, groups - FarthestMove); i--)
        {
            ref readonly var first = ref _runs[_groups[i].FirstRun];
            if (first.Look == run.Look && first.Texture == run.Texture && first.Mask == run.Mask) joined = i;
            if (_areas[i % FarthestMove].MayTouch(minimum, maximum) && Touches(_groups[i], run)) break;
        }

        if (joined < 0) return false;
        ref var group = ref _groups[joined];
        _runs[group.LastRun].Next = index;
        _areas[joined % FarthestMove].Add(minimum, maximum);
        group = new Group(group.FirstRun, index, group.Runs + 1, Vector2.Min(group.Minimum, run.Minimum), Vector2.Max(group.Maximum, run.Maximum));
        return true;
    }

    private bool Touches(in Group group, in Run run)
    {
        if (!Overlap(group.Minimum, group.Maximum, run.Minimum, run.Maximum)) return false;
        if (group.Runs > MostRunsCompared) return true;
        for (var i = group.FirstRun; i >= 0; i = _runs[i].Next)
            if (Overlap(_runs[i].Minimum, _runs[i].Maximum, run.Minimum, run.Maximum)) return true;
        return false;
    }

    private static bool Overlap(Vector2 minimumA, Vector2 maximumA, Vector2 minimumB, Vector2 maximumB) =>
        minimumA.X < maximumB.X && minimumB.X < maximumA.X && minimumA.Y < maximumB.Y && minimumB.Y < maximumA.Y;

    private void Write(in Group group, QuadBuffer quads)
    {
        ref readonly var first = ref _runs[group.FirstRun];
        var from = quads.OrderedCount;
        for (var i = group.FirstRun; i >= 0; i = _runs[i].Next) quads.Order(_runs[i].FirstQuad, _runs[i].Quads);
        Sorted.Add(new Batch(first.Look, first.Texture, first.Mask, from, quads.OrderedCount - from, first.SpecialItem));
    }

    private void End(int quad)
    {
        if (_runCount > 0) _runs[_runCount - 1].Quads = quad - _runs[_runCount - 1].FirstQuad;
    }

    private void Append(in Run run)
    {
        if (_runCount == _runs.Length) Array.Resize(ref _runs, _runCount * 2);
        _runs[_runCount++] = run;
    }
}
