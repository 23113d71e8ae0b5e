/*
 * Shows one of two signs above an active laboratory, depending on whether its shop module has an
 * active boost, and neither while it is inactive. UpdateIcons decides both from the current
 * values; it runs at the end of Initialize, and again when the building's state or the shop module
 * changes. OnDestroy takes the handler off that module.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Its lamp is on while a good idea is at work.</summary>
public sealed class BoostLaboratoryBuildingView : BuildingView
{
    private BoostLaboratoryBuilding? _laboratory;

    public override Color UnderlayColor => new(253f / 255f, 125f / 255f, 148f / 255f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        _laboratory = (BoostLaboratoryBuilding)gridTile;
        _laboratory.BoostShopModule.IsChangedEvent += UpdateIcons;
        UpdateIcons();
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        // The base Initialize calls this at its end, before _laboratory is set, and UpdateIcons
        // can't do without it.
        if (_laboratory is not null) UpdateIcons();
    }

    protected override void OnDestroy()
    {
        if (_laboratory is not null) _laboratory.BoostShopModule.IsChangedEvent -= UpdateIcons;
        base.OnDestroy();
    }

    private void UpdateIcons()
    {
        var isBusy = _laboratory!.BoostShopModule.HasActiveBoost;
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(GridTileIconType.BoostLaboratoryActive, _laboratory.IsActive && isBusy, icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(GridTileIconType.BoostLaboratoryIdle, _laboratory.IsActive && !isBusy, icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
    }
}
