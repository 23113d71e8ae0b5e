/*
 * Mirrors the four sound choices of Settings into the player preferences, from which each property
 * reads afresh. Settings calls Keep once it has read its storage and after every change that goes
 * through its Change method.
 */
namespace Brambleholt.Core;

/// <summary>What the player last wanted to hear, kept where sound can start before any park is loaded.</summary>
public static class LastSoundChoices
{
    private const string MusicEnabledKey = "Music_Enabled";
    private const string MusicVolumeKey = "Music_Volume";
    private const string SoundEffectsEnabledKey = "SFX_Enabled";
    private const string SoundEffectsVolumeKey = "SFX_Volume";

    /// <summary>
    /// As long as nothing has been kept, sound is on and at volume 1.
    /// </summary>
    public static bool MusicEnabled => PlayerProjectPrefs.GetBool(MusicEnabledKey, true);

    public static float MusicVolume => PlayerProjectPrefs.GetFloat(MusicVolumeKey, 1f);

    public static bool SoundEffectsEnabled => PlayerProjectPrefs.GetBool(SoundEffectsEnabledKey, true);

    public static float SoundEffectsVolume => PlayerProjectPrefs.GetFloat(SoundEffectsVolumeKey, 1f);

    public static void Keep(Settings settings)
    {
        // All four are written each time, whichever setting has changed, so they stay in step with
        // one another.
        PlayerProjectPrefs.SetBool(MusicEnabledKey, settings.MusicEnabled);
        PlayerProjectPrefs.SetFloat(MusicVolumeKey, settings.MusicVolumeRange);
        PlayerProjectPrefs.SetBool(SoundEffectsEnabledKey, settings.SoundEffectsEnabled);
        PlayerProjectPrefs.SetFloat(SoundEffectsVolumeKey, settings.SoundEffectsVolumeRange);
    }
}
