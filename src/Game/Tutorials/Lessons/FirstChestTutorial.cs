/*
 * Points the player to a chest he can afford, as long as he has never bought one with keys.
 * FindStep speaks once in the park, then points at the chest on its shelf, and ends when its
 * contents are opened.
 */
namespace Brambleholt.Tutorials;

/// <summary>The first key that fits: somebody shows the chest it opens.</summary>
public sealed class FirstChestTutorial(Game game) : Tutorial(TutorialType.HighlightChest, game)
{
    private const int Key = 1;
    private const int Shelf = 2;

    private readonly AllTutorialsProperties _settings = game.Properties.AllTutorialsProperties;

    public override bool CanBegin => _settings.HighlightChestTutorialEnabled && Game.GameState.Level >= _settings.HighlightChestTutorialUnlockLevel
        && MayInterrupt && Game.GameStats.ChestStats.ChestsPurchasedWithKeys == 0 && FindChest() is not null;

    public override bool IsNews => true;

    /// <summary>What is in the chest he reads for himself, and decides.</summary>
    public override TutorialStep? FindStep() => FindChest() is not { } chest ? null : Window switch
    {
        null when Heard == 0 => Say(Key, Localization.Format(
            Localization.Key("tutorial_highlight_x_used_to_open_y"), Localization.PluralKey("key", 2), Localization.PluralKey("chest", 2))),
        null or ShopPopupRequest => new TutorialStep(Shelf) { Target = new TutorialTarget.OnShelf(chest.ChestType) },
        ChestContentsPopupRequest => null,
        _ => TutorialStep.Waiting,
    };

    /// <summary>
    /// Takes the first affordable chest in the manager's order. FindStep asks anew each time, so
    /// the target may change to another chest, and the lesson ends once none can be afforded.
    /// </summary>
    private Chest? FindChest()
    {
        var chests = Game.ChestManager.Chests;
        for (var i = 0; i < chests.Count; i++)
            if (chests[i].CanAfford) return chests[i];
        return null;
    }
}
