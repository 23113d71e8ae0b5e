/*
 * Shows one side of a trade as a small card with picture, amount and name. Build makes the card
 * once, and Show can then be called for each new amount, since it sets every part that depends on
 * its arguments.
 */
namespace Brambleholt.Ui;

/// <summary>One side of a trade: what is given, or what comes for it.</summary>
public sealed class TradeSideView : Component
{
    /// <summary>
    /// Shared by both pictures, which lie in the same place and take turns.
    /// </summary>
    private const float PictureSize = 104f;

    public required OMBText NameText { get; init; }

    public required OMBText AmountText { get; init; }

    public required EntityCurrencyPreviewView Preview { get; init; }

    public required Picture CurrencyIcon { get; init; }

    public static TradeSideView Build(string name)
    {
        var view = new TradeSideView
        {
            NameText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18),
            AmountText = Kit.Text(FontSize.Size40, TextStyleType.GreenDarkDefault, minSize: FontSize.Size22),
            Preview = EntityCurrencyPreviewView.Build(PictureSize),
            CurrencyIcon = Kit.Icon(),
        };
        _ = new Node(name, Kit.Panel("card/plain"), view)
        {
            view.Preview.Node.At(TextAnchor.UpperCenter, 0f, -16f),
            new Node("Currency", view.CurrencyIcon).Sized(PictureSize, PictureSize).At(TextAnchor.UpperCenter, 0f, -16f),
            new Node("Amount", view.AmountText).AlongBottom(46f, 44f, 8f, 8f),
            new Node("Name", view.NameText).AlongBottom(34f, 12f, 8f, 8f),
        }.Fixed(230f, 220f);
        return view;
    }

    /// <param name="entity">What the currency stands for; none for money.</param>
    /// <param name="isMissing">It is more than the player has.</param>
    public void Show(Currency currency, EntityCurrencyProperties? entity, bool isMissing = false)
    {
        // Set on each call, so an amount that was red turns green again once the player has
        // enough.
        AmountText.ApplyStyle(TextStyleAssetCollection.GetAsset(isMissing ? TextStyleType.RedDefault : TextStyleType.GreenDarkDefault)!);
        // Exactly one of the two pictures is visible, and only that one is filled below.
        Preview.Node.SetActive(entity is not null);
        CurrencyIcon.Node.SetActive(entity is null);
        AmountText.LocalizedString = Localization.Integer(currency.Value);
        // The name follows the amount, for singular or plural. GetName gives the form used within
        // a sentence, so it needs a capital when it stands alone.
        NameText.LocalizedString = GetName(currency, entity, currency.Value).ToCapital();
        if (entity is not null) Preview.Initialize(entity);
        else CurrencyIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currency);
    }

    /// <summary>
    /// An entity's own name goes before the currency's. The default of 2 asks for a plural when the
    /// caller has no amount in mind.
    /// </summary>
    public static ILocalizedString GetName(Currency currency, EntityCurrencyProperties? entity, long amount = 2) =>
        entity?.GetLocalizedName(amount) ?? currency.ToCurrencyType().ToLocalizationInSentence(amount);
}
