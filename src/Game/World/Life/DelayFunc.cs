namespace Brambleholt.World;

/// <summary>Draws the seconds until the next creature comes.</summary>
public abstract record DelayFunc;

public sealed record VoidDelayFunc(Func<double> Delay) : DelayFunc;

/// <summary>Minds how many decorations the island has.</summary>
public sealed record DecDelayFunc(Func<int, double> Delay) : DelayFunc;
