using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A bar that fills from 0 to 1, at once or over a time that grows with the way.</summary>
public class ProgressBar : Component
{
    private Routine? _animationRoutine;

    /// <summary>With every value that is shown, those in between included.</summary>
    public event Action<float>? AnimationPercentageShownEvent;

    public required Picture Mask { get; init; }

    /// <summary>What is seen through the mask, where that is a picture of its own.</summary>
    public Picture? FillImage { get; init; }

    /// <summary>A second bar behind the first, as for where an animation will end.</summary>
    public Picture? BackgroundMask { get; init; }

    public Picture? BackgroundFill { get; init; }

    /// <summary>Seconds from empty to full.</summary>
    public float AnimationSpeed { get; init; } = 5f;

    public void SetProgress(float progressPercentage, float? backgroundProgressPercentage = null)
    {
        _animationRoutine?.Stop();
        _animationRoutine = null;
        if (BackgroundMask is not null) BackgroundMask.FillAmount = backgroundProgressPercentage ?? progressPercentage;
        SetFillAmount(progressPercentage);
    }

    public void AnimateProgress(float fromPercentage, float toPercentage, float? backgroundProgressPercentage = null)
    {
        SetProgress(fromPercentage, backgroundProgressPercentage ?? toPercentage);
        if (Node.ActiveInTree) _animationRoutine = Run(Animate(fromPercentage, toPercentage));
        else SetFillAmount(toPercentage);
    }

    public void SetFillAmount(float progressPercentage)
    {
        Mask.FillAmount = progressPercentage;
        AnimationPercentageShownEvent?.Invoke(progressPercentage);
    }

    public void SetFillSprite(Sprite? sprite)
    {
        (FillImage ?? Mask).Sprite = sprite;
        if ((BackgroundFill ?? BackgroundMask) is { } background) background.Sprite = sprite;
    }

    public void SetFillBarRarity(Rarity rarity) => (FillImage ?? Mask).Sprite = UISpriteAssetCollection.GetFillBarRarity(rarity);

    private IEnumerator Animate(float from, float to)
    {
        var duration = AnimationSpeed * Math.Abs(from - to);
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.Delta)
        {
            SetFillAmount(Maths.Lerp(from, to, elapsed / duration));
            yield return null;
        }

        SetFillAmount(to);
    }
}
