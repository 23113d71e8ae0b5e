namespace Brambleholt.Presentation;

/// <summary>Its own opinion of where its overlays hang, when its picture doesn't tell.</summary>
public interface IOverlayAnchor
{
    Rect OverlayBounds { get; }
}

/// <summary>Keeps everything that hangs over a node around the node's picture.</summary>
public sealed class OverlayLink(Node overlayParent, OverlayLinkSorter overlayLinkSorter) : Component
{
    /// <summary>Farther than any island reaches.</summary>
    private const float InFront = 1e5f;

    private const float RisePerSecond = 500f;

    private Drawn? _renderer;
    private int _placement;
    private Vector2 _rest;
    private float _shownRise;
    private Fade? _fade;

    /// <summary>A box as large as the picture that it covers.</summary>
    public Node OverlayParent => overlayParent;

    /// <summary>Drawn over all others, wherever it stands, and as large from any distance.</summary>
    public bool IsInFront
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            overlayLinkSorter.Scale(this);
        }
    }

    /// <summary>It says something in small letters, which are to be read from afar, too.</summary>
    public bool IsLegible
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            overlayLinkSorter.Scale(this);
        }
    }

    /// <summary>It belongs to somebody who is somewhere else in each frame.</summary>
    public bool Walks { get; set; }

    /// <summary>What no nearer sign may hide.</summary>
    public Box? Sign
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            // Whatever hangs there without a sign makes room for nobody.
            if (value is null) (HasRoom, Rise) = (true, 0f);
            overlayLinkSorter.SetSpacingDirty();
        }
    }

    /// <summary>The sign says that something waits for the player. All others make room for it.</summary>
    public bool IsUrgent
    {
        get => field || IsInFront;
        set
        {
            if (field == value) return;
            field = value;
            overlayLinkSorter.SetSpacingDirty();
        }
    }

    /// <summary>Without it the sign can neither be seen nor touched.</summary>
    public bool HasRoom
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (_fade is null) overlayParent.Add(_fade = new Fade());
            (_fade.Opacity, _fade.BlocksTouches) = (value ? 1f : 0f, value);
        }
    } = true;

    /// <summary>How much higher than usual it hangs, to be seen over what is nearer.</summary>
    public float Rise { get; set; }

    public float SortingValue => IsInFront ? _rest.Y - InFront : _rest.Y;

    /// <summary>Where a point of the overlay would be without any rise.</summary>
    public Vector2 ToRest(Vector3 position) => new(position.X, position.Y - _shownRise);

    /// <summary>All that is seen of a thing and its sign; none without any picture.</summary>
    public static Rect? FindBounds(Node node)
    {
        var picture = node.Get<IOverlayAnchor>()?.OverlayBounds ?? node.GetBelow<Drawn>()?.Bounds;
        return picture is { } seen && node.Get<OverlayLink>() is { Sign: { } sign } link ? seen.Union(SignSpacing.Measure(link, sign)) : picture;
    }

    public void UpdateOverlayPosition()
    {
        _renderer ??= Node.GetBelow<Drawn>();
        if ((Node.Get<IOverlayAnchor>()?.OverlayBounds ?? _renderer?.Bounds) is not { } bounds)
        {
            Log.Error($"'{Node.Name}' has neither a picture nor an outline for its overlay.");
            return;
        }

        _rest = bounds.Center;
        Hang();
        overlayParent.Box!.SizeDelta = bounds.Size / overlayParent.WorldScale.X;
        overlayLinkSorter.SetOrderDirty();
        if (Sign is not null && !Walks) overlayLinkSorter.SetSpacingDirty();
    }

    /// <summary>How large its overlays are, of their usual size.</summary>
    public void SetScale(float scale)
    {
        overlayParent.LocalScale = new Vector3(scale, scale, 1f);
        UpdateOverlayPosition();
    }

    protected override void OnCreate()
    {
        overlayLinkSorter.AddOverlayLink(this);
        UpdateOverlayPosition();
    }

    protected override void OnEnable()
    {
        overlayParent.SetActive(true);
        UpdateOverlayPosition();
    }

    protected override void OnLateFrame()
    {
        if (!HasAnythingToShow()) return;
        if (_shownRise != Rise)
        {
            _shownRise = Maths.MoveTowards(_shownRise, Rise, RisePerSecond * Clock.Delta);
            Hang();
        }

        if (_placement == Node.PlacementVersion) return;
        _placement = Node.PlacementVersion;
        UpdateOverlayPosition();
    }

    protected override void OnDisable() => overlayParent.SetActive(false);

    protected override void OnDestroy()
    {
        overlayParent.Destroy();
        overlayLinkSorter.RemoveOverlayLink(this);
    }

    /// <summary>Most people walk about without a word.</summary>
    private bool HasAnythingToShow()
    {
        for (var i = 0; i < overlayParent.Children.Count; i++)
            if (overlayParent.Children[i].Active) return true;
        return false;
    }

    private void Hang() => overlayParent.Position = new Vector3(_rest.X, _rest.Y + _shownRise, 0f);
}

/// <summary>What stands nearer is drawn over what stands farther away, among overlays too.</summary>
public sealed class OverlayLinkSorter : Component
{
    /// <summary>People are slow: their signs needn't be looked at more often.</summary>
    private const int FramesBetweenWalkers = 12;

    /// <summary>From farther away signs would hide all that is pretty.</summary>
    private const float FarView = 480f;

    /// <summary>From nearer they stay as large on the screen: otherwise they would hide what one has come to see.</summary>
    private const float NearView = 260f;

    /// <summary>How large they still are in the farthest view, of their usual size.</summary>
    private const float ScaleFromAfar = 0.75f;

    /// <summary>They change in steps: each one moves them all.</summary>
    private const float Step = 0.05f;

    /// <summary>In which whoever tells about himself is as large as on his own.</summary>
    private const float CardView = 330f;

    /// <summary>From here on the letters of a clock would be too small.</summary>
    private const float LegibleView = 430f;

    /// <summary>Who sees the whole island doesn't read clocks.</summary>
    private const float LargestLegible = 1.7f;

    private readonly List<OverlayLink> _overlayLinks = [];
    private readonly SignSpacing _spacing = new();
    private bool _isOrderDirty;
    private bool _isSpacingDirty;
    private bool _hasAnybodyMoved;
    private float _view;
    private float _scale = 1f;

    public required Camera Camera { get; init; }

    public static int CompareOverlayLinks(OverlayLink x, OverlayLink y) => x.SortingValue.CompareTo(y.SortingValue);

    public void AddOverlayLink(OverlayLink overlayLink)
    {
        _overlayLinks.Add(overlayLink);
        if (_scale < 1f) Scale(overlayLink);
        SetOrderDirty();
    }

    public void RemoveOverlayLink(OverlayLink overlayLink)
    {
        _overlayLinks.Remove(overlayLink);
        SetOrderDirty();
        SetSpacingDirty();
    }

    public void SetOrderDirty() => _isOrderDirty = _hasAnybodyMoved = true;

    public void Scale(OverlayLink link) =>
        link.SetScale(link.IsInFront ? Camera.OrthographicSize / CardView
            : link.IsLegible ? Math.Clamp(Camera.OrthographicSize / LegibleView, Math.Min(1f, _scale), LargestLegible)
            : _scale);

    /// <summary>A sign has come, gone or moved.</summary>
    public void SetSpacingDirty() => _isSpacingDirty = _isOrderDirty = _hasAnybodyMoved = true;

    protected override void OnLateFrame()
    {
        if (_view != Camera.OrthographicSize) FollowView();
        if (_isOrderDirty) Sort();
        if (_hasAnybodyMoved && Clock.Frame % FramesBetweenWalkers == 0)
        {
            _hasAnybodyMoved = false;
            _spacing.Arrange(_overlayLinks, walking: true);
        }

        if (!_isSpacingDirty) return;
        _isSpacingDirty = false;
        _spacing.Arrange(_overlayLinks);
    }

    private void FollowView()
    {
        _view = Camera.OrthographicSize;
        var distance = Math.Clamp((_view - FarView) / (IslandCameraOperatorView.MinZoom - FarView), 0f, 1f);
        var scale = MathF.Round(Math.Min(_view / NearView, 1f - distance * (1f - ScaleFromAfar)) / Step) * Step;
        var hasChanged = scale != _scale;
        _scale = scale;
        foreach (var link in _overlayLinks)
            if (hasChanged || link.IsInFront || link.IsLegible) Scale(link);
        if (hasChanged) SetSpacingDirty();
    }

    private void Sort()
    {
        _isOrderDirty = false;
        _overlayLinks.Sort(CompareOverlayLinks);
        for (var i = 0; i < _overlayLinks.Count; i++)
        {
            var parent = _overlayLinks[i].OverlayParent;
            var place = _overlayLinks.Count - 1 - i;
            if (parent.Alive && parent.SiblingIndex != place) parent.SiblingIndex = place;
        }
    }
}
