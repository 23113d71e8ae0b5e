/*
 * Flies one flock of birds in a straight line over the map. The images are created once and used
 * again for each flight: SetOut picks a kind, a size and a formation and makes the node active,
 * and Land makes it inactive. That active flag is the only record of whether the flock is in use.
 * The flock has no frame method of its own, so its owner must call Fly on each frame, and Fly
 * lands it once it has left the given bounds.
 */
namespace Brambleholt.Ui;

/// <summary>Where birds fly on the map.</summary>
public enum FlightDirection
{
    UpRight,
    DownRight,
    DownLeft,
    UpLeft,
}

/// <summary>Some birds behind their first, as a V. Far below they are small and slow.</summary>
public sealed class PassingFlock : Component
{
    private const int MostBirds = 7;
    private const float Apart = 44f;

    /// <summary>Of the map's units for each tile that they would fly over in the park.</summary>
    private const float SpeedOnMap = 52f;

    private const float FarthestSize = 0.5f;
    private const float FpsVariation = 1f;

    private static readonly IslandId[] Homes = [.. IslandExtensions.AllIslandIds];

    private readonly AnimatedSpriteImage[] _birds = new AnimatedSpriteImage[MostBirds];
    private Vector2 _position;
    private Vector2 _velocity;

    public bool IsFlying => Node.Active;

    /// <summary>
    /// One random size sets both scale and speed, so that small flocks seem farther away. A kind
    /// with speed 1 at size 0.5 covers 1 * 52 * 0.5 = 26 units a second.
    /// </summary>
    public void SetOut(FlightDirection direction, Vector2 from)
    {
        // The birds come from a random island, so map life data with birds must exist for each
        // island id.
        var kind = MapLifeViewDataCollection.GetAsset(Homes.PickRandom())!.Birds.SpawnRandom();
        var (way, angle) = GetWay(direction);
        var size = Rng.Range(FarthestSize, 1f);
        (_position, _velocity) = (from, way * (kind.Speed * SpeedOnMap * size));
        Node.LocalScale = new Vector3(size, size, 1f);
        Form(way, kind, kind.DirectionalSprites.GetDirectionalSprite(angle));
        Node.SetActive(true);
        Place();
    }

    public void Land() => Node.SetActive(false);

    /// <param name="half">How far from the middle of the map they are still to be seen.</param>
    public void Fly(Vector2 half)
    {
        if (!IsFlying) return;
        _position += _velocity * Clock.Delta;
        if (IsBeyond(_position.X, _velocity.X, half.X) || IsBeyond(_position.Y, _velocity.Y, half.Y)) Land();
        else Place();
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < MostBirds; i++)
        {
            _birds[i] = new AnimatedSpriteImage { Image = Kit.Icon() };
            Node.Add(new Node("Bird", _birds[i].Image, _birds[i]));
        }
    }

    /// <summary>
    /// Only the edge ahead counts. A flock that starts outside on the left and flies right is
    /// therefore not landed before it has crossed the map.
    /// </summary>
    private static bool IsBeyond(float place, float speed, float edge) => speed > 0f ? place > edge : place < -edge;

    private static (Vector2 Way, float Angle) GetWay(FlightDirection direction)
    {
        // A vector of length 1 that goes two across for one up, so the speed is the same in all
        // four directions. The angles below only choose the sprite: they are plain diagonals,
        // counted anticlockwise from straight up.
        var (right, up) = (0.894f, 0.447f);
        return direction switch
        {
            FlightDirection.UpRight => (new Vector2(right, up), 315f),
            FlightDirection.DownRight => (new Vector2(right, -up), 225f),
            FlightDirection.DownLeft => (new Vector2(-right, -up), 135f),
            _ => (new Vector2(-right, up), 45f),
        };
    }

    /// <summary>Each further bird joins one of the two wings that trail behind the first.</summary>
    private void Form(Vector2 way, BirdAnimationDefinition kind, DirectionalSprite side)
    {
        // The way turned by a quarter to the left. Each wing step goes back and sideways by equal
        // parts, and 0.7 is about one over the root of two, so neighbours on a wing are about
        // Apart from each other.
        var across = new Vector2(-way.Y, way.X);
        var (leftStep, rightStep) = ((across - way) * Apart * 0.7f, (-across - way) * Apart * 0.7f);
        var (left, right) = (Vector2.Zero, Vector2.Zero);
        // There are at least two birds, and each further one needs another lucky draw. With
        // MaxBirds at 3 the flock ends at four, the first one being extra, and it never exceeds
        // the images at hand.
        var count = 2;
        while (count < Math.Min(MostBirds, kind.MaxBirds + 1) && Rng.Value <= kind.NextBirdChance) count++;
        for (var i = 0; i < MostBirds; i++)
        {
            var bird = _birds[i];
            bird.Node.SetActive(i < count);
            if (i >= count) continue;
            // The compound assignment moves the end of the chosen wing and yields the new place,
            // so each bird lines up behind the last one on its side.
            var place = i == 0 ? Vector2.Zero : Rng.Value < 0.5f ? left += leftStep : right += rightStep;
            var size = side.AnimatedSpriteDefinition.Sprites[0].Size;
            bird.Node.Sized(size.X, size.Y).At(TextAnchor.MiddleCenter, place.X, place.Y);
            bird.Node.LocalScale = new Vector3(side.IsFlipped ? -1f : 1f, 1f, 1f);
            // Slightly different frame rates keep the wings from beating in step.
            bird.FPSOffset = Rng.Range(-FpsVariation, FpsVariation);
            bird.Play(side.AnimatedSpriteDefinition);
        }
    }

    private void Place() => Node.RequireBox().AnchoredPosition = _position;
}
