/*
 * Plays through the chests that lie on land for sale: the first holds a building, the twelve after
 * the level-up hold other things. Open unlocks land until a chest turns up and presses it, which
 * brings a popup; Found reads the rewards from that popup, and Collect takes them and closes it.
 * The two have to alternate, because Found accepts one open chest popup at the most.
 */
namespace Brambleholt.Tests.World;

public sealed class LandChestTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// Read anew from the current game on each use, so it also works after ComeBackAfter. It is
    /// null without a chest popup, and SingleOrDefault throws when two are open.
    /// </summary>
    private ChestRewards? Found => _park.Game.PopupManager.OpenedPopupRequests.OfType<ChestPopupRequest>().SingleOrDefault()?.Rewards;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void The_first_chest_on_an_island_hides_its_treasure_and_the_others_grow_with_the_park()
    {
        Open();
        var treasure = Assert.Single(Found!.Reward.Buildings.Rewards);
        Assert.Equal("owlOak", treasure.BaseKey);

        // Whoever leaves before he has collected it finds it next time.
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        _park.CloseGreeting();
        Assert.True(_park.Game.PopupManager.TellNext());
        Assert.Equal(treasure.BaseKey, Assert.Single(Found!.Reward.Buildings.Rewards).BaseKey);
        Collect();
        Assert.Equal(1, _park.Game.WarehouseManager.GetBuildingCount(slot => slot.BuildingProperties?.BaseKey == treasure.BaseKey));

        _park.Earn(CurrencyType.LevelUp, 14);
        for (var i = 0; i < 12; i++)
        {
            Open();
            var content = Found!.Reward;
            Assert.True(content.Buildings.IsEmpty);
            Assert.False(content.IsEmpty);
            var coins = content.Currencies.Rewards.GetValue(CurrencyType.Cash);
            // Coins may be missing, since a chest can hold something else, but where there are
            // some they have to be worth it at the new level.
            Assert.True(coins is 0 or > 400, $"{coins} coins at level {_park.Game.GameState.Level}");
            Collect();
        }
    }

    private void Collect()
    {
        _park.Game.ChestManager.ConsumeRewards(Found!);
        _park.Game.PopupManager.CloseAllOpenPopups();
        _park.App.Step(times: 3);
    }

    private void Open()
    {
        while (true)
        {
            // False sorts before true, so blocks with a chest come first. Without one, a plain
            // block is unlocked and the loop looks again at what is for sale; First throws once
            // nothing is.
            var land = _park.Island.ExpansionManager.BlocksForSale.OrderBy(static land => land.Chest is null).First();
            // Kept in a local, because land.Chest is null as soon as the chest has been pressed.
            var chest = land.Chest;
            land.Unlock();
            _park.App.Step(times: 3);
            if (chest is null) continue;
            Assert.True(chest.OnPressed());
            Assert.Null(land.Chest);
            return;
        }
    }
}
