namespace Brambleholt.Ui;

/// <summary>Counts what the journal has to tell, for players who know that there is one.</summary>
public sealed class JournalBadge : Component
{
    private Game? _game;

    public required BadgeView Badge { get; init; }

    public bool HasNews => _game is { } game && game.GameState.Level >= game.Properties.HUDProperties.OngoingQuestsUnlockLevel && game.JournalManager.UnreadCount > 0;

    public static JournalBadge AddTo(Node node)
    {
        var view = new JournalBadge { Badge = Kit.Badge("News") };
        node.Add(view.Badge.Node.At(TextAnchor.MiddleRight, 34f).AtReadingSide());
        node.Add(view);
        return view;
    }

    public void Initialize(Game game)
    {
        _game = game;
        game.JournalManager.ChangedEvent += Show;
        game.GameState.LevelUpEvent += OnLevelUp;
        Show();
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        _game.JournalManager.ChangedEvent -= Show;
        _game.GameState.LevelUpEvent -= OnLevelUp;
    }

    private void OnLevelUp(int before, int level) => Show();

    private void Show() => Badge.SetAmount(HasNews ? _game!.JournalManager.UnreadCount : 0);
}
