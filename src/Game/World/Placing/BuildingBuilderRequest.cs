namespace Brambleholt.World;

/// <summary>What is to be placed, for what price, and what follows.</summary>
public abstract class BuildingBuilderRequest(BuildingProperties buildingProperties, Currency price, int durationSeconds)
{
    public BuildingProperties BuildingProperties => buildingProperties;

    public Currency Price { get; protected set; } = price;

    /// <summary>A building that exists already; null when one is to be made.</summary>
    public virtual Building? Building => null;

    public virtual bool IsInstantBuild => durationSeconds < 1;

    /// <summary>After one is placed, the next one waits for its place.</summary>
    public abstract bool CanBuildMore { get; }

    public abstract BuildingAnimationSource BuildingSource { get; }

    public abstract GridObjectObtainSource ObtainSource { get; }

    /// <summary>Whether such a place is meant, once the building could stand there.</summary>
    public virtual bool CanPlace(GridArea area) => true;

    public virtual void OnBuildingBuilt(Building building)
    {
    }
}

/// <param name="proposed">Where it would stand better; otherwise the player sees it where it is.</param>
public sealed class MoveBuildingBuilderRequest(Building building, GridIndex? proposed = null) : BuildingBuilderRequest(building.BuildingProperties, Currency.Invalid, durationSeconds: 0)
{
    public override Building Building => building;

    public GridIndex From => proposed ?? building.Area.Index;

    public override bool CanBuildMore => false;

    public override BuildingAnimationSource BuildingSource => BuildingAnimationSource.Moving;

    public override GridObjectObtainSource ObtainSource => building.ObtainSource;
}

/// <param name="getNextPrice">What one more costs when the last one stands: whoever plants many pays what the shop asks for each.</param>
public sealed class ShopBuildingBuilderRequest(
    BuildingProperties buildingProperties, Currency price, int durationSeconds, GridObjectObtainSource obtainSource, Func<Currency>? getNextPrice = null)
    : BuildingBuilderRequest(buildingProperties, price, durationSeconds)
{
    /// <summary>Nobody plants a single bush. Of what is dear, nobody is to buy a second one by a tap too many.</summary>
    public override bool CanBuildMore => BuildingProperties is { IsTrifle: true, BuildingRarity: Rarity.Common };

    public override BuildingAnimationSource BuildingSource => BuildingAnimationSource.Shop;

    public override GridObjectObtainSource ObtainSource => obtainSource;

    public override void OnBuildingBuilt(Building building) => Price = getNextPrice?.Invoke() ?? Price;
}
