/*
 * Shows a label that pops in, rises and then removes its own node. Initialize fills the label and
 * switches the node off, so it has to come before Show, which switches the node on and starts both
 * tweeners. When the move ends, the intro plays backwards, and its end destroys the node. The
 * currency version sets its icon and bonus label first and leaves the rest to the base Initialize.
 */
namespace Brambleholt.Presentation;

/// <summary>A short word that rises from something and fades.</summary>
public class Pling : Component
{
    public required OMBText ValueLabel { get; init; }

    public required Tweener IntroTweener { get; init; }

    public required Tweener MoveTweener { get; init; }

    /// <summary>It waits unseen until it is shown.</summary>
    public void Initialize(ILocalizedString value, TextStyleType textStyle)
    {
        ValueLabel.LocalizedString = value;
        if (textStyle != TextStyleType.None) ValueLabel.ApplyStyle(textStyle);
        Node.SetActive(false);
    }

    public void Show()
    {
        Node.SetActive(true);
        IntroTweener.Play();
        MoveTweener.FinishedPlaying += OnMoved;
        MoveTweener.Play();
    }

    private void OnMoved(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnMoved;
        IntroTweener.StopIfPlaying();
        // Subscribed only now, because the end of the forward intro must not destroy the node.
        IntroTweener.FinishedPlaying += OnGone;
        IntroTweener.PlayReverse();
    }

    private void OnGone(Tweener tweener) => Node.Destroy();
}

/// <summary>An amount with its currency. What a bonus has added is told apart.</summary>
public sealed class CurrencyPling : Pling
{
    public required Picture CurrencyImage { get; init; }

    public required OMBText ExtraValueLabel { get; init; }

    public void Initialize(Currency currency, decimal multiplier, bool isBoosted)
    {
        CurrencyImage.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currency);
        // The value already contains the bonus: 150 with a multiplier of 1.5 shows 100 here and 50
        // in the extra label.
        var amount = Currency.Divide(currency.Value, multiplier);
        var hasBonus = multiplier > 1m;
        ExtraValueLabel.Node.SetActive(hasBonus);
        if (hasBonus) ExtraValueLabel.LocalizedString = Localization.Format(Localization.Key("plus"), Localization.Integer(Currency.Multiply(amount, multiplier - 1m)));
        ValueLabel.ApplyFontSize(isBoosted ? FontSize.Size40 : FontSize.Size30);
        Initialize(Localization.Integer(amount), isBoosted ? TextStyleType.GoldSpSmall : TextStyleType.BlackShSt);
    }
}
