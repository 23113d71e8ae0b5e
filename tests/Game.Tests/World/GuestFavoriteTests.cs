/*
 * Tracks a guest's favourite food place, ride and animal while such things open, move and go. The
 * constructor raises money and level and picks one guest, whose favourites are looked up by the
 * reason for anger that their loss would give. CurrentFavorite holds what is there now and turns
 * null when it has gone, while DesiredObject keeps the wish.
 */
namespace Brambleholt.Tests.World;

/// <summary>Guests hear at once what opens in the park, and what they came for is missed when it has gone.</summary>
public sealed class GuestFavoriteTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly GuestWalker _guest;

    public GuestFavoriteTests()
    {
        _park.Earn(CurrencyType.Cash, 10_000_000);
        _park.Game.GameState.EarnLevels(9, FlyingCurrenciesData.Default);
        _guest = _park.Island.WalkerSpawnerManager.FindWalker<GuestWalker>()!;
    }

    public void Dispose() => _park.Dispose();

    [Fact]
    public void What_he_wished_for_delights_him_and_is_missed_when_it_goes()
    {
        var favorite = Find(WalkerEmotionAngryReason.RemovedFavoriteFoodFacility);
        Assert.Null(favorite.CurrentFavorite);
        var wish = favorite.DesiredObject!;
        var delighted = 0;
        // Subscribed before the stand opens, as the change of emotion comes with the opening.
        _guest.EmotionChangedEvent += () => delighted++;
        var stand = _park.Open<FacilityBuilding>(wish.BaseKey);
        Assert.Equal((1, wish), (delighted, favorite.CurrentFavorite));

        stand.Destroy();
        _park.App.Step();
        Assert.Equal((null, wish), (favorite.CurrentFavorite, favorite.DesiredObject));
    }

    [Fact]
    public void A_ride_delights_with_its_first_stage()
    {
        _park.Open<Building>("windmill");
        var ride = _park.Open<AttractionBuilding>("leafCarousel");
        var favorite = Find(WalkerEmotionAngryReason.RemovedFavoriteAttraction);
        Assert.Null(favorite.CurrentFavorite);
        // An open ride without a stage is no favourite yet; the first upgrade makes it one.
        ride.StagesModule.UpgradeImmediately();
        Assert.Equal(ride.BaseKey, favorite.CurrentFavorite?.BaseKey);
    }

    [Fact]
    public void Animals_are_missed_when_the_last_has_left_but_not_while_it_moves()
    {
        var favorite = Find(WalkerEmotionAngryReason.RemovedFavoriteAnimal);
        var (old, other) = (_park.Open<HabitatBuilding>("savannaMeadow"), _park.Open<HabitatBuilding>("savannaMeadow"));
        var animal = _park.MoveIn("meerkat.adultMale", old);
        animal.FinishRevealingObject();
        var meerkats = favorite.CurrentFavorite;
        Assert.NotNull(meerkats);

        // Between these two calls the animal is in no habitat. No step runs in between, and the
        // favourite is unchanged after the next steps, so a move does not pass for a departure.
        old.RemoveHabitatObject(animal);
        other.AddHabitatObject(animal);
        _park.App.Step(times: 2);
        Assert.Equal(meerkats, favorite.CurrentFavorite);

        Assert.True(other.StoreObject(animal, _park.Game.WarehouseManager));
        _park.App.Step(times: 2);
        Assert.Equal((null, meerkats), (favorite.CurrentFavorite, favorite.DesiredObject));

        // No step follows before the check, so the return has to be noticed within this call.
        old.AddHabitatObject(animal);
        Assert.Equal(meerkats, favorite.CurrentFavorite);
    }

    [Fact]
    public void Nobody_minds_the_state_of_a_shop_that_is_gone()
    {
        var shop = _park.Open<FacilityBuilding>("lemonadeStand");
        // The anger points at this very shop. Once it is in the warehouse the problem has lost its
        // cause, and the guest is happy again within two steps.
        _guest.UpdateEmotion(WalkerEmotionType.Angry, new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.UnpoweredBuilding, shop));
        Assert.True(shop.TryMoveToWarehouse(_park.Game.WarehouseManager));
        _park.App.Step(times: 2);
        Assert.Equal(WalkerEmotionType.Happy, _guest.CurrentEmotion!.EmotionType);
    }

    private GuestWalkerFavoriteObject Find(WalkerEmotionAngryReason reason) => _guest.FavoriteObjects.Single(kind => kind.LossReason == reason);
}
