namespace Brambleholt.Habitats;

/// <summary>What is to be placed in a habitat, for what price, and what follows.</summary>
public abstract class HabitatObjectBuilderRequest(HabitatGridObjectProperties properties, Currencies price, double durationSeconds)
{
    public HabitatGridObjectProperties HabitatGridObjectProperties => properties;

    public Currencies Price => price;

    /// <summary>One that exists already; null when one is to come.</summary>
    public virtual HabitatBaseObject? HabitatGridObject => null;

    /// <summary>Where the wish came from: it is tried first.</summary>
    public HabitatBuilding? RequestOriginator { get; init; }

    public bool IsInstantBuild => durationSeconds <= 0.0;

    public abstract BuildingAnimationSource Source { get; }

    public abstract GridObjectObtainSource ObtainSource { get; }

    public virtual void OnHabitatObjectBuilt(HabitatBaseObject gridObject)
    {
    }
}

public sealed class ShopHabitatObjectBuilderRequest(
    HabitatGridObjectProperties properties, Currencies price, double durationSeconds, GridObjectObtainSource obtainSource)
    : HabitatObjectBuilderRequest(properties, price, durationSeconds)
{
    public override BuildingAnimationSource Source => BuildingAnimationSource.Shop;

    public override GridObjectObtainSource ObtainSource => obtainSource;
}

public sealed class MoveHabitatObjectBuilderRequest(HabitatBaseObject gridObject)
    : HabitatObjectBuilderRequest(gridObject.HabitatGridObjectProperties, Currencies.Empty, durationSeconds: 0.0)
{
    public override HabitatBaseObject HabitatGridObject => gridObject;

    public override BuildingAnimationSource Source => BuildingAnimationSource.Moving;

    public override GridObjectObtainSource ObtainSource => gridObject.ObtainSource;
}
