/*
 * Lets the player switch the display of one range type on and off, with one toggle for each type
 * in a column built by AddAbove. The state itself lies in GameplayModeManager: PerformToggle
 * passes the wish on, and IsToggleEnabled reads the result. Hidden tiles, a new mode or a new
 * range type each lead to UpdateVisibility, so Initialize has to supply the manager first.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>While the buildings are away, shows how far those of one kind reach.</summary>
public sealed class HUDMagnifyingGlassSubOptionToggle : ToggleButton, IHUDButtonView
{
    private const float Spacing = 8f;

    private GameplayModeManager? _gameplayModeManager;

    public required ActiveRangeType RangeType { get; init; }

    protected override bool IsToggleEnabled => _gameplayModeManager!.IsRangeTypeActive(RangeType);

    /// <summary>One above the other, on top of the magnifying glass.</summary>
    public static void AddAbove(Node magnifyingGlass)
    {
        ReadOnlySpan<(ActiveRangeType, string)> ranges =
        [
            (ActiveRangeType.ZookeeperProvision, "keeper"),
            (ActiveRangeType.TrashCollector, "trash"),
            (ActiveRangeType.PowerGeneration, "power"),
            (ActiveRangeType.BoostGeneration, "coaster"),
        ];
        var column = new Node("Ranges", new Column { Spacing = Spacing, ChildAlignment = TextAnchor.LowerCenter });
        // Each toggle takes its side and a gap, less the gap after the last: four make 4 * Side +
        // 3 * 8. The offset leaves one more gap above the glass.
        magnifyingGlass.Add(column.Sized(Side, ranges.Length * (Side + Spacing) - Spacing).At(TextAnchor.LowerCenter, 0f, Side + Spacing));
        foreach (var (rangeType, sign) in ranges)
        {
            column.Add(Build($"{rangeType}Range", sign, active => new HUDMagnifyingGlassSubOptionToggle { ActiveObject = active, RangeType = rangeType }).Fixed(Side, Side));
        }
    }

    public void Initialize(Game game)
    {
        _gameplayModeManager = game.GameplayModeManager;
        // The event is static and outlives the toggle, so it would go on calling a destroyed one
        // if OnDestroy didn't unsubscribe.
        IsometricGridView.TilesHiddenChangedEvent += OnTilesHiddenChanged;
        _gameplayModeManager.ActiveGamePlayModeChangedEvent += UpdateVisibility;
        _gameplayModeManager.ActiveRangeTypeChangedEvent += UpdateVisibility;
        UpdateVisibility();
    }

    protected override void PerformToggle() => _gameplayModeManager!.ToggleRangeType(RangeType);

    protected override void OnDestroy()
    {
        IsometricGridView.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
        // Only the manager's events need it; removing a handler that was never added does nothing.
        if (_gameplayModeManager is null) return;
        _gameplayModeManager.ActiveGamePlayModeChangedEvent -= UpdateVisibility;
        _gameplayModeManager.ActiveRangeTypeChangedEvent -= UpdateVisibility;
    }

    private void OnTilesHiddenChanged(bool hidden) => UpdateVisibility();

    private void UpdateVisibility()
    {
        // While the tiles are visible the manager isn't asked at all.
        Node.SetActive(IsometricGridView.TilesHidden && _gameplayModeManager!.CanToggleRangeType(RangeType));
        UpdateToggle();
    }
}
