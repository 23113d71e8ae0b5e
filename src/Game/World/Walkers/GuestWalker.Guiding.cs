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
        emotion.OnHelpGiven(building.BuildingProperties.LocalizedName);
        HelpGivenEvent?.Invoke();
        return GuideAnswer.Thanks;
    }

    /// <summary>Nobody who has been shown the way turns back for the gate, or forgets what he wanted there. In a large park it is long.</summary>
    private void KeepToTheWayShown()
    {
        if (CurrentEmotion is not { IsHelpGiven: true } || !HasPlannedPath) return;
        StayFor(2.0 * WayHome);
        if (_emotionEnd < After(WayHome)) _emotionEnd = After(WayHome);
    }
}
