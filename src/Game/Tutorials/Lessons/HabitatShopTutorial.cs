namespace Brambleholt.Tutorials;

/// <summary>From the way into the shop to the crate of an animal, or of a thing for its home.</summary>
/// <param name="reason">The key of why it is wanted; none where the wish says enough.</param>
public sealed class HabitatShopTutorial(TutorialType type, Game game, LessonGoals goals, string? reason = null) : Tutorial(type, game)
{
    private const int Reason = 1;
    private const int Shop = 2;
    private const int Place = 3;
    private const int PutBack = 4;
    private const int Adopt = 5;

    private HabitatGridObjectProperties? _kind;
    private QuestSubject? _wanted;
    private bool _isGivenUp;

    public override bool CanBegin => FindKind() is { } kind
        && Game.TutorialProgress.IsIntroductionFinished
        && kind.IsUnlocked(Game.GameState.Level)
        && Game.PopupManager.TopPopupRequest is null
        && !IsUnderWay(goals.Find(Type)!)
        && Game.HabitatGridObjectsManager.HasApplicableHabitatOnCurrentIsland(kind);

    public override TutorialStep? FindStep()
    {
        if (_isGivenUp || _kind is not { } kind || _wanted is not { } wanted) return null;
        // The shop goes on with the next one at once.
        if (IsUnderWay(wanted) || goals.IsSettled)
            return Window is BuildHabitatObjectConfirmPopupRequest
                ? new TutorialStep(PutBack) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Cancel) }
                : null;
        // The room for it has been filled with others.
        if (Window is null or ShopPopupRequest && !Game.HabitatGridObjectsManager.HasApplicableHabitatOnCurrentIsland(kind)) return TutorialStep.Lost;
        return Window switch
        {
            // Whoever looks at somebody else wants to.
            PurchaseAnimalPopupRequest { Animal: var shown } when wanted.AsksFor(shown) => new TutorialStep(Adopt) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Adopt) },
            null when Heard == 0 && reason is not null => Say(Reason, Localization.Key(reason)),
            // Somebody else's wish has led him there.
            ShopPopupRequest { Wanted: { } other } when !ReferenceEquals(other, kind) => TutorialStep.Waiting,
            null or ShopPopupRequest => new TutorialStep(Shop) { Target = new TutorialTarget.Offer(GridObject: kind) },
            BuildHabitatObjectConfirmPopupRequest { HabitatObjectBuilderRequest.HabitatGridObjectProperties: var carried } when wanted.AsksFor(carried) =>
                new TutorialStep(Place) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Confirm) },
            _ => TutorialStep.Waiting,
        };
    }

    /// <summary>Whoever asks needs no reason: he stands before the shelf at once.</summary>
    public override void OnRequested()
    {
        HearNext();
        if (_kind is { } kind) Game.QuestFactory.WayFinder.Buy(kind);
    }

    protected override void OnEnd() => Game.GameState.CurrenciesMissingEvent -= OnCurrenciesMissing;

    protected override void OnBegin()
    {
        (_kind, _wanted, _isGivenUp) = (FindKind(), goals.Find(Type), false);
        Game.GameState.CurrenciesMissingEvent += OnCurrenciesMissing;
    }

    /// <summary>For a species its first animal that the shop has.</summary>
    private HabitatGridObjectProperties? FindKind()
    {
        if (goals.Find(Type) is not { } subject) return null;
        if (subject.HabitatObject is { } thing) return thing;
        if (subject.Animal is { } animal) return animal;
        if (subject.Species is { } species) return species.GetAnimalsOfAvailabilityType(GridObjectAvailability.Shop).FirstOrDefault();
        return subject.HabitatObjectType is { } type ? FindThing(type) : null;
    }

    private HabitatObjectProperties? FindThing(HabitatObjectType type) => Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopHabitatObject(one => one.ObjectType == type);

    private void OnCurrenciesMissing(Shortage shortage) => _isGivenUp = true;
}
