/*
 * Counts how far players get in tutorials and reports each event to analytics. The public methods
 * each pick a counter and an event name, and Report does the work for all of them. The events are
 * independent: nothing here checks that a lesson was started before it is finished or stopped.
 */
namespace Brambleholt.Statistics;

/// <summary>A lesson, as the reports name it.</summary>
public sealed record TutorialIdentity(string Type, int SequenceNumber, int TutorialNumber);

public sealed class TutorialStats : BaseStats
{
    private readonly TrackedIntProperty _stepsReached;
    private readonly TrackedIntProperty _started;
    private readonly TrackedIntProperty _restarted;
    private readonly TrackedIntProperty _finished;
    private readonly TrackedIntProperty _stopped;

    public TutorialStats(StorageDictionary storage) : base(storage)
    {
        _stepsReached = Count("TutorialStepsReached");
        _started = Count("TutorialsStarted");
        _restarted = Count("TutorialsRestarted");
        _finished = Count("TutorialsFinished");
        _stopped = Count("TutorialsStopped");
    }

    public int TutorialStepsReached => _stepsReached.Value;

    public int TutorialsStarted => _started.Value;

    public int TutorialsRestarted => _restarted.Value;

    public int TutorialsFinished => _finished.Value;

    public int TutorialsStopped => _stopped.Value;

    /// <summary>
    /// Begins with an explicit step 0, while restart, finish and stop send no step at all.
    /// </summary>
    public void TutorialStarted(TutorialIdentity tutorial) => Report(_started, "tutorial_begin", tutorial, step: 0);

    public void TutorialRestarted(TutorialIdentity tutorial) => Report(_restarted, "tutorial_restart", tutorial);

    /// <summary>
    /// One counter serves the steps of all lessons together, so the count sent along is not the
    /// step number.
    /// </summary>
    public void TutorialStepReached(TutorialIdentity tutorial, int stepNumber) => Report(_stepsReached, "tutorial_step_reached", tutorial, stepNumber);

    public void TutorialFinished(TutorialIdentity tutorial) => Report(_finished, "tutorial_complete", tutorial);

    public void TutorialStopped(TutorialIdentity tutorial) => Report(_stopped, "tutorial_stopped", tutorial);

    private static void Report(TrackedIntProperty count, string eventName, TutorialIdentity tutorial, int? step = null)
    {
        // Incremented before the report, so that the event carries a count that includes itself:
        // the third start is sent with 3.
        count.Increment(1);
        Analytics.Tutorial(eventName, tutorial, count.Value, step);
    }
}
