/*
 * Keeps a wish at every place it can and refills places as they become free. Refresh does the
 * filling: it clears hopeless wishes, puts a first step at the primary place, and otherwise takes
 * a wish from _aside or lets Invent make one from a rule. It runs after construction, deeds,
 * level-ups, completed wishes and changes of IsPaused. Put and Remove attach and detach
 * OnWishChanged, through which a completed wish frees its place and starts the next Refresh.
 * Serialize writes the state back to the storage it was read from, and Release must end the
 * manager's life, since it listens to events of the game.
 */
namespace Brambleholt.Quests;

/// <summary>
/// Always has a next wish for the player: the first steps at the first place, at all others whatever would suit the park as it
/// is. One place, one wish; who opens a gift finds the next one there.
/// </summary>
public sealed class WishManager : IStorable, IReleasable
{
    private const string PlacesKey = "Places";
    private const string AsideKey = "Aside";
    private const string AchievedStepsKey = "AchievedSteps";
    private const string RecentTypesKey = "RecentTypes";
    private const string CooldownsKey = "Cooldowns";
    private const string HeardKey = "Heard";
    private const string VoicesKey = "Voices";

    private readonly StorageDictionary _storage;
    private readonly WishesProperties _properties;
    private readonly WishDependencies _dependencies;
    private readonly FirstSteps _firstSteps;
    /// <summary>
    /// Shuffled anew for each manager and not stored. The order is the order of turns: Invent tries
    /// the front first and moves the rule it used to the end.
    /// </summary>
    private readonly List<WishRuleProperties> _rules;
    /// <summary>
    /// Types of completed goals, the newest last, no more than RepetitionCooldownLimit after each
    /// completion. Invent relies on that order when it reads the last one.
    /// </summary>
    private readonly List<ObjectiveType> _recentTypes;
    /// <summary>
    /// Rule identifier to the UTC ticks from which the rule may be used again. Entries whose time
    /// has passed stay and do no harm to the comparison.
    /// </summary>
    private readonly Dictionary<string, long> _cooldowns;

    /// <summary>Begun, and moved aside for a first step: each comes back to the next free place.</summary>
    private readonly List<Wish> _aside = [];
    /// <summary>
    /// Set while Refresh walks the places. Add and Remove raise events in there, and a listener
    /// that causes another Refresh would otherwise fill places in the middle of the walk.
    /// </summary>
    private bool _isFilling;

    public WishManager(StorageDictionary storage, WishesProperties properties, WishDependencies dependencies)
    {
        (_storage, _properties, _dependencies) = (storage, properties, dependencies);
        Candidates = new WishCandidates(dependencies);
        _firstSteps = new FirstSteps(properties, dependencies, FindStarterSpecies);
        // Has to come before any wish is restored, as Put may mark further steps as achieved.
        _firstSteps.Remember(storage.GetList<string>(AchievedStepsKey));
        _recentTypes = storage.GetEnums<ObjectiveType>(RecentTypesKey);
        _cooldowns = storage.GetDictionary<long>(CooldownsKey);
        Voices = new WishVoices(storage.GetList<string>(HeardKey));
        _rules = properties.Rules.Shuffle();
        Places = [.. properties.Places.Select(priority => new WishPlace(priority))];
        var (nodes, voices) = (storage.GetStorageDict(PlacesKey), storage.GetDictionary<string>(VoicesKey));
        foreach (var place in Places)
        {
            var name = place.Priority.ToString();
            // A place stays empty if nothing was stored for it, if its step or rule no longer
            // exists, or if the wish is completed; the Refresh at the end then fills it.
            if (!nodes.TryGetStorageDict(name, out var node) || Restore(node) is not { State: not QuestState.Completed } wish) continue;
            Put(place, wish);
            if (voices.TryGetValue(name, out var voice)) WishVoices.Recall(place, voice);
        }

        _aside.AddRange(storage.GetModels(AsideKey, Restore).OfType<Wish>());
        dependencies.GameStats.Deeds.DoneEvent += OnDeedDone;
        dependencies.GameState.LevelUpEvent += OnLevelUp;
        GrowCoins();
        // Must stay last: run earlier, it would give new wishes to places whose stored ones
        // haven't been put back yet.
        Refresh();
    }

    /// <summary>A wish came, went or made progress.</summary>
    public event Action? ChangedEvent;

    public event Action<Wish>? WishAddedEvent;

    public event Action<Wish>? WishRemovedEvent;

    public IReadOnlyList<WishPlace> Places { get; }

    public WishVoices Voices { get; }

    /// <summary>What the park, as it is, could wish for.</summary>
    public WishCandidates Candidates { get; }

    public IEnumerable<Wish> Wishes => Places.Select(place => place.Wish).OfType<Wish>();

    /// <summary>Gifts that wait to be opened.</summary>
    public int GiftCount
    {
        get
        {
            var count = 0;
            for (var i = 0; i < Places.Count; i++)
                if (Places[i].Wish is { HasGift: true }) count++;
            return count;
        }
    }

    /// <summary>Wishes wait until the player has been shown around.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            field = value;
            // Ending the pause fills the places at once. Beginning one only makes Refresh return
            // early, so wishes that already stand remain.
            Refresh();
        }
    }

    /// <summary>The species with which the player began; where nobody chose, the one that moved in first.</summary>
    public SpeciesProperties? FindStarterSpecies() => _dependencies.StarterSpeciesManager.StarterSpeciesProperties
        ?? _dependencies.IslandsManager.FindBuildings<HabitatBuilding>().Select(home => home.CurrentSpecies).FirstOrDefault(species => species is not null);

    /// <summary>Gives every free place a wish, if there is one.</summary>
    public void Refresh()
    {
        if (IsPaused || _isFilling) return;
        _isFilling = true;
        foreach (var place in Places)
        {
            // Done before the filling, so that the place gets its new wish in the same pass.
            if (place.Wish is { } standing && IsHopeless(standing)) Remove(place);
            if (place.Priority == Priority.Primary && FindNextStep(place) is { } step)
            {
                // It comes back later, unless this is the same and nothing is lost with it.
                if (place.Wish is { } displaced && (displaced.Current is { Progress: > 0 } || !AskTheSame(displaced, step))) _aside.Add(displaced);
                // Comes after the displaced wish was put into _aside, because Remove releases
                // whatever it doesn't find there.
                Remove(place);
                Add(place, step);
                // Somebody may have wished for the same by chance.
                foreach (var other in Places)
                    if (other != place && other.Wish is { HasGift: false } wish && AskTheSame(wish, step)) Remove(other);
            }
            else if (place.Wish is null && (TakeAside() ?? Invent(place.Priority)) is { } wish)
            {
                Add(place, wish);
            }
        }

        _isFilling = false;
    }

    public void Release()
    {
        _dependencies.GameStats.Deeds.DoneEvent -= OnDeedDone;
        _dependencies.GameState.LevelUpEvent -= OnLevelUp;
        foreach (var wish in Wishes.Concat(_aside)) wish.Release();
    }

    /// <summary>
    /// Writes into the dictionary given to the constructor and returns that same one. Free places
    /// are left out, and a voice is kept only while it still holds.
    /// </summary>
    public StorageDictionary Serialize()
    {
        var places = new StorageDictionary();
        foreach (var place in Places)
            if (place.Wish is { } wish) places.Set(place.Priority.ToString(), wish);
        _storage.Set(PlacesKey, places);
        _storage.SetModels(AsideKey, _aside);
        _storage.SetCollection(AchievedStepsKey, _firstSteps.Achieved);
        _storage.SetEnums(RecentTypesKey, _recentTypes);
        _storage.SetDictionary(CooldownsKey, _cooldowns);
        _storage.SetCollection(HeardKey, Voices.GetHeard(Places));
        _storage.SetDictionary(
            VoicesKey, Places.Where(WishVoices.IsSoStill).Select(static place => KeyValuePair.Create(place.Priority.ToString(), place.Voice!)));
        return _storage;
    }

    /// <summary>A step never gives way to another one: the player hasn't had his gift yet.</summary>
    private Wish? FindNextStep(WishPlace place) => place.Wish is { } standing && (standing.HasGift || _firstSteps.Contains(standing.Identifier)) ? null
        : _firstSteps.FindNext(identifier => Wishes.Any(wish => wish.Identifier == identifier)) is { } next ? _firstSteps.Create(new StorageDictionary(), next.Identifier)
        : null;

    /// <summary>
    /// The wish that has waited longest comes first, but one that overlaps with a standing wish is
    /// skipped and goes on waiting. Null if none can return.
    /// </summary>
    private Wish? TakeAside()
    {
        var next = _aside.FindIndex(begun => !Wishes.Any(wish => AskTheSame(wish, begun)));
        if (next < 0) return null;
        var wish = _aside[next];
        _aside.RemoveAt(next);
        return wish;
    }

    /// <summary>The first steps wait: somebody leads through them.</summary>
    private bool IsHopeless(Wish wish) => wish.Current is { State: QuestState.InProgress } goal && !_firstSteps.Contains(wish.Identifier)
        && !goal.Kind.CanComeTrue(Candidates, goal.Properties.Subject);

    private static bool AskTheSame(Wish one, Wish other) => one.Goals.Any(goal =>
        other.Goals.Any(wanted => wanted.Type == goal.Type && wanted.Properties.Subject.Overlaps(goal.Properties.Subject)));

    /// <summary>
    /// First steps are tried before rules. For a rule the subject is read from the node, since it
    /// was chosen back then and must not be chosen again; null if the identifier belongs to
    /// neither.
    /// </summary>
    private Wish? Restore(StorageDictionary node)
    {
        var identifier = Wish.ReadIdentifier(node);
        return _firstSteps.Create(node, identifier)
            ?? (_properties.Rules.FirstOrDefault(rule => rule.Identifier == identifier) is { } rule ? Create(node, rule, Wish.ReadSubject(node, _dependencies.Properties)) : null);
    }

    private Wish Create(StorageDictionary node, WishRuleProperties rule, QuestSubject subject) => new(node, rule.Identifier, goals =>
        [new WishGoal(
            goals.GetStorageDict("goal"),
            "goal",
            rule.Type,
            subject,
            rule.Target,
            () => rule.Target.GetAmount(_dependencies.GameState.Level),
            () => _properties.Gifts.Create(_dependencies),
            _dependencies)]);

    /// <summary>Rather something new than more of the same, and rather what is meant for the place; but rather anything than nothing.</summary>
    private Wish? Invent(Priority priority)
    {
        // Those set aside count as well: they will return, and would then meet their double.
        var used = Wishes.Concat(_aside).SelectMany(wish => wish.Goals).ToArray();
        // Two who ask for the same at once sound like one list.
        var told = _dependencies.StoryManager.All
            .SelectMany(story => story.ActiveChapter?.ActiveTask?.Quests ?? [])
            .Concat(_dependencies.EventQuerier.GetActiveEventQuery<MilestonesEvent>().ActiveEvent?.Tasks.All.Select(task => task.Quest).OfType<Quest>() ?? [])
            .Where(quest => quest.State == QuestState.InProgress)
            .Select(quest => quest.QuestType)
            .ToArray();
        // From strict to loose, each tried with all rules before the next. If the recent types are
        // A and then B, the first pass shuns both, the second only B. Later passes drop the
        // place's priority, then the recent types, and the last lets every rule through.
        ReadOnlySpan<Func<WishRuleProperties, bool>> preferences =
        [
            rule => rule.Priority == priority && !_recentTypes.Contains(rule.Type) && IsNewType(rule),
            rule => rule.Priority == priority && (_recentTypes.Count == 0 || _recentTypes[^1] != rule.Type) && IsNewType(rule),
            rule => !_recentTypes.Contains(rule.Type) && IsNewType(rule),
            IsNewType,
            rule => rule.Priority == priority,
            _ => true,
        ];
        foreach (var preference in preferences)
        {
            foreach (var rule in _rules.Where(preference).ToArray())
            {
                if (!CanUse(rule)) continue;
                // Choose gets a test for subjects already asked for by a goal of the same type,
                // and null means that the rule finds nothing now.
                if (Candidates.Choose(rule, subject => used.Any(goal =>
                    goal.Type == rule.Type && goal.Properties.Subject.Overlaps(subject))) is not { } subject) continue;
                var wish = Create(new StorageDictionary(), rule, subject);
                if (wish.State != QuestState.InProgress)
                {
                    // The park has it all already: that would be no wish.
                    wish.Release();
                    continue;
                }

                // Rules take turns.
                _rules.Remove(rule);
                // With rules A, B, C, using B leaves A, C, B.
                _rules.Add(rule);
                return wish;
            }
        }

        // The place stays free until a later Refresh finds something.
        return null;

        // Holds back only rules that prefer to be unique. Such a rule for AddAnimal fails while
        // another wish has that type, or while a running story or event quest is one of its twins,
        // such as HaveTotalAnimals.
        bool IsNewType(WishRuleProperties rule) =>
            !rule.Target.IsPreferablyUnique
            || !used.Any(goal => goal.Type == rule.Type) && !WishKinds.Get(rule.Type).Twins.Any(told.Contains);
    }

    /// <summary>
    /// Conditions that no preference may loosen. A rule without a cooldown entry is free, and one
    /// whose end is exactly now is free again.
    /// </summary>
    private bool CanUse(WishRuleProperties rule) =>
        _dependencies.GameState.Level >= rule.UnlockLevel
        && (rule.Target.Island is not { } island || _dependencies.IslandsManager.IsUnlocked(island))
        && !Wishes.Any(wish => wish.Identifier == rule.Identifier)
        && (!_cooldowns.TryGetValue(rule.Identifier, out var end) || AntiCheatDateTime.UtcNow.Ticks >= end);

    private void Add(WishPlace place, Wish wish)
    {
        Put(place, wish);
        WishAddedEvent?.Invoke(wish);
        ChangedEvent?.Invoke();
    }

    /// <summary>
    /// Raises no event, which is why the constructor uses it for restored wishes. A step can arrive
    /// already achieved, hence the check.
    /// </summary>
    private void Put(WishPlace place, Wish wish)
    {
        place.Wish = wish;
        wish.ChangedEvent += OnWishChanged;
        RememberIfAchieved(wish);
    }

    /// <summary>
    /// Does nothing at a free place. The place is emptied before the event, so listeners find it
    /// free, and the wish they receive may already be released.
    /// </summary>
    private void Remove(WishPlace place)
    {
        if (place.Wish is not { } wish) return;
        place.Wish = null;
        wish.ChangedEvent -= OnWishChanged;
        if (!_aside.Contains(wish)) wish.Release();
        WishRemovedEvent?.Invoke(wish);
    }

    private void RememberIfAchieved(Wish wish)
    {
        if (wish.State != QuestState.InProgress && _firstSteps.Contains(wish.Identifier)) _firstSteps.SetAchieved(wish);
    }

    /// <summary>
    /// Recent types and cooldown are recorded before Refresh, or the same rule could be picked
    /// again at once. A cooldown of 2 hours arrives here as 7200 seconds; first steps and rules
    /// without one leave no entry.
    /// </summary>
    private void OnWishChanged(Wish wish)
    {
        RememberIfAchieved(wish);
        if (wish.State == QuestState.Completed && Places.FirstOrDefault(place => place.Wish == wish) is { } place)
        {
            foreach (var goal in wish.Goals) _recentTypes.Add(goal.Type);
            while (_recentTypes.Count > _properties.RepetitionCooldownLimit) _recentTypes.RemoveAt(0);
            if (_properties.Rules.FirstOrDefault(rule => rule.Identifier == wish.Identifier)?.Target.CooldownSeconds is { } seconds)
                _cooldowns[wish.Identifier] = AntiCheatDateTime.UtcNow.AddSeconds(seconds).Ticks;
            Remove(place);
            Refresh();
        }

        ChangedEvent?.Invoke();
    }

    private void OnDeedDone(Deed deed) => Refresh();

    private void OnLevelUp(int oldLevel, int newLevel)
    {
        GrowCoins();
        Refresh();
        ChangedEvent?.Invoke();
    }

    /// <summary>
    /// Includes the wishes in _aside, so that their coins have kept up when they return.
    /// </summary>
    private void GrowCoins()
    {
        foreach (var goal in Wishes.Concat(_aside).SelectMany(static wish => wish.Goals)) goal.GrowCoins();
    }
}
