/*
 * Goes through the animals by unlock level and polls each figure's preparation once a frame before
 * it begins the next. Initialize starts the first pass, and a level-up starts another if none is
 * running.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Has the animals of the next levels made on other threads, one after the other, so that nobody waits when they move in.</summary>
public sealed class AnimalSkinBaker : Component
{
    private const int LevelsAhead = 3;

    private Game? _game;
    private Routine? _routine;

    public void Initialize(Game game)
    {
        if (!game.Properties.FeatureFlagProperties.VatEnabled) return;
        _game = game;
        FigurePlayer.MostPicturesASecond = game.Properties.VatSettingsProperties.TargetFps;
        game.GameState.LevelUpEvent += OnLevelUp;
        _routine = Run(Bake());
    }

    protected override void OnDestroy()
    {
        // Stays null when the feature is off, and then nothing was subscribed.
        if (_game is not null) _game.GameState.LevelUpEvent -= OnLevelUp;
    }

    /// <summary>
    /// A running pass reads the level afresh for each animal, so it takes in the new one.
    /// </summary>
    private void OnLevelUp(int from, int to) => _routine = _routine is { IsDone: false } busy ? busy : Run(Bake());

    private IEnumerator Bake()
    {
        while (Loader.IsLoading) yield return null;
        foreach (var animal in _game!.Properties.HabitatGridObjectPropertiesList.AllAnimalProperties.OrderBy(static animal => animal.FirstUnlockLevel).ToArray())
        {
            // The order makes stopping here right: at level 5, 8 is still prepared and 9 ends the
            // pass.
            if (animal.FirstUnlockLevel > _game.GameState.Level + LevelsAhead) yield break;
            if (!Figures.All.TryGetValue(animal.PictureName, out var figure)) continue;
            var work = figure.Prepare();
            while (!work.IsCompleted) yield return null;
        }
    }
}
