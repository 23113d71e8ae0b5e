namespace Brambleholt.Ui;

/// <summary>Where to begin: the way to the shop hops now and then until the first building stands in the park.</summary>
public sealed class ShopInvitation : Component
{
    public const float Pause = 5f;

    private BuildingStats? _built;
    private double _nextHop;

    public required Tweener Hop { get; init; }

    public void Initialize(AllBuildingStats stats) => (_built, _nextHop) = (stats.BuildingStats.BuildingStats, Clock.Time + Pause);

    protected override void OnFrame()
    {
        if (_built is null || Clock.Time < _nextHop) return;
        _nextHop = Clock.Time + Pause;
        if (_built.NumberOfBuildingsBuilt.Value > 0) _built = null;
        else Hop.PlayFromStart();
    }
}
