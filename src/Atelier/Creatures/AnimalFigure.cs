using Atelier.Baking;

namespace Atelier.Creatures;

/// <summary>
/// An animal that moves. Its skin is made once, on another thread; from then on each picture takes about as long as one of a
/// letter.
/// </summary>
public sealed class AnimalFigure : Figure
{
    /// <summary>Distance of the skin's points in tiles: from afar, and where one animal fills a window.</summary>
    private const float IslandStep = 0.0125f;
    private const float CloseStep = 0.0085f;

    private const float CloseSide = 180f;

    /// <summary>For the outline and the shadow's soft edge.</summary>
    private const float Margin = 5f;

    /// <summary>In the order of <see cref="Clip"/>.</summary>
    private static readonly FigureClip[] AllClips =
    [
        new("idle", 36, 3f),
        new("happy", 18, 1.2f),
        new("sad", 30, 3f),
        new("special", 45, 3f),
        new("walk", 16, 1f),
        new("eat", 45, 3f),
        new("sleep", 24, 4f),
    ];

    private readonly Lazy<Task<Model>> _model;
    private readonly Dictionary<(int Clip, int Frame, int Turn), Sprite> _frames = [];

    /// <param name="isClose">As cards and popups show it; else as it is seen on the island.</param>
    public AnimalFigure(string species, Form form, bool isClose) => _model = new(() => Task.Run(() => new Model(species, form, isClose)));

    public override IReadOnlyList<FigureClip> Clips => AllClips;

    public override bool IsReady => _model.Value.IsCompletedSuccessfully;

    public override Rect Bounds => _model.Value.Result.Bounds;

    /// <summary>Makes all animals known, without making any.</summary>
    public static void Register()
    {
        foreach (var species in Animals.Keys)
        {
            foreach (var form in Enum.GetValues<Form>())
            {
                var name = new AnimalPortrait(species, form).Name;
                Figures.Add(name, new AnimalFigure(species, form, isClose: false));
                Figures.Add($"{name}/close", new AnimalFigure(species, form, isClose: true));
            }
        }
    }

    public override Sprite GetFrame(FigureClip clip, int frame, int turn)
    {
        var key = (Array.IndexOf(AllClips, clip), frame, turn);
        if (_frames.TryGetValue(key, out var known)) return known;
        return _frames[key] = _model.Value.Result.MakeFrame((Clip)key.Item1, frame / (float)clip.Frames, turn);
    }

    private sealed class Model
    {
        private readonly Creature _creature;
        private readonly CreatureMesh _mesh;
        private readonly View _view;

        public Model(string species, Form form, bool isClose)
        {
            _creature = Animals.Make(species, form);
            _mesh = new CreatureMesh(_creature, isClose ? CloseStep : IslandStep);
            _view = View.Island(1f);
            if (isClose)
            {
                _view = View.Portrait(1f);
                var size = FindBounds(_creature.BonesAt(Clip.Idle, 0f), hasShadow: false).Size;
                _view = View.Portrait(CloseSide / Math.Max(size.X, size.Y));
            }

            Bounds = FindBounds(_creature.BonesAt(Clip.Idle, 0f), hasShadow: false);
        }

        public Rect Bounds { get; }

        public Sprite MakeFrame(Clip clip, float time, int turn)
        {
            var bones = _creature.BonesAt(clip, time);
            var around = Matrix4x4.CreateRotationY(turn * MathF.PI / 180f);
            for (var i = 0; i < bones.Length; i++) bones[i] *= around;
            var bounds = FindBounds(bones, hasShadow: true);
            bounds = new Rect(bounds.X - Margin, bounds.Y - Margin, bounds.Width + Margin * 2f, bounds.Height + Margin * 2f);
            return new Sprite("animal", bounds.Size, new FrameArt(_mesh, bones, _view, bounds)) { Pivot = -bounds.Minimum / bounds.Size };
        }

        /// <summary>Upwards, as the engine has it. A part of the points tells enough.</summary>
        private Rect FindBounds(Matrix4x4[] bones, bool hasShadow)
        {
            var (minimum, maximum) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            var points = _mesh.Points;
            var sun = Daylight.ShadowDirection;
            for (var i = 0; i < points.Length; i += 9)
            {
                var position = points[i].PositionIn(bones);
                Include(_view.Project(position));
                if (hasShadow) Include(_view.Project(position - sun * (position.Y / sun.Y)));
            }

            return Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);

            void Include(Vector2 point)
            {
                point.Y = -point.Y;
                minimum = Vector2.Min(minimum, point);
                maximum = Vector2.Max(maximum, point);
            }
        }
    }

    private sealed class FrameArt(CreatureMesh mesh, Matrix4x4[] bones, View view, Rect bounds) : SpriteArt
    {
        public override PixelImage Paint(float scale)
        {
            var origin = new Vector2(-bounds.Left, bounds.Top) * scale;
            var size = bounds.Size * scale;
            return MeshPainter.Paint(
                mesh, bones, view with { Scale = view.Scale * scale }, origin, (int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        }
    }
}
