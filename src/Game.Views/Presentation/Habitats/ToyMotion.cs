namespace Brambleholt.Presentation;

/// <summary>
/// What a toy does when somebody plays with it: a small one hops away and comes back, a large one rocks, and what swings by itself
/// swings faster.
/// </summary>
public sealed class ToyMotion : Component
{
    private const float Seconds = 1.1f;

    /// <summary>In tiles. Nobody stands behind it who would be hit.</summary>
    private const float Distance = 0.4f;
    private const float Height = 24f;
    private const float Lean = 9f;
    private const float Rocking = 2.5f;

    /// <summary>So many pictures more in a second.</summary>
    private const float Swing = 9f;

    private readonly GridObjectRendererGroup _layers;
    private readonly AnimatedSpriteBase? _swing;
    private readonly Node _picture;
    private readonly Node? _shadow;
    private readonly Vector3 _home;
    private readonly bool _isSmall;
    private Vector3 _way;
    private float _time;

    public ToyMotion(GridObjectRendererGroup layers, GridSize size)
    {
        (_layers, _isSmall) = (layers, size.Magnitude == 1);
        _swing = layers.ChildRenderers.Find(static layer => layer.AnimatedSprite is not null)?.AnimatedSprite;
        _picture = layers.MainRenderer.SpriteRenderer.Node;
        _shadow = layers.ChildRenderers.Find(static layer => !layer.ShowInPreview)?.SpriteRenderer.Node;
        _home = _picture.LocalPosition;
        Enabled = false;
    }

    /// <summary>While it still moves it can't be caught.</summary>
    public void Push(GridObjectDirection direction)
    {
        if (Enabled) return;
        _way = GridGeometry.ToPosition(direction.ToStep()) * Distance;
        // In a mirrored toy left is right.
        _way.X *= _layers.Node.LocalScale.X;
        _time = 0f;
        Enabled = true;
    }

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        if (_time < Seconds) Show(_time / Seconds);
        else Enabled = false;
    }

    protected override void OnDisable()
    {
        (_picture.LocalPosition, _picture.LocalEuler) = (_home, Vector3.Zero);
        if (_shadow is not null) _shadow.LocalPosition = _home;
        if (_swing is not null) _swing.FPSOffset = 0f;
    }

    /// <param name="way">From 0 to 1 through one push.</param>
    private void Show(float way)
    {
        var aside = MathF.Sin(way * MathF.PI);
        var wave = MathF.Sin(way * MathF.Tau);
        if (_swing is not null)
        {
            _swing.FPSOffset = Swing * aside;
        }
        else if (_isSmall)
        {
            _picture.LocalPosition = _home + _way * aside + new Vector3(0f, MathF.Abs(wave) * Height, 0f);
            if (_shadow is not null) _shadow.LocalPosition = _home + _way * aside;
            _picture.LocalEuler = new Vector3(0f, 0f, -MathF.Sign(_way.X) * Lean * wave);
        }
        else
        {
            _picture.LocalEuler = new Vector3(0f, 0f, Rocking * MathF.Sin(way * 2f * MathF.Tau) * (1f - way));
        }
    }
}
