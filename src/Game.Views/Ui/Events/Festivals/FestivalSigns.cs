/*
 * Replaces the sprite of a festival's points currency while that festival is among the director's
 * events. Initialize subscribes to the director, and OnDestroy unsubscribes and takes back the
 * signs of those still running.
 */
namespace Brambleholt.Ui;

/// <summary>What a festival collects shows the festival's own sign wherever it is seen, as long as it runs.</summary>
public sealed class FestivalSigns : Component
{
    private EventDirector? _director;

    public void Initialize(EventDirector director)
    {
        _director = director;
        director.EventAddedEvent += OnEventAdded;
        director.EventRemovedEvent += OnEventRemoved;
        // The subscription reports only later additions, so events already there are run through
        // the same handler.
        foreach (var running in director.Events) OnEventAdded(running);
    }

    protected override void OnDestroy()
    {
        // The component may be destroyed without ever having been initialized.
        if (_director is null) return;
        _director.EventAddedEvent -= OnEventAdded;
        _director.EventRemovedEvent -= OnEventRemoved;
        foreach (var running in _director.Events) OnEventRemoved(running);
    }

    private static void OnEventAdded(EventBase liveEvent)
    {
        if (liveEvent is MilestonesEvent { Kind.Points: var points })
            CurrencySpriteAssetCollection.Dress(points, liveEvent.EventAsset?.LoadAsset()?.FindImage(EventLookKeys.GetCurrencyIcon(points.ToCurrencyString(), SpriteSize.Medium)));
    }

    private static void OnEventRemoved(EventBase liveEvent)
    {
        if (liveEvent is MilestonesEvent { Kind.Points: var points }) CurrencySpriteAssetCollection.Dress(points, null);
    }
}
