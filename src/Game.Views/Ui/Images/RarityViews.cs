/*
 * Two ways to show a rarity: RarityBanner picks a gradient and a text style from a fixed table,
 * RarityImage looks up a sprite and a style in settings given to it. Both take either kind of
 * rarity, turning a Rarity into a VisualRarity first, and both leave everything as it was when
 * they have no entry for it.
 */
namespace Brambleholt.Ui;

/// <summary>A ribbon that says how rare something is.</summary>
public sealed class RarityBanner : Component
{
    public required BannerGradient BannerGradient { get; init; }

    public required OMBText RarityText { get; init; }

    public void Initialize(Rarity rarity, ILocalizedString? customLocalization = null) => Initialize(rarity.ToVisualRarity(), customLocalization);

    /// <summary>Rarities without a banner change nothing.</summary>
    public void Initialize(VisualRarity visualRarity, ILocalizedString? customLocalization = null)
    {
        (BannerGradientType Gradient, TextStyleType Text)? look = visualRarity switch
        {
            VisualRarity.Common => (BannerGradientType.Blue, TextStyleType.BlueSh),
            VisualRarity.Rare => (BannerGradientType.Yellow, TextStyleType.GoldSh),
            VisualRarity.Legendary => (BannerGradientType.Bordeaux, TextStyleType.BordeauxSh),
            VisualRarity.Special => (BannerGradientType.Green, TextStyleType.GreenSh),
            _ => null,
        };
        // The pattern fails on null, as for Mythical, so a banner used before keeps its former
        // colours and words.
        if (look is not var (gradient, text)) return;
        BannerGradient.ApplyStyle(gradient);
        // A text from the caller goes before the rarity's own name.
        RarityText.LocalizedString = customLocalization ?? visualRarity.ToLocalizedString();
        RarityText.ApplyStyle(text);
    }
}

/// <summary>A picture of its own for each rarity.</summary>
public sealed class RarityImage : Component
{
    public readonly record struct RarityImageSetting(VisualRarity Rarity, Sprite Sprite, TextStyleType TextStyleType);

    public required Picture Image { get; init; }

    public required OMBText Text { get; init; }

    /// <summary>
    /// Searched in order, so of two settings for the same rarity the first one counts.
    /// </summary>
    public required IReadOnlyList<RarityImageSetting> RarityImageSettings { get; init; }

    public void Initialize(Rarity rarity, ILocalizedString? customLocalization = null) => Initialize(rarity.ToVisualRarity(), customLocalization);

    public void Initialize(VisualRarity visualRarity, ILocalizedString? customLocalization = null)
    {
        foreach (var setting in RarityImageSettings)
        {
            if (setting.Rarity != visualRarity) continue;
            Image.Sprite = setting.Sprite;
            Text.ApplyStyle(setting.TextStyleType);
            // GetName gives a name to Mythical and to whatever lies from Common to Special in the
            // order of the enum, and an empty text to the rest. A new enum value placed between
            // those two would therefore get a name as well.
            Text.LocalizedString = customLocalization ?? GetName(visualRarity);
            return;
        }
    }

    /// <summary>What is locked has no name yet.</summary>
    private static ILocalizedString GetName(VisualRarity rarity) =>
        rarity is VisualRarity.Mythical or (>= VisualRarity.Common and <= VisualRarity.Special) ? rarity.ToLocalizedString() : Localization.LiteralEmpty;
}
