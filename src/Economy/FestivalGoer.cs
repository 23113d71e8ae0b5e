namespace Economy;

/// <summary>Takes part in whatever festival or tournament there is: does what it asks for, digs with every tool and collects all gifts.</summary>
/// <param name="buysPass">Whoever has too few points for it is given them.</param>
public sealed class FestivalGoer(Game game, EventDiary diary, bool buysPass)
{
    private const float LuckOfLooking = 0.5f;

    private readonly Dictionary<Quest, int> _looksOnTasks = [];

    /// <returns>Whether there was anything to do.</returns>
    public bool TakePart()
    {
        if (game.EventDirector.GetActiveEvent<LeaderboardEvent>() is { } tournament)
        {
            tournament.UnlockEvent();
            diary.Note(tournament);
        }

        if (game.EventDirector.GetActiveEvent<MilestonesEvent>() is not { } festival) return false;
        if (buysPass && !festival.IsGoldPassPurchased)
        {
            game.GameState.EarnCurrencies(festival.GoldPassCost, CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
            festival.TryBuyGoldPass();
        }

        festival.CollectDailyGift();
        var didAnything = festival.CollectableAmount > 0;
        foreach (var task in festival.Tasks.All) WorkOn(task);
        var achieved = festival.Tasks.All.Select(static task => task.Quest).OfType<Quest>()
            .Where(static quest => quest.State == QuestState.Achieved)
            .ToArray();
        foreach (var quest in achieved) quest.Collect();
        diary.Note(festival);
        foreach (var gift in festival.Milestones.SelectMany(static milestone => milestone.Rewards).Where(static gift => gift.CanCollect).ToArray()) festival.Collect(gift);
        if (festival.Dig is { } dig)
            while (TryStrike(dig, DigTool.PowderKeg) || TryStrike(dig, DigTool.Dynamite) || TryStrike(dig, DigTool.Pickaxe)) didAnything = true;
        game.PopupManager.ClearAllPopups();
        return didAnything;
    }

    /// <summary>He helps a little where he has no hand for it, as when guests are to be shown around: whoever is asked for something does it.</summary>
    private void WorkOn(FestivalTask task)
    {
        if (task.Quest is not { State: QuestState.InProgress } quest) return;
        var looks = _looksOnTasks[quest] = _looksOnTasks.GetValueOrDefault(quest) + 1;
        if (looks >= GetLooks(((FestivalQuestProperties)quest.Properties).Difficulty)) quest.Achieve();
    }

    /// <summary>Seven to nine minutes each.</summary>
    private static int GetLooks(EventTaskDifficulty difficulty) => difficulty switch
    {
        EventTaskDifficulty.Easy => 28,
        EventTaskDifficulty.Medium => 32,
        _ => 36,
    };

    /// <summary>Where the most is to be had, and rather below than above.</summary>
    private static bool TryStrike(DigSite dig, DigTool tool) => dig.Count(tool) > 0
        && dig.Board.Rows.SkipLast(1).SelectMany(static row => row).Where(static tile => tile is { IsUnlocked: true, CanBeHit: true })
            .MaxBy(tile =>
                dig.Board.GetTargets(tile, tool).Sum(static target => target.Find is null ? 1f : 4f)
                + tile.Row * 0.7f - tile.HitPoints + Rng.Value * LuckOfLooking) is { } best
        && dig.TryStrike(best, tool);
}
