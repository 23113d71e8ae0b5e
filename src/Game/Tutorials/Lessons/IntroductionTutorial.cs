/*
 * Leads a new player from choosing an advisor to an open gate, by way of a starter species, a
 * habitat and a pair of animals. FindStep goes through the game's own state from top to bottom and
 * returns the step for the first thing that is lacking. ChooseSpecies, Settle and MoveIn also
 * request the windows they need. Once both animals are out of their crates, Meet carries on with
 * _talk, which moves by speech, answer or window. OnBegin has to run first, since it sets the
 * start time and the stage of the talk.
 */
namespace Brambleholt.Tutorials;

/// <summary>
/// The first minutes: an advisor, a pair of animals and their home. When they have moved in, the gate opens. Where the player is
/// when he comes back after a break the park itself tells.
/// </summary>
public sealed class IntroductionTutorial(Game game) : Tutorial(TutorialType.Introduction, game)
{
    /// <summary>The camera flies in from the sea.</summary>
    private const double Arrival = 3.5;

    /// <summary>
    /// OnReturn and OnBegin ask whether EverythingReady was reached, so that number marks where a
    /// resumed lesson picks up.
    /// </summary>
    private const int PickTutorialCharacter = 1;
    private const int Introduction = 2;
    private const int BuildOwnZoo = 3;
    private const int HighlightPickFirstSpecies = 4;
    private const int PickFirstSpecies = 5;
    private const int PlaceHabitat = 6;
    private const int PlaceAdultMale = 7;
    private const int PlaceAdultFemale = 8;
    private const int HighlightAnimalsArrived = 9;
    private const int SelectAnimal = 11;
    private const int ExplainInformation = 13;
    private const int ExplainEditName = 14;
    private const int EverythingReady = 15;
    private const int AskTutorialPermission = 16;
    private const int PermissionsGivenOutro = 17;
    private const int LookAtPark = 18;

    /// <summary>Where the search for the first home's place begins: beside the path from the gate.</summary>
    private static readonly GridIndex FirstHome = new(78, 108);

    private double _begunAt;
    /// <summary>
    /// Not stored with the progress: OnBegin sets it to Ready or Arrival from the steps reached.
    /// </summary>
    private Talk _talk;

    /// <summary>
    /// The order matters, because Meet compares stages with &lt; and &gt;: Facts and Name have to
    /// stay between Hello and Ready.
    /// </summary>
    private enum Talk
    {
        Arrival,
        Hello,
        Facts,
        Name,
        Ready,
        Question,
        Farewell,
        Over,
    }

    public override bool CanBegin => Game.IslandsManager.CurrentIsland is not null;

    /// <summary>
    /// Nothing here remembers that a home or an animal was placed. If one is gone again, the same
    /// tests lead back to the step that replaces it.
    /// </summary>
    public override TutorialStep? FindStep()
    {
        // Begun at 100.0, the lesson stays silent until 103.5.
        if (Clock.UnscaledTime < _begunAt + Arrival) return TutorialStep.Waiting;
        var character = Game.TutorialProgress.TutorialCharacterType;
        // The advisor comes before the species, because the first speech in ChooseSpecies gives
        // his name.
        if (character == TutorialCharacterType.Unknown)
        {
            Ask<TutorialCharacterSelectionPopupRequest>(static () => new TutorialCharacterSelectionPopupRequest());
            return new TutorialStep(PickTutorialCharacter);
        }

        if (Game.StarterSpeciesManager.StarterSpeciesProperties is not { } species) return ChooseSpecies(character);
        if (Island is not { } island) return TutorialStep.Waiting;
        // A home that is being demolished counts as none, so Settle offers another instead of
        // animals being sent into it.
        if (island.FindBuildings<HabitatBuilding>(home => home.BiomeType == species.BiomeType && home.State != BuildingState.Demolishing).FirstOrDefault() is not { } home) return Settle(species);
        if (FindResident(home, species, AnimalGender.Male) is not { } male) return MoveIn(home, species, AnimalGender.Male, PlaceAdultMale);
        if (FindResident(home, species, AnimalGender.Female) is not { } female) return MoveIn(home, species, AnimalGender.Female, PlaceAdultFemale);
        // The female's crate isn't touched until the male is revealed, since && stops at the first
        // false.
        return IsOut(male) && IsOut(female) ? Meet(home, male) : TutorialStep.Waiting;
    }

    /// <summary>Whoever has animals opens his gate.</summary>
    protected override void OnEnd()
    {
        // Without an island or an entrance the lesson ends with no scene.
        if (Game.IslandsManager.CurrentIsland?.FindBuilding<ZooEntranceBuilding>() is { } gate) Game.CutsceneManager.Play(Cutscene.OpenGate(gate));
    }

    /// <summary>The first new level is celebrated when the gate has opened: the game was closed before.</summary>
    public override void OnReturn()
    {
        if (HasReached(EverythingReady) && Game.GameState.SeenLevel < 2) OnEnd();
    }

    /// <summary>Whoever has met his animals before the break needn't greet them again.</summary>
    protected override void OnBegin() =>
        (_begunAt, _talk) = (Clock.UnscaledTime, Game.TutorialProgress.HasReached(TutorialType.Introduction, EverythingReady) ? Talk.Ready : Talk.Arrival);

    /// <summary>A crate that was opening when the game was closed opens by itself.</summary>
    private static bool IsOut(Animal animal)
    {
        // This question has an effect: a crate that is ready is pressed while FindStep looks for
        // its step.
        if (animal.CurrentObjectState == ObjectState.ReadyForReveal) animal.OnPressed();
        return animal.Revealed;
    }

    /// <summary>
    /// Age isn't asked: a young animal of the right species and gender counts too, though MoveIn
    /// offers only grown ones.
    /// </summary>
    private static Animal? FindResident(HabitatBuilding home, SpeciesProperties species, AnimalGender gender) =>
        home.Grid.AllAnimals.FirstOrDefault(animal => animal.SpeciesProperties == species && animal.Properties.Gender == gender);

    private TutorialStep ChooseSpecies(TutorialCharacterType character)
    {
        // The choice opens after the three speeches numbered 0, 1 and 2 below; from then on the
        // step has no words of its own.
        if (Heard > 2) Ask<StarterSpeciesPopupRequest>(static () => new StarterSpeciesPopupRequest());
        return Heard switch
        {
            0 => Say(Introduction, Localization.Format(
                Localization.Key("tutorial.hi_nice_to_meet_you_my_name_is_0_im_so_excited_to_be_your_guide_in_this_zoo_adventure"), character.GetName(), Localization.Key("zoo"))),
            1 => Say(BuildOwnZoo, Localization.Key("tutorial.ready_to_start_your_own_zoo")),
            2 => Say(HighlightPickFirstSpecies, Localization.Key("tutorial.lets_start_by_picking_our_first_zoo_animal")),
            _ => new TutorialStep(PickFirstSpecies),
        };
    }

    private TutorialStep Settle(SpeciesProperties species)
    {
        var kinds = Game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<HabitatBuildingProperties>().Where(kind => kind.BiomeType == species.BiomeType).ToArray();
        // What the player already owns is used first; any habitat kind of the right biome will do.
        var slot = Game.WarehouseManager.FindBuilding(slot => Array.IndexOf(kinds, slot.BuildingProperties) >= 0);
        // Whoever has given it away finds another one in the shop.
        if (slot is null) return new TutorialStep(PlaceHabitat) { Target = new TutorialTarget.Offer(kinds.MinBy(static kind => kind.FirstUnlockLevel)) };
        // FindStep comes by here again and again, so the bar is requested only while no window is
        // open. Carry then reads Window anew and waits if the bar isn't there yet.
        if (Window is null)
            Game.PopupManager.RequestInActiveSequence(new BuildConfirmPopupRequest(
                Island!.BuildingBuilder, new WarehouseBuildingBuilderRequest(Game.WarehouseManager, slot, 0), moveCameraToTarget: true, FindPlace(slot.BuildingProperties!)));
        return Carry(PlaceHabitat, Localization.Format(
            Localization.Key("tutorial.first_we_need_to_place_a_habitat_with_a_suitable_biome_a_0_requires_1"),
            species.LocalizedName.ToLower(isNoun: true),
            species.BiomeType.ToLandscape()).ToCapital());
    }

    private TutorialStep MoveIn(HabitatBuilding home, SpeciesProperties species, AnimalGender gender, int number)
    {
        // Without a grown animal of this gender among the species there is nothing to offer, and
        // the lesson waits.
        if (species.GetAnimalProperties(animal => !animal.IsBaby && animal.Gender == gender) is not { } animal) return TutorialStep.Waiting;
        // As with the home, the warehouse comes first and the shop is the way out when the animal
        // isn't there.
        if (Game.WarehouseManager.FindHabitatObjectSlot(animal.FullBaseKey) is not { } slot)
            return new TutorialStep(number) { Target = new TutorialTarget.Offer(GridObject: animal) };
        if (Window is null)
            Game.PopupManager.RequestInActiveSequence(new BuildHabitatObjectConfirmPopupRequest(
                Island!.HabitatGridObjectBuilder, new WarehouseHabitatObjectBuilderRequest(Game.WarehouseManager, slot) { RequestOriginator = home }, moveCameraToTarget: true));
        return Carry(
            number,
            Localization.Format(
                    Localization.Key(gender == AnimalGender.Male ? "tutorial_move_in_he" : "tutorial_move_in_she"),
                    species.LocalizedName.ToLower(isNoun: true))
                .ToCapital());
    }

    /// <summary>Somebody may have closed the bar: it opens again.</summary>
    private TutorialStep Carry(int number, ILocalizedString speech) => Window is BuildConfirmPopupRequest or BuildHabitatObjectConfirmPopupRequest
        ? new TutorialStep(number) { Speech = speech, Target = new TutorialTarget.InWindow(TutorialWindowPart.Confirm) }
        : TutorialStep.Waiting;

    /// <summary>They say hello, and the gate may open.</summary>
    private TutorialStep? Meet(HabitatBuilding home, Animal animal)
    {
        // The window may open or close at any time, so _talk is brought into line with it before a
        // step is chosen. Closing it during Facts or Name leads straight to Ready, and what was
        // left to explain is dropped.
        if (Window is AnimalStatsPopupRequest)
        {
            // Nobody sees a gate behind a window.
            if (_talk > Talk.Name) return new TutorialStep(LookAtPark) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Close) };
            // Opening the window early skips the greeting: Arrival and Hello become Facts, while
            // Name stays as it is.
            _talk = _talk < Talk.Facts ? Talk.Facts : _talk;
        }
        else if (Window is not null) return TutorialStep.Waiting;
        else if (_talk is Talk.Facts or Talk.Name) _talk = Talk.Ready;
        // Hello and Name have no Continue: opening the window ends the one, closing it the other.
        // Question waits for Answer. Over ends the lesson once the starting currencies are
        // collected.
        return _talk switch
        {
            Talk.Arrival => Go(HighlightAnimalsArrived, Localization.Key("tutorial.look_at_them_so_cute"), Talk.Hello, new TutorialTarget.Resident(home, animal)),
            Talk.Hello => new TutorialStep(SelectAnimal) { Speech = Localization.Key("tutorial.take_closer_look"), Target = new TutorialTarget.Resident(home, animal) },
            Talk.Facts => Go(
                ExplainInformation, Localization.Key("tutorial.here_you_can_find_all_information_about_your_animal_such_as_their_gender_age_and_diet"), Talk.Name,
                new TutorialTarget.InWindow(TutorialWindowPart.AnimalFacts)),
            Talk.Name => new TutorialStep(ExplainEditName)
            {
                Speech = Localization.Key("tutorial.tap_the_edit_button_next_to_the_name_to_change_it_or_close_this_window_to_continue"),
                Target = new TutorialTarget.InWindow(TutorialWindowPart.Close),
            },
            Talk.Ready => Go(EverythingReady, Localization.Key("tutorial.first_animals_ready_to_open_park"), Talk.Question),
            Talk.Question => new TutorialStep(AskTutorialPermission)
            {
                Speech = Localization.Key("tutorial.would_you_like_me_to_guide_you_on_how_to_manage_your_zoo"),
                Question = (() => Answer(wantsLessons: true), () => Answer(wantsLessons: false)),
            },
            Talk.Farewell => Go(
                PermissionsGivenOutro, Localization.Format(
                    Localization.Key("tutorial.as_0_start_coming_in_lets_make_sure_both_the_1_and_0_are_well_cared_for"),
                    Localization.PluralKey("guest", 7),
                    Localization.PluralKey("animal", 7)),
                Talk.Over),
            _ when Game.StartingCurrenciesManager.HasCollectedAllCurrencies => null,
            _ => AskForCoins(),
        };
    }

    /// <summary>Before anything can be bought.</summary>
    private TutorialStep AskForCoins()
    {
        // The lesson can't end before these are collected, so the window is asked for again if it
        // has gone.
        Ask<StartingCurrenciesPopupRequest>(static () => new StartingCurrenciesPopupRequest());
        return TutorialStep.Waiting;
    }

    /// <summary>
    /// The stage changes when Continue is called, not when the step is made, so the same speech
    /// comes back until then.
    /// </summary>
    private TutorialStep Go(int number, ILocalizedString speech, Talk next, TutorialTarget? target = null) => new(number)
    {
        Speech = speech,
        Target = target,
        Continue = () => _talk = next,
    };

    /// <summary>
    /// Whoever declines misses the farewell but still gets his starting currencies. The flag also
    /// keeps NextDeedTutorial from beginning.
    /// </summary>
    private void Answer(bool wantsLessons)
    {
        Game.TutorialProgress.SkipsOptionalTutorials = !wantsLessons;
        _talk = wantsLessons ? Talk.Farewell : Talk.Over;
    }

    /// <summary>
    /// Needs an island, which FindStep has made sure of before it calls Settle.
    /// </summary>
    private GridIndex FindPlace(BuildingProperties kind) => new PlacementSearch(Island!, kind).Find(FirstHome);

    /// <summary>Once: it stays open until it is answered.</summary>
    private void Ask<T>(Func<T> makeRequest) where T : PopupRequest
    {
        // The request is made only if none of its type is pending, so FindStep may call this each
        // time without piling up windows.
        if (!Game.PopupManager.IsPopupRequested<T>()) Game.PopupManager.RequestSinglePopup(makeRequest());
    }
}
