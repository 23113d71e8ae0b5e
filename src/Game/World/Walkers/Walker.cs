namespace Brambleholt.World;

/// <summary>
/// A person on the paths, guest or keeper. People come and go by the second, so that whoever has left comes back as somebody else.
/// </summary>
public abstract class Walker(WalkerProperties walkerProperties, WalkerDependencies dependencies)
    : RoadAgent(walkerProperties.WalkerType, dependencies.Island, dependencies.Services.Timing)
{
    public WalkerProperties WalkerProperties { get; private set; } = walkerProperties;

    public override bool IsClickable => false;

    public override void OnClicked() => HandleClick();

    /// <summary>Begins anew, with nothing left of the last time.</summary>
    public virtual void ComeBack(WalkerProperties walkerProperties)
    {
        ForgetWalk();
        WalkerProperties = walkerProperties;
    }

    /// <summary>Does everything whose time has come; called once a frame.</summary>
    public abstract void Live(DateTime now);

    protected virtual void HandleClick()
    {
    }

    protected override void OnRemoved()
    {
    }
}
