namespace Brambleholt.World;

/// <summary>What a guest says to the place that he is shown.</summary>
public enum GuideAnswer
{
    Thanks,

    /// <summary>There is nothing for him there.</summary>
    Wrong,
    Unreachable,
    Closed,
}

/// <summary>He needs something, and the player shows him where it is.</summary>
public sealed partial class GuestWalker
{
    /// <summary>The player is looking for a place for him: he stays where he is.</summary>
    public bool IsGuided { get; set; }

    /// <summary>He walks only to what will do.</summary>
    public GuideAnswer Guide(Building building)
    {
        if (CurrentEmotion is not { } emotion || !WalkerEmotionToBuildingCategoryMapping.TryGetValue(emotion.EmotionType, out var categories)
            || !categories.Contains(building.BuildingProperties.BuildingCategory)) return GuideAnswer.Wrong;
        if (building.RoadModule is { HasRoad: false }) return GuideAnswer.Unreachable;
        if (building.IsSuspended) return GuideAnswer.Closed;
        if (!TrySetDestination(building)) return GuideAnswer.Unreachable;
        _gate = null;
        // Nobody who has just been shown the way turns back for the gate.
        StayFor(2.0 * WayHome);
        emotion.OnHelpGiven(building.BuildingProperties.LocalizedName);
        HelpGivenEvent?.Invoke();
        return GuideAnswer.Thanks;
    }
}
