using System.Collections;

namespace Brambleholt.Ui;

/// <summary>How long something still takes, and what it costs to have it now. The price falls while the player thinks.</summary>
public sealed class UpspeedableProcessView : Component
{
    private const float RefreshInterval = 0.25f;

    private UpspeedableProcess? _process;
    private Action? _finishedAction;
    private Routine? _refreshRoutine;

    public required ProgressBarWithText ProgressBar { get; init; }

    public required CurrencyButton SpeedUpButton { get; init; }

    public required FastForwardView FastForward { get; init; }

    public static UpspeedableProcessView Build(CurrencyButton speedUpButton)
    {
        var bar = Kit.ProgressBar("Progress", "green", TextFormat.Timer);
        var view = new UpspeedableProcessView { ProgressBar = bar, SpeedUpButton = speedUpButton, FastForward = FastForwardView.Build() };
        bar.Node.Add(view);
        bar.Node.Add(view.FastForward.Node);
        speedUpButton.Button.Clicked += view.OnSpeedUpClicked;
        return view;
    }

    /// <param name="finishedAction">The time is over, or was paid for.</param>
    public void Initialize(UpspeedableProcess process, Action finishedAction)
    {
        Deinitialize();
        (_process, _finishedAction) = (process, finishedAction);
        _refreshRoutine = Run(Refresh());
    }

    public void Deinitialize()
    {
        _refreshRoutine?.Stop();
        _refreshRoutine = null;
        _process = null;
    }

    public void OnSpeedUpClicked()
    {
        if (_process?.PaidSpeedup() != true) return;
        AudioManager.PlayClip(Clip.Speedup);
        Finish();
    }

    protected override void OnDestroy() => Deinitialize();

    private IEnumerator Refresh()
    {
        while (_process is { CanSpeedup: true } process)
        {
            ProgressBar.SetFillAmount(process.CompletionPercentage);
            ProgressBar.SetLabel((long)(process.Duration - process.TimeLeft), (long)process.Duration);
            SpeedUpButton.Initialize(process.UpspeedCost);
            FastForward.Show(process.TimeGroup.Scale);
            yield return Wait.RealSeconds(RefreshInterval);
        }

        Finish();
    }

    private void Finish()
    {
        if (_process is null) return;
        Deinitialize();
        _finishedAction?.Invoke();
    }
}
