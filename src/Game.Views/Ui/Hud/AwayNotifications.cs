namespace Brambleholt.Ui;

/// <summary>Calls players who have gone to another window when work in the park is done, or a gift waits, if they like to be called.</summary>
public sealed class AwayNotifications : Component
{
    private CraneManager? _craneManager;
    private DailyBonusManager? _dailyBonusManager;
    private Settings? _settings;

    public void Initialize(CraneManager craneManager, DailyBonusManager dailyBonusManager, Settings settings)
    {
        (_craneManager, _dailyBonusManager, _settings) = (craneManager, dailyBonusManager, settings);
        craneManager.JobFinishedEvent += OnJobFinished;
        dailyBonusManager.GiftDueEvent += OnGiftDue;
    }

    protected override void OnDestroy()
    {
        if (_craneManager is not null) _craneManager.JobFinishedEvent -= OnJobFinished;
        if (_dailyBonusManager is not null) _dailyBonusManager.GiftDueEvent -= OnGiftDue;
    }

    private void OnJobFinished(INeedCrane job) => Call(Localization.Format(Localization.Key("work_finished"), job.GetName()));

    private void OnGiftDue() => Call(Localization.Key("daily_gift_waits"));

    private void Call(ILocalizedString text)
    {
        if (!App.HasFocus && _settings!.NotificationsEnabled) Notifier.Notify(Localization.Translate(text));
    }
}
