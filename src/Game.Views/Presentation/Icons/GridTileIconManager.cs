using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>
/// Knows everything that one thing in the park has to say, and shows the weightiest of it that fits what the player is doing.
/// Signs are kept while they apply; hiding one costs nothing.
/// </summary>
public sealed class GridTileIconManager : Component
{
    private readonly Dictionary<GridTileIconType, GridTileIcon> _icons = [];

    /// <summary>Those that were taken down and come back.</summary>
    private readonly Dictionary<GridTileIconType, GridTileIcon> _resting = [];

    private OverlayManager? _overlayManager;
    private GameplayModeManager? _gameplayModeManager;
    private GridTileIcon? _currentIcon;

    /// <summary>The one that is seen; none while nothing is to be said.</summary>
    public GridTileIcon? CurrentIcon => _currentIcon;

    /// <summary>Its signs and those of its neighbours keep clear of each other.</summary>
    public bool StandsStill { get; init; }

    /// <summary>The same among people, who meet and part.</summary>
    public bool Walks { get; init; }

    public void Initialize(OverlayManager overlayManager, GameplayModeManager gameplayModeManager)
    {
        (_overlayManager, _gameplayModeManager) = (overlayManager, gameplayModeManager);
        overlayManager.InteractionEnabledChangedEvent += OnInteractionEnabledChanged;
        gameplayModeManager.ActiveGamePlayModeChangedEvent += OnGamePlayModeChanged;
        IsometricGridView.TilesHiddenChangedEvent += OnTilesHiddenChanged;
    }

    /// <summary>Called whenever the state changes that the sign is about.</summary>
    /// <param name="initializeAction">Runs each time the condition holds.</param>
    public void HandleIcon<T>(GridTileIconType type, bool condition, Action<T>? initializeAction, GamePlayMode mode, Vector2 offset = default)
        where T : GridTileIcon
    {
        if (!condition)
        {
            RemoveIcon(type);
            return;
        }

        var icon = SetIcon<T>(type, mode, offset);
        initializeAction?.Invoke(icon);
    }

    public T SetIcon<T>(GridTileIconType type, GamePlayMode mask, Vector2 offset = default) where T : GridTileIcon
    {
        if (_icons.TryGetValue(type, out var icon))
        {
            if (icon.GameplayModeMask == mask) return (T)icon;
            icon.SetGameplayMask(mask);
            ShowIcon();
            return (T)icon;
        }

        if (!_resting.Remove(type, out icon) || !icon.Alive) icon = Make(type, offset);
        icon.SetGameplayMask(mask);
        icon.Rest();
        _icons.Add(type, icon);
        ShowIcon();
        return (T)icon;
    }

    /// <summary>Makes a sign that comes back before its first time: putting it up then costs nothing.</summary>
    public void Prepare(GridTileIconType type)
    {
        if (_icons.ContainsKey(type) || _resting.ContainsKey(type)) return;
        var icon = Make(type, offset: default);
        icon.Rest();
        _resting.Add(type, icon);
        _icons.EnsureCapacity(1);
    }

    public void RemoveIcon(GridTileIconType type)
    {
        if (!_icons.Remove(type, out var icon)) return;
        if (icon.Alive) icon.Remove();
        if (icon.ComesBack) _resting[type] = icon;
        ShowIcon();
    }

    /// <summary>Whether there is such a sign, seen or not.</summary>
    public bool HasIcon(GridTileIconType type) => _icons.ContainsKey(type);

    /// <inheritdoc cref="HasIcon"/>
    public bool IsShowingIcon(GridTileIconType type) => HasIcon(type);

    public GridTileIcon? GetIcon(GridTileIconType type) => _icons.GetValueOrDefault(type);

    public void ShowIcon()
    {
        if (_overlayManager is null) return;
        RefreshCurrentIcon();
        _currentIcon?.Show();
    }

    public void HideIcon() => _currentIcon?.Hide();

    public void RefreshCurrentIcon()
    {
        _currentIcon = null;
        foreach (var icon in _icons.Values)
            if (CanShowIcon(icon) && (_currentIcon is null || icon.Priority > _currentIcon.Priority)) _currentIcon = icon;
        if (Node.Get<OverlayLink>() is { } link)
        {
            // Who is asked wants to be read.
            link.IsInFront = _currentIcon is HabitatObjectInfoGridTileIcon or GuestWalkerInfoGridTileIcon;
            if (StandsStill) link.Sign = _currentIcon?.Node.Box;
            link.IsUrgent = _currentIcon?.Priority >= GridTileIconTemplates.LeastUrgent;
            if (Walks) (link.Walks, link.Sign) = (true, (_currentIcon as ButtonGridTileIcon)?.Node.Box);
        }

        foreach (var icon in _icons.Values)
        {
            if (icon == _currentIcon) continue;
            if (CanShowIcon(icon)) icon.Hide();
            else icon.HideInstant();
        }
    }

    public bool CanShowIcon(GridTileIcon? icon)
    {
        if (icon is null || _overlayManager is null || _overlayManager.InteractionDisabled) return false;
        if (_overlayManager.OnlyAnimalsSpeak && icon is not HabitatObjectInfoGridTileIcon) return false;
        if (IsometricGridView.TilesHidden && !icon.ShowWhileTilesHidden) return false;
        var mode = _gameplayModeManager!.ActiveGamePlayMode;
        return mode == GamePlayMode.None ? icon.GameplayModeMask == GamePlayMode.None : (icon.GameplayModeMask & mode) == mode;
    }

    protected override void OnDestroy()
    {
        if (_overlayManager is null) return;
        _overlayManager.InteractionEnabledChangedEvent -= OnInteractionEnabledChanged;
        _gameplayModeManager!.ActiveGamePlayModeChangedEvent -= OnGamePlayModeChanged;
        IsometricGridView.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
    }

    private GridTileIcon Make(GridTileIconType type, Vector2 offset)
    {
        var icon = _overlayManager!.CreateOverlay(Node, GridTileIconTemplates.Get(type));
        icon.Node.Name = type.ToString();
        icon.Node.LocalPosition += new Vector3(offset, 0f);
        if (icon.ComesBack) _resting.EnsureCapacity(_icons.Count + 1);
        return icon;
    }

    private void OnInteractionEnabledChanged(bool isEnabled)
    {
        if (isEnabled) ShowIcon();
        else HideIcon();
    }

    private void OnTilesHiddenChanged(bool areHidden)
    {
        if (areHidden && _currentIcon is { ShowWhileTilesHidden: false }) HideIcon();
        else ShowIcon();
    }

    /// <summary>A sign that fits both modes stays as it is: it would only blink.</summary>
    private void OnGamePlayModeChanged()
    {
        if (!CanShowIcon(_currentIcon)) HideIcon();
        ShowIcon();
    }
}
