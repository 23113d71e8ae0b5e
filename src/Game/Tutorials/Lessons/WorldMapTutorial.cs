/*
 * Leads the player from the park through the harbour and the map to the requirements of the next
 * locked island. Heard carries the story: two speeches in the park, then two in the island's
 * window, with wordless arrows between them. Steps are worked out anew from the open window at
 * each look, so closing one brings back the arrow to the harbour.
 */
namespace Brambleholt.Tutorials;

/// <summary>Somebody has found an old sea chart: from the harbour to what the next island takes.</summary>
public sealed class WorldMapTutorial(Game game) : PlazaTutorial(TutorialType.WorldMap, game, EntrancePlazaBuildingProperties.Harbour)
{
    private const int Chart = 1;
    private const int Proposal = 2;
    private const int Harbour = 3;
    private const int Map = 4;
    private const int Needs = 5;
    private const int Farewell = 6;

    public override bool CanBegin => Settings.WorldMapTutorialEnabled && Game.GameState.Level >= Settings.WorldMapTutorialUnlockLevel
        && MayInterrupt && FindNextIsland() is not null && FindPlace() is not null;

    /// <summary>
    /// The fourth tap makes Heard 4 and completes the lesson. So does an unlock that starts
    /// meanwhile, because no next island is found then.
    /// </summary>
    public override TutorialStep? FindStep() => FindNextIsland() is not { } next || FindPlace() is not { } harbour || Heard > 3 ? null : Window switch
    {
        null when Heard == 0 => Say(Chart, Game.AboutYouData.Address("tutorial_world_map_other_islands_we_can_discover")),
        null when Heard == 1 => Say(Proposal, Localization.Key("tutorial_world_map_continue_adventure")),
        null => new TutorialStep(Harbour) { Target = new TutorialTarget.InPark(harbour) },
        WorldMapPopupRequest => new TutorialStep(Map) { Target = new TutorialTarget.OnMap(next.IslandId) },
        UnlockIslandPopupRequest when Heard == 2 => Say(
            Needs,
            Localization.Key("tutorial_world_map_meet_requirements"),
            new TutorialTarget.InWindow(TutorialWindowPart.IslandNeeds)),
        UnlockIslandPopupRequest => Say(Farewell, Localization.Key("tutorial_world_map_good_luck"), new TutorialTarget.InWindow(TutorialWindowPart.IslandNeeds)),
        _ => TutorialStep.Waiting,
    };

    /// <summary>None for whoever has been at sea already.</summary>
    private Island? FindNextIsland()
    {
        Island? next = null;
        var islands = Game.IslandsManager.Islands;
        for (var i = islands.Count - 1; i >= 0; i--)
        {
            // The first island may be unlocked; any later one unlocked, or any unlock under way,
            // rules the lesson out.
            if (islands[i].UnlockInProgress || i > 0 && islands[i].IsUnlocked) return null;
            // Going backwards leaves the lowest locked index: with 1 and 2 locked, 2 is replaced
            // by 1.
            if (!islands[i].IsUnlocked) next = islands[i];
        }

        return next;
    }
}
