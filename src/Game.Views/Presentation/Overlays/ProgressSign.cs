using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Hangs a bar over something that takes time, for as long as it does. Who looks at the park in another way doesn't want to see it.</summary>
/// <param name="onPressed">The same as a touch of the thing below it.</param>
public sealed class ProgressSign(GridObjectViewDependencies dependencies, Action onPressed) : Component
{
    private IProgressTime? _shown;
    private ProgressOverlay? _bar;

    /// <summary>None while there is nothing to wait for.</summary>
    public IProgressTime? Process
    {
        get;
        set
        {
            field = value;
            Update();
        }
    }

    /// <summary>What comes when it is over, where the thing below doesn't say it.</summary>
    public Func<Sprite?>? Icon { get; init; }

    protected override void OnCreate()
    {
        dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent += Update;
        IsometricGridView.TilesHiddenChangedEvent += OnTilesHiddenChanged;
    }

    protected override void OnDestroy()
    {
        dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent -= Update;
        IsometricGridView.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
    }

    private void OnTilesHiddenChanged(bool hidden) => Update();

    private void Update()
    {
        var process = dependencies.GameplayModeManager.ActiveGamePlayMode == GamePlayMode.Normal && !IsometricGridView.TilesHidden ? Process : null;
        if (Equals(process, _shown)) return;
        _shown = process;
        _bar?.Remove();
        _bar = null;
        if (Node.Get<OverlayLink>() is { } old) old.IsLegible = false;
        if (process is null) return;
        _bar = dependencies.OverlayManager.CreateOverlay(Node, ProgressOverlay.Template);
        Node.Get<OverlayLink>()!.IsLegible = true;
        _bar.Initialize(process, Icon?.Invoke(), onPressed);
    }
}
