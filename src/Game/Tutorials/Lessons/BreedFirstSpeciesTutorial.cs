/*
 * Leads the player from a free nursery slot through choosing a pair, raising its chance and
 * starting it, to speeding up the wait. OnBegin fixes the species and the nursery for the run and
 * starts listening for currency shortages, and OnEnd stops that. FindStep works out the next step
 * afresh from the open window, the nursery's slots and the steps already reached, so the player
 * may close windows or wander off and still be picked up. It returns null when there is nothing
 * left to show, and Lost when the nursery is gone.
 */
namespace Brambleholt.Tutorials;

/// <summary>The first family: from the nursery's door to a pair that begins, with a treat for better chances and one against waiting.</summary>
public sealed class BreedFirstSpeciesTutorial : Tutorial
{
    private const int Proposal = 1;
    private const int Door = 2;
    private const int Room = 3;
    private const int Choice = 4;
    private const int Chance = 5;
    private const int Treat = 6;
    /// <summary>
    /// More than a label: HasReached on this number decides whether the treat is still a present
    /// and whether ShowsLuck is switched on. FinishNow does the same for the present against
    /// waiting.
    /// </summary>
    private const int BetterChance = 7;
    private const int Start = 8;
    private const int Patience = 9;
    private const int FinishNow = 10;

    private readonly LessonGoals _goals;
    /// <summary>
    /// Remembers the last species for which a search found no pair, so that HasPair needn't go
    /// through all opportunities again. Null means that nothing is known.
    /// </summary>
    private SpeciesProperties? _speciesWithoutPair;
    private SpeciesProperties? _species;
    private BreedingCenterBuilding? _nursery;
    private bool _isGivenUp;

    public BreedFirstSpeciesTutorial(Game game, LessonGoals goals) : base(TutorialType.BreedFirstSpecies, game)
    {
        _goals = goals;
        // Subscribed here and not in OnBegin, because CanBegin asks HasPair before the lesson
        // runs. Without it a species that once had no pair would stay ruled out.
        game.BreedingOpportunities.ChangedEvent += () => _speciesWithoutPair = null;
    }

    /// <summary>The wish's own way leads into the nursery already.</summary>
    public override bool CanBegin => Game.TutorialProgress.IsIntroductionFinished && Window is null or BreedingCenterPopupRequest
        && FindNursery() is { } nursery && (FindWaitingPair(nursery) is not null
            || Game.GameStats.AllHabitatGridObjectStats.GetBreedCount().Value == 0 && _goals.Find(Type)?.AnySpecies is { } species && HasPair(species));

    public override TutorialStep? FindStep()
    {
        if (_nursery is not { IsActiveAndOnIsland: true } nursery) return TutorialStep.Lost;
        if (_isGivenUp) return null;
        // An open breeding window comes before the look at the nursery's slots, since its own
        // process tells which half of the lesson applies.
        if (Window is BreedingProcessPopupRequest { Process: var process }) return process.HasBegun ? FindStepWhileWaiting(process) : FindStepBeforeStart(process);
        // A pair left waiting is worth a way back only until the present against waiting has been
        // reached; after that the lesson is over.
        if (FindWaitingPair(nursery) is not null) return HasReached(FinishNow) ? null : FindWayBack(nursery);
        if (!IsQuiet(nursery) || _species is not { } species) return null;
        // Pairs are searched for only while no window is open, so the steps inside the nursery's
        // windows don't depend on HasPair. A window without an arm of its own yields Waiting,
        // which keeps the lesson alive until it closes.
        return Window switch
        {
            null when !HasPair(species) || _goals.IsSettled => null,
            null when Heard == 0 => Say(Proposal, Localization.Format(Localization.Key("tutorial_ready_for_family"), species.LocalizedName.ToLower(isNoun: true)).ToCapital()),
            null => new TutorialStep(Door) { Target = new TutorialTarget.InPark(nursery) },
            BreedingCenterPopupRequest => new TutorialStep(Room)
            {
                Speech = Localization.Key("tutorial.in_the_breeding_center_you_need_an_available_slot_to_start_a_breeding_attempt"),
                Target = new TutorialTarget.InWindow(TutorialWindowPart.FreeRoom),
            },
            BreedingCenterSelectAnimalPopupRequest => new TutorialStep(Choice)
            {
                Speech = Localization.Key("tutorial.here_you_will_find_an_overview_of_all_your_adult_female_animals_available_for_breeding"),
                Target = new TutorialTarget.Mother(species),
            },
            _ => TutorialStep.Waiting,
        };
    }

    protected override void OnEnd()
    {
        // Both lines undo what OnBegin set up. A handler left behind would go on setting
        // _isGivenUp outside the lesson.
        Game.BreedingOpportunities.ShowsLuck = false;
        Game.GameState.CurrenciesMissingEvent -= OnCurrenciesMissing;
    }

    protected override void OnBegin()
    {
        (_species, _nursery, _isGivenUp) = (_goals.Find(Type)?.AnySpecies, FindNursery(), false);
        Game.BreedingOpportunities.ShowsLuck = !HasReached(BetterChance);
        Game.GameState.CurrenciesMissingEvent += OnCurrenciesMissing;
    }

    /// <summary>What can be done for their luck; the first time it is a present.</summary>
    private TutorialStep FindStepBeforeStart(BreedingProcess process)
    {
        // Whoever is led through his first family isn't disappointed at its end.
        process.IsBlessed = true;
        // Only the first cost option is offered. An empty list gives Currency.Invalid, so the
        // IsValid checks below also cover a process without options.
        var treat = process.Option.IncreaseChanceCostOptions.FirstOrDefault(Currency.Invalid);
        if (treat.IsValid && process.CanIncreaseChance && !HasReached(BetterChance))
        {
            // The chance is explained while fewer than two speeches have been heard; from the
            // second on the treat itself is handed over.
            if (Heard < 2) return Say(Chance, Localization.Key("tutorial_breeding_chance"), new TutorialTarget.InWindow(TutorialWindowPart.BreedingChance));
            // The present is the treat plus whatever the balance lacks for the breeding itself, so
            // that using the treat doesn't leave him unable to start. If breeding costs 100 and he
            // has 60, he gets the treat and 40. The sum is worked out when he continues, not when
            // the step is shown.
            return new TutorialStep(Treat)
            {
                Speech = Localization.Format(
                    Localization.Key(treat.ToCurrencyType() is CurrencyType.Cash or CurrencyType.Gold
                        ? "tutorial.here_is_some_x_to_get_you_started"
                        : "tutorial.here_are_some_x_to_get_you_started"),
                    treat.ToCurrencyType().ToLocalizationInSentence(Localization.Many)),
                Target = new TutorialTarget.InWindow(TutorialWindowPart.BetterChance),
                Continue = () => Give(BetterChance, (new Currencies(treat) + Game.GameState.Balance.MissingCurrencies(new Currencies(process.Option.BreedingCost)))!),
            };
        }

        // Once the treat is no longer a present, it is pointed out only while Price is empty and
        // the balance covers treat and breeding together. With costs of 30 and 100 in one
        // currency, 120 isn't enough and the step goes straight to Start.
        if (process.CanIncreaseChance
            && process.Price.IsEmpty()
            && treat.IsValid
            && Game.GameState.CanAfford((new Currencies(treat) + new Currencies(process.Option.BreedingCost))!))
            return new TutorialStep(BetterChance) { Target = new TutorialTarget.InWindow(TutorialWindowPart.BetterChance) };
        return new TutorialStep(Start)
        {
            Speech = Localization.Key("tutorial.when_you_are_ready_tap_on_start_to_see_if_they_are_a_match_made_in_heaven"),
            Target = new TutorialTarget.InWindow(TutorialWindowPart.StartBreeding),
        };
    }

    private TutorialStep? FindStepWhileWaiting(BreedingProcess process)
    {
        // Without a timer that can be sped up there is nothing to teach about waiting, so the
        // lesson ends here.
        if (process.Timer is not { CanSpeedup: true } timer) return null;
        if (!HasReached(FinishNow))
        {
            // The present is exactly the cost of finishing now. It is read from the timer when he
            // continues, so it matches the time that is left by then.
            return new TutorialStep(Patience)
            {
                Speech = Localization.Key("tutorial_breeding_wait"),
                Target = new TutorialTarget.InWindow(TutorialWindowPart.FinishNow),
                Continue = () => Give(FinishNow, new Currencies(timer.UpspeedCost)),
            };
        }

        // After the present he is only pointed to the button, and only while he can pay; otherwise
        // the lesson ends and the pair waits as usual.
        return Game.GameState.CanAfford(timer.UpspeedCost) ? new TutorialStep(FinishNow) { Target = new TutorialTarget.InWindow(TutorialWindowPart.FinishNow) } : null;
    }

    /// <summary>Whoever has left his first pair alone still has a present there.</summary>
    private TutorialStep FindWayBack(BreedingCenterBuilding nursery) => Window switch
    {
        null => new TutorialStep(Door) { Target = new TutorialTarget.InPark(nursery) },
        BreedingCenterPopupRequest => new TutorialStep(Room) { Target = new TutorialTarget.InWindow(TutorialWindowPart.WaitingRoom) },
        _ => TutorialStep.Waiting,
    };

    /// <summary>
    /// Takes the first slot in list order whose pair is waiting on a timer that can be sped up.
    /// Other waiting pairs don't count, as the present would be of no use to them.
    /// </summary>
    private static BreedingProcess? FindWaitingPair(BreedingCenterBuilding nursery)
    {
        var rooms = nursery.BreedingModule.BreedingSlots;
        for (var i = 0; i < rooms.Count; i++)
            if (rooms[i] is { State: BreedingSlotState.Waiting, Process: { Timer.CanSpeedup: true } pair }) return pair;
        return null;
    }

    /// <summary>Whoever has a pair there already knows how it is done.</summary>
    private static bool IsQuiet(BreedingCenterBuilding nursery)
    {
        // Relies on the order of BreedingSlotState: one slot above Free rules the nursery out,
        // while slots below Free are passed over but give no room. So one Free slot among lower
        // ones is enough, and a nursery with only lower ones, or with no slots, is refused.
        var (rooms, hasFreeRoom) = (nursery.BreedingModule.BreedingSlots, false);
        for (var i = 0; i < rooms.Count; i++)
        {
            if (rooms[i].State > BreedingSlotState.Free) return false;
            hasFreeRoom |= rooms[i].State == BreedingSlotState.Free;
        }

        return hasFreeRoom;
    }

    private BreedingCenterBuilding? FindNursery()
    {
        if (Island is not { } island) return null;
        // Somebody who reached Start but not FinishNow still has the second present to come. Only
        // then does a nursery with a waiting pair count; otherwise it has to be quiet.
        var hasPresent = HasReached(Start) && !HasReached(FinishNow);
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is BreedingCenterBuilding { IsActive: true } nursery
                && (IsQuiet(nursery) || hasPresent && FindWaitingPair(nursery) is not null))
            {
                return nursery;
            }

        return null;
    }

    /// <summary>Once nobody was found, it isn't worth looking again before something changes.</summary>
    private bool HasPair(SpeciesProperties species)
    {
        if (_speciesWithoutPair == species) return false;
        if (Game.BreedingOpportunities.GetAll().Any(pair => pair.Species == species && pair.Status == BreedingStatus.MateAvailable)) return true;
        // Only one species is kept. If a second one fails after the first, the first is searched
        // for again the next time it is asked about.
        _speciesWithoutPair = species;
        return false;
    }

    /// <summary>
    /// Only sets the flag; the next FindStep sees it before it looks at any window and ends the
    /// lesson.
    /// </summary>
    private void OnCurrenciesMissing(Shortage shortage) => _isGivenUp = true;
}
