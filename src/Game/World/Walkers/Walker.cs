namespace Brambleholt.World;

/// <summary>A person on the paths, guest or keeper.</summary>
public abstract class Walker(WalkerProperties walkerProperties, WalkerDependencies dependencies)
    : RoadAgent(walkerProperties.WalkerType, dependencies.Island, dependencies.Services.Timing)
{
    public WalkerProperties WalkerProperties => walkerProperties;

    public override bool IsClickable => false;

    public override void OnClicked() => HandleClick();

    protected virtual void HandleClick()
    {
    }

    protected override void OnRemoved()
    {
    }
}
