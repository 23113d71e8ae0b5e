namespace Brambleholt.Ui;

/// <summary>What the card of something for sale shows, and what happens when it is chosen.</summary>
public abstract class GridObjectItemElement(Vector2 size, bool isLocked, int? unlockLevel) : NewContentItemElement(size, isLocked)
{
    /// <summary>Of what is locked.</summary>
    public int? UnlockLevel => unlockLevel;

    public abstract ILocalizedString TitleText { get; }

    public abstract Sprite Picture { get; }

    public abstract VisualRarity VisualRarity { get; }

    public abstract Currency ConstructionReward { get; }

    /// <summary>Shown instead of the reward where the size matters more.</summary>
    public virtual GridSize? ShownGridSize => null;

    public abstract Currency Cost { get; }

    /// <summary>A copy beyond the limit; without it there is no limit.</summary>
    public abstract Currency CostAtMax { get; }

    public abstract int ObjectsObtained { get; }

    public abstract int ObjectLimit { get; }

    /// <summary>None can be had beyond the limit, at any price.</summary>
    public abstract bool IsLimitedObject { get; }

    public abstract bool HasViewedObject { get; }

    public bool HasCostAtMax => CostAtMax is { IsValid: true, Value: > 0 };

    public bool LimitReached => HasCostAtMax && ObjectsObtained >= ObjectLimit;

    public bool IsPurchasable => !IsLocked && !(LimitReached && IsLimitedObject);

    public abstract void HandlePurchaseObject();
}
