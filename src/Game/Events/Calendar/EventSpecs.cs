namespace Brambleholt.Events;

/// <param name="AssetKey">The event's look: its pictures and texts.</param>
public readonly record struct EventIdentity(string Identifier, string AssetKey)
{
    private const string IdentifierKey = "Identifier";
    private const string AssetKeyKey = "AssetKey";

    public EventIdentity(StorageDictionary storage) : this(storage.Get(IdentifierKey, ""), storage.Get(AssetKeyKey, ""))
    {
    }

    public void Write(StorageDictionary storage)
    {
        storage.Set(IdentifierKey, Identifier);
        storage.Set(AssetKeyKey, AssetKey);
    }
}

/// <summary>What the calendar says of one event. It never changes: a calendar that thinks better of it brings new ones.</summary>
public abstract record EventSpecs(EventIdentity Identity)
{
    public string Identifier => Identity.Identifier;

    public string AssetKey => Identity.AssetKey;

    /// <summary>By this number a server knows it.</summary>
    public int LiveOpsIdentifier => EventIdentifiers.GetNumber(Identifier);

    /// <summary>Whether it has a button, a banner and a place in the calendar's window.</summary>
    public virtual bool NeedsLook => true;

    /// <summary>An exception tells what would keep the event from being played.</summary>
    public virtual void Check(Properties properties)
    {
    }

    public virtual void Write(StorageDictionary storage) => Identity.Write(storage);
}

/// <summary>Something goes faster, or costs less, by a factor.</summary>
public abstract record MultiplierEventSpecs(EventIdentity Identity, decimal Multiplier) : EventSpecs(Identity)
{
    protected const string MultiplierKey = "Multiplier";

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.Set(MultiplierKey, Multiplier);
    }
}

/// <summary>Brings all its numbers along, as lines of balance data.</summary>
public abstract record EventPropertiesSpecs(EventIdentity Identity, string EventProperties) : EventSpecs(Identity)
{
    protected const string EventPropertiesKey = "EventProperties";

    /// <summary>Reads every line.</summary>
    public abstract override void Check(Properties properties);

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.Set(EventPropertiesKey, EventProperties);
    }
}
