namespace Brambleholt.Tutorials;

/// <summary>
/// Many shops in sight wait to be emptied: somebody says once that one stroke does for all. Whoever has read it tries it at once:
/// the words don't have to be tapped away, they go with his next touch.
/// </summary>
public sealed class ManyTillsTutorial(Game game) : Tutorial(TutorialType.ManyTills, game)
{
    private const int Stroke = 1;
    private const int Many = 4;

    /// <summary>Nobody is spoken to while he taps, and so long he reads.</summary>
    private const double SecondsOfRest = 3.0;

    private double _begunAt;

    public override bool IsNews => true;

    public override bool CanBegin => MayInterrupt
        && Game.UninvitedOffers.HasArrived
        && Clock.UnscaledTime >= Game.TutorialManager.LastTouch + SecondsOfRest
        && SeesManyTills();

    /// <summary>Whoever is interrupted by a window hears it another time.</summary>
    public override TutorialStep? FindStep() => Game.TutorialManager.LastTouch > _begunAt + SecondsOfRest ? null
        : Window is not null ? TutorialStep.Lost
        : new TutorialStep(Stroke) { Speech = Localization.Key("tip_facilities") };

    protected override void OnBegin() => _begunAt = Clock.UnscaledTime;

    private bool SeesManyTills()
    {
        if (Island is not { } island) return false;
        var count = 0;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is FacilityBuilding { IsActive: true, ProfitModule: { HasProfitStacks: true, MainProfitCurrencyType: CurrencyType.Cash } } shop
                && island.CameraOperator.IsInSight(shop.Area.Center)) count++;
        return count >= Many;
    }
}
