/*
 * Counts the providers near a building and derives from that count whether the building is
 * suspended. Providers call AddProvider and RemoveProvider in pairs, and only the steps between 0
 * and 1 change InactiveTime and raise SuspensionChangedEvent. The requirement is a delegate asked
 * anew on each read, so whoever changes its outcome has to call RefreshRequirement for listeners
 * to hear of it.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.World;

/// <summary>Works only while a building that provides for it stands near.</summary>
public abstract class ResourceProvisionBuildingModule : IBuildingSuspensionModule, IStorable
{
    private const string InactiveTimeKey = "InactiveTime";

    private readonly StorageDictionary _storage;
    private readonly Func<bool> _requiresProvision;
    /// <summary>
    /// Not stored: after loading it starts at 0 and grows again as providers report.
    /// </summary>
    private int _providers;

    protected ResourceProvisionBuildingModule(StorageDictionary storage, Func<bool> requiresProvision)
    {
        (_storage, _requiresProvision) = (storage, requiresProvision);
        // Without a stored time the wait begins now; the first AddProvider clears it.
        InactiveTime = storage.GetDateTime(InactiveTimeKey, AntiCheatDateTime.UtcNow);
    }

    public event Action? SuspensionChangedEvent;

    /// <summary>Whether it needs anybody may have changed.</summary>
    public event Action? ProvisionRequirementRefreshedEvent;

    public abstract Provision Provision { get; }

    /// <summary>In which modes the lack is shown.</summary>
    public abstract GamePlayMode GamePlayMode { get; }

    public bool RequiresProvision => _requiresProvision();

    public bool IsProvided => !RequiresProvision || _providers > 0;

    public bool IsSuspended => !IsProvided;

    /// <summary>Since when nobody provides for it: guests are patient for a while. Null while somebody does.</summary>
    public DateTime? InactiveTime { get; private set; }

    public void AddProvider()
    {
        // With two providers the count goes 0, 1, 2, and only the first step gets past this line.
        if (++_providers > 1) return;
        InactiveTime = null;
        SuspensionChangedEvent?.Invoke();
    }

    public void RemoveProvider()
    {
        // At 0 it returns before the decrement, so the count can't become negative. Going from 2
        // to 1 changes nothing either, as one provider is enough.
        if (_providers == 0 || --_providers > 0) return;
        InactiveTime = AntiCheatDateTime.UtcNow;
        SuspensionChangedEvent?.Invoke();
    }

    public void RefreshRequirement() => ProvisionRequirementRefreshedEvent?.Invoke();

    public StorageDictionary Serialize()
    {
        // While somebody provides, the time is null and the key is removed, so no old waiting time
        // comes back on loading.
        _storage.SetOrRemove(InactiveTimeKey, InactiveTime);
        return _storage;
    }
}

public sealed class PowerBuildingModule(StorageDictionary storage, Func<bool> requiresPower) : ResourceProvisionBuildingModule(storage, requiresPower)
{
    public override Provision Provision => Provision.Power;

    public override GamePlayMode GamePlayMode => GamePlayMode.Normal | GamePlayMode.SupplyMode | GamePlayMode.GuideGuestMode;
}

public sealed class ZookeepersBuildingModule(StorageDictionary storage, Func<bool> requiresZookeepers)
    : ResourceProvisionBuildingModule(storage, requiresZookeepers)
{
    public override Provision Provision => Provision.Zookeepers;

    public override GamePlayMode GamePlayMode => GamePlayMode.Normal | GamePlayMode.SupplyMode | GamePlayMode.GuideGuestMode | GamePlayMode.FeedMode;
}
