namespace Brambleholt.Core;

/// <summary>
/// The switch of a feature that costs much to draw. Who owns the feature owns its switch, saves it and follows it; the
/// <see cref="PerformanceMonitor"/> turns it.
/// </summary>
public sealed class PerformanceListener(StorageDictionary storage, Timing timing) : IStorable
{
    private const string CooldownKey = "Cooldown";

    private double _cooldownTime = storage.Get(CooldownKey, 0.0);

    /// <summary>With whether the feature is on now.</summary>
    public event Action<bool>? FeatureToggledEvent;

    public bool IsFeatureActive { get; private set; } = storage.Get(nameof(IsFeatureActive), true);

    /// <summary>It was switched off a moment ago, and stays off for now.</summary>
    public bool IsOnCooldown => timing.GameTime < _cooldownTime;

    /// <param name="cooldown">Seconds of game time.</param>
    public void DisableFeature(double cooldown)
    {
        IsFeatureActive = false;
        _cooldownTime = timing.GameTime + cooldown;
        FeatureToggledEvent?.Invoke(false);
    }

    public void EnableFeature()
    {
        _cooldownTime = 0.0;
        IsFeatureActive = true;
        FeatureToggledEvent?.Invoke(true);
    }

    public StorageDictionary Serialize()
    {
        storage.Set(nameof(IsFeatureActive), IsFeatureActive);
        storage.Set(CooldownKey, _cooldownTime);
        return storage;
    }
}
