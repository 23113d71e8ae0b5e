/*
 * Answers taps on bare ground with a burst of particles that suits the surface. Initialize
 * registers it with the island's input, and each click is traced from its world position to a
 * tile, its surface and an effect.
 */
namespace Brambleholt.Presentation;

/// <summary>Where nothing else wants a tap, the ground itself answers: blades and petals fly up, and the sea splashes.</summary>
public sealed class GroundTouches : Component, IIslandPointerHandler
{
    private IsometricGridView? _grid;
    private IslandInput? _islandInput;

    public IslandPointerHandlerPriority Priority => IslandPointerHandlerPriority.Ground;

    public bool AllowWhileBlocked => false;

    public void Initialize(IsometricGridView grid, IslandInput islandInput)
    {
        (_grid, _islandInput) = (grid, islandInput);
        islandInput.RegisterPointerHandler(this);
    }

    public bool HandlePointerClick(Pointer pointer)
    {
        var place = pointer.Current.Position;
        var surface = _grid!.IsometricGrid.GetSurfaceType(_grid.WorldPositionToGridIndex(place));
        SpawnedParticles.Play(FindEffect(surface), Node, place);
        // Takes every click that reaches it, which is why its priority is the lowest.
        return true;
    }

    public bool HandlePointerDown(Pointer pointer) => false;

    public bool HandlePointerUp(Pointer pointer) => false;

    public bool HandleDrag(Pointer pointer) => false;

    /// <summary>
    /// The input is null if Initialize never ran.
    /// </summary>
    protected override void OnDestroy() => _islandInput?.UnregisterPointerHandler(this);

    /// <summary>
    /// Land without a case of its own, such as sand, gets the road-building effect.
    /// </summary>
    private static ParkEffect FindEffect(SurfaceType surface) => surface switch
    {
        SurfaceType.None or SurfaceType.Water => ParkEffect.Splash,
        SurfaceType.Grass or SurfaceType.Jungle => ParkEffect.Petals,
        _ => ParkEffect.RoadPlacement,
    };
}
