namespace Brambleholt.Presentation;

/// <summary>Brings whoever tells about itself into the picture; it falls silent when the player turns to something else.</summary>
public sealed class HabitatObjectInfoManagerView : Component
{
    private const float ScrollTime = 0.4f;

    /// <summary>The upper part of the view, which the display covers.</summary>
    private const float DisplayShare = 0.14f;

    /// <summary>What it says takes so much of the island, from the middle of its tiles upwards.</summary>
    private static readonly Vector2 Room = new(280f, 230f);

    private HabitatObjectInfoManager? _habitatObjectInfoManager;
    private IslandInput _islandInput = null!;
    private PopupManager _popupManager = null!;
    private IslandCameraOperatorView _cameraOperatorView = null!;

    /// <summary>Who tells about itself just now.</summary>
    public HabitatBaseObject? Speaker => _habitatObjectInfoManager?.Active;

    public void Initialize(
        HabitatObjectInfoManager habitatObjectInfoManager, IslandInput islandInput, PopupManager popupManager, IslandCameraOperatorView cameraOperatorView)
    {
        (_habitatObjectInfoManager, _islandInput, _popupManager, _cameraOperatorView) = (habitatObjectInfoManager, islandInput, popupManager, cameraOperatorView);
        habitatObjectInfoManager.OnHabitatObjectInfoRequestChanged += BringIntoPicture;
        islandInput.PointerClickEvent += OnIslandClicked;
        popupManager.PopupOpenedEvent += OnPopupOpened;
    }

    protected override void OnDestroy()
    {
        if (_habitatObjectInfoManager is null) return;
        _habitatObjectInfoManager.OnHabitatObjectInfoRequestChanged -= BringIntoPicture;
        _islandInput.PointerClickEvent -= OnIslandClicked;
        _popupManager.PopupOpenedEvent -= OnPopupOpened;
        _habitatObjectInfoManager.Clear();
    }

    private static float GetExcess(float center, float size, float from, float to) =>
        Math.Min(0f, center - size * 0.5f - from) + Math.Max(0f, center + size * 0.5f - to);

    private void BringIntoPicture(HabitatBuilding? habitat, HabitatBaseObject? gridObject)
    {
        if (habitat is null || gridObject is null) return;
        var (place, view) = (GridGeometry.ToPosition(habitat.ToIslandArea(gridObject.Area).Center), _cameraOperatorView.CameraToOperate.View);
        var hidden = new Vector2(
            GetExcess(place.X, Room.X, view.Left, view.Right), GetExcess(place.Y + Room.Y * 0.5f, Room.Y, view.Bottom, view.Top - view.Height * DisplayShare));
        if (hidden != Vector2.Zero) _cameraOperatorView.ScrollTo(null, _cameraOperatorView.CameraPosition + hidden, ScrollTime);
    }

    private void OnIslandClicked(Pointer pointer) => _habitatObjectInfoManager!.Clear();

    private void OnPopupOpened(PopupRequest request) => _habitatObjectInfoManager!.Clear();
}
