namespace Brambleholt.Ui;

/// <summary>The icon of something that is counted: others of its kind fly to it. When one lands it jumps, and sparks fly.</summary>
public sealed class LandingIcon
{
    public LandingIcon(Node icon)
    {
        icon.Add(Sparks.Node);
        Target = new CurrencyAnimationTarget { Destination = icon.RequireBox() };
        Jump = Kit.Punch(icon);
    }

    public CurrencyAnimationTarget Target { get; }

    public Tweener Jump { get; }

    public Engine.Animation.Particles Sparks { get; } = Kit.Particles("Sparks", UiParticleLooks.Sparks);
}
