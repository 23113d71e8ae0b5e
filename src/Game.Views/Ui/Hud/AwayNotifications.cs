namespace Brambleholt.Ui;

/// <summary>Calls players who have gone to another window when work in the park is done, if they like to be called.</summary>
public sealed class AwayNotifications : Component
{
    private CraneManager? _craneManager;
    private Settings? _settings;

    public void Initialize(CraneManager craneManager, Settings settings)
    {
        (_craneManager, _settings) = (craneManager, settings);
        craneManager.JobFinishedEvent += OnJobFinished;
    }

    protected override void OnDestroy()
    {
        if (_craneManager is not null) _craneManager.JobFinishedEvent -= OnJobFinished;
    }

    private void OnJobFinished(INeedCrane job)
    {
        if (App.HasFocus || !_settings!.NotificationsEnabled) return;
        Notifier.Notify(Localization.Translate(Localization.Format(Localization.Key("work_finished"), job.GetName())));
    }
}
