using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A banner on which a word and the time that is left take turns.</summary>
public sealed class SaleBannerView : Component
{
    private Routine? _textSwapRoutine;

    public required OMBText BannerText { get; init; }

    public required Node TimerTextRoot { get; init; }

    public required RoutineActionView RoutineActionView { get; init; }

    /// <summary>Fades both texts out.</summary>
    public required Tweener TextAlphaTweener { get; init; }

    public float TextAlphaPauseDuration { get; init; } = 2f;

    public void Initialize(IRoutineAction saleEventProcess, SaleBannerType bannerType)
    {
        BannerText.LocalizedString = bannerType.ToLocalizedString();
        RoutineActionView.Show(saleEventProcess, updateObject: false);
    }

    protected override void OnEnable() => _textSwapRoutine = Run(SwapTexts());

    protected override void OnDisable()
    {
        _textSwapRoutine?.Stop();
        RoutineActionView.Hide(updateObject: false);
    }

    private IEnumerator SwapTexts()
    {
        TextAlphaTweener.StopAndReset(resetToEnd: false);
        for (var showsBanner = true; ; showsBanner = !showsBanner)
        {
            BannerText.Node.SetActive(showsBanner);
            TimerTextRoot.SetActive(!showsBanner);
            if (TextAlphaTweener.IsAtEnd)
            {
                TextAlphaTweener.PlayReverse();
                yield return Wait.While(() => TextAlphaTweener.IsPlaying);
            }

            yield return Wait.Seconds(TextAlphaPauseDuration);
            TextAlphaTweener.Play();
            yield return Wait.While(() => TextAlphaTweener.IsPlaying);
        }
    }
}
