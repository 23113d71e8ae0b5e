namespace Brambleholt.Quests;

/// <summary>
/// Some coasters have a story of their own. It begins when the first of them stands there in its boxes; whoever has helped to its end
/// finds the first stage built.
/// </summary>
public sealed class RideStories(PopupManager popupManager)
{
    private StoryManager? _stories;
    private IslandsManager? _islands;

    /// <summary>The last thing that a park needs: rides ask only after it has been built up.</summary>
    public void Begin(StoryManager stories, IslandsManager islands)
    {
        (_stories, _islands) = (stories, islands);
        stories.ChangedEvent += OnChanged;
    }

    /// <summary>What this one waits for; null when nothing has to be done, or all is.</summary>
    public StorySequence? Find(RideBuilding ride) =>
        ride.StagesModule.IsOperational ? null : _stories?.FindStoryOfRide(ride.BaseKey) is { IsCompleted: false } story ? story : null;

    /// <summary>Answers a tap on a ride that waits.</summary>
    public bool TryTell(RideBuilding ride)
    {
        if (Find(ride) is not { } story) return false;
        // Who speaks first opens the book himself.
        var isNew = story.ActiveChapter is null;
        if (story.TryStart() && !(isNew && story.ActiveChapter?.ActiveTask is { Properties.StartDialog.Length: > 0 }))
            popupManager.RequestSinglePopup(new StoryChapterPopupRequest(story));
        return true;
    }

    private void OnChanged(StorySequence story)
    {
        if (!story.IsCompleted || story.Properties.RideKey.Length == 0) return;
        foreach (var ride in _islands!.FindBuildings<RideBuilding>(ride => ride.BaseKey == story.Properties.RideKey && !ride.StagesModule.IsOperational).ToArray())
        {
            ride.StagesModule.OpenFirstStage();
            _islands.VisitIsland(ride.IslandId, () => ride.Island?.CameraOperator.ShowWhole(ride.Area));
        }
    }
}
