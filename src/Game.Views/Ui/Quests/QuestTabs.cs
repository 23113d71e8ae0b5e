/*
 * Builds the row of tabs that links three windows, and answers which rewards wait behind them.
 * Each window has its own row, on which its own tab stays selected: a click on another tab closes
 * the open windows and requests the one that belongs to it. Show has to be called first, as it
 * supplies the game that the click handler needs and sets the badges. The static methods need no
 * row and can be asked from anywhere with a game.
 */
namespace Brambleholt.Ui;

/// <summary>
/// The loops below run from Wishes to Today by number, so the values must stay without gaps and a
/// new tab must lie between those two. The order also settles which window Ask prefers.
/// </summary>
public enum QuestTab
{
    Wishes = 0,
    Challenges = 1,
    Today = 2,
}

/// <summary>Joins the windows that tell the player what he might do. Each tab asks for its window.</summary>
public sealed class QuestTabs : Component
{
    private const float TabWidth = 210f;

    private readonly QuestTab _own;
    private readonly BadgeTabController<QuestTab> _tabs;
    /// <summary>
    /// Null until the first Show; clicks before that are ignored.
    /// </summary>
    private Game? _game;

    private QuestTabs(QuestTab own, BadgeTabController<QuestTab> tabs) => (_own, _tabs) = (own, tabs);

    /// <summary>For the window of a tab.</summary>
    public static QuestTabs Build(QuestTab own)
    {
        var row = Kit.Row("Tabs", 12f);
        var tabs = BadgeTabController<QuestTab>.Build(
            row,
            BadgeTabView<QuestTab>.Build(QuestTab.Wishes, "wishes", TabWidth),
            BadgeTabView<QuestTab>.Build(QuestTab.Challenges, "challenges", TabWidth),
            BadgeTabView<QuestTab>.Build(QuestTab.Today, "today", TabWidth));
        var view = new QuestTabs(own, tabs);
        row.Add(view);
        tabs.Initialize();
        tabs.SelectTab(own);
        // Joined only after the first selection, so building the row does not count as a click.
        tabs.TabChangedEvent += view.OnTabChanged;
        return view;
    }

    /// <summary>How many rewards wait behind all tabs together.</summary>
    public static int CountGifts(Game game)
    {
        var count = 0;
        for (var tab = QuestTab.Wishes; tab <= QuestTab.Today; tab++)
            if (IsUnlocked(game, tab)) count += CountGifts(game, tab);
        return count;
    }

    /// <summary>The window in which something waits to be taken; the wishes if nothing does.</summary>
    public static PopupRequest Ask(Game game)
    {
        // Takes the first tab with something to give. With gifts under both Challenges and Today,
        // Challenges is asked for.
        for (var tab = QuestTab.Wishes; tab <= QuestTab.Today; tab++)
            if (IsUnlocked(game, tab) && CountGifts(game, tab) > 0) return Ask(tab);
        return Ask(QuestTab.Wishes);
    }

    /// <summary>
    /// Call it again whenever counts or unlocks may have changed; nothing here listens for that.
    /// </summary>
    public void Show(Game game)
    {
        _game = game;
        foreach (var tab in _tabs.Tabs)
        {
            tab.Node.SetActive(IsUnlocked(game, tab.TabId));
            tab.Badge.SetAmount(CountGifts(game, tab.TabId));
        }

        // A single tab would only take room.
        Node.SetActive(_tabs.Tabs.Count(tab => tab.Node.Active) > 1);
    }

    private static bool IsUnlocked(Game game, QuestTab tab) => tab switch
    {
        QuestTab.Challenges => game.ChallengesManager.IsUnlocked,
        QuestTab.Today => game.DailyQuestsManager.IsOpen,
        _ => true,
    };

    private static int CountGifts(Game game, QuestTab tab) => tab switch
    {
        QuestTab.Challenges => game.ChallengesManager.AchievedCount,
        QuestTab.Today => game.DailyQuestsManager.AchievedCount,
        _ => game.WishManager.GiftCount,
    };

    private static PopupRequest Ask(QuestTab tab) => tab switch
    {
        QuestTab.Challenges => new QuestPopupRequest(),
        QuestTab.Today => new DailyQuestsPopupRequest(),
        _ => new PersonalizedQuestsPopupRequest(),
    };

    private void OnTabChanged(QuestTab tab)
    {
        if (tab == _own || _game is not { } game) return;
        // Puts the mark back on this window's own tab, since the row belongs to that window and
        // would otherwise show the wrong one if seen again. The call that this may cause ends at
        // the check above.
        _tabs.SelectTab(_own);
        game.PopupManager.CloseAllOpenPopups(instant: true);
        game.PopupManager.RequestSinglePopup(Ask(tab));
    }
}
