/*
 * Flies a flock in a straight line over the grid until its leader leaves the map. Initialize takes
 * the start and direction from the animal and arranges bird views that OnCreate has made
 * beforehand. OnFrame then moves one shared position, which carries the flock's node along and
 * tells the active birds where to sort. Once that position is out of range the view asks to be
 * despawned, and Deinitialize stops the movement and hides the birds until the next flight.
 */
namespace Brambleholt.Presentation;

/// <summary>Birds that cross the island together, behind their first.</summary>
public sealed class BirdFlockView : MapLifeViewBase<BirdAnimationDefinition, Bird>
{
    private const int MaxFormationSize = 7;
    private const float FpsVariation = 1f;

    private BirdView[] _flock = [];
    private GridPoint _position;
    private GridPoint _moveDirection;
    private double _lastPositionUpdateTime;
    private bool _canUpdate;
    private bool _hasFlown;

    public required Template<BirdView> BirdTemplate { get; init; }

    public override MapLifeViewBase Initialize(Timing timing, BirdAnimationDefinition animationState, Bird animal)
    {
        base.Initialize(timing, animationState, animal);
        _lastPositionUpdateTime = timing.GameTime;
        _position = animal.Point;
        _moveDirection = GetStep(animal.Direction);
        UpdatePosition(_position, OneTile);
        // Reads _position and _moveDirection, so both must be set by now.
        BuildFormation();
        _canUpdate = true;
        var angle = GetAngle(animal.Direction);
        foreach (var bird in _flock) UpdateSprites(angle, bird.Renderer, _hasFlown ? 0f : Rng.Range(-FpsVariation, FpsVariation));
        _hasFlown = true;
        return this;
    }

    public override void Deinitialize()
    {
        _canUpdate = false;
        foreach (var bird in _flock) bird.Node.SetActive(false);
    }

    protected override void OnCreate() => _flock = [.. Enumerable.Range(0, MaxFormationSize).Select(_ => BirdTemplate.New(Node))];

    protected override void OnFrame()
    {
        if (!_canUpdate) return;
        var time = Timing.GameTime;
        var delta = time - _lastPositionUpdateTime;
        _lastPositionUpdateTime = time;
        if (delta <= 0.0) return;
        // Steps have length one, so Speed counts tiles a second: 1.7 for 0.1 seconds is 0.17
        // tiles. The cap keeps a long pause from counting in full.
        _position += _moveDirection * (AnimDef.Speed * (float)Math.Min(delta, MaxDeltaTime));
        UpdatePosition(_position, OneTile);
        foreach (var bird in _flock)
            if (bird.Node.Active) bird.UpdateBird(_position);
        if (!Animal.MapRange.ContainsValue(_position.U) || !Animal.MapRange.ContainsValue(_position.V)) Despawn();
    }

    private static GridPoint GetStep(Direction direction) => direction switch
    {
        Direction.NE => new GridPoint(0f, -1f),
        Direction.SE => new GridPoint(1f, 0f),
        Direction.SW => new GridPoint(0f, 1f),
        Direction.NW => new GridPoint(-1f, 0f),
        _ => GridPoint.Zero,
    };

    private static float GetAngle(Direction direction) => direction switch
    {
        Direction.NE => 315f,
        Direction.SE => 225f,
        Direction.SW => 135f,
        Direction.NW => 45f,
        _ => 0f,
    };

    /// <summary>Each further bird joins one of the two wings that trail behind the first.</summary>
    private void BuildFormation()
    {
        // At right angles to the flight. For NE, (0, -1), this is (-1, 0); with an offset of 1 the
        // wing steps become (1, 1) and (-1, 1), so both fall one tile back and part one tile to
        // either side.
        var right = new GridPoint(_moveDirection.V, -_moveDirection.U);
        var leftStep = (_moveDirection + right) * -AnimDef.FormationOffset;
        var rightStep = (_moveDirection - right) * -AnimDef.FormationOffset;
        var (leftWing, rightWing) = (GridPoint.Zero, GridPoint.Zero);
        Join(_flock[0], GridPoint.Zero);
        var chance = AnimDef.NextBirdChance;
        var count = 1;
        // The chance shrinks with each bird that joins: from 0.85 the first follower has 0.85, the
        // next 0.72, then 0.61. The flock's length bounds the count even if MaxBirds is higher.
        for (; count < Math.Min(AnimDef.MaxBirds, _flock.Length) && Rng.Value <= chance; count++)
        {
            // The assignment moves the tip of the chosen wing and hands that tip over as the
            // bird's place, so the wings may grow to different lengths.
            Join(_flock[count], Rng.Value < 0.5f ? leftWing += leftStep : rightWing += rightStep);
            chance *= AnimDef.NextBirdChance;
        }

        // An earlier flight may have used more birds, so the rest must be hidden.
        for (; count < _flock.Length; count++) _flock[count].Node.SetActive(false);
    }

    private void Join(BirdView bird, GridPoint offset)
    {
        bird.Node.SetActive(true);
        bird.Node.LocalPosition = GridGeometry.ToOffset(offset);
        bird.Initialize(Timing, _position, offset, AnimDef.WindStrength, AnimDef.WindSpeed, AnimDef.Height);
    }
}
