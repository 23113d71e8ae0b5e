namespace Engine.Host.Drawing;

/// <summary>A picture to be painted, and afterwards its pixels.</summary>
internal sealed class PaintJob(PaintedImage image, PaintedEntry entry, bool isUrgent)
{
    public PaintedEntry Entry => entry;

    /// <summary>This frame waits for it.</summary>
    public bool IsUrgent => isUrgent;

    /// <summary>With the clear frame that it needs on a page; nothing when it can't be made.</summary>
    public PixelImage? Result { get; private set; }

    public void Run()
    {
        try
        {
            var painted = image.Paint(entry.Scale);
            Result = Atlas.Frame(painted);
            painted.GiveBack();
        }
        catch (Exception exception)
        {
            Log.Warning($"The picture {image} can't be shown: {exception.Message}");
        }
    }
}

/// <summary>
/// Threads that paint pictures. What this frame needs goes ahead of all that may come a moment later, however much of that is
/// waiting, and whoever asks for it lends a hand. The platform's own threads know no such order: a button would have to wait
/// for a hundred pictures that are being read.
/// </summary>
internal sealed class Painters : IDisposable
{
    private readonly Lock _gate = new();
    private readonly SemaphoreSlim _work = new(0);
    private readonly ManualResetEventSlim _isNothingUrgent = new(true);
    private readonly Queue<PaintJob> _urgent = new();
    private readonly Queue<PaintJob> _later = new();
    private readonly Queue<PaintJob> _finished = new();
    private readonly int _threads = Math.Max(1, Environment.ProcessorCount - 1);
    private int _urgentLeft;
    private volatile bool _isStopping;

    public Painters()
    {
        for (var i = 0; i < _threads; i++) new Thread(Work) { IsBackground = true, Name = "Painter" }.Start();
    }

    /// <summary>Pictures that were asked for with <see cref="PaintLater"/> and haven't been taken yet.</summary>
    public int Waiting { get; private set; }

    /// <summary>Comes back when all of them are painted.</summary>
    public void PaintNow(List<PaintJob> jobs)
    {
        lock (_gate)
        {
            _urgentLeft = jobs.Count;
            _isNothingUrgent.Reset();
            foreach (var job in jobs) _urgent.Enqueue(job);
        }

        if (jobs.Count > 1) _work.Release(Math.Min(jobs.Count - 1, _threads));
        while (TryTake(_urgent) is { } job) Paint(job);
        _isNothingUrgent.Wait();
    }

    public void PaintLater(PaintJob job)
    {
        Waiting++;
        lock (_gate) _later.Enqueue(job);
        _work.Release();
    }

    public PaintJob? TakeFinished()
    {
        var job = TryTake(_finished);
        if (job is not null) Waiting--;
        return job;
    }

    public void Dispose()
    {
        _isStopping = true;
        _work.Release(_threads);
    }

    private void Work()
    {
        while (true)
        {
            _work.Wait();
            if (_isStopping) return;
            while (TryTake(_urgent) is { } urgent) Paint(urgent);
            if (TryTake(_later) is { } job) Paint(job);
        }
    }

    private PaintJob? TryTake(Queue<PaintJob> jobs)
    {
        lock (_gate) return jobs.TryDequeue(out var job) ? job : null;
    }

    private void Paint(PaintJob job)
    {
        job.Run();
        lock (_gate)
        {
            if (!job.IsUrgent) _finished.Enqueue(job);
            else if (--_urgentLeft == 0) _isNothingUrgent.Set();
        }
    }
}
