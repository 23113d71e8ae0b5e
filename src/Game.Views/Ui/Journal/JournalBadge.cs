namespace Brambleholt.Ui;

/// <summary>The park's own page, with its name and its journal. Counts what that has to tell, for players who know that there is one.</summary>
public sealed class JournalBadge : Component
{
    /// <summary>So far it stands out over the bar.</summary>
    public const float Overhang = 44f;

    public const float Side = 48f;

    private Game? _game;

    public required BadgeView Badge { get; init; }

    public bool HasNews => _game is { } game && game.GameState.Level >= game.Properties.HUDProperties.OngoingQuestsUnlockLevel && game.JournalManager.UnreadCount > 0;

    public static JournalBadge AddTo(Node node)
    {
        var view = new JournalBadge { Badge = Kit.Badge("News") };
        var page = new Node("Page", Kit.Icon("ui/round/beige"))
        {
            new Node("Gate", Kit.Icon("building/entrance")).Filling(7f, 7f, 7f, 7f),
            view.Badge.Node.At(TextAnchor.UpperRight, 14f, 8f),
        };
        node.Add(page.Sized(Side, Side).At(TextAnchor.MiddleRight, Overhang, 0f).AtReadingSide());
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
