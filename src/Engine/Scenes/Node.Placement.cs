namespace Engine.Scenes;

/// <summary>Where a node is: position, turn and size relative to its parent, and what follows from them in the world.</summary>
public sealed partial class Node
{
    private Vector3 _localPosition;
    private Vector3 _localEuler;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world;
    private bool _worldIsKnown;

    /// <summary>The rectangle of an interface node; it then decides the local position.</summary>
    public Box? Box { get; private set; }

    /// <summary>Grows whenever the node's place in the world may have changed.</summary>
    public int PlacementVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => Box is null ? _localPosition : new Vector3(Box.LocalPivot, _localPosition.Z);
        set
        {
            _localPosition = value;
            Box?.MovePivotTo(new Vector2(value.X, value.Y));
            PlacementChanged();
        }
    }

    /// <summary>Degrees around each axis, kept as they were set.</summary>
    public Vector3 LocalEuler
    {
        get => _localEuler;
        set
        {
            _localEuler = value;
            PlacementChanged();
        }
    }

    /// <summary>A negative X mirrors.</summary>
    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            PlacementChanged();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    /// <summary>The size that the world sees, along the node's own axes.</summary>
    public Vector3 WorldScale => new(
        new Vector3(World.M11, World.M12, World.M13).Length(),
        new Vector3(World.M21, World.M22, World.M23).Length(),
        new Vector3(World.M31, World.M32, World.M33).Length());

    /// <summary>From this node's own coordinates to the world's.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (_worldIsKnown) return _world;
            _world = Parent is null ? Local() : Local() * Parent.World;
            _worldIsKnown = true;
            return _world;
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    /// <summary>In a node that is squeezed to nothing, as a window is when it begins to open, every place is its middle.</summary>
    public Vector3 ToLocal(Vector3 point) => TryToLocal(point, out var local) ? local : Vector3.Zero;

    /// <summary>Nothing is at a node that is squeezed to nothing, and no finger meets it.</summary>
    public bool TryToLocal(Vector3 point, out Vector3 local)
    {
        var hasExtent = Matrix4x4.Invert(World, out var inverse);
        local = hasExtent ? Vector3.Transform(point, inverse) : default;
        return hasExtent;
    }

    /// <summary>Gives the node a rectangle; interface components ask for it when they join.</summary>
    public Box RequireBox()
    {
        if (Box is not null) return Box;
        Box = new Box(this);
        PlacementChanged();
        return Box;
    }

    internal void PlacementChanged()
    {
        _worldIsKnown = false;
        PlacementVersion++;
        foreach (var child in _children) child.PlacementChanged();
    }

    internal void ChildrenChanged() => Box?.ContentChanged();

    private Matrix4x4 Local()
    {
        var position = LocalPosition;
        if (_localEuler == Vector3.Zero)
        {
            return new Matrix4x4(
                _localScale.X, 0f, 0f, 0f,
                0f, _localScale.Y, 0f, 0f,
                0f, 0f, _localScale.Z, 0f,
                position.X, position.Y, position.Z, 1f);
        }

        const float radians = MathF.PI / 180f;
        var turn = Matrix4x4.CreateRotationZ(_localEuler.Z * radians)
            * Matrix4x4.CreateRotationX(_localEuler.X * radians)
            * Matrix4x4.CreateRotationY(_localEuler.Y * radians);
        return Matrix4x4.CreateScale(_localScale) * turn * Matrix4x4.CreateTranslation(position);
    }
}
