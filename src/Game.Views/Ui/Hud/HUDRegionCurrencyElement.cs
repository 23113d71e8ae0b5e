namespace Brambleholt.Ui;

/// <summary>Stays, or comes back, as long as something flies to it, though its region is hidden.</summary>
public sealed class HUDRegionCurrencyElement : HUDRegionElement
{
    public required HUDCurrencyTweenHelper HudCurrencyTweenHelper { get; init; }

    protected override void UpdateVisibility(bool fastDisappear) =>
        SetVisibility(HudCurrencyTweenHelper.FlyingCurrencyIsPlaying || RegionShowing, fastDisappear);

    protected override void OnCreate() => HudCurrencyTweenHelper.FlyingCurrencyPlayingChangedEvent += OnFlyingCurrencyPlayingChanged;

    protected override void OnDestroy()
    {
        HudCurrencyTweenHelper.FlyingCurrencyPlayingChangedEvent -= OnFlyingCurrencyPlayingChanged;
        base.OnDestroy();
    }

    private void OnFlyingCurrencyPlayingChanged(bool isPlaying) => UpdateVisibility(fastDisappear: false);
}
