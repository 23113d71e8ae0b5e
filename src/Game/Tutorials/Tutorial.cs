namespace Brambleholt.Tutorials;

/// <summary>
/// A lesson. It doesn't remember where it was: it looks how the park is and which window is open, and says what comes next. So the
/// player may wander off, close what he likes or end the game, and finds the finger where he needs it.
/// </summary>
public abstract class Tutorial(TutorialType type, Game game)
{
    private BuildingBuilder? _builder;

    public TutorialType Type => type;

    /// <summary>All that must be true for it to begin. It is asked while nothing happens, so it makes no garbage.</summary>
    public abstract bool CanBegin { get; }

    /// <summary>May come again.</summary>
    public virtual bool IsRepeatable => false;

    /// <summary>It tells of something new that nobody has asked about: two such lessons leave some time between them.</summary>
    public virtual bool IsNews => false;

    /// <summary>The view goes to what it speaks of. Hints that nobody asked for leave it where the player looks.</summary>
    public virtual bool MovesView => true;

    protected Game Game => game;

    protected Island? Island => game.IslandsManager.CurrentIsland;

    /// <summary>The window that the player sees.</summary>
    protected PopupRequest? Window => game.PopupManager.TopPopupRequest;

    /// <summary>Nobody interrupts a player who knows his way, or who is busy.</summary>
    protected bool MayInterrupt => game.TutorialProgress is { IsIntroductionFinished: true, SkipsOptionalTutorials: false } && game.PopupManager.TopPopupRequest is null;

    /// <summary>How many speeches of this lesson he has heard.</summary>
    protected int Heard { get; private set; }

    public void Begin()
    {
        Heard = 0;
        _builder = Island?.BuildingBuilder;
        _builder?.FinishBuildingEvent += OnBuildingPlaced;
        OnBegin();
    }

    /// <summary>However it ended.</summary>
    public void End()
    {
        _builder?.FinishBuildingEvent -= OnBuildingPlaced;
        OnEnd();
    }

    /// <summary>What comes next; null when all is done.</summary>
    public abstract TutorialStep? FindStep();

    /// <summary>Nobody who is just being taught pays for what would be of no use.</summary>
    public virtual bool Accepts(BuildingPreview preview) => true;

    /// <summary>How long a building takes that is begun now.</summary>
    public virtual double GetConstructionSeconds(BuildingProperties building) => building.ConstructionDurationSeconds;

    /// <summary>It has begun because the player asked how it is done.</summary>
    public virtual void OnRequested()
    {
    }

    /// <summary>The player comes back to a park where he has learned it.</summary>
    public virtual void OnReturn()
    {
    }

    /// <summary>Of trifles the next one is offered at once. Whoever was asked for one bench would only have to send it back.</summary>
    protected virtual bool HasEnough(BuildingProperties building) => false;

    protected virtual void OnBegin()
    {
    }

    protected virtual void OnEnd()
    {
    }

    /// <summary>Something that is only said; a tap leads on.</summary>
    protected TutorialStep Say(int number, ILocalizedString speech, TutorialTarget? target = null) =>
        new(number) { Speech = speech, Target = target, Continue = HearNext };

    protected void HearNext() => Heard++;

    /// <summary>A present for the next step: once in a park, however often the lesson begins.</summary>
    /// <param name="step">The one that it is for.</param>
    protected void Give(int step, Currencies present)
    {
        if (game.TutorialProgress.TryReach(type, step))
            game.GameState.EarnCurrencies(
                present, CurrenciesEarnedReason.TutorialGift, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 3));
    }

    /// <summary>It is being built, or waits in its crate: that only takes time, and a tap.</summary>
    protected bool IsUnderWay(QuestSubject wanted)
    {
        if (Island is not { } island) return false;
        for (var i = 0; i < island.Buildings.Count; i++)
        {
            if (island.Buildings[i] is Building { IsConstructing: true } building && building.BuildingProperties == wanted.Building) return true;
            if (island.Buildings[i] is not HabitatBuilding home) continue;
            for (var j = 0; j < home.Grid.AllGridObjects.Count; j++)
                if (home.Grid.AllGridObjects[j] is { Revealed: false } resident && wanted.AsksFor(resident.HabitatGridObjectProperties)) return true;
        }

        return false;
    }

    protected bool HasReached(int step) => game.TutorialProgress.HasReached(type, step);

    private void OnBuildingPlaced(Building building)
    {
        if (HasEnough(building.BuildingProperties)) _builder!.CancelProcess();
    }
}
