/*
 * Covers what meets a player who returns: the daily bonus, the choice of presents that the
 * homecoming view tells of itself, and babies that have grown up meanwhile. The PopupManager holds
 * the requests and the host from ShowPopups holds their views, so the tests click on the host and
 * read the outcome from the manager. Steps between the two give the views time to follow.
 */
namespace Brambleholt.Tests.Ui;

public sealed class GreetingTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_comes_home_is_in_his_park_when_he_has_his_gift(bool isHomecoming)
    {
        var (host, popups, gifts) = (_park.ShowPopups(), _park.Game.PopupManager, _park.Game.DailyBonusManager);
        popups.CloseAllPopups(instant: true);
        // Nobody has opened the gifts of the days before.
        for (var day = 0; day < 3; day++) gifts.Week.BeginAnew();
        popups.RequestSinglePopup(new DailyBonusPopupRequest(isHomecoming));
        _park.App.Step(times: 60);
        Assert.IsType<DailyBonusPopup>(host.TopPopup).OpenButton.Click();
        _park.App.Step(times: 3 * 60);
        Assert.IsType<ReceiveRewardPopup>(host.TopPopup).OnBackButtonPressed();
        _park.App.Step(times: 60);
        Assert.False(gifts.IsAnyDue);
        // After the gift is put away, a homecoming must have closed the bonus popup too, while one
        // opened in the ordinary way is still there.
        Assert.Equal(!isHomecoming, popups.IsPopupOpened<DailyBonusPopupRequest>());
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(9, false)]
    public void A_heap_of_presents_has_a_window_of_its_own(int kinds, bool isInGreeting)
    {
        CurrencyType[] types =
        [
            CurrencyType.Gold, CurrencyType.Cash, CurrencyType.Shovel, CurrencyType.SilverKey, CurrencyType.GoldKey, CurrencyType.DiamondKey,
            CurrencyType.PurpleGem, CurrencyType.GreenGem, CurrencyType.OrangeGem,
        ];
        // Take cuts the list from the front: 1 gives gold alone, 9 gives the whole list. The limit
        // between the two is not pinned down here.
        var reward = new Reward(new CurrenciesRewardOption([.. types.Take(kinds).Select(static type => new Currency(type, 10))]));
        var present = new ReceiveRewardPopupRequest(reward, CurrenciesEarnedReason.AdventureLandEvent, WarehouseSource.Unknown) { DistributeRewards = false };
        Assert.Equal(isInGreeting, HomecomingView.Tells(present));
    }

    [Fact]
    public void Whoever_has_asked_for_his_grown_babies_is_not_asked_once_more()
    {
        _park.ReachLevel(12);
        _park.Open<HabitatBuilding>("savannaMeadow");
        for (var i = 0; i < 2; i++) TestPark.Reveal((Animal)_park.MoveIn("meerkat.babyFemale"));
        _park.ComeBackAfter(TimeSpan.FromDays(3));
        // Both babies must count as grown before the popups are shown, or the bonus popup would
        // have no such news to click on.
        _park.App.StepUntil(() => TimeAway.Read(_park.Game).GrownBabies == 2);
        var (host, popups) = (_park.ShowPopups(), _park.Game.PopupManager);
        _park.App.Step(times: 60);
        Assert.IsType<DailyBonusPopup>(host.TopPopup).News.Node.GetBelow<Button>()!.Click();
        _park.App.Step(times: 60);
        Assert.IsType<AnimalsMaturePopupRequest>(popups.TopPopupRequest);
        popups.CloseAllOpenPopups(instant: true);

        var heard = new List<Type>();
        // Listening begins after the player has seen the grown babies once, so heard holds just
        // what TellNext opens from here on. The loop closes each popup at once and ends when
        // TellNext has nothing left.
        popups.PopupOpenedEvent += request => heard.Add(request.GetType());
        while (popups.TellNext()) popups.CloseAllOpenPopups(instant: true);
        Assert.DoesNotContain(typeof(AnimalsMaturePopupRequest), heard);
    }

    [Fact]
    public void Whoever_has_grown_up_in_a_window_of_his_own_is_big_in_the_row_too()
    {
        _park.ReachLevel(12);
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        var babies = Enumerable.Range(0, 2).Select(_ => (Animal)_park.MoveIn("meerkat.babyFemale")).ToArray();
        foreach (var baby in babies) TestPark.Reveal(baby);
        // Steps of 60 are taken until the baby is due. The cast drops the fraction and the 2 makes
        // up for it with one step to spare: with 150 left, 2.5 becomes 2, and 4 steps cover 240.
        _park.App.Step(60f, (int)(babies[0].MaturingModule!.TimeLeftUntilMature / 60.0) + 2);
        var card = new GrownBabyCard(babies[0]);
        var sign = card.Node.Find("Sex")!.Get<Picture>()!;
        Assert.Equal(CategoryBadges.GetSign(babies[0].Properties), sign.Sprite);
        var grown = home.MatureAnimal(babies[0], _park.Game.WarehouseManager)!;
        // The card was made for the baby, and MatureAnimal hands back the grown animal. Refresh
        // has to find the grown one by itself, as nobody passes it to the card.
        card.Refresh();
        Assert.Equal(CategoryBadges.GetSign(grown.Properties), sign.Sprite);
    }
}
