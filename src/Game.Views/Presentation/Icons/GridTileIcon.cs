using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>A sign over something in the park. Of several only the weightiest is seen.</summary>
public class GridTileIcon : Overlay
{
    private bool _isShowing = true;

    public int Priority { get; init; }

    public GamePlayMode GameplayModeMask { get; private set; }

    /// <summary>Stays while the island shows where things stand instead of the things.</summary>
    public virtual bool ShowWhileTilesHidden => false;

    /// <summary>It is needed again and again: once taken down it waits for the next time.</summary>
    public virtual bool ComesBack => false;

    public void SetGameplayMask(GamePlayMode mask) => GameplayModeMask = mask;

    public override void Show()
    {
        if (_isShowing) return;
        base.Show();
        _isShowing = true;
    }

    public virtual void Hide()
    {
        if (!_isShowing) return;
        TryStopTweener();
        _isShowing = false;
        Move(Movement.Hiding);
    }

    public void HideInstant()
    {
        if (!_isShowing) return;
        _isShowing = false;
        OnIconHidden();
    }

    /// <summary>As if it had just been made: nobody has seen it yet.</summary>
    public void Rest()
    {
        TryStopTweener();
        _isShowing = false;
        Node.SetActive(false);
    }

    protected override void OnOverlayRemoved()
    {
        if (ComesBack) Node.SetActive(false);
        else base.OnOverlayRemoved();
    }

    protected virtual void OnIconHidden() => Node.SetActive(false);

    protected override void OnArrived(Movement movement)
    {
        if (movement == Movement.Hiding) OnIconHidden();
        else base.OnArrived(movement);
    }
}

/// <summary>A sign that can be tapped.</summary>
public class ButtonGridTileIcon : GridTileIcon
{
    private Action? _onClicked;

    public void Initialize(Action onClicked) => _onClicked = onClicked;

    public void OnClicked() => OnClick();

    protected virtual void OnClick() => _onClicked?.Invoke();
}

/// <summary>Leads to the islands, and tells what friends have sent.</summary>
public sealed class HarbourGridTileIcon : ButtonGridTileIcon
{
    public required BadgeView Messages { get; init; }
}

/// <summary>A door that opens from a level on.</summary>
public sealed class UnlockAtLevelOverlay : ButtonGridTileIcon
{
    public required OMBText Text { get; init; }

    public void Initialize(int level, Action onClicked)
    {
        Initialize(onClicked);
        Text.LocalizedString = Localization.Literal(level.ToString(System.Globalization.CultureInfo.InvariantCulture));
    }
}
