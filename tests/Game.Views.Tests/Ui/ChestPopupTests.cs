/*
 * Plays through chests as a player would, by clicking the buttons of the popups on screen and
 * stepping the app while their animations run. The constructor clears old popups before it
 * attaches the view, and the tests then read the topmost popup from that view to see where a click
 * has led. They cover opening, the bonus for a film, the way from news to a chest, the layout of a
 * title and payment with points.
 */
namespace Brambleholt.Tests.Ui;

public sealed class ChestPopupTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public ChestPopupTests()
    {
        _park.Earn(CurrencyType.LevelUp, 9);
        // Events begin, and tell so.
        _park.Game.PopupManager.ClearAllPopups();
        // The view comes last, after the queue has been cleared, so no event popup lies above the
        // one a test asks for.
        _host = _park.ShowPopups();
    }

    public void Dispose() => _park.Dispose();

    /// <summary>Nobody waits longer than he likes.</summary>
    [Fact]
    public void A_chest_opens_at_a_tap_and_pays_once()
    {
        _park.Earn(CurrencyType.DiamondKey, 1);
        _park.Game.ChestManager.BuyChestWithKeys(_park.Game.ChestManager.GetChest(ChestType.Diamond)!);
        var popup = Assert.IsType<ChestPopup>(_host.TopPopup);
        // Without a tap the chest stays shut: after 40 steps no card has been dealt.
        _park.App.Step(times: 40);
        Assert.Empty(popup.Cards.Children);
        Hurry(popup);
        _park.App.StepUntil(() => popup.Cards.Children.Count > 0, 1.5f);
        // Each round taps and then runs six steps, until the buttons appear. The limit of 200
        // rounds keeps a chest that never finishes from hanging the test.
        for (var i = 0; i < 200 && !popup.Buttons.Active; i++)
        {
            Hurry(popup);
            _park.App.Step(times: 6);
        }

        var reward = popup.Request.Rewards.Reward;
        Assert.Equal(reward.DistinctRewardCount, popup.Cards.Children.Count);
        _park.App.Step(times: 30);
        // The cards may turn while they are dealt, but must have come to rest perfectly upright
        // after another 30 steps.
        Assert.All(popup.Cards.Children, static card => Assert.Equal(0f, card.LocalEuler.Z));
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        // The second click arrives while the popup is closing and must not pay again.
        popup.CollectButton.Click();
        popup.CollectButton.Click();
        Assert.Equal(reward.Currencies.Rewards.GetValue(CurrencyType.Cash), _park.Balance.GetValue(CurrencyType.Cash) - cash);
        Assert.True(popup.IsClosing);
    }

    [Fact]
    public void A_film_brings_one_thing_more_out_of_the_free_chest()
    {
        _park.App.Step(1f, 15);
        _park.Game.PopupManager.RequestSinglePopup(new ShopPopupRequest(ContentTab.Chests));
        var shop = Assert.IsType<ShopPopup>(_host.TopPopup);
        shop.Chests.Row.Children[0].AllBelow<OMBButton>().First(button => button.Node.Name == "Open").Click();
        _park.App.Step(times: 30);
        var popup = Assert.IsType<ChestPopup>(_host.TopPopup);
        _park.App.StepUntil(() => popup.Buttons.Active, 20f);
        // Counted only once the buttons are there, when the dealing is over. Counting earlier
        // would take a late card for the bonus.
        var things = popup.Cards.Children.Count;
        popup.BonusButton.Click();
        var film = Assert.IsType<FilmPopup>(_host.TopPopup);
        _park.App.StepUntil(() => !film.IsOpen, 20f);
        _park.App.StepUntil(() => popup.Buttons.Active, 20f);
        // The bonus adds a single card and its button disappears, so it cannot be asked for twice.
        Assert.Equal((things + 1, true, false), (popup.Cards.Children.Count, popup.Request.Rewards.BonusRewardGiven, popup.BonusButton.Node.Active));
    }

    [Fact]
    public void News_of_a_treasure_leads_to_the_shelf_and_on_to_its_chest_for_whoever_has_the_key()
    {
        ShowNews();
        Assert.IsType<ShopPopup>(_host.TopPopup).OnCloseClicked();
        _park.App.Step(times: 60);
        // Earning exactly the chest's cost, read from its properties, is what changes the
        // destination: the same news led to the shop before and leads to the chest's contents now.
        _park.Earn(CurrencyType.DiamondKey, _park.Game.ChestManager.GetChest(ChestType.Diamond)!.Properties.Cost.Value);
        ShowNews();
        var contents = Assert.IsType<ChestContentsPopup>(_host.TopPopup);
        Assert.Equal(ChestType.Diamond, contents.Request.Chest.ChestType);
        contents.Shell.CloseButton.Click();
        _park.App.Step(times: 60);
        Assert.IsType<ShopPopup>(_host.TopPopup);
    }

    /// <summary>
    /// Announces the treasure and follows its chest button. The 60 steps let the windows change,
    /// and the caller then judges which popup has come out on top.
    /// </summary>
    private void ShowNews()
    {
        var treasure = _park.Game.Properties.BuildingPropertiesList.GetBuildingProperties("founder")!;
        _park.Game.PopupManager.RequestSinglePopup(new LegendaryBuildingChestUnlockPopupRequest([treasure]));
        Assert.IsType<LegendaryBuildingChestUnlockPopup>(_host.TopPopup).ChestsButton.Click();
        _park.App.Step(times: 60);
    }

    [Fact]
    public void No_title_reaches_into_the_purse()
    {
        _park.Game.PopupManager.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        var popup = Assert.IsType<PersonalizedQuestsPopup>(_host.TopPopup);
        _park.App.Step(times: 60);
        var (title, purse) = (popup.Shell.Ribbon.RequireBox(), popup.Shell.Purse!.Node.RequireBox());
        // The two boxes belong to different nodes, so their edges are compared only after both are
        // turned into world coordinates. The title's top may touch the purse's bottom but not rise
        // above it.
        Assert.True(title.Node.ToWorld(new Vector3(0f, title.Rect.Top, 0f)).Y <= purse.Node.ToWorld(new Vector3(0f, purse.Rect.Bottom, 0f)).Y);
    }

    [Fact]
    public void What_may_be_in_a_chest_is_seen_before_it_is_paid_for()
    {
        var chest = _park.Game.ChestManager.GetChest(ChestType.Silver)!;
        _park.Game.PopupManager.RequestSinglePopup(new ChestContentsPopupRequest(chest));
        var popup = Assert.IsType<ChestContentsPopup>(_host.TopPopup);
        // Only rewards that can be given at present count, and one of them is not listed among the
        // others: six possible rewards would make five entries.
        Assert.Equal(chest.Properties.AllRewards.Count(_park.Game.ChestCandidates.CanGive) - 1, popup.Others.Node.Children.Count);
        _park.Earn(CurrencyType.WildlifeToken, _park.Game.ChestManager.GetStoreProduct(ChestType.Silver)!.Points.Value);
        // The first click leaves the popup standing and only the second one buys. The tokens
        // earned match the price, so a balance of 0 shows that all of it was taken.
        popup.PointsButton.Button.Click();
        Assert.Same(popup, _host.TopPopup);
        popup.PointsButton.Button.Click();
        _park.App.Step(times: 30);
        Assert.IsType<ChestPopup>(_host.TopPopup);
        Assert.Equal(0, _park.Balance.GetValue(CurrencyType.WildlifeToken));
    }

    /// <summary>
    /// Taps the touch area that lies directly in the popup's content. Single throws if there is no
    /// such node or more than one.
    /// </summary>
    private static void Hurry(ChestPopup popup) => popup.Shell.Content.Children.Single(node => node.Name == "Touch").Get<Button>()!.Click();
}
