/*
 * Holds the place of one button and decides whether it is seen and where it stands. Build wraps
 * the content in a node with its slide, region and optional badge. Initialize passes the game on
 * to the views inside and has to come before Refresh, which reads it. From then on HUDButtonGroups
 * calls Glide each frame and Refresh at intervals, and sets a new target with MoveTo when a button
 * has come or gone.
 */
namespace Brambleholt.Ui;

/// <summary>The place of a button. It is empty while the player hasn't got that far, or while there is nothing to show.</summary>
public sealed class HUDButtonSlot : HUDRegionElement
{
    private const float GlideSpeed = 10f;

    private Game? _game;
    private int _fromLevel;
    /// <summary>
    /// A count doesn't take this value, so the first update sets the badge even when the amount is
    /// 0.
    /// </summary>
    private int _shownBadge = -1;
    private Vector2 _target;

    public required HUDButton Button { get; init; }

    public required BadgeView? Badge { get; init; }

    public bool IsAvailable { get; private set; } = true;

    public static HUDButtonSlot Build(HUDButton button, HUDGroupPlace place)
    {
        OMBButton? ownButton = null;
        // With a Build delegate ownButton stays null, so the description's Clicked is wired only
        // for a plain sign button; built content handles its own taps.
        var content = button.Build?.Invoke() ?? (ownButton = Kit.SignButton(button.Name, button.Style, button.Sign, button.Size)).Node;
        content.Name = button.Name;
        content.Sized(button.Size, button.Height).At(TextAnchor.MiddleCenter);
        var badge = button.Badge is null ? null : Kit.Badge("New");
        if (badge is not null) content.Add(badge.Node.At(TextAnchor.UpperRight).AtReadingSide());
        var slide = place.Slide(content);
        var slot = new HUDButtonSlot { Button = button, Badge = badge, ButtonTweener = slide };
        if (ownButton is not null) ownButton.Clicked += slot.OnClicked;
        // What it has opened hides it: a second click on its way out would open that twice.
        if (content.Get<OMBButton>() is { } face) face.MayClick = () => slot.IsVisible;
        _ = new Node($"{button.Name}Slot", slide, slot, new HUDRegion { HudRegion = button.Region, HudRegionElements = [slot] }) { content }
            .Sized(button.Size, button.Height).At(place.Corner).AtReadingSide();
        return slot;
    }

    public void Initialize(Game game)
    {
        _game = game;
        _fromLevel = Button.FromLevel?.Invoke(game.Properties) ?? 0;
        foreach (var view in Node.AllBelow<IHUDButtonView>().ToArray()) view.Initialize(game);
        // UpdateVisibility reads IsAvailable, so it has to be set first.
        IsAvailable = Finds();
        UpdateVisibility(fastDisappear: true);
        UpdateBadge();
    }

    /// <summary>Whether the button has come or gone.</summary>
    public bool Refresh()
    {
        // This comes before the early return, so the number keeps up even when availability stays
        // the same.
        UpdateBadge();
        if (Finds() == IsAvailable) return false;
        IsAvailable = !IsAvailable;
        UpdateVisibility(fastDisappear: false);
        return true;
    }

    /// <summary>Who isn't seen yet is there at once.</summary>
    public void MoveTo(Vector2 place, bool glide)
    {
        // Places are reckoned for reading from the left. For the other direction X is mirrored, so
        // (40, 10) becomes (-40, 10).
        _target = Localization.ReadsFromRight ? place with { X = -place.X } : place;
        if (!glide || !Node.Active) Node.RequireBox().AnchoredPosition = _target;
    }

    public void Glide()
    {
        var box = Node.Box!;
        var way = _target - box.AnchoredPosition;
        if (way == Vector2.Zero) return;
        // A frame covers a share of the way that is left, so the button slows as it arrives: 0.02
        // seconds give a fifth. The cap at 1 keeps a long frame from overshooting. Closer than
        // half a unit, whose square is 0.25, it jumps to the target, and the check above then ends
        // the motion.
        box.AnchoredPosition = way.LengthSquared() < 0.25f ? _target : box.AnchoredPosition + way * Math.Min(1f, Clock.Delta * GlideSpeed);
    }

    protected override void UpdateVisibility(bool fastDisappear) => SetVisibility(RegionShowing && IsAvailable, fastDisappear);

    /// <summary>A new level counts once it has been celebrated.</summary>
    private bool Finds() => _game!.GameState.SeenLevel >= _fromLevel && Button.IsAvailable?.Invoke(_game) != false;

    private void OnClicked() => Button.Clicked?.Invoke(_game!);

    private void UpdateBadge()
    {
        // The var pattern matches whatever comes and only names the amount, so the delegate is
        // asked once. Build makes a badge only where the description has a delegate for it, hence
        // the null check on Badge covers both.
        if (Badge is null || Button.Badge!(_game!) is var amount && amount == _shownBadge) return;
        _shownBadge = amount;
        Badge.SetAmount(amount);
    }
}
