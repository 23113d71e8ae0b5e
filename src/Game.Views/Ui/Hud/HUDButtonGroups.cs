namespace Brambleholt.Ui;

/// <summary>Notices which buttons have something to show, and lets those of a group close ranks.</summary>
public sealed class HUDButtonGroups : Component
{
    private const float LookEvery = 0.25f;

    private PopupManager? _popupManager;
    private double _nextLook;

    public required HUDButtonSlot[] Slots { get; init; }

    public void Initialize(Game game)
    {
        _popupManager = game.PopupManager;
        foreach (var slot in Slots) slot.Initialize(game);
        Arrange(glide: false);
    }

    protected override void OnFrame()
    {
        if (_popupManager is null) return;
        foreach (var slot in Slots) slot.Glide();
        // Who is busy with a window would miss what comes, or touch what has just moved.
        if (Clock.Time < _nextLook || _popupManager.IsShowingPopup) return;
        _nextLook = Clock.Time + LookEvery;
        var hasChanged = false;
        foreach (var slot in Slots) hasChanged |= slot.Refresh();
        if (hasChanged) Arrange(glide: true);
    }

    private void Arrange(bool glide)
    {
        foreach (var (group, slots) in Slots.GroupBy(static slot => slot.Button.Group))
        {
            var place = HUDGroupPlace.Get(group);
            var distance = 0f;
            foreach (var slot in slots)
            {
                if (!slot.IsAvailable) continue;
                slot.MoveTo(place.GetPlace(slot.Button, distance), glide);
                distance += place.GetLength(slot.Button);
            }
        }
    }
}
