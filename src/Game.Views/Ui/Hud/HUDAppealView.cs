namespace Brambleholt.Ui;

/// <summary>How well known the park is.</summary>
public sealed class HUDAppealView : HUDBaseLevelView<AppealLevelUpPopupRequest>
{
    protected override int Level => GameState!.ParkLevel;

    protected override int SeenLevel => GameState!.SeenParkLevel;

    protected override float LevelProgress => GameState!.ParkLevelProgress;

    public static HUDAppealView Build()
    {
        var bar = new LevelBar("Appeal", "currency/Appeal", "pink", TextStyleType.BordeauxSh, FontSize.Size22, 58f, 176f);
        var view = new HUDAppealView { Bar = bar, Landing = bar.Landing };
        bar.Node.Add(view);
        return view;
    }

    protected override long GetNeeded(int level) => GameState!.GetAppealForParkLevel(level + 1) - GameState.GetAppealForParkLevel(level);

    /// <summary>First what the new level changes, then the presents.</summary>
    protected override void RequestPopups(int level)
    {
        var (before, now) = (GameState!.GetParkLevelProperties(level - 1), GameState.GetParkLevelProperties(level));
        var reward = GameState.GetOwedAppealLevelReward(level);
        PopupManager!.RequestSinglePopup(new AppealLevelUpPopupRequest(
            level,
            now.ProfitPerStack.SumValues - before.ProfitPerStack.SumValues,
            now.ProfitPerStack.SumValues * now.ProfitMaxStacks - before.ProfitPerStack.SumValues * before.ProfitMaxStacks,
            now.Guests - before.Guests,
            reward));
        if (reward.SumValues > 0)
            PopupManager.RequestSinglePopup(new ReceiveRewardPopupRequest(
                new Reward(new CurrenciesRewardOption(reward)), CurrenciesEarnedReason.AppealLevelUp, WarehouseSource.Levelup));
    }

    protected override void OnLevelUpPopupClosed(int level) => GameState!.VisuallyLevelledUpPark(level);
}
