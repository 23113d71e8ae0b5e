using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>Leads from one way of caring to the next. A tab comes with the first building that makes something for it.</summary>
public sealed class NeedsTabsView : Component
{
    private const float Side = 68f;

    private readonly List<(CareMode Mode, OMBButton Button)> _tabs = [];
    private readonly GamePlayMode _current;
    private Game? _game;

    public NeedsTabsView(GamePlayMode current)
    {
        _current = current;
        var row = Kit.Row("Tabs", 8f);
        row.Add(this);
        foreach (var mode in CareMode.All)
        {
            var button = Kit.SignButton($"{mode.Mode}", mode.Mode == current ? ButtonStyleType.HomeButton : ButtonStyleType.EditButton, $"currency/{mode.Supply}", Side);
            button.Clicked += () => Open(mode);
            _tabs.Add((mode, button));
            row.Add(button.Node.Fixed(Side, Side));
        }
    }

    public void Initialize(Game game) => _game = game;

    /// <summary>A single tab would lead nowhere.</summary>
    public void UpdateVisuals()
    {
        var unlocked = _tabs.Count(tab => tab.Mode.IsUnlocked(_game!));
        foreach (var (mode, button) in _tabs) button.Node.SetActive(unlocked > 1 && (mode.Mode == _current || mode.IsUnlocked(_game!)));
    }

    private void Open(CareMode mode)
    {
        if (mode.Mode == _current) return;
        AudioManager.PlayClip(Clip.Click);
        // The bar that closes leaves a mode alone that isn't its own any more.
        _game!.GameplayModeManager.SetActiveMode(mode.Mode);
        _game.PopupManager.RequestInActiveSequence(mode.Request());
        _game.PopupManager.CloseAllOpenPopups(instant: true);
    }
}
