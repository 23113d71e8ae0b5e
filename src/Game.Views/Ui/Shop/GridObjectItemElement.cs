namespace Brambleholt.Ui;

/// <summary>What the card of something for sale shows, and what happens when it is chosen.</summary>
public abstract class GridObjectItemElement(IHaveUnlockLevels properties, int playerLevel) : NewContentItemElement(Vector2.Zero, properties.FirstUnlockLevel > playerLevel)
{
    public Vector2 CardSize { get; set; }

    public override Vector2 Size => CardSize;

    /// <summary>The kind that the balance data describes.</summary>
    public IHaveUnlockLevels Properties => properties;

    public int UnlockLevel => properties.FirstUnlockLevel;

    public abstract ILocalizedString TitleText { get; }

    public abstract Sprite Picture { get; }

    public abstract VisualRarity VisualRarity { get; }

    public abstract Currency ConstructionReward { get; }

    /// <summary>Shown instead of the reward where something else matters more.</summary>
    public virtual ILocalizedString? SubtitleText => null;

    /// <summary>What it is good for, at a glance.</summary>
    public abstract IEnumerable<Sprite?> Badges { get; }

    public abstract DiscountableCurrency Cost { get; }

    /// <summary>What has to be paid besides.</summary>
    public virtual IReadOnlyList<Currency> MoreCosts => [];

    /// <summary>A copy beyond the limit; without it there is no limit.</summary>
    public abstract Currency CostAtMax { get; }

    public abstract int ObjectsObtained { get; }

    public abstract int ObjectLimit { get; }

    /// <summary>None can be had beyond the limit, at any price.</summary>
    public virtual bool IsLimitedObject => false;

    public abstract bool HasViewedObject { get; }

    /// <summary>Worth looking at long before one can have it.</summary>
    public bool IsSight => Story is not null;

    /// <summary>What there is to tell about it before one can have it; few have any.</summary>
    public virtual ILocalizedString? Story => null;

    /// <summary>A wish or the story asks for it.</summary>
    public bool IsWanted { get; init; }

    /// <summary>From a home one looks for somebody who could live there.</summary>
    public virtual bool SuitsOriginator => true;

    public bool HasCostAtMax => CostAtMax is { IsValid: true, Value: > 0 };

    public bool LimitReached => HasCostAtMax && ObjectsObtained >= ObjectLimit;

    /// <summary>The player could have it and hasn't seen it. Of which he has all, he needs no news.</summary>
    public bool IsNews => !IsLocked && !HasViewedObject && !LimitReached;

    /// <summary>The player has some already, and the level allows another. Whoever has none finds it new, however many he may have.</summary>
    public bool IsExtra => ObjectsObtained > 0;

    public bool IsPurchasable => !IsLocked && !(LimitReached && IsLimitedObject);

    /// <summary>The card was tapped: what it is comes first, if there is much to tell.</summary>
    public abstract void HandlePurchaseObject();

    /// <summary>Whoever taps the price has made up his mind.</summary>
    public abstract void HandlePriceTap();

    /// <summary>The player has seen it, and will not be told of it again.</summary>
    public abstract void RememberViewed();
}
