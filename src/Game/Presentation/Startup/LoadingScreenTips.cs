/*
 * Cycles through the tips for as long as the component gets frames. Initialize fills a queue and
 * shows the first tip; OnFrame then times each one, hides it by playing the tween backwards, and
 * OnHidden swaps the text before playing it forwards.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows one tip after another, in an order that is shuffled once.</summary>
public sealed class LoadingScreenTips : Component
{
    private readonly Queue<string> _randomizedTips = new();
    private float _tipTimer;

    public required OMBText Text { get; init; }

    /// <summary>Shows the tip, and hides it backwards.</summary>
    public required Tweener TipTweener { get; init; }

    public float TipTime { get; init; } = 4f;

    /// <summary>Keys of texts.</summary>
    public IReadOnlyList<string> Tips { get; init; } =
        ["tip_paths", "tip_food", "tip_facilities", "tip_land", "tip_decorations", "tip_pairs", "tip_keepers", "tip_zoom"];

    public void Initialize()
    {
        // OrderBy takes one random key per tip, which makes this a shuffle.
        foreach (var tip in Tips.OrderBy(_ => Rng.Value)) _randomizedTips.Enqueue(tip);
        ShowNextTip();
    }

    protected override void OnFrame()
    {
        if (_randomizedTips.Count == 0) return;
        _tipTimer += Clock.Delta;
        if (_tipTimer <= TipTime) return;
        // Subtracting keeps the overshoot: 4.1 seconds leave 0.1 for the next tip.
        _tipTimer -= TipTime;
        TipTweener.FinishedPlaying += OnHidden;
        TipTweener.PlayReverseFromEnd();
    }

    private void OnHidden(Tweener tweener)
    {
        // Subscribed for one hiding only; otherwise the end of the forward play would change the
        // tip again.
        tweener.FinishedPlaying -= OnHidden;
        ShowNextTip();
        tweener.PlayFromStart();
    }

    private void ShowNextTip()
    {
        Text.Node.SetActive(_randomizedTips.Count > 0);
        if (!_randomizedTips.TryDequeue(out var tip)) return;
        Text.LocalizedString = Localization.Key(tip);
        _randomizedTips.Enqueue(tip);
    }
}
