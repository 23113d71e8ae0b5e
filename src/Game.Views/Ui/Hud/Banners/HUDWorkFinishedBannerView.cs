/*
 * Offers a banner for a finished crane job that the player can't have seen, and scrolls to its
 * place at a tap. A job is news if the game was without focus when it finished, or if its place is
 * out of sight.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>Something has been built, cleared or improved where the player isn't looking.</summary>
[method: SetsRequiredMembers]
public sealed class HUDWorkFinishedBannerView() : HUDPictureBannerView("WorkFinished")
{
    private Game? _game;

    public void Initialize(Game game)
    {
        _game = game;
        Initialize(game.PopupManager);
        game.CraneManager.JobFinishedEvent += OnJobFinished;
    }

    protected override bool IsToldBy(PopupRequest request) => request is ToolsQueuePopupRequest;

    protected override void OnDestroy()
    {
        if (_game is not null) _game.CraneManager.JobFinishedEvent -= OnJobFinished;
        base.OnDestroy();
    }

    private void OnJobFinished(INeedCrane job)
    {
        // Read now and kept: the queue waits for focus before it shows a banner, so asking then
        // would miss that the player was away.
        var isAlone = !App.HasFocus;
        if (!IsNews()) return;
        // IsNews is asked again at its turn, so a player who has meanwhile scrolled to the place
        // isn't told.
        TryShowBanner(
            () => Show(job.GetPicture(), Localization.Format(Localization.Key("work_finished"), job.GetName())),
            () => _game!.IslandsManager.ScrollTo(job.IslandId, job.Center),
            IsNews);

        // Whoever was away has seen nothing, wherever it was.
        bool IsNews() => isAlone || !IsInSight(job);
    }

    private bool IsInSight(INeedCrane job)
    {
        // On a visit, on another island or without a living camera, the job counts as out of
        // sight.
        if (_game!.ParkVisits.IsVisiting || _game.IslandsManager.CurrentIsland?.IslandId != job.IslandId || Picker.WorldCamera is not { Alive: true } camera) return false;
        var place = GridGeometry.ToPosition(job.Center);
        return camera.View.Contains(new Vector2(place.X, place.Y));
    }
}
