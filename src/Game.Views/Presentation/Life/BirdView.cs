/*
 * Bobs one bird up and down in the wind while its flock's node carries it forward.
 */
namespace Brambleholt.Presentation;

/// <summary>One bird of a flock: the wind lifts and drops it.</summary>
public sealed class BirdView : GridObjectBaseView
{
    private static readonly GridSize OneTile = new(1, 1);

    private Timing _timing = null!;
    private GridPoint _offset;
    private float _windStrength;
    private float _windSpeed;
    private float _height;
    private float _windRandOffset;

    public required Node Body { get; init; }

    public GridObjectRendererGroup Renderer => RendererGroup!;

    /// <param name="offset">From the first of the flock.</param>
    public void Initialize(Timing timing, GridPoint position, GridPoint offset, float windStrength, float windSpeed, float height)
    {
        (_timing, _offset, _windStrength, _windSpeed, _height) = (timing, offset, windStrength, windSpeed, height);
        // Its own place in the noise, so that the birds of a flock don't bob in step.
        _windRandOffset = Rng.Range(0f, 1000f);
        UpdateBird(position);
    }

    public void UpdateBird(GridPoint flockPos)
    {
        // The remainder keeps the number small enough for a float after hours of play.
        var wind = Maths.Perlin((float)(_timing.GameTime * _windSpeed % 256.0), _windRandOffset);
        // Noise of 0.5 leaves it at its height. With strength 0.8 and height 2.8, noise 0 gives
        // 2.4 tile heights and noise 1 gives 3.2.
        Body.LocalPosition = new Vector3(0f, (_windStrength * (wind - 0.5f) + _height) * GridGeometry.ElementSize.Y, 0f);
        // Sorted by its place on the ground, not by the lifted body.
        OnSortingOrderChanged(GetSortingOrder(flockPos + _offset, OneTile));
    }
}
