namespace Brambleholt.Presentation;

/// <summary>Ends something together with its node: mostly that somebody listens.</summary>
public sealed class UntilGone(Action end) : Component
{
    protected override void OnDestroy() => end();
}
