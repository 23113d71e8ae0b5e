/*
 * Shows a ride turning or at rest, with its signs, ornaments, music and effects. Most changes lead
 * to UpdateRide, which refreshes the icons each time but paints and celebrates only when IsRunning
 * has changed since the last call. Balance changes take a shorter way and touch only the stage and
 * effect icons. Sound and particles run apart from this through NearbyEvent callbacks, which check
 * the ride's state themselves and return a number of seconds. Attractions add a profit view;
 * roller coasters add a range and a rush of cheering.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>A ride turns while it is well supplied. Else it stands there in the shade, and says what it wants.</summary>
public class RideBuildingView : BuildingView
{
    private const GamePlayMode SupplyModes = GamePlayMode.Normal | GamePlayMode.SupplyMode;

    private const float SecondsBetweenTunes = 75f;
    private const float SecondsBetweenEffects = 5f;

    private static readonly Color Resting = Color.Hex("B9BECF");

    /// <summary>What comes with its second stage that runs, and with its third.</summary>
    private static readonly string[] Ornaments = ["ride/lamps", "ride/flags"];

    private RideBuilding? _ride;
    private NearbyEvent? _organ;
    private ProgressSign? _effectProgress;
    /// <summary>
    /// Null until the first UpdateRide. That third value lets a ride that is already running be
    /// painted without its start being celebrated.
    /// </summary>
    private bool? _wasRunning;
    /// <summary>
    /// Set when a start is celebrated and cleared once a tune has really played, so it lets music
    /// sound once even where IsPlaying is false.
    /// </summary>
    private bool _isFirstRound;
    private int _ornaments;
    private int _nextEffect;

    public required UpgradeBuildingModuleView UpgradeBuildingModuleView { get; init; }

    public required PowerBuildingModuleView PowerBuildingModuleView { get; init; }

    public override Color UnderlayColor => new(0.8f, 0.2f, 0.8f, 0.7f);

    /// <summary>Until its first stage opens it lies there in boxes.</summary>
    protected override bool IsConstructionYard => base.IsConstructionYard || Building is RideBuilding { StagesModule.IsOperational: false };

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        _ride = (RideBuilding)gridTile;
        UpgradeBuildingModuleView.Initialize(_ride.StagesModule, dependencies, GridTileIconManager);
        PowerBuildingModuleView.Initialize(_ride.PowerModule, _ride, GridTileIconManager, dependencies.PopupManager);
        _ride.NeedsModule.NeedsChangedEvent += UpdateRide;
        _ride.NeedsModule.FulfillNeedsAttemptedEvent += OnFulfillNeedsAttempted;
        _ride.SuspensionRefreshedEvent += UpdateRide;
        _ride.UnlockStateChangedEvent += OnUnlocked;
        _ride.StagesModule.UpgradeStateChangedEvent += OnWorkStateChanged;
        foreach (var effect in _ride.SpecialEffects) effect.UpgradeStateChangedEvent += OnWorkStateChanged;
        dependencies.GameState.BalanceChangedEvent += OnBalanceChanged;
        UpgradeBuildingModuleView.ToggleLevelIconEvent += UpdateAvailableEffectIcon;
        // The sign and the organ come before UpdateRide, which writes to _effectProgress and can
        // reach _organ through CelebrateStart.
        Node.Add(_effectProgress = new ProgressSign(dependencies, HurryEffect));
        Node.Add(_organ = new NearbyEvent(PlayOrgan));
        Node.Add(new NearbyEvent(PlayEffect));
        UpdateOrnaments();
        UpdateRide();
    }

    /// <summary>It begins to turn, or comes to rest.</summary>
    protected virtual void OnRunningChanged(bool isRunning)
    {
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        if (_ride is not null) UpdateRide();
    }

    protected override void DeactivateGrayMode()
    {
        base.DeactivateGrayMode();
        // Comes after the base, so the ride's own white or resting tint has the last word when
        // gray mode ends.
        PaintRide();
    }

    protected override void OnDestroy()
    {
        if (_ride is not null)
        {
            _ride.NeedsModule.NeedsChangedEvent -= UpdateRide;
            _ride.NeedsModule.FulfillNeedsAttemptedEvent -= OnFulfillNeedsAttempted;
            _ride.SuspensionRefreshedEvent -= UpdateRide;
            _ride.UnlockStateChangedEvent -= OnUnlocked;
            _ride.StagesModule.UpgradeStateChangedEvent -= OnWorkStateChanged;
            foreach (var effect in _ride.SpecialEffects) effect.UpgradeStateChangedEvent -= OnWorkStateChanged;
            Dependencies.GameState.BalanceChangedEvent -= OnBalanceChanged;
            UpgradeBuildingModuleView.ToggleLevelIconEvent -= UpdateAvailableEffectIcon;
        }

        base.OnDestroy();
    }

    private void OnUnlocked()
    {
        // IsConstructionYard depends on whether the first stage is open, so it is looked at again
        // here before the ornaments are added.
        UpdateConstructionYard();
        PlayPuff();
        UpdateOrnaments();
        UpdateRide();
    }

    private void OnWorkStateChanged(UpgradeState oldState, UpgradeState newState) => UpdateRide();

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData data)
    {
        // The sign for a new stage needs a ride that isn't operational, so an open one can skip
        // it; the effect icon is refreshed only while upgrade icons are on.
        if (!_ride!.StagesModule.IsOperational) UpdateStageIcon();
        if (UpgradeBuildingModuleView.UpgradeIconsActive) UpdateAvailableEffectIcon();
    }

    private void UpdateRide()
    {
        var ride = _ride!;
        // A suspended ride doesn't ask for supplies, and RequiredNeeds above zero leaves out one
        // that needs nothing.
        GridTileIconManager.HandleIcon<NeedsWarningGridTileIcon>(
            GridTileIconType.NeedsWarning,
            ride is { IsActive: true, IsSuspended: false, NeedsModule: { IsActive: false, RequiredNeeds: > 0 } },
            icon => icon.Initialize(ride.NeedsModule, Supply),
            SupplyModes);
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.AttractionSpecialEffectReadyToConstruct, ride.SpecialEffects.Any(static effect => effect.UpgradeState == UpgradeState.WaitingForUpgradeFinish),
            icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
        // One sign serves all effects: it takes the first WorkerProcess it finds, or null when
        // there is none. HurryEffect picks by the same rule, so a tap reaches the effect that is
        // shown.
        _effectProgress!.Process = ride.SpecialEffects.Select(static effect => effect.WorkerProcess).FirstOrDefault(static process => process is not null);
        UpdateStageIcon();
        UpdateAvailableEffectIcon();
        // Null to true paints but doesn't cheer, false to true does both, true to false only
        // paints. An unchanged state stops here.
        if (ride.IsRunning == _wasRunning) return;
        if (_wasRunning == false) CelebrateStart();
        _wasRunning = ride.IsRunning;
        PaintRide();
        OnRunningChanged(ride.IsRunning);
    }

    /// <summary>Under its canvas it is no use to anybody: the first stage is always asked for, and opened with a ribbon.</summary>
    private void UpdateStageIcon()
    {
        var stages = _ride!.StagesModule;
        // Two moments bring the banner: the building itself waits to be finished, or a stage does
        // while the ride isn't operational yet. Stages added to an operational ride don't bring
        // it.
        GridTileIconManager.HandleIcon<OpeningBannerGridTileIcon>(
            GridTileIconType.OpeningBanner,
            _ride.State == BuildingState.WaitingForConstructionFinish || stages is { IsOperational: false, UpgradeState: UpgradeState.WaitingForUpgradeFinish },
            banner => banner.Initialize(_ride.Area.Size, showFireworks: true, OnPressed),
            GamePlayMode.Normal);
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.StoryChapterSequence,
            _ride is { IsActive: true, Story: not null },
            icon => icon.Initialize(OnPressed),
            GamePlayMode.Normal);
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.NewAttractionStageAvailable, !stages.IsOperational && stages.CanUpgrade, icon => icon.Initialize(ShowPopup), GamePlayMode.Normal);
    }

    /// <summary>For players who look for improvements. Stages come first: they have a sign of their own.</summary>
    private void UpdateAvailableEffectIcon() => GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
        GridTileIconType.AttractionSpecialEffectAvailable,
        UpgradeBuildingModuleView.UpgradeIconsActive && !_ride!.StagesModule.TimedUpgradeAvailable && _ride.SpecialEffects.Any(static effect => effect.TimedUpgradeAvailable),
        icon => icon.Initialize(ShowPopup),
        GamePlayMode.Normal);

    /// <summary>A tap on the ride itself still brings it its soap meanwhile.</summary>
    private void HurryEffect() => _ride!.SpecialEffects.FirstOrDefault(static effect => effect.WorkerProcess is not null)?.OnPressed();

    private void CelebrateStart()
    {
        PlaySparkles();
        AudioManager.PlayClip(Clip.ShipsBell);
        AudioManager.PlayClip(Clip.GuestCheerChild, delay: 0.5f);
        _isFirstRound = true;
        _organ!.PlayAfter(1f);
    }

    /// <summary>Once for everybody who sees it begin; on and on where somebody has paid for music.</summary>
    private float PlayOrgan(float nearness)
    {
        var ride = _ride!;
        var music = ride.SpecialEffects.FirstOrDefault(static effect => effect.SpecialEffectType == AttractionSpecialEffectType.Music);
        // The && binds first: music that IsPlaying sounds on any round, else only the first round
        // counts, and only with VisibilityEnabled. Returning 0 means nothing was played.
        if (!ride.IsRunning || music is null || !(music.IsPlaying || _isFirstRound && music.VisibilityEnabled)) return 0f;
        var seconds = AudioManager.PlayTune(music.Properties.MusicKey, nearness);
        // _isFirstRound stays set when no tune began, so a later call can still give the opening
        // its music.
        if (seconds <= 0f) return 0f;
        _isFirstRound = false;
        // A tune of 40 seconds returns 115, the tune and the pause after it.
        return seconds + SecondsBetweenTunes;
    }

    /// <summary>Music and show take turns.</summary>
    private float PlayEffect(float nearness)
    {
        var effects = _ride!.SpecialEffects;
        // The counter moves on even if the chosen effect turns out not to play. With two effects
        // the turns go 0, 1, 0, so a silent one uses up its turn.
        var effect = effects[_nextEffect++ % effects.Count];
        if (!_ride.IsRunning || !effect.IsPlaying || IsHidden) return 0f;
        var look = effect.SpecialEffectType == AttractionSpecialEffectType.Music ? ParkEffect.Music : ParkEffect.Show;
        // Sorted ten steps above the ride's sprite; the last argument grows with the ride, 1 for a
        // U size of 4.
        SpawnedParticles.Play(look, Node, SpriteRenderer!.Node.Position, SortingLayer.GridObjects, SpriteRenderer.SortingOrder + 10, Building.Area.Size.U * 0.25f);
        return SecondsBetweenEffects;
    }

    private void UpdateOrnaments()
    {
        // Level 1 hangs nothing, level 2 the lamps, level 3 the flags as well; beyond that
        // Ornaments.Length is the limit. Counting on from _ornaments adds only what is missing,
        // such as both at once for a ride first shown at level 3. A 2x3 ride takes its lamps from
        // ride/lamps/2x3.
        for (; _ornaments < Math.Min(_ride!.StagesModule.Level - 1, Ornaments.Length); _ornaments++)
            TileLayers.AddBefore(RendererGroup!, $"{Ornaments[_ornaments]}/{_ride.Area.Size.U}x{_ride.Area.Size.V}", _ride.Area.Size);
    }

    private void PaintRide()
    {
        foreach (var layer in RendererGroup!.ChildRenderers)
        {
            if (layer.AnimatedSprite is null) continue;
            layer.SetPaused(!_ride!.IsRunning);
            layer.SetColor(_ride.IsRunning ? Color.White : Resting);
        }
    }

    private void ShowPopup() => _ride!.BuildingPopupModule?.OnPressed();

    private void Supply()
    {
        PlayHop();
        _ride!.Supply();
    }

    private void OnFulfillNeedsAttempted(FulfillNeedsResult result, CurrencyType supply)
    {
        if (result == FulfillNeedsResult.Success)
        {
            AudioManager.PlayClip(Clip.ConstructionFinished);
            PlingManager.ShowPling(PlingParent, Localization.Key("thank_you"), TextStyleType.BlackShSt);
            return;
        }

        AudioManager.PlayRefusal();
        var wanted = _ride!.NeedsModule.CurrentNeedsType.ToLocalizationInSentence(Localization.Many);
        // WrongNeedsType says that the wanted supply is missing, any other failure that there
        // isn't enough of it. Both name what the ride needs, not the supply that was offered.
        PlingManager.ShowPling(
            PlingParent,
            Localization.Format(Localization.Key(result == FulfillNeedsResult.WrongNeedsType ? "missing_0" : "not_enough_0"), wanted),
            TextStyleType.RedShSt);
    }
}

/// <summary>Each round of rides leaves something in the park's guest book.</summary>
public sealed class AttractionBuildingView : RideBuildingView
{
    public required ProfitBuildingModuleView ProfitBuildingModuleView { get; init; }

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        // The base takes any RideBuilding; the cast below is stricter and needs an
        // AttractionBuilding.
        base.Initialize(gridTile, dependencies);
        ProfitBuildingModuleView.Initialize(((AttractionBuilding)gridTile).ProfitModule, dependencies.OverlayManager, GridTileIconManager, PlingManager);
    }
}

/// <summary>Everybody around it hears the cheering.</summary>
public sealed class RollerCoasterBuildingView : RideBuildingView
{
    private const float SecondsBetweenRushes = 9f;

    private static readonly Color Joy = new(0.24f, 0.19f, 0.03f, 0f);

    public required RangeBuildingModuleView RangeBuildingModuleView { get; init; }

    public override Color UnderlayColor => new(1f, 1f, 0f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        RangeBuildingModuleView.Initialize(Building, dependencies);
        Node.Add(new NearbyEvent(Rush));
    }

    private float Rush(float nearness)
    {
        if (!((RollerCoasterBuilding)Building).IsRunning) return 0f;
        AudioManager.PlayClip(Clip.Coaster, playOneAtATime: true, volumeScale: nearness);
        // The glow follows the sound by a second. The ride may stop or leave its island in that
        // time, which is why CheerUp checks both again.
        ActionInvoker.Invoke(this, CheerUp, 1f);
        return SecondsBetweenRushes;
    }

    /// <summary>Whoever hears it glows with joy.</summary>
    private void CheerUp()
    {
        if (Building is not RollerCoasterBuilding { IsRunning: true, Island: { } island } coaster) return;
        // Only objects with a BoostModule glow; those whose view is missing or isn't a
        // GridTileView are passed over.
        foreach (var gridObject in island.IsometricGrid.GetInArea(coaster.BoostGenerationModule.AreaOfEffect))
            if (BoostModule.Find(gridObject) is not null) (Dependencies.IsometricGridView.GetGridObjectView(gridObject) as GridTileView)?.PulseColor(Joy, 2f);
    }
}
