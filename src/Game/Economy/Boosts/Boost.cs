namespace Brambleholt.Economy;

/// <summary>Something that is better for a while. The time runs on while nobody plays.</summary>
public abstract class Boost : IStorable
{
    public const string BoostTypeKey = "BoostType";

    private const string ProcessKey = "Process";

    protected Boost(RoutineRunner routineRunner, double durationSeconds) => Process = new RoutineAction(routineRunner, durationSeconds, End);

    protected Boost(StorageDictionary storage, RoutineRunner routineRunner) =>
        Process = new RoutineAction(storage.GetStorageDict(ProcessKey), routineRunner, End);

    public event Action<Boost>? BoostEndedEvent;

    public abstract BoostType BoostType { get; }

    public RoutineAction Process { get; }

    public bool IsActive => Process.IsRunning;

    /// <summary>Ends it before its time, as when its event is over.</summary>
    public void Cancel()
    {
        if (!IsActive) return;
        Process.CancelAction();
        End();
    }

    public virtual StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.SetEnum(BoostTypeKey, BoostType);
        storage.Set(ProcessKey, Process);
        return storage;
    }

    private void End() => BoostEndedEvent?.Invoke(this);
}

/// <summary>Bought in a laboratory. What it makes better stands in the record that it names.</summary>
public sealed class BoostShopBoost : Boost
{
    private const string IdentifierKey = "Identifier";

    public BoostShopBoost(RoutineRunner routineRunner, double durationSeconds, string identifier) : base(routineRunner, durationSeconds) => Identifier = identifier;

    public BoostShopBoost(StorageDictionary storage, RoutineRunner routineRunner) : base(storage, routineRunner) => Identifier = storage.Get(IdentifierKey, "");

    public override BoostType BoostType => BoostType.BoostShopModule;

    public string Identifier { get; }

    public override StorageDictionary Serialize()
    {
        var storage = base.Serialize();
        storage.Set(IdentifierKey, Identifier);
        return storage;
    }
}
