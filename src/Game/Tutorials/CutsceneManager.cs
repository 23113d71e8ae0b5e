namespace Brambleholt.Tutorials;

/// <summary>Lets one scene after the other be played, whenever nothing else has the player's attention. Windows wait meanwhile.</summary>
public sealed class CutsceneManager(PopupManager popupManager)
{
    private readonly Queue<Cutscene> _waiting = new();

    public event Action? CutsceneChangedEvent;

    public Cutscene? ActiveCutscene { get; private set; }

    public bool HasActiveCutscene => ActiveCutscene is not null;

    /// <summary>Is played, or will be soon.</summary>
    public bool HasCutsceneScheduled => HasActiveCutscene || _waiting.Count > 0;

    /// <summary>Whether a new level has to wait for a scene.</summary>
    public bool HoldsCelebration => HasActiveCutscene || _waiting.TryPeek(out var next) && !next.FollowsCelebration;

    /// <summary>A new level is celebrated, or will be at once.</summary>
    public bool IsCelebrating { get; set; }

    public void Play(Cutscene cutscene) => _waiting.Enqueue(cutscene);

    /// <summary>Asked a few times a second.</summary>
    public void TryStartNext()
    {
        if (HasActiveCutscene || popupManager.IsShowingPopup || !_waiting.TryPeek(out var next) || IsCelebrating && next.FollowsCelebration) return;
        _waiting.Dequeue();
        ActiveCutscene = next;
        popupManager.Hold();
        CutsceneChangedEvent?.Invoke();
    }

    /// <summary>Whoever plays it is done with it, or can't go on.</summary>
    public void Finish()
    {
        if (ActiveCutscene is not { } finished) return;
        ActiveCutscene = null;
        popupManager.LetGo();
        CutsceneChangedEvent?.Invoke();
        finished.Finished?.Invoke();
    }
}
