/*
 * Builds the card for one prize and moves it about. Build assembles panel, picture, name and, for
 * more than one, the amount. Leap throws the card out of the chest and Glide slides it to a new
 * place. Both use the single Leaping tweener and replace its tracks, so a new movement takes over
 * from the one before.
 */
namespace Brambleholt.Ui;

/// <summary>The card on which something out of a chest lands.</summary>
public sealed class ChestPrizeCard : Component
{
    public const float Width = 172f;
    public const float Height = 216f;
    /// <summary>
    /// ChestPopup also delays the landing sound by this, and its pause between cards is only
    /// slightly longer. Changing it shifts both.
    /// </summary>
    public const float LeapSeconds = 0.42f;

    /// <summary>
    /// Goes past its goal to 1.22 at 60% of the time and then sinks back. From -90 up to 122 that
    /// peaks about 47 units above the goal, some 0.25 seconds in.
    /// </summary>
    private static readonly Curve Arc = new(new CurveKey(0f, 0f, 0f, 3.6f), new CurveKey(0.6f, 1.22f), new CurveKey(1f, 1f));

    /// <summary>
    /// Overshoots too, to 1.1 times the final size at 70% of the leap, then settles.
    /// </summary>
    private static readonly Curve Grow = new(new CurveKey(0f, 0f, 0f, 3f), new CurveKey(0.7f, 1.1f), new CurveKey(1f, 1f));

    public required ChestPrize Prize { get; init; }

    /// <summary>From where it stands to where it belongs.</summary>
    public required Tweener Leaping { get; init; }

    public static ChestPrizeCard Build(ChestPrize prize)
    {
        var name = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        name.LocalizedString = prize.Name.ToCapital();
        var card = new ChestPrizeCard { Prize = prize, Leaping = new Tweener() };
        var node = new Node(prize.Key, Kit.Panel($"card/{GridObjectItemView.GetCard(prize.Rarity.ToVisualRarity())}"), card, card.Leaping)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(4f, 48f, 4f, 4f),
            BuildPicture(prize),
            new Node("Name", name).AlongBottom(52f, 8f, 6f, 6f),
        }.Sized(Width, Height).At(TextAnchor.MiddleCenter);
        // A single thing gets no amount, so a plain card means one.
        if (prize.Amount > 1) node.Add(BuildAmount(prize.Amount));
        return card;
    }

    /// <summary>In an arc, small at first.</summary>
    public void Leap(Vector2 from, Vector2 to, float size = 1f)
    {
        var (box, scale) = (Node.RequireBox(), new Vector3(size, size, 1f));
        // Stopped before its tracks are replaced, so that an unfinished movement does not run on
        // with the new ones.
        Leaping.StopIfPlaying();
        // Sideways at an even pace and upwards along Arc give the curved path. The card starts at
        // 15% of its size and tilted by 50 degrees, the sign depending on whether it goes right or
        // left, and straightens as it lands.
        Leaping.Tracks =
        [
            new AnchoredPositionXTweenerTrack { Component = box, From = from.X, To = to.X, Duration = LeapSeconds, Curve = Curve.Linear() },
            new AnchoredPositionYTweenerTrack { Component = box, From = from.Y, To = to.Y, Duration = LeapSeconds, Curve = Arc },
            new TransformScaleTweenerTrack { Component = Node, From = scale * 0.15f, To = scale, Duration = LeapSeconds, Curve = Grow },
            new TransformRotationZTweenerTrack { Component = Node, From = from.X <= to.X ? 50f : -50f, To = 0f, Duration = LeapSeconds },
        ];
        Leaping.PlayFromStart();
    }

    /// <summary>Without a leap, as when others make room. Whoever can't wait interrupts one, and the card is aslant.</summary>
    public void Glide(Vector2 to, float size)
    {
        var box = Node.RequireBox();
        Leaping.StopIfPlaying();
        // Starts from the present position, scale and angle, not from where the last movement
        // should have ended. A leap cut short therefore goes on without a jump, and the turn to 0
        // sets the card straight.
        Leaping.Tracks =
        [
            new AnchoredPositionTweenerTrack { Component = box, From = box.AnchoredPosition, To = to, Duration = 0.25f },
            new TransformScaleTweenerTrack { Component = Node, From = Node.LocalScale, To = new Vector3(size, size, 1f), Duration = 0.25f },
            new TransformRotationZTweenerTrack { Component = Node, From = Node.LocalEuler.Z, To = 0f, Duration = 0.25f },
        ];
        Leaping.PlayFromStart();
    }

    /// <summary>
    /// An entity currency comes first and gets its own preview. Then an animal gets a living
    /// picture, and the rest a plain icon.
    /// </summary>
    private static Node BuildPicture(ChestPrize prize)
    {
        if (prize.EntityCurrency is { } entity)
        {
            var preview = EntityCurrencyPreviewView.Build(132f);
            preview.Initialize(entity);
            return preview.Node.At(TextAnchor.UpperCenter, 0f, -16f);
        }

        Graphic picture = prize.Animal is null ? Kit.Icon(prize.PictureName) : LivingPicture.Build(prize.PictureName);
        return new Node("Picture", picture).Sized(138f, 130f).At(TextAnchor.UpperCenter, 0f, -18f);
    }

    private static Node BuildAmount(long amount)
    {
        var text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Integer(amount, NumberFormatting.XTimes);
        return new Node("Amount", Kit.Panel("pill")) { new Node("Text", text).Filling(10f, 3f, 10f, 3f) }.Sized(118f, 42f).At(TextAnchor.LowerCenter, 0f, 52f);
    }
}
