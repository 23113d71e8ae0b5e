/*
 * Follows the first research project from its start to the building it unlocks, and checks the
 * gold spent on better odds. The constructor gives the park the level, tokens and gold that the
 * tests draw on. A try runs in a fixed order: start, let time pass, read the result, confirm it;
 * only then can the next one start.
 */
namespace Brambleholt.Tests.World;

public sealed class ResearchTests : IDisposable
{
    private readonly TestPark _park = new();

    public ResearchTests()
    {
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(26));
        _park.Earn(CurrencyType.ResearchToken, 100);
        _park.Earn(CurrencyType.Gold, 100);
    }

    /// <summary>
    /// Looked up on each use, so the checks after time away read what the manager holds then.
    /// </summary>
    private Research First => _park.Game.ResearchManager.Research[0];

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Plans_fail_until_they_work_and_open_the_coaster_at_any_level()
    {
        var coaster = First.Properties.Building;
        Assert.Equal(0, _park.Game.BuildingsManager.GetBuildingLimit(coaster));
        for (var tries = 0; !First.IsUnlocked; tries++)
        {
            // Kept from before the try, because a failure must leave the next chance higher than
            // this.
            var chance = First.Chance;
            Assert.True(First.TryStart());
            Assert.False(First.TryStart());
            _park.ComeBackAfter(TimeSpan.FromDays(1.0));
            _park.App.Step(times: 3);
            Assert.True(First.HasResult);
            Assert.True(First.State == ResearchProcessState.Successful || First.Chance > chance);
            First.ConfirmResult();
            // Counting from 0, this allows four tries at most, so rising chances must succeed by
            // then.
            Assert.InRange(tries, 0, 3);
        }

        _park.ComeBackAfter(TimeSpan.FromMinutes(1.0));
        Assert.Equal((true, 1), (First.IsUnlocked, _park.Game.BuildingsManager.GetBuildingLimit(First.Properties.Building)));
    }

    [Fact]
    public void Better_chances_are_paid_for_and_given_back_when_nothing_was_tried()
    {
        var (price, gold, chance) = (First.Properties.PurchaseOptions[0], _park.Balance.GetValue(CurrencyType.Gold), First.Chance);
        for (var i = 0; i < 2; i++) Assert.True(First.TryRaiseChance(price));
        // Two raises cost twice the price, and taking them back must restore both gold and chance.
        Assert.Equal(gold - 2 * price.Value, _park.Balance.GetValue(CurrencyType.Gold));
        First.TakeBackChance();
        Assert.Equal((gold, chance), (_park.Balance.GetValue(CurrencyType.Gold), First.Chance));

        while (First.CanRaiseChance)
        {
            var promised = First.Chance + First.ChanceIncrease;
            Assert.True(First.TryRaiseChance(price));
            // Compared to three decimals, since the chance is a sum of floats; the last step must
            // still land on exactly 1.
            Assert.Equal(promised, First.Chance, 3);
        }

        Assert.Equal(1f, First.Chance);
        Assert.False(First.TryRaiseChance(price));
        Assert.True(First.TryStart());
        // Once the try has started the raises are spent, so this call must leave the chance at 1.
        First.TakeBackChance();
        Assert.Equal(1f, First.Chance);
    }
}
