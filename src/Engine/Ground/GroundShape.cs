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
        _baking = Task.Run(Layers.Bake);
        map.Changed += (u, v) => _changes.Enqueue((u, v));
    }

    public GroundMap Map { get; }

    public GroundLayers Layers { get; }

    public bool IsReady => _baking.IsCompleted;

    /// <summary>The next tile that changed since the drawing side last asked.</summary>
    public bool TryTakeChange(out (int U, int V) tile) => _changes.TryDequeue(out tile);
}
