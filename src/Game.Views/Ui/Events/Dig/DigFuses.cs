/*
 * Lets a lit tool burn on its block for 0.7 seconds and then reports tile and tool to _onBurnt.
 * Light takes a fuse from the pool or makes one, OnFrame burns down whatever is in _burning, and
 * each end goes through GoOff, whether it comes by time or by BurnDown. Fuses keep their own
 * position, so the shaft must call Rise when its blocks move up.
 */
namespace Brambleholt.Ui;

/// <summary>A tool that lies on its block and hisses before it goes off.</summary>
internal sealed class DigFuses : Component
{
    /// <summary>As long as it is heard.</summary>
    public const float Seconds = 0.7f;

    private const float Size = 66f;

    private readonly List<Fuse> _burning = [];
    private readonly Stack<Fuse> _idle = [];
    private readonly Action<DigTile, DigTool> _onBurnt;

    /// <param name="onBurnt">Now it strikes.</param>
    public DigFuses(Action<DigTile, DigTool> onBurnt)
    {
        _onBurnt = onBurnt;
        _ = new Node("Fuses", this).Filling();
    }

    public int Count(DigTool tool)
    {
        var count = 0;
        foreach (var fuse in _burning)
            if (fuse.Tool == tool) count++;
        return count;
    }

    public void Light(DigTile tile, DigTool tool, Vector2 place)
    {
        var fuse = _idle.TryPop(out var idle) ? idle : new Fuse(Node);
        fuse.Light(tile, tool, place);
        _burning.Add(fuse);
    }

    /// <summary>The blocks move on, and what lies on them too.</summary>
    public void Rise(float distance)
    {
        foreach (var fuse in _burning) fuse.Node.RequireBox().AnchoredPosition += new Vector2(0f, distance);
    }

    /// <summary>Whoever leaves doesn't lose what he has lit.</summary>
    public void BurnDown()
    {
        while (_burning.Count > 0) GoOff(_burning[0]);
    }

    protected override void OnFrame()
    {
        // GoOff calls out, and the callback may light or end other fuses. Going backwards and
        // checking i against Count again keeps the index valid if the list has shrunk.
        for (var i = _burning.Count - 1; i >= 0; i--)
            if (i < _burning.Count && _burning[i].Burn(Clock.Delta)) GoOff(_burning[i]);
    }

    private void GoOff(Fuse fuse)
    {
        // The fuse leaves _burning before the callback, so BurnDown gets on to the next and Count
        // no longer includes it. The callback may light this very fuse again; its tile and tool
        // have been read by then.
        _burning.Remove(fuse);
        _idle.Push(fuse);
        fuse.Node.SetActive(false);
        _onBurnt(fuse.Tile!, fuse.Tool);
    }

    private sealed class Fuse
    {
        private readonly Picture _picture = Kit.Icon();
        private readonly Engine.Animation.Particles _sparks = Kit.Particles("Sparks", UiParticleLooks.Fuse);
        private float _left;

        public Fuse(Node parent)
        {
            Node = new Node("Fuse", _picture) { _sparks.Node.At(TextAnchor.UpperCenter, 4f, -4f) }.Sized(Size, Size).At(TextAnchor.UpperLeft);
            Node.RequireBox().Pivot = new Vector2(0.5f, 0.5f);
            parent.Add(Node);
        }

        public Node Node { get; }

        public DigTile? Tile { get; private set; }

        public DigTool Tool { get; private set; }

        public void Light(DigTile tile, DigTool tool, Vector2 place)
        {
            (Tile, Tool, _left) = (tile, tool, Seconds);
            _picture.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(DigSite.GetCurrency(tool));
            Node.RequireBox().AnchoredPosition = place;
            Node.SetActive(true);
            _sparks.Play();
        }

        /// <summary>True when it is burnt down. It trembles more and more.</summary>
        public bool Burn(float seconds)
        {
            _left -= seconds;
            // Half burnt, share is 0.5: the fuse has grown by 0.28 * 0.25 = 0.07 and trembles by
            // up to 0.025 around that. The clamp holds share at 1 when the last frame runs past
            // zero.
            var share = 1f - Math.Clamp(_left / Seconds, 0f, 1f);
            var scale = 1f + 0.28f * share * share + 0.05f * share * MathF.Sin(_left * 90f);
            Node.LocalScale = new Vector3(scale, scale, 1f);
            return _left <= 0f;
        }
    }
}
