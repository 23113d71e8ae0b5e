using System.Collections;

namespace Brambleholt.Ui;

/// <summary>How long something still takes, and what it costs to have it now. The price falls while the player thinks.</summary>
public sealed class UpspeedableProcessView : Component
{
    private const float RefreshInterval = 0.25f;

    /// <summary>Nobody watches a film to save less than half a minute.</summary>
    private const double LeastSecondsForFilm = 60.0;

    private UpspeedableProcess? _process;
    private Action? _finishedAction;
    private Routine? _refreshRoutine;

    public required ProgressBarWithText ProgressBar { get; init; }

    public required CurrencyButton SpeedUpButton { get; init; }

    public required FastForwardView FastForward { get; init; }

    /// <summary>Halves the rest of the time. Windows that have room for it put it beside the price.</summary>
    public FilmOffer Film { get; } = FilmOffer.Build("Halve", "half_for_film");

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
    /// <param name="game">Where a film may help.</param>
    public void Initialize(UpspeedableProcess process, Action finishedAction, Game? game = null)
    {
        Deinitialize();
        (_process, _finishedAction) = (process, finishedAction);
        if (game is not null) SpeedUpButton.Watch(game.GameState);
        if (game?.Properties.FeatureFlagProperties.SpeedupWithVideoButtonEnabled == true)
            Film.Show(game.VideoAds2Manager, VideoSource.SpeedupTimerButton, () => process.HalfEndTimeForFilm(game.GameStats), () => process.TimeLeft > LeastSecondsForFilm);
        _refreshRoutine = Run(Refresh());
    }

    public void Deinitialize()
    {
        _refreshRoutine?.Stop();
        _refreshRoutine = null;
        _process = null;
        Film.Hide();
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
            Film.Refresh();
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
