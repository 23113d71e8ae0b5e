/*
 * Runs a chain of timers, each of which tries to give one balloon to a visible guest and then sets
 * the next. A try looks for a free guest, fills a balloon from the running festival or else from
 * the normal kinds, and notes the showing in that kind's cooldown. The balloon's own events then
 * lead back here, to pay the reward and to drop it from the list. The chain stops when there is
 * nothing to give, and a change in the state of an event starts it again.
 */
namespace Brambleholt.World;

/// <summary>
/// Gives guests balloons, one every few seconds at most. While a festival runs they hold its points; others come only where the
/// data wants them.
/// </summary>
public sealed class WalkerBalloonManager : IStorable
{
    private const double SecondsBetweenTries = 10.0;

    private readonly StorageDictionary _storage;
    private readonly WalkerBalloonsProperties _properties;
    private readonly IslandsManager _islandsManager;
    private readonly VisitorQuestManager _visitorQuestManager;
    private readonly EventDirector _eventDirector;
    private readonly GameState _gameState;
    private readonly GameStats _gameStats;
    private readonly GameEventSequenceManager _gameEventSequenceManager;
    private readonly RoutineRunner _routineRunner;
    /// <summary>
    /// One for each balloon type. The type's name is also its storage key, both here and in
    /// Serialize.
    /// </summary>
    private readonly Dictionary<WalkerBalloonType, WalkerBalloonCooldown> _cooldowns;
    private readonly List<WalkerBalloon> _balloons = [];
    /// <summary>
    /// True while a timer is pending, so that event changes cannot start a second chain beside the
    /// first.
    /// </summary>
    private bool _isWaiting;

    /// <param name="isAtHome">In somebody else's park there is nothing to catch.</param>
    public WalkerBalloonManager(
        StorageDictionary storage,
        WalkerBalloonsProperties properties,
        IslandsManager islandsManager,
        VisitorQuestManager visitorQuestManager,
        EventDirector eventDirector,
        GameState gameState,
        GameStats gameStats,
        GameEventSequenceManager gameEventSequenceManager,
        RoutineRunner routineRunner,
        bool isAtHome)
    {
        (_storage, _properties, _islandsManager, _visitorQuestManager) = (storage, properties, islandsManager, visitorQuestManager);
        (_eventDirector, _gameState, _gameStats, _routineRunner) = (eventDirector, gameState, gameStats, routineRunner);
        _gameEventSequenceManager = gameEventSequenceManager;
        // ToDictionary throws if the data lists the same balloon type twice.
        _cooldowns = properties.Balloons.ToDictionary(
            balloon => balloon.BalloonType, balloon => new WalkerBalloonCooldown(storage.GetStorageDict($"{balloon.BalloonType}"), balloon));
        eventDirector.EventStateChangedEvent += _ => LetGoOfUseless();
        if (!isAtHome) return;
        // Subscribed after the clean-up above, so useless balloons have gone before the next wait
        // begins.
        eventDirector.EventStateChangedEvent += _ => WaitForNext(SecondsBetweenTries);
        WaitForNext(SecondsBetweenTries);
    }

    public IReadOnlyList<WalkerBalloon> Balloons => _balloons;

    /// <summary>Whoever asks for the way has his own over his head, which takes the room of one.</summary>
    private int VisibleCount => _balloons.Count + (_visitorQuestManager.ActiveVisitorQuest is { IsActive: false } ? 1 : 0);

    /// <summary>Only to somebody whom the player sees: it doesn't stay long, and the next one takes its time.</summary>
    public bool TryGiveBalloon()
    {
        // With MaxBalloons at 3, two balloons and one guest with a waiting quest already fill the
        // room.
        if (VisibleCount >= _properties.MaxBalloons || _islandsManager.CurrentIsland is not { } island) return false;
        var guests = island.WalkerSpawnerManager.FindWalkers<GuestWalker>(
            guest => guest is { Balloon: null, VisitorQuest: null, IsVisible: true }
                && guest.CurrentEmotion is not { IsProblem: true }
                && island.CameraOperator.IsInSight(guest.Position));
        // The festival goes first; the usual kinds get a chance only if it yields nothing. Nothing
        // has been changed up to here, so a failed try costs no cooldown.
        if (guests.PickRandom() is not { } guest || (FillForFestival() ?? FillAsUsual()) is not { } balloon) return false;
        _balloons.Add(balloon);
        // The cooldown for showing starts now, whether or not the balloon is ever caught.
        _cooldowns[balloon.Properties.BalloonType].OnShown();
        // CollectedEvent comes before GoneEvent, so OnCollected runs while the balloon is still in
        // the list. It is already marked as gone, so the clean-up there cannot let it fly a second
        // time.
        balloon.CollectedEvent += _ => OnCollected(balloon, guest);
        balloon.GoneEvent += _ => _balloons.Remove(balloon);
        guest.TakeBalloon(balloon);
        return true;
    }

    public StorageDictionary Serialize()
    {
        foreach (var (type, cooldown) in _cooldowns) _storage.Set($"{type}", cooldown);
        return _storage;
    }

    /// <summary>Rests while there is nothing that a balloon could hold; the next festival wakes it.</summary>
    private void WaitForNext(double seconds)
    {
        if (_isWaiting || (!_properties.NormalBalloons && FindFestival() is null)) return;
        _isWaiting = true;
        _ = new RoutineAction(_routineRunner, seconds, () =>
        {
            // Must be cleared before the next call, which would otherwise return at once and end
            // the chain.
            _isWaiting = false;
            // After a success the wait is drawn from the data's range; after a failure it is the
            // fixed 10 seconds.
            WaitForNext(TryGiveBalloon() ? Rng.Range(_properties.MinSpawnDelay, _properties.MaxSpawnDelay) : SecondsBetweenTries);
        });
    }

    /// <summary>
    /// Two limits apply: the cooldown belongs to the type, while the room is counted over all
    /// balloons of its group.
    /// </summary>
    private bool IsAvailable(WalkerBalloonProperties kind) =>
        _cooldowns[kind.BalloonType].IsOver && _properties.HasRoom(kind.GroupType, _balloons.Count(balloon => balloon.Properties.GroupType == kind.GroupType));

    private WalkerBalloon? FillForFestival()
    {
        // The data may have no balloon for events, in which case festivals give none.
        if (_properties.Find(WalkerBalloonType.Event) is not { } kind || !IsAvailable(kind)) return null;
        return FindFestival() is not { } festival ? null : new WalkerBalloon(kind, festival.Properties.BalloonReward * festival.EventCurrencyMultiplier, festival.EarnedReason);
    }

    private MilestonesEvent? FindFestival() =>
        _eventDirector.GetActiveEvent<MilestonesEvent>(static festival => festival.CanEarnEventCurrency && festival.Properties.BalloonReward.IsValid);

    private WalkerBalloon? FillAsUsual()
    {
        if (!_properties.NormalBalloons) return null;
        // The event kind passes through here too, but DrawReward gives it an invalid reward and
        // the filter drops it. So does XP at the highest level.
        var fillings = _properties.Balloons.Where(IsAvailable).Select(kind => (Kind: kind, Reward: DrawReward(kind))).Where(static filling => filling.Reward.IsValid).ToArray();
        if (fillings.Length == 0) return null;
        var (kind, reward) = fillings.PickRandom();
        return new WalkerBalloon(kind, reward, CurrenciesEarnedReason.WalkerBalloon);
    }

    /// <summary>Every ten levels they hold more.</summary>
    private Currency DrawReward(WalkerBalloonProperties kind)
    {
        // Whole-number division, held at 1 or more: level 9 gives 1, and level 25 gives 2, so cash
        // is drawn with the bounds 40 and 100.
        var size = Math.Max(1, _gameState.Level / 10);
        return kind.BalloonType switch
        {
            WalkerBalloonType.Cash => new Currency(CurrencyType.Cash, Rng.Range(20 * size, 50 * size)),
            WalkerBalloonType.XP when !_gameState.ReachedMaxLevel => new Currency(CurrencyType.XP, Rng.Range(2 * size, 5 * size)),
            WalkerBalloonType.SilverKey => new Currency(CurrencyType.SilverKey, Rng.Range(kind.MinSilverKeyAmount, kind.MaxSilverKeyAmount + 1)),
            _ => Currency.Invalid,
        };
    }

    private void OnCollected(WalkerBalloon balloon, GuestWalker guest)
    {
        _gameEventSequenceManager.LogBalloonCollected();
        _cooldowns[balloon.Properties.BalloonType].OnCollected();
        _gameState.EarnCurrencies(balloon.Reward, balloon.EarnedReason, new FlyingCurrenciesData(guest));
        _gameStats.IslandsStats.WalkerBalloonTapped(guest.WalkerType);
        // The reward just paid may have been the last that the festival had to give, so the other
        // balloons are checked again.
        LetGoOfUseless();
    }

    /// <summary>Points of a festival that is over, or has no more gifts, are good for nothing.</summary>
    private void LetGoOfUseless()
    {
        // Loops over a copy, because FlyAway raises GoneEvent, which removes the balloon from the
        // list and would break a loop over the list itself.
        foreach (var balloon in _balloons.ToArray())
            if (!_eventDirector.IsCurrencyAvailable(balloon.Reward.ToCurrencyType(), out _)) balloon.FlyAway();
    }
}
