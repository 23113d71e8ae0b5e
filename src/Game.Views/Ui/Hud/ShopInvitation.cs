namespace Brambleholt.Ui;

/// <summary>
/// What to do next in a young park: the way to the shop hops until the first building stands, and then ever more rarely until
/// the first animals have all they need. While work goes on, or somebody shows another way, it keeps still.
/// </summary>
public sealed class ShopInvitation : Component
{
    public const float Pause = 5f;

    private Game? _game;
    private double _nextHop;
    private float _pause = Pause;

    public required Tweener Hop { get; init; }

    public void Initialize(Game game) => (_game, _nextHop) = (game, Clock.Time + Pause);

    protected override void OnFrame()
    {
        if (_game is null || Clock.Time < _nextHop) return;
        if (!_game.IslandsManager.IsYoungPark)
        {
            _game = null;
            return;
        }

        if (_game.GameStats.AllBuildingStats.BuildingStats.BuildingStats.NumberOfBuildingsBuilt.Value > 0) _pause *= 2f;
        _nextHop = Clock.Time + _pause;
        if (_game.CraneManager.OccupiedWorkerCount == 0 && !_game.LessonStatus.IsActive) Hop.PlayFromStart();
    }
}
