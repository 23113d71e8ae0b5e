namespace Brambleholt.Popups;

/// <summary>Shows music or a show that a ride could have, and what it costs.</summary>
public sealed class RideEffectPopupRequest(RideEffect effect) : PopupRequest
{
    public RideEffect Effect => effect;

    public override bool IsValid => effect.CanUpgrade;
}
