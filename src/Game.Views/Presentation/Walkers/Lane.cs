namespace Brambleholt.Presentation;

/// <summary>
/// Where on the width of his path somebody walks. The way through a tile is one line for everybody, along the right side;
/// beside it each keeps a place of his own, gives way to others and steps to the edge before he stops. He moves aside only as he
/// walks on, so that no feet slip.
/// </summary>
public sealed class Lane(Crowd crowd)
{
    /// <summary>Tiles to the right of the line: there the path ends.</summary>
    private const float Edge = 0.13f;

    /// <summary>To its left: there those walk who come towards him.</summary>
    private const float Middle = -0.2f;

    private const float MostAhead = 0.25f;

    /// <summary>Tiles that a crowd moves somebody who walks right in it.</summary>
    private const float Yielding = 0.4f;

    /// <summary>How far aside he steps for each tile that he goes.</summary>
    private const float Slant = 0.35f;

    /// <summary>Tiles in a frame that nobody walks: he has been away, and is somewhere else now.</summary>
    private const float Leap = 0.5f;

    private const int FramesBetweenLooks = 4;

    private Vector2 _line;
    private Vector2 _aside;
    private Vector2 _pressure;
    private float _own = Rng.Range(Middle, Edge);
    private int _framesUntilLook = Rng.Range(0, FramesBetweenLooks);
    private bool _hasBegun;

    public Vector2 Place => _line + _aside;

    /// <summary>Where he is going, one tile long.</summary>
    public Vector2 Way { get; private set; } = Vector2.UnitX;

    public Vector2 Right => new(-Way.Y, Way.X);

    /// <summary>He is about to stop, and leaves the way to others.</summary>
    public bool SeeksEdge { get; set; }

    /// <summary>He is beside the way, and nobody right before or behind him.</summary>
    public bool IsAtEdge => Vector2.Dot(_aside, Right) > Edge - 0.05f && MathF.Abs(_pressure.Y) < 0.25f;

    /// <summary>He comes once more, and nobody knows yet from where.</summary>
    public void Begin()
    {
        (_hasBegun, _aside, _pressure) = (false, Vector2.Zero, Vector2.Zero);
        _own = Rng.Range(Middle, Edge);
    }

    /// <param name="line">Where the way through the tile has taken him.</param>
    /// <param name="isStanding">Then he stays where he is, though the line's end still catches up with him.</param>
    public GridPoint Follow(GridPoint line, bool isStanding)
    {
        var step = line.ToVector2() - _line;
        var distance = step.Length();
        _line += step;
        if (distance > Leap) _hasBegun = false;
        else if (isStanding) _aside -= step;
        else if (distance > 1e-5f) Walk(step / distance, distance);
        return new GridPoint(Place);
    }

    private void Walk(Vector2 way, float distance)
    {
        Way = way;
        if (!_hasBegun)
        {
            _hasBegun = true;
            _aside = Right * _own;
            return;
        }

        if (--_framesUntilLook <= 0)
        {
            _framesUntilLook = FramesBetweenLooks;
            _pressure = Vector2.Lerp(_pressure, crowd.GetPressure(this), 0.25f);
        }

        var aside = Math.Clamp((SeeksEdge ? Edge : _own) + _pressure.X * Yielding, Middle, Edge);
        var ahead = Math.Clamp(_pressure.Y * Yielding, -MostAhead, MostAhead);
        var missing = Right * aside + Way * ahead - _aside;
        var far = missing.Length();
        // The last bit slower: he doesn't turn on the spot when he is where he wants to be.
        if (far > 1e-4f) _aside += missing / far * Math.Min(Slant, far * 4f) * distance;
    }
}
