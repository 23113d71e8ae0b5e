/*
 * Turns two performance listeners of the game into static settings for animal figures, once in
 * Initialize and again whenever either reports a change.
 */
namespace Brambleholt.Presentation;

/// <summary>What slow machines do without, one after the other: every second picture of the animals, and movement in windows.</summary>
public sealed class PerformanceSwitches : Component
{
    private Game? _game;

    public void Initialize(Game game)
    {
        _game = game;
        game.AnimalPicturesPerformanceListener.FeatureToggledEvent += OnToggled;
        game.AnimalUIPerformanceListener.FeatureToggledEvent += OnToggled;
        OnToggled(isOn: true);
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        _game.AnimalPicturesPerformanceListener.FeatureToggledEvent -= OnToggled;
        _game.AnimalUIPerformanceListener.FeatureToggledEvent -= OnToggled;
        // The setting is static and would otherwise outlast this component.
        FigurePicture.StandStill = false;
    }

    /// <summary>
    /// Both listeners share this handler, which reads their states afresh and not isOn.
    /// </summary>
    private void OnToggled(bool isOn)
    {
        var pictures = _game!.Properties.VatSettingsProperties.TargetFps;
        // A target of 30 is halved to 15; the maximum keeps a target of 1 from becoming 0.
        FigurePlayer.MostPicturesASecond = _game.AnimalPicturesPerformanceListener.IsFeatureActive ? pictures : Math.Max(1, pictures / 2);
        FigurePicture.StandStill = !_game.AnimalUIPerformanceListener.IsFeatureActive;
    }
}
