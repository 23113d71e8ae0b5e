namespace Brambleholt.Ui;

/// <summary>How a place is measured from which a gain begins its flight.</summary>
public enum CurrencyAnimPositionType
{
    /// <summary>As the interface is drawn.</summary>
    RawPosition = 0,

    /// <summary>Pixels.</summary>
    ScreenPosition = 1,

    /// <summary>A point of the island.</summary>
    WorldPosition = 2,
}

/// <summary>Stands for a model object: what is earned there flies from here.</summary>
public sealed class CurrencyAnimationSource : Component
{
    public CurrencyAnimPositionType PositionType { get; init; } = CurrencyAnimPositionType.WorldPosition;

    public object? AnimationSource { get; private set; }

    public Vector3 Position => Node.Position;

    /// <summary>What this earns flies from the node.</summary>
    public static void AddTo(Node node, object animationSource)
    {
        var source = node.Add<CurrencyAnimationSource>();
        source.Initialize(animationSource);
    }

    public void Initialize(object animationSource)
    {
        AnimationSource = animationSource;
        if (CurrencyAnimationSpawner.IsAvailable) CurrencyAnimationSpawner.Instance!.RegisterCurrencySource(this);
    }

    public void Deinitialize()
    {
        AnimationSource = null;
        if (CurrencyAnimationSpawner.IsAvailable) CurrencyAnimationSpawner.Instance!.UnregisterCurrencySource(this);
    }

    protected override void OnDestroy() => Deinitialize();
}
