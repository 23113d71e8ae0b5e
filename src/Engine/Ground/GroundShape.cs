namespace Engine.Ground;

/// <summary>An island's ground as something to be drawn. It is prepared on other threads; until then there is only sea.</summary>
public sealed class GroundShape : SpecialShape
{
    private readonly Task _baking;
    private readonly Queue<(int U, int V)> _changes = new();

    public GroundShape(GroundMap map)
    {
        Layers = new GroundLayers(map);
        Map = map;
        _baking = Task.Run(Bake);
        map.Changed += (u, v) => _changes.Enqueue((u, v));
    }

    public GroundMap Map { get; }

    public GroundLayers Layers { get; }

    public bool IsReady => _baking.IsCompleted;

    /// <summary>The next tile that changed since the drawing side last asked.</summary>
    public bool TryTakeChange(out (int U, int V) tile) => _changes.TryDequeue(out tile);

    /// <summary>Nobody waits for the task itself: what goes wrong in it would never be heard of.</summary>
    private void Bake()
    {
        try
        {
            Layers.Bake();
        }
        catch (Exception exception)
        {
            Log.Error($"The ground can't be prepared: {exception}");
        }
    }
}
