/*
 * Makes a node jump when a flying icon reaches it. AddTo registers the component with its own
 * target and hangs tween, target and component on the node; whoever starts a flight then passes on
 * Target, whose landings come back here and restart the punch.
 */
namespace Brambleholt.Ui;

/// <summary>A button that things fly into: it jumps when one has landed.</summary>
public sealed class LandingPunch : Component, ICurrencyAnimationTarget
{
    private readonly Tweener _punch;

    private LandingPunch(Node node)
    {
        _punch = Kit.Punch(node);
        Target = new CurrencyAnimationTarget { Destination = node.RequireBox() };
    }

    public CurrencyAnimationTarget Target { get; }

    public static LandingPunch AddTo(Node node)
    {
        var landing = new LandingPunch(node);
        landing.Target.AddTarget(landing);
        node.Add(landing._punch);
        node.Add(landing.Target);
        node.Add(landing);
        return landing;
    }

    public void FlyingCurrencyStartedPlaying(FlyingCurrency flyingCurrency)
    {
    }

    public void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement)
    {
        // With false, the landing is taken without a jump.
        if (animateHudElement) _punch.PlayFromStart();
    }

    public void FollowerLanded() => _punch.PlayFromStart();
}
