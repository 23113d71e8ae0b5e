/*
 * Holds the guest's balloon from TakeBalloon until its GoneEvent, and raises BalloonChangedEvent
 * only after the property is set, so that listeners read the new state.
 */
namespace Brambleholt.World;

/// <summary>The guest who brings a balloon.</summary>
public sealed partial class GuestWalker
{
    public event Action? BalloonChangedEvent;

    public WalkerBalloon? Balloon { get; private set; }

    internal void TakeBalloon(WalkerBalloon balloon)
    {
        Balloon = balloon;
        balloon.GoneEvent += LoseBalloon;
        BalloonChangedEvent?.Invoke();
    }

    private void LoseBalloon(WalkerBalloon balloon)
    {
        balloon.GoneEvent -= LoseBalloon;
        Balloon = null;
        BalloonChangedEvent?.Invoke();
    }
}
