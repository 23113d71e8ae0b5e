/*
 * Supplies the park's level, progress and popup to the level bar. The base class decides when the
 * bar fills, jumps and moves on, and calls in here for the numbers. For a new level it asks for a
 * popup, and once that has closed the reward is handed over and the level marked as celebrated.
 */
namespace Brambleholt.Ui;

/// <summary>How well known the park is.</summary>
public sealed class HUDAppealView : HUDBaseLevelView<AppealLevelUpPopupRequest>
{
    protected override int Level => GameState!.ParkLevel;

    protected override int SeenLevel => GameState!.SeenParkLevel;

    protected override float LevelProgress => GameState!.ParkLevelProgress;

    public static HUDAppealView Build()
    {
        var bar = new LevelBar("Appeal", "currency/Appeal", "pink", TextStyleType.BordeauxSh, FontSize.Size22, 58f, 210f, JournalBadge.Side - JournalBadge.Overhang);
        var view = new HUDAppealView { Bar = bar, Landing = bar.Landing };
        bar.Node.Add(view);
        return view;
    }

    /// <summary>
    /// The amounts are totals: with 100 for level 3 and 250 for level 4, level 3 needs 150.
    /// </summary>
    protected override long GetNeeded(int level) => GameState!.GetAppealForParkLevel(level + 1) - GameState.GetAppealForParkLevel(level);

    protected override void RequestPopups(int level)
    {
        // The popup gets gains over the level before. The full-stack gain compares products: 10 ×
        // 5 before and 12 × 6 now give 72 − 50 = 22.
        var (before, now) = (GameState!.GetParkLevelProperties(level - 1), GameState.GetParkLevelProperties(level));
        PopupManager!.RequestSinglePopup(new AppealLevelUpPopupRequest(
            level,
            now.ProfitPerStack.SumValues - before.ProfitPerStack.SumValues,
            now.ProfitPerStack.SumValues * now.ProfitMaxStacks - before.ProfitPerStack.SumValues * before.ProfitMaxStacks,
            now.Guests - before.Guests,
            GameState.GetOwedAppealLevelReward(level)));
    }

    /// <summary>The window has shown the presents already: they only fly to where they belong.</summary>
    protected override void OnLevelUpPopupClosed(int level)
    {
        GameState!.HandOverAppealLevelReward(level);
        GameState.VisuallyLevelledUpPark(level);
    }
}
