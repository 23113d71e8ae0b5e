/*
 * Puts one of two buttons over the research building: one when a result is waiting, the other when
 * new research can be begun and paid for. Research changes, balance changes and building state
 * changes all run UpdateIcons, which reads the whole list again. Either button calls OnPressed.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Calls when plans are done, and when there is enough for a new try.</summary>
public sealed class ResearchBuildingView : BuildingView
{
    private ResearchBuilding? _office;

    public override Color UnderlayColor => new(253f / 255f, 125f / 255f, 148f / 255f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        // Set only after the base is done; until then OnStateChanged skips the icons.
        _office = (ResearchBuilding)gridTile;
        _office.ResearchManager.ChangedEvent += UpdateIcons;
        dependencies.GameState.BalanceChangedEvent += OnBalanceChanged;
        UpdateIcons();
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        if (_office is not null) UpdateIcons();
    }

    protected override void OnDestroy()
    {
        if (_office is not null)
        {
            _office.ResearchManager.ChangedEvent -= UpdateIcons;
            Dependencies.GameState.BalanceChangedEvent -= OnBalanceChanged;
        }

        base.OnDestroy();
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData) => UpdateIcons();

    private void UpdateIcons()
    {
        var research = _office!.ResearchManager.Research;
        var hasResult = research.Any(item => item.HasResult);
        // A waiting result or a single running process rules out a new start. With three idle
        // items it is enough that one can start and is affordable; if another has a Process, the
        // sign stays away. An empty list gives false, since Any finds nothing.
        var canStart = !hasResult && research.All(item => item.Process is null) && research.Any(item => item.CanStart && Dependencies.GameState.CanAfford(item.Properties.ResearchCost));
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(GridTileIconType.RollerCoasterResearchCompleted, _office.IsActive && hasResult, icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(GridTileIconType.RollerCoasterResearchAvailable, _office.IsActive && canStart, icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
    }
}
