namespace Brambleholt.Ui;

/// <summary>Opens the bar to care for many at once, where something is needed, or else in the way that the player chose last.</summary>
public sealed class HUDCareButton : Component, IHUDButtonView
{
    private Game? _game;
    private CareMode _lastMode = CareMode.All[0];

    public static Node Build()
    {
        var button = Kit.SignButton("Care", ButtonStyleType.HomeButton, "foodtray", 108f);
        var view = new HUDCareButton();
        button.Node.Add(view);
        button.Clicked += view.OnClicked;
        return button.Node;
    }

    public void Initialize(Game game)
    {
        _game = game;
        game.GameplayModeManager.ActiveGamePlayModeChangedEvent += OnModeChanged;
    }

    public void OnClicked() => _game!.PopupManager.RequestSinglePopup((CareMode.All.FirstOrDefault(mode => mode.IsNeeded(_game)) ?? _lastMode).Request());

    protected override void OnDestroy()
    {
        if (_game is not null) _game.GameplayModeManager.ActiveGamePlayModeChangedEvent -= OnModeChanged;
    }

    private void OnModeChanged() => _lastMode = CareMode.All.FirstOrDefault(mode => mode.Mode == _game!.GameplayModeManager.ActiveGamePlayMode) ?? _lastMode;
}
