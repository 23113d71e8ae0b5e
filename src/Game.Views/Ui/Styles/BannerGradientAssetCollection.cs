/*
 * Holds the colour ramps of the banners and screen backgrounds, keyed by BannerGradientType. Each
 * row of Assets names a type and its colours, and New spreads those evenly over a ColorRamp and
 * wraps it in a BannerGradientSettings. BannerGradient fetches a row through GetAsset, inherited
 * from AssetCollection, and passes its ramp on to BackgroundGradient, which draws one strip
 * between each two neighbouring keys. The direction is not part of a row: the GradientStyle of the
 * surface decides whether the first colour lies at the top or at the left.
 */
namespace Brambleholt.Ui;

/// <summary>
/// The type is carried along with its ramp, so code that holds only the settings can still tell
/// which row they came from. New fills both the table key and this field from one argument, which
/// keeps them equal.
/// </summary>
public sealed record BannerGradientSettings(BannerGradientType BannerGradientType, ColorRamp Gradient);

/// <summary>
/// The class passes itself as the last type argument, and callers reach the inherited GetAsset
/// through this class and get BannerGradientSettings back without a cast.
/// </summary>
public sealed class BannerGradientAssetCollection : AssetCollection<BannerGradientType, BannerGradientSettings, BannerGradientAssetCollection>
{
    /// <summary>
    /// There is no row for BannerGradientType.None; BannerGradient.ApplyStyle turns that value away
    /// before it looks here. A new type needs a row with two or more colours, and their order
    /// matters: the first is the top or left end. The gold pass rows all repeat one pair of
    /// colours, so a change to that look has to be made in each of them. The property builds its
    /// rows, ramps included, anew whenever it is read, so two reads give different settings
    /// objects.
    /// </summary>
    protected override IEnumerable<(BannerGradientType, BannerGradientSettings)> Assets =>
    [
        New(BannerGradientType.Blue, "#6FC8FF", "#2E8FE0"),
        New(BannerGradientType.Yellow, "#FFE27A", "#FFAE22"),
        New(BannerGradientType.Green, "#B0EC6A", "#4FAE2C"),
        New(BannerGradientType.Black, "#4A4038", "#241C16"),
        New(BannerGradientType.Bordeaux, "#D8506A", "#8A1F38"),
        New(BannerGradientType.Brown, "#C08A52", "#7A4A20"),
        New(BannerGradientType.LeaderboardBackground, "#4FB4F0", "#A8E4FF", "#E4F8FF"),
        New(BannerGradientType.LeaderboardBanner, "#FFD65A", "#F59A1E"),
        New(BannerGradientType.StickerBookBackground, "#FFE9C4", "#F2C88C"),
        New(BannerGradientType.BundleTropicalTikiBackground, "#FFB45A", "#FF7A6B", "#8A3CA0"),
        New(BannerGradientType.BundleLostJungleBackground, "#A8E070", "#2F8A4A", "#14503C"),
        New(BannerGradientType.BundleArcticAuroraBackground, "#1F3C7A", "#3A8AC0", "#A0F0D8"),
        New(BannerGradientType.BundleAmericanSpiritBackground, "#E8584A", "#F4F0E8", "#3A68B8"),
        New(BannerGradientType.BundleAustralianOutbackBackground, "#FFD08A", "#E8874A", "#A8482C"),
        New(BannerGradientType.BundleWildWingsBackground, "#9FE0FF", "#E4F8FF", "#FFF0D2"),
        New(BannerGradientType.BundleOrvaneFestivalBackground, "#FF9AC0", "#FFD27A", "#FFF2C8"),
        New(BannerGradientType.BargainBoulevardBackground, "#5CC8D8", "#BDF0E8", "#FFF6DC"),
        New(BannerGradientType.BargainBoulevardBanner, "#FF8A66", "#D8402C"),
        New(BannerGradientType.BundleUnderwaterRealmsBackground, "#6FE0F0", "#2A8AC8", "#123C78"),
        New(BannerGradientType.AdventureLandHolidaySeasonBackground, "#B82C38", "#E8685A", "#FFE0C4"),
        New(BannerGradientType.AdventureLandHolidaySeasonGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.AdventureLandPolarExpeditionBackground, "#2F6AB0", "#8ACBF2", "#F0FAFF"),
        New(BannerGradientType.AdventureLandPolarExpeditionFreePassRewardsBackground, "#C4E8FA", "#8CC4E8"),
        New(BannerGradientType.AdventureLandPolarExpeditionGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.RollercoasterResearchBackground, "#7A6AE0", "#B8A8F8", "#F0ECFF"),
        New(BannerGradientType.BoostLaboratoryBackground, "#4AC0A8", "#A4ECD8", "#EFFFF8"),
        New(BannerGradientType.DailyGoalsBackground, "#8AD04E", "#D2F2A0", "#FAFFE8"),
        New(BannerGradientType.AdventureLandLoveSeasonBackground, "#E85A8A", "#FFB0C8", "#FFF0F4"),
        New(BannerGradientType.AdventureLandLoveSeasonGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.AdventureLandSpringSeasonBackground, "#7ACB6A", "#D0F0A8", "#FFF4DC"),
        New(BannerGradientType.AdventureLandSpringSeasonGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.BundleDesertOasisBackground, "#FFD88A", "#E8A85A", "#5AB0A0"),
        New(BannerGradientType.AnimalBreedingUnlockedBackground, "#FF9AB8", "#FFD6DC", "#FFF6EC"),
        New(BannerGradientType.GuideVisitorsInfoBanner, "#8FE0FF", "#3A9BE0"),
        New(BannerGradientType.BundleLoversDenBackground, "#C83A6A", "#F58AA8", "#FFE0E8"),
        New(BannerGradientType.BundleOrientalFortuneBackground, "#C8342A", "#F08A3A", "#FFD87A"),
        New(BannerGradientType.BundleSpringFeverBackground, "#A0E088", "#F8F0A0", "#FFC8D8"),
        New(BannerGradientType.BundleGroundhogDayBackground, "#B8D8E8", "#E8E0D0", "#B89068"),
        New(BannerGradientType.MiningMadnessDefaultBanner, "#A8795A", "#5E3C24"),
        New(BannerGradientType.MiningMadnessDefaultBackground, "#4A3424", "#8A6444", "#C8A078"),
        New(BannerGradientType.MiningMadnessDefaultFreePassRewardsBackground, "#E0CCB8", "#B8987A"),
        New(BannerGradientType.MiningMadnessDefaultGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.Shop, "#FFF3DC", "#F7DCB0"),
        New(BannerGradientType.XpLevelUp, "#FFD84A", "#FF9A2A", "#E8582A"),
        New(BannerGradientType.PopularityLevelUp, "#FF8AA0", "#E8405E", "#A01F48"),
        New(BannerGradientType.RarityCommon, "#C4EC94", "#7CBE48"),
        New(BannerGradientType.RarityRare, "#A8DCFA", "#4A9EDC"),
        New(BannerGradientType.RarityLegendary, "#FFE08A", "#F5A52A"),
        New(BannerGradientType.ParkFestivalDefaultBanner, "#F58AB0", "#C83A70"),
        New(BannerGradientType.ParkFestivalDefaultBackground, "#FFA0B8", "#FFD8A0", "#FFF6DC"),
        New(BannerGradientType.ParkFestivalDefaultFreePassRewardsBackground, "#FFEDF1", "#F4BCCC"),
        New(BannerGradientType.ParkFestivalDefaultGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.ParkFestivalFaunaFestivalBackground, "#FF9A5A", "#FFD08A", "#FFF2D0"),
        New(BannerGradientType.ParkFestivalFaunaFestivalFreePassRewardsBackground, "#FFEEDA", "#F2C493"),
        New(BannerGradientType.ParkFestivalFaunaFestivalGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.ParkFestivalFeatherFlightBackground, "#7AB8F0", "#C8E4FF", "#FFF8E8"),
        New(BannerGradientType.ParkFestivalFeatherFlightFreePassRewardsBackground, "#E8F3FF", "#B2CFEF"),
        New(BannerGradientType.ParkFestivalFeatherFlightGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.AdventureLandOrientTalesBackground, "#8A3CA8", "#E07A6A", "#FFD898"),
        New(BannerGradientType.AdventureLandOrientTalesFreePassRewardsBackground, "#F5E6FA", "#D2ADDF"),
        New(BannerGradientType.AdventureLandOrientTalesGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.AdventureLandRainforestRumbleBackground, "#1F6A3C", "#5AB05A", "#C8EC9A"),
        New(BannerGradientType.AdventureLandRainforestRumbleFreePassRewardsBackground, "#E4F4D8", "#B4DC98"),
        New(BannerGradientType.AdventureLandRainforestRumbleGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.ParkTournamentBanner, "#FFD65A", "#E88A1C"),
        New(BannerGradientType.ParkTournamentBackground, "#3A7AD0", "#7AC0F0", "#E0F4FF"),
        New(BannerGradientType.ParkFestivalMarineMarvelsBackground, "#1F6AB0", "#4AC0D8", "#D0F8F0"),
        New(BannerGradientType.ParkFestivalMarineMarvelsFreePassRewardsBackground, "#E0F7F5", "#9DD7DB"),
        New(BannerGradientType.ParkFestivalMarineMarvelsGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
        New(BannerGradientType.ParkFestivalSavannaSafariBackground, "#E8783A", "#FFC06A", "#FFEBB4"),
        New(BannerGradientType.ParkFestivalSavannaSafariFreePassRewardsBackground, "#FFF5D6", "#ECD28D"),
        New(BannerGradientType.ParkFestivalSavannaSafariGoldPassRewardsBackground, "#FFE38A", "#F0A42A"),
    ];

    /// <summary>Colours at equal distances, the first at the top or left.</summary>
    private static (BannerGradientType, BannerGradientSettings) New(BannerGradientType type, params ReadOnlySpan<string> colors)
    {
        // One key per colour. A row needs two at least: BackgroundGradient draws nothing for a
        // ramp of fewer, and with a single colour the division below would be 0 / 0, which is NaN
        // for floats and no usable time.
        var keys = new ColorKey[colors.Length];
        // The first key falls on 0 and the last on 1, so the strips cover the whole surface. Three
        // colours give 0 / 2, 1 / 2 and 2 / 2, that is 0, 0.5 and 1; two colours give just 0 and
        // 1. The 1f makes the division a float one: with whole numbers 1 / 2 would be 0, and the
        // middle colour would share its time with the first.
        for (var i = 0; i < keys.Length; i++) keys[i] = new ColorKey(i / (keys.Length - 1f), Color.Hex(colors[i]));
        return (type, new BannerGradientSettings(type, new ColorRamp(keys)));
    }
}
