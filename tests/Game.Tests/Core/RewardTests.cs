/*
 * Covers rewards from their making to their arrival: adding and subtracting them, saving and
 * reading them back, sorting, parsing them from server codes or pack data, and handing them out.
 * The arithmetic and parsing tests look at the Reward itself, while the others pay it into a fresh
 * TestPark and read the balance, cranes, level or warehouse. Names of kinds and levels come from
 * the park's real properties, so a change in that data can break these tests. Where unreadable
 * input is expected, the logged errors are taken and counted.
 */
namespace Brambleholt.Tests.Core;

public sealed class RewardTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Rewards_add_up_and_a_thing_more_than_there_is_takes_nothing_away()
    {
        var (tree, bush) = (_park.Kind<BuildingProperties>("appleTree"), _park.Kind<BuildingProperties>("roundBush"));
        var reward = new Reward(new CurrenciesRewardOption(Currency.CashCurrency(10)), new BuildingsRewardOption(tree, tree, bush));
        var sum = reward + new Reward(new CurrenciesRewardOption(Currency.CashCurrency(5), Currency.GoldCurrency(1)));
        // RewardCount takes a currency as one whatever its amount, and each building singly: cash,
        // gold, tree, tree and bush make 5. The distinct count joins the two trees and gives 4.
        Assert.Equal((15L, 5, 4), (sum.Currencies.Rewards.GetValue(CurrencyType.Cash), sum.RewardCount, sum.DistinctRewardCount));
        // One of the two trees is taken off and the other stays. The lavender is not in the sum,
        // so subtracting it changes nothing and must not leave a negative count.
        var rest = sum - new Reward(new BuildingsRewardOption(tree, _park.Kind<BuildingProperties>("lavender")));
        Assert.Equal([tree, bush], rest.Buildings.Rewards);
        // A currency with the amount 0 does not make a reward worth giving.
        Assert.True(new Reward(new CurrenciesRewardOption(Currency.CashCurrency(0))).IsEmpty);
    }

    [Fact]
    public void A_reward_is_there_again_without_what_the_game_no_longer_knows()
    {
        var tree = _park.Kind<BuildingProperties>("appleTree");
        var node = new Reward(new CurrenciesRewardOption(Currency.CashCurrency(7)), new BuildingsRewardOption(tree, tree)).Serialize();
        // The saved list is overwritten with a key that no building kind has. Reading must drop
        // just that entry, keep both trees around it and log a single error.
        node.GetStorageDict("Buildings").SetCollection("Buildings", ["appleTree", "gone", "appleTree"]);
        var read = new Reward(node, _park.Game.Properties);
        Assert.Equal((7L, 2), (read.Currencies.Rewards.GetValue(CurrencyType.Cash), read.Buildings.GetCount(tree)));
        Assert.Single(_park.App.TakeErrors());
    }

    [Fact]
    public void Money_that_the_order_does_not_name_comes_last()
    {
        var order = new RewardOrder(["Animal"], [CurrencyType.Gold, CurrencyType.Cash]);
        var bush = _park.Kind<BuildingProperties>("roundBush");
        var reward = new Reward(
            new CurrenciesRewardOption(new Currency(CurrencyType.Soap, 3), Currency.CashCurrency(5), Currency.GoldCurrency(1)), new BuildingsRewardOption(bush));
        // Gold comes before cash because the order lists them so, not because of how the reward
        // was put together. Soap was given first but is not listed, so it goes behind both.
        Assert.Equal([bush, Currency.GoldCurrency(1), Currency.CashCurrency(5), new Currency(CurrencyType.Soap, 3)], order.Sort(reward));
    }

    /// <summary>
    /// Halves are rounded to the even number: 5 * 1.5 = 7.5 becomes 8, but 3 * 1.5 = 4.5 becomes 4.
    /// Rounding halves up would fail on the last case.
    /// </summary>
    [Theory]
    [InlineData(10, 15)]
    [InlineData(5, 8)]
    [InlineData(3, 4)]
    public void Only_experience_is_multiplied(long xp, long expected)
    {
        var reward = new Reward(new CurrenciesRewardOption(new Currency(CurrencyType.XP, xp), Currency.GoldCurrency(10)));
        // The gold is compared as a difference, since a new park may already own some. XP is
        // compared as it stands, which relies on a new park having none.
        var gold = _park.Balance.GetValue(CurrencyType.Gold);
        _park.Game.RewardDistributor.AddPendingReward(reward, new RewardOrigin(CurrenciesEarnedReason.Quest, XpMultiplier: 1.5m));
        Assert.Equal((expected, 10L), (_park.Balance.GetValue(CurrencyType.XP), _park.Balance.GetValue(CurrencyType.Gold) - gold));
    }

    [Theory]
    [InlineData(CurrencyType.Cash, 1)]
    [InlineData(CurrencyType.PurpleGem, 4)]
    [InlineData(CurrencyType.GreenGem, 12)]
    [InlineData(CurrencyType.ResearchToken, 25)]
    [InlineData(CurrencyType.Soap, 8)]
    public void Chance_gives_nobody_what_he_has_no_use_for(CurrencyType currency, int firstLevel)
    {
        var sanitizer = new CurrencyRewardLevelSanitizer(_park.Game.GameState, _park.Game.Properties.BuildingPropertiesList);
        if (firstLevel > 1)
        {
            // Brings the park to the level just below the first valid one, where the currency must
            // still be refused. With a first level of 1 there is nothing below, so this half is
            // left out.
            _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(firstLevel - 1));
            Assert.False(sanitizer.IsValidReward(currency));
        }

        // Earns only what is missing after the first half, so that the total lands exactly on the
        // threshold of the level and not beyond it.
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(firstLevel) - _park.Balance.GetValue(CurrencyType.XP));
        Assert.True(sanitizer.IsValidReward(currency));
    }

    [Fact]
    public void Cranes_and_levels_become_what_they_stand_for()
    {
        var (cranes, level) = (_park.Game.CraneManager.TotalWorkerCount, _park.Game.GameState.Level);
        _park.Earn(CurrencyType.Crane, 1);
        _park.Earn(CurrencyType.TempCrane, 2);
        _park.Earn(CurrencyType.LevelUp, 1);
        // One lasting crane and two temporary ones raise the worker count by 3. Temporary cranes
        // and level-ups are used up as they are earned, hence the zero balances afterwards.
        Assert.Equal((cranes + 3, level + 1), (_park.Game.CraneManager.TotalWorkerCount, _park.Game.GameState.Level));
        Assert.Equal((0L, 0L), (_park.Balance.GetValue(CurrencyType.TempCrane), _park.Balance.GetValue(CurrencyType.LevelUp)));
    }

    /// <summary>
    /// The reason follows from the currency that is bought, not from the price, which is one gold
    /// in every case. A bought currency without a reason of its own falls back to
    /// CurrencyDealUnknown.
    /// </summary>
    [Theory]
    [InlineData("Fish", CurrenciesSpentReason.CurrencyDealFish)]
    [InlineData("Ticket", CurrenciesSpentReason.CurrencyDealTickets)]
    [InlineData("zebraCard", CurrenciesSpentReason.CurrencyDealCards)]
    [InlineData("PurpleGem", CurrenciesSpentReason.CurrencyDealUnknown)]
    public void A_deal_says_what_its_price_was_spent_on(string currency, CurrenciesSpentReason expected)
    {
        var heard = new List<CurrenciesSpentReason>();
        _park.Game.GameState.CurrenciesSpentEvent += (_, reasons) => heard.AddRange(reasons);
        var deal = PropertiesFileParser.ParsePropertyFileFormat($"deal.cost = Gold,1\ndeal.profit = {currency},2\ndeal.dealType = Buy").GetPropertyDictionary("deal");
        // The purchase goes through only because a new park owns at least the one gold it costs.
        // The balance of 2 below likewise relies on the park starting with none of the bought
        // currency.
        Assert.True(new CurrencyDealOptionProperties(deal).TryBuy(_park.Game.GameState, _park.Game.EventDirector));
        Assert.Equal([expected], heard);
        Assert.Equal(2L, _park.Balance.GetValue(currency));
    }

    [Fact]
    public void Codes_from_a_server_give_what_can_be_read_of_them()
    {
        var catalogue = _park.Game.Properties;
        // Codes of the same kind add up, so G10 and G5 make 15. Some codes begin with another one:
        // PGE3 must not be taken for PG, and X5 must not add to the 30 of XP30.
        var reward = RewardCodes.ParseFromServer("G10,G5,PGE3,PG3,BappleTree,X5,XP30", catalogue);
        Assert.Equal((15L, 3L, 3L, 30L), (Amount("Gold"), Amount("GenderPotion"), Amount("PurpleGem"), Amount("XP")));
        Assert.Equal("appleTree", Assert.Single(reward.Buildings.Rewards).BaseKey);

        reward = RewardCodes.ParseFromServer("C7,Q1,Gmany,Bgone,", catalogue);
        // Q1, Gmany and Bgone cannot be read, yet C7 still counts. Errors are taken here for the
        // first time, so the 4 covers everything logged since the start of the test, the first
        // parse included.
        Assert.Equal((7L, 4), (Amount("Cash"), _park.App.TakeErrors().Length));

        // Entries of the message that are no gifts, such as messagetype, are passed over and do
        // not add to the count.
        reward = RewardCodes.ParseFromMessage(new Dictionary<string, string> { ["GiftCash"] = "50", ["messagetype"] = "gift" }, catalogue);
        Assert.Equal((50L, 1), (Amount("Cash"), reward.RewardCount));

        // Reads the captured variable, so each assertion sees the reward that was assigned last.
        long Amount(string name) => reward.Currencies.Rewards.GetValue(name);
    }

    [Fact]
    public void A_pack_holds_everything_that_its_data_names_and_waits_in_the_warehouse()
    {
        var properties = _park.Game.Properties;
        IPropertyDictionaryRoot root = PropertiesFileParser.ParsePropertyFileFormat("""
            contentPacks.contentSorting = [Animal]
            contentPacks.premiumShopUnlockLevel = 10
            spring.type = contentPack
            spring.contentPackEventType = SpringFeverBundle
            spring.small.type = contentPackVariant
            spring.small.iap = spring_small
            spring.small.currencies = [Gold,5]
            spring.small.buildings = [appleTree,appleTree]
            spring.small.animals = [meerkat.adultMale]
            spring.small.habitatObjects = [rubberBall]
            spring.small.walkerUnlockType = SpringFeverBundle
            gardener.type = walker
            gardener.enabled = true
            gardener.walkerType = Pedestrian
            gardener.gender = Female
            gardener.role = Guest
            gardener.unlockType = SpringFeverBundle
            """);
        // The walkers come from the same text and must be read before the packs, whose constructor
        // takes them to resolve walkerUnlockType.
        var walkers = new WalkerPropertiesList(root.GetPropertyDictionariesWithType(WalkerProperties.PropertiesTypeKey, section => new WalkerProperties(section)));
        var packs = new ContentPacksProperties(root, properties.BuildingPropertiesList, properties.HabitatGridObjectPropertiesList, walkers);
        var variant = packs.GetContentPackVariant(variant => variant.IAPGameProductName == "spring_small")!;
        // Gold, two trees, the meerkat, the ball and the walker unlock make 6. The variant names a
        // store product and no price in currency, so its cost is invalid.
        Assert.Equal((6, false), (variant.Reward.RewardCount, variant.CurrencyCost.IsValid));
        Assert.Null(packs.GetProperties("autumn"));

        _park.Game.RewardDistributor.AddPendingReward(variant.Reward, new RewardOrigin(CurrenciesEarnedReason.IAP));
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        // Looked at only after an absence, so the unlock and the warehouse slots must have
        // outlasted it. The unlock has to reach every island, not just the current one.
        Assert.All(_park.Game.IslandsManager.Islands, island => Assert.Equal(WalkerUnlockType.SpringFeverBundle, island.WalkerManager.UnlockedWalkers));
        Assert.Equal(2, _park.Game.WarehouseManager.BuildingSlots.Count());
        // The animal and the ball share one list of slots, and the animal is expected first.
        Assert.Equal(["meerkat.adultMale", "rubberBall"], _park.Game.WarehouseManager.HabitatObjectSlots.Select(slot => slot.HabitatGridObjectProperties!.FullBaseKey));
    }

    /// <summary>
    /// The chance is divided by the total and rounded to two digits. 1 / 8 = 0.125 lies exactly
    /// halfway and goes to the even 0.12, not to 0.13.
    /// </summary>
    [Theory]
    [InlineData(1f, 3f, 0.33f)]
    [InlineData(2f, 3f, 0.67f)]
    [InlineData(1f, 8f, 0.12f)]
    public void Chances_are_told_in_whole_hundredths(float chance, float total, float told)
    {
        IPropertyDictionaryRoot root = PropertiesFileParser.ParsePropertyFileFormat(FormattableString.Invariant(
            $"box.Gold.type = rewardCurrencyItem\nbox.Gold.isEnabled = true\nbox.Gold.chance = {chance}\nbox.Gold.minAmount = 1\nbox.Gold.maxAmount = 2"));
        var item = Assert.Single(root.GetPropertyDictionary("box").GetAllNestedPropertyDictionariesWithType(
            CurrencyRewardItemProperties.PropertiesTypeKey, section => new CurrencyRewardItemProperties(section)));
        item.UpdateVisualChance(total);
        // An amount of up to 2 still counts as one kind of thing, so the diversity stays 1.
        Assert.Equal((told, CurrencyType.Gold, 1), (item.ActualChance, item.CurrencyType, item.MaxDiversityAmount));
    }
}
