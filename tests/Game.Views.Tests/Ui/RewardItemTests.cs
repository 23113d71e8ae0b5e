/*
 * Builds the cards for one mixed reward and compares their names in order, so a lost card and a
 * changed ranking both fail the same check.
 */
namespace Brambleholt.Tests.Ui;

public sealed class RewardItemTests
{
    [Fact]
    public void Everything_in_a_reward_has_its_card_and_the_rarest_comes_first()
    {
        using var park = new TestPark();
        SampleArt.Register();
        var things = park.Game.Properties.HabitatGridObjectPropertiesList;
        var tree = park.Kind<BuildingProperties>("appleTree");
        // Gold is given with amount 0 and the apple tree twice. The expected names hold no Gold
        // and a single appleTree, so an empty amount gets no card and equal buildings share one.
        var cards = RewardItemView.BuildAll(new Reward(
            new CurrenciesRewardOption(Currency.GoldCurrency(0), Currency.CashCurrency(5), new Currency("zebra.Card", 3)),
            new WalkersRewardOption(park.Game.Properties.WalkersProperties.WalkerPropertiesList.GetWalkerProperties("guest01")!),
            new HabitatObjectsRewardOption(things.GetHabitatObjectProperties("rubberBall")!),
            new BuildingsRewardOption(tree, tree),
            new AnimalsRewardOption(things.GetAnimalProperties("meerkat.adultMale")!)), park.Game.Properties);
        Assert.Equal(["guest01", "meerkat.adultMale", "rubberBall", "zebra.Card", "appleTree", "Cash"], cards.Select(card => card.Name));
    }
}
