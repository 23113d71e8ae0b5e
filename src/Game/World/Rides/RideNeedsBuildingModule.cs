namespace Brambleholt.World;

/// <summary>Asks for soap first; later for whatever the park can get to keep its rides clean and running.</summary>
/// <param name="canBeHad">Somebody in the park can order such supplies.</param>
/// <param name="isOptional">A ride runs without them, but for half as much.</param>
public sealed class RideNeedsBuildingModule : NeedsBuildingModule, IBuildingLevelModule
{
    private static readonly CurrencyType[] AllowedNeedTypes = [CurrencyType.Soap, CurrencyType.Grease, CurrencyType.Drill];

    private readonly IReadOnlyList<RideStageProperties> _stages;
    private readonly Func<CurrencyType, bool> _canBeHad;
    private readonly bool _isOptional;

    public RideNeedsBuildingModule(
            StorageDictionary storage, IReadOnlyList<RideStageProperties> stages, GameState gameState, Func<CurrencyType, bool> canBeHad, bool isOptional)
        : base(storage, gameState)
    {
        (_stages, _canBeHad, _isOptional) = (stages, canBeHad, isOptional);
        if (Array.IndexOf(AllowedNeedTypes, CurrentNeedsType) < 0) CurrentNeedsType = CurrencyType.Soap;
    }

    public override bool IsActive => _isOptional || IsFulfilled;

    public void SetBuildingLevel(int level) => SetMaximumNeeds(_stages[Math.Clamp(level, 0, _stages.Count - 1)].NeedsAmount);

    protected override void OnResetNeeds()
    {
        var supplies = new RandomChoice<CurrencyType?>();
        foreach (var type in AllowedNeedTypes)
            if (_canBeHad(type)) supplies.Offer(type);
        CurrentNeedsType = supplies.Picked ?? CurrencyType.Soap;
    }
}
