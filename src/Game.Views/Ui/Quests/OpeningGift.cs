/*
 * Animates a gift box from shut to emptied. The box, the lid, the sparks and a node for the
 * contents are built once and used again for each gift. Open is a coroutine: it swells the box,
 * throws off the lid, then adds the reward's items one by one and leaves them standing when it
 * ends. Shut undoes this by resetting the lid and destroying the items, so it has to run before
 * the box is shown closed again.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A gift that opens: it swells, its lid flies off in a shower of sparks, and what was in it leaps out.</summary>
public sealed class OpeningGift : Component
{
    /// <summary>
    /// Shoots past its goal and comes back: 1.12 of the way at 0.6 of the time, then 1 at the end.
    /// A leap from 0 to 74 is therefore at about 83 before it settles.
    /// </summary>
    internal static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.12f), new CurveKey(1f, 1f));

    private const float Width = 120f;

    private readonly Picture _lid = Kit.Icon();
    private readonly Picture _box = Kit.Icon();
    private readonly Node _items = new Node("Items").Filling();
    private readonly Engine.Animation.Particles _sparks = Kit.Particles("Sparks", UiParticleLooks.Confetti);
    private readonly Node _lidNode;
    private readonly Tweener _swell;
    private readonly Tweener _open;

    private OpeningGift(Node node)
    {
        _lidNode = new Node("Lid", _lid).Sized(Width * 1.1f, Width * 0.65f).At(TextAnchor.MiddleCenter, 0f, 34f);
        _ = node.With(new Node("Box", _box).Sized(Width, Width * 0.65f).At(TextAnchor.MiddleCenter, 0f, -18f), _items, _lidNode, _sparks.Node.At(TextAnchor.MiddleCenter));
        _swell = Kit.Punch(node, size: 1.18f, duration: 0.3f);
        // The rise starts from 34, the height at which the lid was placed above. Change both
        // together, or a reset would put the lid off its box. The fade begins at 0.2 and ends at
        // 0.45 seconds, a little after the lid has stopped moving.
        _open = new Tweener
        {
            Tracks =
            [
                new AnchoredPositionYTweenerTrack { Component = _lidNode.RequireBox(), From = 34f, To = 150f, Duration = 0.35f },
                new TransformRotationZTweenerTrack { Component = _lidNode, From = 0f, To = 38f, Duration = 0.35f },
                new GraphicAlphaTweenerTrack { Component = _lid, From = 1f, To = 0f, Delay = 0.2f, Duration = 0.25f },
            ],
        };
        node.Add(_swell);
        node.Add(_open);
    }

    public static OpeningGift Build(GiftBoxType type = GiftBoxType.BlueYellow)
    {
        var node = new Node("Gift").Sized(Width, Width);
        var view = new OpeningGift(node);
        node.Add(view);
        view.SetType(type);
        return view;
    }

    public void SetType(GiftBoxType type) => (_lid.Sprite, _box.Sprite) = (Sprites.Get($"gift/{type}/lid"), Sprites.Get($"gift/{type}/box"));

    public void Shut()
    {
        _open.StopAndReset(resetToEnd: false);
        _lid.Color = Color.White;
        // Goes through a copy, since destroying an item takes it out of the children being walked.
        foreach (var item in _items.Children.ToArray()) item.Destroy();
    }

    /// <summary>What is paid has been paid before: this only shows it.</summary>
    public IEnumerator Open(Reward reward, Properties properties)
    {
        AudioManager.PlayClip(Clip.ShowReward);
        _swell.PlayFromStart();
        yield return Wait.Seconds(0.2f);
        AudioManager.PlayClip(Clip.OpenGiftBoxPling);
        _open.PlayFromStart();
        _sparks.Play();
        var items = RewardItemView.BuildAll(reward, properties).ToArray();
        for (var i = 0; i < items.Length; i++)
        {
            // Spreads the items evenly around the middle, 84 apart: two stand at -42 and 42, three
            // at -84, 0 and 84.
            var x = (i - (items.Length - 1) * 0.5f) * 84f;
            var item = items[i].At(TextAnchor.MiddleCenter, x);
            _items.Add(item);
            item.LocalScale = new Vector3(0.55f, 0.55f, 1f);
            var leap = new Tweener { Tracks = [new AnchoredPositionYTweenerTrack { Component = item.RequireBox(), From = 0f, To = 74f, Duration = 0.3f, Curve = Spring }] };
            item.Add(leap);
            leap.PlayFromStart();
            AudioManager.PlayClip(Clip.QuestComplete);
            // Shorter than the leap of 0.3 seconds, so the next item starts while this one is
            // still in the air. Three items take 0.2 + 3 × 0.16 + 0.7 = 1.38 seconds in all.
            yield return Wait.Seconds(0.16f);
        }

        yield return Wait.Seconds(0.7f);
    }
}
