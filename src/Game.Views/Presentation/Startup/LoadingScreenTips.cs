/*
 * Rotates loading tips through a queue. Initialize fills it with the tips whose features are
 * switched on and shows the first; after that OnFrame counts time and has the tweener hide the
 * text, and OnHidden swaps the tip while it is out of sight and plays the tweener forwards again.
 * Until Initialize has run the queue is empty and frames do nothing.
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

    public IReadOnlyList<LoadingScreenTip> Tips { get; init; } =
    [
        new("tip_paths"), new("tip_food"), new("tip_facilities"), new("tip_land"), new("tip_decorations"), new("tip_pairs"), new("tip_zoom"),
        new("tip_power", flags => flags.PowerGenerationEnabled),
        new("tip_keepers", flags => flags.ZookeepersEnabled),
    ];

    public void Initialize(FeatureFlagProperties featureFlagProperties)
    {
        var valid = Tips.Where(tip => tip.IsValid?.Invoke(featureFlagProperties) ?? true);
        foreach (var tip in valid.OrderBy(_ => Rng.Value)) _randomizedTips.Enqueue(tip.Key);
        ShowNextTip();
    }

    protected override void OnFrame()
    {
        if (_randomizedTips.Count == 0) return;
        _tipTimer += Clock.Delta;
        if (_tipTimer <= TipTime) return;
        // Subtracting keeps the surplus: at 4.02 seconds, 0.02 go towards the next tip.
        _tipTimer -= TipTime;
        TipTweener.FinishedPlaying += OnHidden;
        TipTweener.PlayReverseFromEnd();
    }

    private void OnHidden(Tweener tweener)
    {
        // Removed first, so that the end of the forward play below does not lead here again.
        tweener.FinishedPlaying -= OnHidden;
        ShowNextTip();
        tweener.PlayFromStart();
    }

    private void ShowNextTip()
    {
        Text.Node.SetActive(_randomizedTips.Count > 0);
        if (!_randomizedTips.TryDequeue(out var tip)) return;
        Text.LocalizedString = Localization.Key(tip);
        // Back to the end of the queue, so the round starts over in the same order.
        _randomizedTips.Enqueue(tip);
    }
}

/// <summary>A text, and what must be switched on for it to be true.</summary>
public sealed record LoadingScreenTip(string Key, Func<FeatureFlagProperties, bool>? IsValid = null);
