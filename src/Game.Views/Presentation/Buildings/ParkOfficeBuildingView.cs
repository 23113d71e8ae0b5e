/*
 * Puts up to two buttons over the office, one for achieved daily quests and one for quests in
 * progress; both may show at once. Quest changes and building state changes lead to the same
 * UpdateIcons, which asks the quest manager again. A tap on either button runs OnPressed.
 */
namespace Brambleholt.Presentation;

/// <summary>Signs over the office say whether there is something to do today, and something to collect.</summary>
public sealed class ParkOfficeBuildingView : BuildingView
{
    private DailyQuestsManager? _quests;

    public override Color UnderlayColor => new(253f / 255f, 125f / 255f, 148f / 255f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        // Set before the base call, because OnStateChanged updates the icons without a null check
        // and needs the quests if a state arrives meanwhile.
        _quests = dependencies.DailyQuestsManager;
        base.Initialize(gridTile, dependencies);
        _quests.ChangedEvent += UpdateIcons;
        UpdateIcons();
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        UpdateIcons();
    }

    protected override void OnDestroy()
    {
        if (_quests is not null) _quests.ChangedEvent -= UpdateIcons;
        base.OnDestroy();
    }

    private void UpdateIcons()
    {
        Show(GridTileIconType.DailyQuestCollectable, QuestState.Achieved);
        Show(GridTileIconType.DailyQuestAvailable, QuestState.InProgress);

        void Show(GridTileIconType type, QuestState state) => GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            type, Building.IsActive && _quests!.HasUnlocked(state), icon => icon.Initialize(OnPressed), GameplayModeManager.GamePlayMode.Normal);
    }
}
