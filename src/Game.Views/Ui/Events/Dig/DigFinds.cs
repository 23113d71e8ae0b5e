/*
 * Animates pictures of found currency: Add starts them, OnFrame moves them, and each goes back to
 * a pool when its Move returns false. A Find first waits out its delay at scale zero, then falls
 * and bounces in the shaft's measure, and at last flies in world space to the target that
 * _findTarget names. Rest only hides a find and puts it into _idle: whoever calls it must also
 * take it out of _live.
 */
namespace Brambleholt.Ui;

/// <summary>
/// What was found tumbles out of its block, bounces on the ground, lies in the light for a moment and flies to where it is counted.
/// It is the player's long before: nothing waits for this.
/// </summary>
internal sealed class DigFinds : Component
{
    private const float Size = 62f;
    private const float Gravity = 2600f;
    private const float Bounce = 0.42f;
    private const float SecondsOnGround = 0.55f;
    private const float SecondsInFlight = 0.32f;
    private const float SecondsBetween = 0.09f;
    private const int MostPictures = 4;

    private readonly Stack<Find> _idle = [];
    private readonly List<Find> _live = [];

    /// <summary>Where the blocks are: finds lie on them, also while they move.</summary>
    private readonly Box _ground;

    private readonly Func<CurrencyType, CurrencyAnimationTarget?> _findTarget;

    public DigFinds(Box ground, Func<CurrencyType, CurrencyAnimationTarget?> findTarget)
    {
        (_ground, _findTarget) = (ground, findTarget);
        _ = new Node("Finds", this).Filling();
    }

    /// <param name="from">Both in the shaft's own measure, from its upper left corner.</param>
    /// <param name="floor">Where it lands.</param>
    public void Add(Currency currency, Vector2 from, float floor)
    {
        // A find of 50 still shows four pictures, and a value of zero or less shows none. They
        // come 0.09 seconds apart, each resting 5 units lower and pushed about 70 further to the
        // right, give or take 30.
        for (var i = 0; i < Math.Min(currency.Value, MostPictures); i++)
        {
            var find = _idle.TryPop(out var idle) ? idle : new Find(Node);
            find.Begin(currency.ToCurrencyType(), from, floor - i * 5f, i * SecondsBetween, (i - 0.5f) * 70f + Rng.Range(-30f, 30f));
            _live.Add(find);
        }
    }

    public void Clear()
    {
        foreach (var find in _live) Rest(find);
        _live.Clear();
    }

    protected override void OnFrame()
    {
        // Backwards, so that RemoveAt doesn't shift a find that is still to be moved.
        for (var i = _live.Count - 1; i >= 0; i--)
        {
            if (_live[i].Move(Clock.Delta, _ground.AnchoredPosition.Y, _findTarget)) continue;
            Rest(_live[i]);
            _live.RemoveAt(i);
        }
    }

    private void Rest(Find find)
    {
        find.Picture.Node.SetActive(false);
        _idle.Push(find);
    }

    private sealed class Find
    {
        private CurrencyType _type;
        private Vector2 _place;
        private Vector2 _speed;
        private float _floor;
        private float _age;
        private Vector3 _start;

        public Find(Node parent) => parent.Add(new Node("Find", Picture).Sized(Size, Size).At(TextAnchor.UpperLeft));

        public Picture Picture { get; } = Kit.Icon();

        public void Begin(CurrencyType type, Vector2 from, float floor, float delay, float push)
        {
            (_type, _place, _speed, _floor, _age) = (type, from, new Vector2(push, 330f), floor, -delay);
            Picture.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(type);
            Picture.Node.RequireBox().Pivot = new Vector2(0.5f, 0.5f);
            Picture.Node.SetActive(true);
            Picture.Node.LocalScale = Vector3.Zero;
        }

        /// <summary>False when it has arrived.</summary>
        public bool Move(float seconds, float groundOffset, Func<CurrencyType, CurrencyAnimationTarget?> findTarget)
        {
            _age += seconds;
            if (_age < 0f) return true;
            var node = Picture.Node;
            if (_age < SecondsOnGround)
            {
                var scale = Math.Min(1f, 0.4f + _age * 7f);
                node.LocalScale = new Vector3(scale, scale, 1f);
                Fall(seconds);
                node.RequireBox().AnchoredPosition = _place with { Y = _place.Y + groundOffset };
                // Noted in each frame on the ground, so the flight sets out from where the picture
                // was last seen.
                _start = node.Position;
                return true;
            }

            var flight = (_age - SecondsOnGround) / SecondsInFlight;
            // The target is asked for anew in each frame, so the flight follows it when it moves.
            // Without a live one the find ends here, early; listeners are still told if findTarget
            // names any.
            if (findTarget(_type) is not { Alive: true } target || flight >= 1f)
            {
                foreach (var listener in findTarget(_type)?.Targets ?? []) listener.FollowerLanded();
                return false;
            }

            // Squared, so it starts slowly: after half the time it has gone a quarter of the way.
            node.Position = Vector3.Lerp(_start, target.Destination.Node.Position, flight * flight) with { Z = _start.Z };
            node.LocalScale = new Vector3(1f - 0.35f * flight, 1f - 0.35f * flight, 1f);
            return true;
        }

        private void Fall(float seconds)
        {
            _speed.Y -= Gravity * seconds;
            _place += _speed * seconds;
            if (_place.Y > _floor) return;
            _place.Y = _floor;
            // A fall at 1000 bounces back at 420; at 160 or less it stays down, or gravity's small
            // pull in each frame would keep it hopping. Each touch also takes 40% of the sideways
            // speed.
            _speed = new Vector2(_speed.X * 0.6f, _speed.Y < -160f ? -_speed.Y * Bounce : 0f);
        }
    }
}
