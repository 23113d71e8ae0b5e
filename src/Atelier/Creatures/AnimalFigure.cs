using Atelier.Baking;

namespace Atelier.Creatures;

/// <summary>
/// An animal that moves. Its skin is made once, on another thread; from then on each picture takes about as long as one of a
/// letter.
/// </summary>
public sealed class AnimalFigure : Figure
{
    /// <summary>Distance of the skin's points in tiles: from afar, and from nearby.</summary>
    private const float FarStep = 0.020f;
    private const float NearStep = 0.0125f;

    /// <summary>Pixels a tile from which on the finer skin is worth its time.</summary>
    private const float NearScale = 90f;

    /// <summary>Tiles, in deep water; in shallows there are none, since they would run ashore.</summary>
    private const float WidestRing = 0.10f;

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

    /// <summary>Seconds after which a figure that is in no window and on no island gives its memory back: its skin is soon read again.</summary>
    private const float LongestRest = 120f;

    private static readonly List<AnimalFigure> Known = [];

    private readonly FigureClip[] _clips;
    private readonly float _calm;
    private readonly string _species;
    private readonly Form _form;
    private readonly Dictionary<(int Clip, int Frame, int Turn, int Depth), Frame> _frames = [];
    private Task<Model>? _model;
    private double _lastWanted;

    public AnimalFigure(string species, Form form)
    {
        (_species, _form) = (species, form);
        NeedsWater = Animals.NeedWater(species);
        _calm = Animals.GetCalm(species);
        _clips = _calm == 1f ? AllClips : [.. AllClips.Select(clip => new FigureClip(clip.Name, (int)(clip.Frames * _calm), clip.Seconds * _calm))];
    }

    /// <summary>Where finished skins are kept; without one each is made when it is first needed.</summary>
    public static SkinShelf? Shelf { get; set; }

    public override IReadOnlyList<FigureClip> Clips => _clips;

    public override bool IsReady
    {
        get
        {
            _lastWanted = Clock.UnscaledTime;
            return (_model ??= BeginModel()).IsCompletedSuccessfully;
        }
    }

    public override Rect Bounds => Ready.Bounds;

    public override float Stride => Ready.Stride / _calm;

    public override bool NeedsWater { get; }

    /// <summary>Only what takes long, and only if it can be kept: memory is for those who are seen.</summary>
    public override Task Prepare() => Shelf is not { } shelf ? Task.CompletedTask : Task.Run(() =>
    {
        var creature = Animals.Make(_species, _form);
        foreach (var step in (ReadOnlySpan<float>)[NearStep, FarStep]) shelf.Prepare(creature, $"{_species}-{_form}", step);
    });

    private static CreatureMesh MakeSkin(Creature creature, string name, float step) => Shelf?.Take(creature, name, step) ?? new CreatureMesh(creature, step);

    /// <summary>Makes all animals known, without making any.</summary>
    public static void Register()
    {
        foreach (var species in Animals.Keys)
        {
            foreach (var form in Enum.GetValues<Form>())
            {
                var name = new AnimalPortrait(species, form).Name;
                Figures.Add(name, new AnimalFigure(species, form));
            }
        }
    }

    public override Sprite GetFrame(FigureClip clip, int frame, int turn, int depth = 0) => Find(Ready, clip, frame, turn, depth).Sprite;

    public override bool PaintAhead(FigureClip clip, int frame, int turn, int depth = 0) =>
        IsReady && Ready is { LastScale: > 0f } model && Find(model, clip, frame, turn, depth).Art.PaintAhead(model.LastScale);

    private Model Ready => (_model ??= BeginModel()).Result;

    private Task<Model> BeginModel()
    {
        Known.RemoveAll(static known => known.TryForget());
        Known.Add(this);
        return Task.Run(() => new Model(_species, _form));
    }

    private bool TryForget()
    {
        if (_model is not { IsCompleted: true } || Clock.UnscaledTime < _lastWanted + LongestRest) return false;
        _model = null;
        _frames.Clear();
        return true;
    }

    private Frame Find(Model model, FigureClip clip, int frame, int turn, int depth)
    {
        // In the shallows a swimmer would lie on the sand.
        if (NeedsWater && depth < DeepestWater) depth = 0;
        var key = (Array.IndexOf(_clips, clip), frame, turn, depth);
        if (_frames.TryGetValue(key, out var known)) return known;
        return _frames[key] = model.MakeFrame((Clip)key.Item1, frame / (float)clip.Frames, turn, depth);
    }

    private sealed record Frame(Sprite Sprite, FrameArt Art);

    private sealed class Model
    {
        private readonly Creature _creature;
        private readonly CreatureMesh _far;
        private readonly CreatureMesh _near;
        private readonly View _view = View.Island(1f);

        /// <summary>The body's outline on the water, for each depth.</summary>
        private readonly Rect[] _waterlines;

        public Model(string species, Form form)
        {
            _creature = Animals.Make(species, form);
            var name = $"{species}-{form}";
            _near = MakeSkin(_creature, name, NearStep);
            _far = MakeSkin(_creature, name, FarStep);
            Bounds = FindBounds(_creature.BonesAt(Clip.Idle, 0f), hasShadow: false);
            _waterlines = [.. Enumerable.Range(1, DeepestWater).Select(FindWaterline)];
        }

        public Rect Bounds { get; }

        public float Stride => _creature.Stride;

        /// <summary>Pixels a unit at which it was last seen; 0 before that.</summary>
        public float LastScale { get; set; }

        public Frame MakeFrame(Clip clip, float time, int turn, int depth)
        {
            var bones = _creature.BonesAt(clip, time);
            var around = Matrix4x4.CreateRotationY(turn * MathF.PI / 180f);
            var rings = depth > 0 ? WaterRings.Around(_waterlines[depth - 1], turn, depth == DeepestWater ? WidestRing : 0f, time) : default(WaterRings?);
            var whole = around * Matrix4x4.CreateTranslation(0f, -DipAt(depth), 0f);
            for (var i = 0; i < bones.Length; i++) bones[i] *= whole;
            var bounds = FindBounds(bones, hasShadow: true);
            if (rings is { } circles) bounds = Join(bounds, circles);
            bounds = new Rect(bounds.X - Margin, bounds.Y - Margin, bounds.Width + Margin * 2f, bounds.Height + Margin * 2f);
            var art = new FrameArt(this, bones, bounds, rings);
            return new Frame(new Sprite("animal", bounds.Size, art) { Pivot = -bounds.Minimum / bounds.Size }, art);
        }

        public PixelImage Paint(Matrix4x4[] bones, Rect bounds, WaterRings? rings, float scale)
        {
            var origin = new Vector2(-bounds.Left, bounds.Top) * scale;
            var size = bounds.Size * scale;
            var view = _view with { Scale = _view.Scale * scale };
            return MeshPainter.Paint(
                view.Scale < NearScale ? _far : _near, bones, view, origin, (int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), rings);
        }

        private float DipAt(int depth) => _creature.Dip * depth / DeepestWater;

        /// <summary>From above, looking along Y.</summary>
        private Rect FindWaterline(int depth)
        {
            const float near = 0.03f;
            var (minimum, maximum) = (Vector2.Zero, Vector2.Zero);
            var bones = _creature.BonesAt(Clip.Idle, 0f);
            foreach (ref readonly var point in _far.Points)
            {
                if (point.First.Bone == Bone.Ground) continue;
                var position = point.PositionIn(bones);
                if (Math.Abs(position.Y - DipAt(depth)) > near) continue;
                var place = new Vector2(position.X, position.Z);
                (minimum, maximum) = (Vector2.Min(minimum, place), Vector2.Max(maximum, place));
            }

            return Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);
        }

        private Rect Join(Rect bounds, WaterRings rings)
        {
            var (minimum, maximum) = (bounds.Minimum, bounds.Maximum);
            foreach (var place in rings.Edge)
            {
                var point = _view.Project(new Vector3(place.X, 0f, place.Y)) * new Vector2(1f, -1f);
                (minimum, maximum) = (Vector2.Min(minimum, point), Vector2.Max(maximum, point));
            }

            return Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);
        }

        /// <summary>Upwards, as the engine has it. A part of the points tells enough.</summary>
        private Rect FindBounds(Matrix4x4[] bones, bool hasShadow)
        {
            var (minimum, maximum) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            var points = _far.Points;
            var sun = Sun.Usual.ShadowDirection;
            for (var i = 0; i < points.Length; i += 5)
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

    private sealed class FrameArt(Model model, Matrix4x4[] bones, Rect bounds, WaterRings? rings) : SpriteArt
    {
        /// <summary>What has been seen is kept by whoever shows it. Several threads may paint at once, each at its own scale.</summary>
        private volatile float[] _seenScales = [];
        private volatile Early? _ahead;

        public bool PaintAhead(float scale)
        {
            if (_ahead is { } ahead && IsSame(ahead.Scale, scale)) return ahead.IsValueCreated;
            if (HasSeen(scale))
            {
                _ahead = null;
                return true;
            }

            StartPainting(scale);
            return false;
        }

        /// <summary>Apart from the question, which is asked every frame and mustn't cost a closure.</summary>
        private void StartPainting(float scale)
        {
            var picture = _ahead = new Early(scale, () => model.Paint(bones, bounds, rings, scale));
            ThreadPool.QueueUserWorkItem(static picture => picture.Begin(), picture, preferLocal: false);
        }

        public override PixelImage Paint(float scale)
        {
            var ahead = _ahead;
            (_ahead, model.LastScale) = (null, scale);
            if (!HasSeen(scale)) _seenScales = [.. _seenScales, scale];
            return ahead is not null && IsSame(ahead.Scale, scale) ? ahead.Value : model.Paint(bones, bounds, rings, scale);
        }

        /// <summary>Windows reckon a picture's size anew each time, and come out a hair's breadth apart.</summary>
        private static bool IsSame(float scale, float other) => MathF.Abs(scale - other) < scale * 0.0005f;

        private bool HasSeen(float scale)
        {
            foreach (var seen in _seenScales)
                if (IsSame(seen, scale)) return true;
            return false;
        }
    }

    /// <summary>A picture before it is due. Whoever comes first paints it: a busy computer must not wait for its other threads.</summary>
    private sealed class Early(float scale, Func<PixelImage> paint) : Lazy<PixelImage>(paint)
    {
        public float Scale => scale;

        public void Begin()
        {
            try
            {
                _ = Value;
            }
            catch (Exception)
            {
                // It would end the program here. Whoever shows the picture meets it again, and can say so.
            }
        }
    }
}
