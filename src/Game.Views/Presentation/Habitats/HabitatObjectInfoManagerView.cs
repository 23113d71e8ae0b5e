namespace Brambleholt.Presentation;

/// <summary>Brings whoever tells about itself into the picture; it falls silent when the player turns to something else.</summary>
public sealed class HabitatObjectInfoManagerView : Component
{
    private const float ScrollTime = 0.4f;

    /// <summary>What it says takes so much of a screen of the design's height, from the middle of its tiles upwards.</summary>
    private static readonly Vector2 Room = new(300f, 290f);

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

    private void BringIntoPicture(HabitatBuilding? habitat, HabitatBaseObject? gridObject)
    {
        if (habitat is null || gridObject is null) return;
        var place = GridGeometry.ToPosition(habitat.ToIslandArea(gridObject.Area).Center);
        var size = Room * (_cameraOperatorView.Zoom * 2f / Display.DesignHeight);
        _cameraOperatorView.BringIntoPicture(new Rect(place.X - size.X * 0.5f, place.Y, size.X, size.Y), ScrollTime);
    }

    private void OnIslandClicked(Pointer pointer) => _habitatObjectInfoManager!.Clear();

    private void OnPopupOpened(PopupRequest request) => _habitatObjectInfoManager!.Clear();
}
