/*
 * Gives out daily gifts along two rows, a seven-day week and a set of milestones, and pays them
 * through the reward distributor when they are collected. A lapsed day reaches OnDayLapsed from
 * the base class, which moves both rows on and asks for the popup. The rows keep their own day and
 * gifts; this class makes the gifts for them, drawing from the properties when a row begins.
 * Collect takes a gift from a row and pays it, and CollectAll repeats that until nothing is due.
 * Release has to be called to drop the level-up subscription.
 */
namespace Brambleholt.Quests;

/// <summary>
/// Something for everybody who comes by: seven gifts for seven days in a row, and larger ones for every so many days, whenever
/// they were. A gift is paid when it is opened; one that nobody has opened is offered again.
/// </summary>
public sealed class DailyBonusManager : DailyManager, IReleasable
{
    private const string WeekKey = "RewardsModule";
    private const string MilestonesKey = "ProgressModule";
    private const int PlainDays = 6;

    private readonly bool _isAtHome;
    private readonly StorageDictionary _storage;
    private readonly Properties _properties;
    private readonly GameState _gameState;
    private readonly GameStats _gameStats;
    private readonly PopupManager _popupManager;
    private readonly RewardDistributor _rewards;
    private readonly CurrencyRewardLevelSanitizer _sanitizer;

    /// <param name="isAtHome">Other people's gifts are theirs.</param>
    public DailyBonusManager(
        StorageDictionary storage,
        Properties properties,
        GameState gameState,
        GameStats gameStats,
        PopupManager popupManager,
        RewardDistributor rewards,
        CurrencyRewardLevelSanitizer sanitizer,
        RoutineRunner routineRunner,
        bool isAtHome) : base(storage, routineRunner)
    {
        _isAtHome = isAtHome;
        (_storage, _properties, _gameState, _gameStats) = (storage, properties, gameState, gameStats);
        (_popupManager, _rewards, _sanitizer) = (popupManager, rewards, sanitizer);
        Week = new DailyGiftTrack(storage.GetStorageDict(WeekKey), properties, MakeWeek);
        Milestones = new DailyGiftTrack(storage.GetStorageDict(MilestonesKey), properties, () => Numbers.Milestones.Select(MakeMilestone));
        // Both rows have to exist before this, since a lapsed day ends in Advance, which uses
        // them. MakeWeek reads Week too, which works because a row calls its maker only when it
        // begins, not in its constructor.
        TryLapseDay();
        StartLapseDayRoutine();
        gameState.VisuallyLevelledUpEvent += OnLevelledUp;
        // Gifts left from an earlier visit are due even when no day has lapsed, so the popup is
        // asked for here as well.
        TryOpenPopup();
    }

    public DailyGiftTrack Week { get; }

    public DailyGiftTrack Milestones { get; }

    public bool IsUnlocked => _isAtHome && _properties.FeatureFlagProperties.DailyBonusEnabled && _gameState.Level >= Numbers.UnlockLevel;

    public bool IsAnyDue => IsUnlocked && (Week.Due ?? Milestones.Due) is not null;

    private bool HasFilmGifts => _properties.FeatureFlagProperties.DailyBonusVideoEnabled;

    private DailyBonusProperties Numbers => _properties.DailyBonusProperties;

    /// <summary>There is one more for a film, once for each day's gift.</summary>
    public bool HasFilmGift { get; private set; }

    /// <summary>Whoever opens today's gift may have the one more with it.</summary>
    public bool OffersFilmGift => HasFilmGift || HasFilmGifts && IsUnlocked && Week.Due is not null;

    /// <summary>Pays the gift that is due, and answers what it was.</summary>
    public DailyGift? Collect(DailyGiftTrack track)
    {
        if (track.Take() is not { } gift) return null;
        // A flag and not a counter: two week gifts collected in a row still leave one film gift.
        // The offer also survives when a milestone is collected after it.
        HasFilmGift |= track == Week && HasFilmGifts;
        _rewards.AddPendingReward(gift.Reward, new RewardOrigin(CurrenciesEarnedReason.DailyBonus, WarehouseSource.DailyBonus, EarnSource: gift, FlyingCurrencyAmount: 1));
        return gift;
    }

    /// <summary>Pays everything that is due, also what nobody opened on the days before.</summary>
    public IReadOnlyList<DailyGift> CollectAll()
    {
        // The week's gifts go first, then the milestones'. Each Collect takes a gift out of what
        // is due, so the loop ends when both rows answer null.
        var gifts = new List<DailyGift>();
        while ((Collect(Week) ?? Collect(Milestones)) is { } gift) gifts.Add(gift);
        return gifts;
    }

    /// <summary>The film has been watched.</summary>
    public Reward? CollectFilmGift()
    {
        if (!HasFilmGift) return null;
        // Cleared before paying, so a second call gets null and pays nothing.
        HasFilmGift = false;
        var reward = new Reward(new CurrenciesRewardOption(Draw(Numbers.DailyRewards, 1)));
        _rewards.AddPendingReward(reward, new RewardOrigin(CurrenciesEarnedReason.DailyBonus, WarehouseSource.DailyBonus, FlyingCurrencyAmount: 1));
        return reward;
    }

    public void Release() => _gameState.VisuallyLevelledUpEvent -= OnLevelledUp;

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(WeekKey, Week);
        _storage.Set(MilestonesKey, Milestones);
        return _storage;
    }

    protected override void OnDayLapsed(TimeSpan timeSinceLapse)
    {
        if (!IsUnlocked) return;
        Advance(timeSinceLapse);
        TryOpenPopup();
    }

    private void Advance(TimeSpan timeSinceLapse)
    {
        // Milestones move one day for each call, however long the gap was. The week moves on only
        // below 1.0: after 0.4 days it goes from day 3 to day 4, after 1.5 it is back at day 1.
        // When its Advance answers true, the seven days were run through, and that counts as a
        // completed streak.
        Milestones.Advance();
        // Whoever has missed a whole day begins again.
        if (Week.Gifts.Count == 0 || timeSinceLapse.TotalDays >= 1.0) Week.BeginAnew();
        else if (Week.Advance()) _gameStats.DailyRewardStreakCompleted();
    }

    private void TryOpenPopup()
    {
        // The constructor and OnDayLapsed may both come here for the same gifts, so a popup
        // already requested is not asked for again.
        if (IsAnyDue && !_popupManager.IsPopupRequested<DailyBonusPopupRequest>()) _popupManager.RequestSinglePopup(new DailyBonusPopupRequest());
    }

    /// <summary>The level that brings the gifts has much to tell already: the first one waits for the next visit.</summary>
    private void OnLevelledUp(int level)
    {
        // An empty week means that no gifts have been made yet; once it is filled, later level-ups
        // do nothing here. The span has no effect, as an empty week begins anew in any case.
        if (IsUnlocked && Week.Gifts.Count == 0) Advance(TimeSpan.Zero);
    }

    private IEnumerable<DailyGift> MakeWeek()
    {
        // Still the old row: BeginAnew replaces Gifts only after this sequence has run to its end.
        // With three entries in FirstWeek, the very first row takes days 1 to 3 from them in order
        // and draws days 4 to 6 from DailyRewards.
        var isFirst = Week.Gifts.Count == 0;
        for (var day = 1; day <= PlainDays; day++)
        {
            var pool = isFirst && day <= Numbers.FirstWeek.Count ? [Numbers.FirstWeek[day - 1]] : Numbers.DailyRewards;
            yield return new DailyGift(day, new Reward(new CurrenciesRewardOption(Draw(pool, 1))), GiftBoxType.BluePink);
        }

        yield return new DailyGift(PlainDays + 1, new Reward(new CurrenciesRewardOption(Draw(Numbers.DailyRewards, Numbers.DaySevenRewardTotal))), Numbers.DaySevenGiftBox);
    }

    private DailyGift MakeMilestone(DailyBonusMilestoneProperties milestone)
    {
        // Building, animal and habitat object are drawn independently, and a null from the chance
        // or from Pick leaves that option empty. A building costs one of the currencies, the other
        // two do not: with NumberOfRewards 3 and a building there are up to 2.
        var (buildings, residents) = (_properties.BuildingPropertiesList, _properties.HabitatGridObjectPropertiesList);
        var building = milestone.Building.Draw()
            ? Pick(milestone.Building, buildings.GetBuildings(GridObjectAvailability.DailyBonus, milestone.BuildingType), one => one.BuildingRarity) : null;
        var animal = milestone.Animal.Draw()
            ? Pick(
                milestone.Animal, residents.GetHabitatGridObjects<AnimalProperties>(GridObjectAvailability.DailyBonus), one => one.Rarity)
            : null;
        var thing = milestone.HabitatObject.Draw()
            ? Pick(milestone.HabitatObject, residents.GetHabitatGridObjects<HabitatObjectProperties>(GridObjectAvailability.DailyBonus), one => one.Rarity) : null;
        return new DailyGift(
            milestone.Day,
            new Reward(
                new CurrenciesRewardOption(Draw(milestone.Rewards, milestone.NumberOfRewards - (building is null ? 0 : 1))),
                new BuildingsRewardOption(building is null ? [] : [building]),
                new AnimalsRewardOption(animal is null ? [] : [animal]),
                new HabitatObjectsRewardOption(thing is null ? [] : [thing])),
            milestone.GiftBox);
    }

    /// <summary>
    /// The rarity must match exactly, while the level may run ahead: at level 10 with
    /// MaxHigherLevel 2, a thing is asked whether it is unlocked at 12.
    /// </summary>
    private T? Pick<T>(ThingByChance chance, IEnumerable<T> things, Func<T, Rarity> getRarity) where T : class, IHaveUnlockLevels =>
        things.Where(thing => getRarity(thing) == chance.Rarity && thing.IsUnlocked(_gameState.Level + chance.MaxHigherLevel)).ToArray().PickRandom();

    /// <summary>Different ones, and only those that are of any use yet.</summary>
    private Currencies Draw(IReadOnlyList<Currency> pool, int count)
    {
        var drawn = new Currencies();
        // The shuffle precedes DistinctBy, so chance decides which amount of a repeated currency
        // stays, and Take comes last so that it counts different names. From coins 100, coins 200
        // and gems 5, a count of 2 gives the gems and one of the coins. Too small a pool gives
        // fewer.
        foreach (var currency in pool.Where(_sanitizer.IsValidReward).ToArray().Shuffle().DistinctBy(currency => currency.Name).Take(count))
            drawn.SetValue(currency.Name, _gameState.GrowWithPark(currency.Name, currency.Value));
        return drawn;
    }
}
