/*
 * Keeps one quad in a pen and rebuilds it when the sprite or a flip really changes. A node's own
 * mirroring is looked up lazily, when the shape is read, and only for sprites that have a mirrored
 * variant. Hit tests skip the pen and work backwards from the world point to a place in the
 * sprite.
 */
namespace Engine.Drawing;

/// <summary>Shows a sprite in the world, standing on its pivot.</summary>
public sealed class SpriteView : Drawn
{
    private readonly Pen _pen = new(quads: 1);
    private Sprite? _sprite;
    private bool _flipX;
    private bool _flipY;
    private bool _isNodeMirrored;
    private int _placement = -1;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            Fill();
        }
    }

    public bool FlipX
    {
        get => _flipX;
        set
        {
            if (_flipX == value) return;
            _flipX = value;
            Fill();
        }
    }

    public bool FlipY
    {
        get => _flipY;
        set
        {
            if (_flipY == value) return;
            _flipY = value;
            Fill();
        }
    }

    protected internal override Pen Shape
    {
        get
        {
            if (_sprite?.Mirrored is not null && _placement != Node.PlacementVersion) FollowNode();
            return _pen;
        }
    }

    /// <summary>Whether it shows anything at a point of the world.</summary>
    public bool IsSeenAt(Vector2 point)
    {
        if (_sprite is null || !IsRunning || !Node.TryToLocal(new Vector3(point, Node.Position.Z), out var local)) return false;
        // Undoes flip, size and pivot: with size 64 and pivot 0.5, a local x of 16 gives 0.75, or
        // 0.25 when flipped. Without a silhouette the whole rectangle counts.
        var place = new Vector2(_flipX ? -local.X : local.X, _flipY ? -local.Y : local.Y) / _sprite.Size + _sprite.Pivot;
        return _sprite.Silhouette?.Covers(place) ?? (place.X is >= 0f and <= 1f && place.Y is >= 0f and <= 1f);
    }

    private void FollowNode()
    {
        _placement = Node.PlacementVersion;
        // The comparison with zero binds first, so this leaves when the mirroring is unchanged and
        // mere movement costs no refill.
        if (_isNodeMirrored == Node.World.M11 < 0f) return;
        _isNodeMirrored = !_isNodeMirrored;
        Fill();
    }

    private void Fill()
    {
        _pen.Clear();
        if (_sprite is null) return;
        // Two mirrorings cancel out, so a flipped sprite on a mirrored node takes the plain
        // variant.
        var shown = _flipX != _isNodeMirrored ? _sprite.Mirrored ?? _sprite : _sprite;
        var size = shown.Size;
        var (place, uv) = shown.WithBleed(new Rect(-shown.Pivot.X * size.X, -shown.Pivot.Y * size.Y, size.X, size.Y));
        // X -16 with width 64 becomes 16 with width -64, which turns the picture about the pivot.
        if (_flipX) place = new Rect(-place.X, place.Y, -place.Width, place.Height);
        if (_flipY) place = new Rect(place.X, -place.Y, place.Width, -place.Height);
        _pen.Quad(shown, place, Color8.White, uv);
    }
}
