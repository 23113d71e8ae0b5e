/*
 * Checks which ranges a park shows in which mode of play, by asking the GameplayModeManager of a
 * running TestPark. The answer depends on the mode, on what was switched on in it, on the building
 * in hand and on whether the tiles are hidden. The tests bring these about by starting and
 * cancelling a building, by changing the balance data before a restart, or by setting the mode
 * directly.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Tests.Core;

public sealed class GameplayModeTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// Looked up at each use, so that after a Restart the manager asked is that of the game the
    /// park then holds.
    /// </summary>
    private GameplayModeManager Modes => _park.Game.GameplayModeManager;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Placing_shows_what_concerns_the_building_in_hand_and_ends_with_it()
    {
        // Switched on before building begins, to see that it is off in BuildMode and comes back
        // without another toggle.
        Modes.ToggleRangeType(ActiveRangeType.ZookeeperProvision);
        var kind = _park.Kind<BuildingProperties>("lemonadeStand");
        _park.Island.BuildingBuilder.StartBuilding(
            new ShopBuildingBuilderRequest(kind, _park.Game.BuildingsManager.GetConstructionCost(kind).DiscountedCurrency, 0, GridObjectObtainSource.ShopPurchase),
            _park.Island.Roads[0].Area.Index,
            moveCameraToTarget: false);
        Assert.Equal(GamePlayMode.BuildMode, Modes.ActiveGamePlayMode);
        // The stand in hand brings up the power range though nobody switched it on.
        Assert.Equal((true, false), (Modes.ShouldShowRange(ActiveRangeType.PowerGeneration, areTilesHidden: false), Modes.IsRangeTypeActive(ActiveRangeType.ZookeeperProvision)));
        _park.Island.BuildingBuilder.CancelProcess();
        Assert.Equal(GamePlayMode.Normal, Modes.ActiveGamePlayMode);
        Assert.True(Modes.IsRangeTypeActive(ActiveRangeType.ZookeeperProvision));
    }

    [Fact]
    public void Where_shops_need_no_power_nobody_is_shown_how_far_it_reaches()
    {
        // Must come before Restart, so that the new game reads the changed setting. Replace does
        // nothing when the text isn't found, so it has to match the file to the letter.
        Resources.Replace(
            PropertiesFileParser.PropertiesFileName,
            Resources.ReadText(PropertiesFileParser.PropertiesFileName)
                .Replace("powerGenerationEnabled = true", "powerGenerationEnabled = false"));
        _park.Restart(TimeSpan.Zero);
        _park.Island.BuildingBuilder.StartBuilding(
            new ShopBuildingBuilderRequest(
                _park.Kind<BuildingProperties>("windmill"), Currency.Invalid, 0, GridObjectObtainSource.ShopPurchase),
            GridIndex.Invalid,
            moveCameraToTarget: false);
        Assert.False(Modes.ShouldShowRange(ActiveRangeType.PowerGeneration, areTilesHidden: false));
    }

    [Fact]
    public void Ranges_are_switched_for_each_mode_and_seen_when_buildings_are_away()
    {
        Assert.False(Modes.CanToggleRangeType(ActiveRangeType.TrashCollector));
        Assert.True(Modes.CanToggleRangeType(ActiveRangeType.PowerGeneration));
        Modes.ToggleRangeType(ActiveRangeType.PowerGeneration);
        // In this mode a range that is switched on is still seen only while the tiles are hidden.
        Assert.Equal(
            (true, false),
            (Modes.ShouldShowRange(ActiveRangeType.PowerGeneration, areTilesHidden: true),
             Modes.ShouldShowRange(ActiveRangeType.PowerGeneration, areTilesHidden: false)));
        // Switches belong to a mode: power, switched on before, is off here, while the trash range
        // shows without any toggle.
        Modes.SetActiveMode(GamePlayMode.CleanTrashMode);
        Assert.Equal(
            (false, true), (Modes.IsRangeTypeActive(ActiveRangeType.PowerGeneration), Modes.ShouldShowRange(ActiveRangeType.TrashCollector, areTilesHidden: false)));
        // The current mode is neither of the two named, so the call changes nothing.
        Modes.SetActiveModeIfCurrentWasMode(GamePlayMode.PhotoMode, GamePlayMode.Normal);
        Assert.Equal(GamePlayMode.CleanTrashMode, Modes.ActiveGamePlayMode);
    }
}
