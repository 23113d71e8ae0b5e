/*
 * Plays the watering tween while the icon is shown and reports its end through the action given to
 * Initialize. Show subscribes to the tween; Hide or the end itself unsubscribes.
 */
namespace Brambleholt.Presentation;

/// <summary>A can that tilts over thirsty flowers, once.</summary>
public sealed class FlowerWateringGridTileIcon : GridTileIcon
{
    private Action? _completedAction;

    public required Tweener WateringCanTweener { get; init; }

    public override bool ShowWhileTilesHidden => true;

    /// <param name="completedAction">The can is empty.</param>
    public void Initialize(Action completedAction) => _completedAction = completedAction;

    public override void Show()
    {
        base.Show();
        // Taken off first, so that a repeated Show still leaves a single subscription.
        WateringCanTweener.FinishedPlaying -= OnCanEmpty;
        WateringCanTweener.FinishedPlaying += OnCanEmpty;
        if (!WateringCanTweener.IsPlaying) WateringCanTweener.PlayFromStart();
    }

    public override void Hide()
    {
        base.Hide();
        WateringCanTweener.FinishedPlaying -= OnCanEmpty;
    }

    private void OnCanEmpty(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnCanEmpty;
        _completedAction?.Invoke();
    }
}
