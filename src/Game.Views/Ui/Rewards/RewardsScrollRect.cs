using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// Cards that pop up one after another, each with its sound; a row that is longer than its place moves along. Whoever can't wait
/// taps anywhere.
/// </summary>
public sealed class RewardsScrollRect : Component
{
    private const float SlideItemDelay = 0.2f;
    private const float BackToStartSeconds = 0.5f;

    private static readonly Curve Pop = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.12f), new CurveKey(1f, 1f));

    private static readonly Curve Back = Curve.EaseInOut();

    private readonly List<Tweener> _items = [];
    private Routine? _animationRoutine;

    /// <summary>All cards are there, whether they were awaited or not.</summary>
    public event Action? AnimationFinishedEvent;

    /// <summary>Holds the cards.</summary>
    public required Node Row { get; init; }

    /// <summary>Only where there may be more cards than fit.</summary>
    public ScrollArea? ScrollArea { get; init; }

    /// <summary>Catches the tap, as long as there is something to wait for.</summary>
    public required Node AnimationOverlay { get; init; }

    /// <summary>Seconds before the first card.</summary>
    public float StartDelay { get; init; }

    /// <summary>0 at the first card, 1 at the last.</summary>
    private float ScrollPosition
    {
        get => Localization.ReadsFromRight ? 1f - ScrollArea!.NormalizedPosition.X : ScrollArea!.NormalizedPosition.X;
        set => ScrollArea!.NormalizedPosition = new Vector2(Localization.ReadsFromRight ? 1f - value : value, 0f);
    }

    /// <param name="root">All of it takes the tap.</param>
    public static RewardsScrollRect Build(Node root, Node row, ScrollArea? scrollArea = null, float startDelay = 0f)
    {
        var touch = new Button { IsBackground = true };
        var cards = new RewardsScrollRect
        {
            Row = row,
            ScrollArea = scrollArea,
            StartDelay = startDelay,
            AnimationOverlay = new Node("Impatience", new GraphicRaycastTarget(), touch).Filling(),
        };
        cards.AnimationOverlay.SetActive(false);
        touch.Clicked += cards.FinishAnimation;
        root.Add(cards);
        root.Add(cards.AnimationOverlay);
        return cards;
    }

    public void Initialize(IEnumerable<Node> cards)
    {
        _animationRoutine?.Stop();
        foreach (var old in Row.Children.ToArray()) old.Destroy();
        _items.Clear();
        foreach (var card in cards)
        {
            var slideIn = Kit.PopIn(card, 0.3f, Pop);
            card.Add(slideIn);
            Row.Add(card);
            slideIn.Reset(resetToEnd: false);
            _items.Add(slideIn);
        }
    }

    public void StartAnimation()
    {
        _animationRoutine?.Stop();
        AnimationOverlay.SetActive(true);
        Follow(shown: 0f);
        _animationRoutine = Run(Animate());
    }

    public void FinishAnimation()
    {
        AnimationOverlay.SetActive(false);
        _animationRoutine?.Stop();
        _animationRoutine = ScrollArea is null ? null : Run(ScrollBack());
        foreach (var item in _items) item.StopAndReset(resetToEnd: true);
        AnimationFinishedEvent?.Invoke();
    }

    private IEnumerator Animate()
    {
        yield return Wait.Seconds(StartDelay);
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].Play();
            AudioManager.PlayClip(Clip.ShowReward);
            Follow((i + 1f) / _items.Count);
            yield return Wait.Seconds(SlideItemDelay);
        }

        while (_items.Exists(static item => item.IsPlaying)) yield return null;
        FinishAnimation();
    }

    /// <summary>The newest card stands at the far edge.</summary>
    /// <param name="shown">The part of the row that is there.</param>
    private void Follow(float shown)
    {
        if (ScrollArea is not { } area) return;
        var (content, view) = (area.Content.Size.X, area.View.Size.X);
        ScrollPosition = content > view ? Math.Max(0f, (content * shown - view) / (content - view)) : 0f;
    }

    private IEnumerator ScrollBack()
    {
        var from = ScrollPosition;
        for (var time = 0f; from > 0f && time < BackToStartSeconds && !ScrollArea!.IsDragging; time += Clock.Delta)
        {
            ScrollPosition = from * (1f - Back.Evaluate(time / BackToStartSeconds));
            yield return null;
        }
    }
}
