namespace Brambleholt.Tutorials;

/// <summary>
/// The first dig: a block that can be struck, with something in it, until the first fossil is out. Other blocks may be struck as
/// well. Whoever has dug for himself already, or has no pickaxe left, goes on to the gifts.
/// </summary>
public sealed class DigTutorial(Game game) : FestivalTutorial(TutorialType.MiningMadnessEvent, EventType.MiningMadness, game)
{
    private const int Shaft = 3;
    private const int Strike = 4;

    private bool _hasDug;

    protected override void OnBegin()
    {
        base.OnBegin();
        _hasDug = false;
    }

    protected override ILocalizedString GetIntroduction(MilestonesEvent festival) => Localization.Key("tutorial.fossil_hunt_interesting_excavation_site_in_our_zoo");

    protected override TutorialStep? FindStep(MilestonesEvent festival, MilestonesEventPopupRequest window)
    {
        _hasDug |= festival.Points > 0 || festival.Dig is not { } site || site.Count(DigTool.Pickaxe) == 0;
        if (_hasDug) return base.FindStep(festival, window);
        if (window.Tab != MilestonesEventTab.Mining) return new TutorialStep(Shaft) { Target = new TutorialTarget.FestivalTab(MilestonesEventTab.Mining) };
        return FindBlock(festival.Dig!.Board) is { } block
            ? new TutorialStep(Strike) { Speech = Localization.Key("tutorial.strike_a_block"), Target = new TutorialTarget.DigBlock(block) }
            : base.FindStep(festival, window);
    }

    /// <summary>The first in which something can be seen; else any.</summary>
    private static DigTile? FindBlock(DigBoard board)
    {
        DigTile? any = null;
        for (var row = 0; row < DigBoard.VisibleRows; row++)
        {
            foreach (var tile in board.Rows[row])
            {
                if (!tile.IsUnlocked || !tile.CanBeHit) continue;
                if (tile.Find is not null) return tile;
                any ??= tile;
            }
        }

        return any;
    }
}
