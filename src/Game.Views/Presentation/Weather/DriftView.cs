namespace Brambleholt.Presentation;

/// <summary>
/// Keeps the camera's view, and a little more, filled with drifting things: what leaves at one side comes in at the other, and
/// all stay behind when the camera moves on. Hangs on the camera; one mesh, and nothing is made while it runs.
/// </summary>
public sealed class DriftView : Component
{
    /// <summary>Half the height, in units, of what the camera sees of things that don't belong to the island.</summary>
    private const float HalfScreen = 360f;

    /// <summary>Half the size of the area over which the island's own things are spread: more than the farthest view.</summary>
    private static readonly Vector2 HalfIslandArea = new(2700f, 1800f);

    private Drifting[] _all = [];
    private Vector2 _reach;
    private Vector2 _lastCamera;

    public required Camera Camera { get; init; }

    public required MeshView Mesh { get; init; }

    public required DriftLook Look { get; init; }

    protected override void OnCreate()
    {
        _all = new Drifting[Look.Count];
        foreach (var sprite in Look.Sprites) _reach = Vector2.Max(_reach, new Vector2(sprite.Size.Length() * 0.5f * Look.Scale.Maximum + Look.Sway));
        var half = HalfArea;
        for (var i = 0; i < _all.Length; i++)
        {
            var size = Rng.Value;
            _all[i] = new Drifting
            {
                Place = PickPlace(half),
                Scale = Look.Scale.Minimum + (Look.Scale.Maximum - Look.Scale.Minimum) * size,
                Speed = 0.7f + 0.3f * size,
                Phase = Rng.Value * MathF.Tau,
                Age = Rng.Value * Look.Lifetime,
            };
        }
    }

    protected override void OnEnable() => _lastCamera = CameraPlace;

    protected override void OnLateFrame()
    {
        var scale = Look.IsOnIsland ? 1f : Camera.OrthographicSize / HalfScreen;
        Node.LocalScale = new Vector3(scale, scale, 1f);
        var camera = CameraPlace;
        var passed = (_lastCamera - camera) / scale;
        _lastCamera = camera;
        var half = HalfArea;
        Mesh.Mesh.Clear();
        if (Look.Tint.A > 0f) Mesh.Mesh.Quad(null, new Rect(-half.X, -half.Y, half.X * 2f, half.Y * 2f), Look.Tint.ToColor8());
        for (var i = 0; i < _all.Length; i++)
        {
            ref var one = ref _all[i];
            Move(ref one, passed, half);
            Draw(one, Look.Sprites[i % Look.Sprites.Count]);
        }
    }

    private Vector2 CameraPlace => new(Camera.Node.Position.X, Camera.Node.Position.Y);

    private Vector2 HalfArea => Look.IsOnIsland ? HalfIslandArea : new Vector2(HalfScreen * Camera.Aspect, HalfScreen) + _reach;

    private static Vector2 PickPlace(Vector2 half) => new(Rng.Range(-half.X, half.X), Rng.Range(-half.Y, half.Y));

    private void Move(ref Drifting one, Vector2 passed, Vector2 half)
    {
        one.Place += Look.Velocity * (one.Speed * Clock.Delta) + passed;
        one.Place = new Vector2(
            Maths.Repeat(one.Place.X + half.X, half.X * 2f) - half.X, Maths.Repeat(one.Place.Y + half.Y, half.Y * 2f) - half.Y);
        one.Age += Clock.Delta;
        if (Look.Lifetime <= 0f || one.Age < Look.Lifetime) return;
        one.Age = 0f;
        one.Place = PickPlace(half);
    }

    private void Draw(in Drifting one, Sprite sprite)
    {
        var size = sprite.Size * (one.Scale * 0.5f);
        var opacity = Look.Opacity;
        if (Look.Lifetime > 0f)
        {
            var life = one.Age / Look.Lifetime;
            opacity *= MathF.Sin(life * MathF.PI);
            size *= 0.6f + 0.4f * life;
        }

        var (sin, cos) = MathF.SinCos((Look.Angle + Look.Turn * one.Age) * MathF.PI / 180f + (Look.Turn > 0f ? one.Phase : 0f));
        var (along, up) = (new Vector2(cos, sin) * size.X, new Vector2(-sin, cos) * size.Y);
        var place = one.Place;
        if (Look.Sway > 0f) place += new Vector2(0.7f, 0.5f) * (Look.Sway * MathF.Sin(one.Phase + one.Age * 1.3f));
        var color = Color8.White.WithAlpha((byte)(opacity * 255f));
        Mesh.Mesh.Quad(
            sprite,
            new Vertex(place - along - up, Vector2.Zero, color),
            new Vertex(place - along + up, Vector2.UnitY, color),
            new Vertex(place + along + up, Vector2.One, color),
            new Vertex(place + along - up, Vector2.UnitX, color));
    }

    private struct Drifting
    {
        public Vector2 Place;
        public float Scale;
        public float Speed;
        public float Phase;
        public float Age;
    }
}
