namespace Brambleholt.Ui;

/// <summary>Under the ground there is no music: water drips, and every drop has an echo.</summary>
internal sealed class DigSounds : Component
{
    protected override void OnEnable()
    {
        AudioManager.PlayMusic(MusicScene.Disabled);
        AudioManager.PushAmbienceOverride(MusicScene.Dig, priority: 2);
    }

    protected override void OnDisable()
    {
        AudioManager.PopAmbienceOverride(MusicScene.Dig);
        AudioManager.PlayMusic(MusicScene.Game);
    }
}
