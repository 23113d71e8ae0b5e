/*
 * Goes through the enums by which the game names pictures and styles and asks the matching
 * collection for each value, so a value added without art fails here. AssertPictures takes
 * Sprites.Missing as the sign of a gap, AssertAssets takes null. Both rely on
 * InterfaceArt.Register having run.
 */
using Atelier.Interface;
using Brambleholt.Core;
using Brambleholt.Kinds;
using Brambleholt.Support;
using Brambleholt.Ui;

namespace Atelier.Tests;

public class InterfaceArtTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so this runs before every one of them and has to
    /// bear being repeated.
    /// </summary>
    public InterfaceArtTests() => InterfaceArt.Register();

    [Fact]
    public void Whatever_the_game_can_name_has_a_picture()
    {
        AssertPictures<UISpriteType>(UISpriteAssetCollection.GetAsset);
        AssertPictures<DecorationType>(DecorationSpriteAssetCollection.GetAsset);
        AssertPictures<HabitatBiomeType>(HabitatBiomeAssetCollection.GetIcon);
        AssertPictures<AvatarPortraitType>(AvatarPortraitAssetCollection.GetAsset);
        // This lookup may give null, which is turned into Missing so that it fails like the
        // others. The three kinds named at the end are left out.
        AssertPictures<CurrencyType>(
            static type => CurrencySpriteAssetCollection.GetCurrencySprite(type) ?? Sprites.Missing, CurrencyType.Unknown, CurrencyType.Part, CurrencyType.Card);
        foreach (var category in Enum.GetValues<BuildingCategory>().Except([BuildingCategory.None]))
            Assert.DoesNotContain(Sprites.Missing, BuildingCategoryAssetCollection.GetAsset(category)!.Sprites);
    }

    [Fact]
    public void Every_style_that_has_a_name_has_a_look()
    {
        AssertAssets<ButtonStyleType>(ButtonStyleAssetCollection.GetAsset);
        AssertAssets<TextStyleType>(TextStyleAssetCollection.GetAsset);
        AssertAssets<FrameGradientType>(FrameGradientAssetCollection.GetAsset);
        AssertAssets<BannerGradientType>(BannerGradientAssetCollection.GetAsset);
        AssertAssets<MaterialType>(MaterialAssetCollection.GetAsset);
    }

    [Fact]
    public void Every_picture_can_be_painted_small()
    {
        // At a quarter of the size thin lines could vanish; one byte above zero is enough to pass.
        foreach (var sprite in InterfaceArt.All)
            Assert.True(sprite.Paint(0.25f).Pixels.Any(static value => value > 0), $"{sprite.Name} is empty.");
    }

    private static void AssertAssets<TKey>(Func<TKey, object?> find)
        where TKey : struct, Enum
    {
        // Values below zero need no look and pass before find is asked.
        foreach (var key in Enum.GetValues<TKey>())
            Assert.True(Convert.ToInt32(key, System.Globalization.CultureInfo.InvariantCulture) < 0 || find(key) is not null, $"{typeof(TKey).Name}.{key} has no look.");
    }

    private static void AssertPictures<TKey>(Func<TKey, Sprite> find, params TKey[] except)
        where TKey : struct, Enum
    {
        foreach (var key in Enum.GetValues<TKey>().Except(except)) Assert.True(find(key) != Sprites.Missing, $"There is no picture for {typeof(TKey).Name}.{key}.");
    }
}
