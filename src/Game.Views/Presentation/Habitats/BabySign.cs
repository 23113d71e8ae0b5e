namespace Brambleholt.Presentation;

/// <summary>A small dummy over a baby's head: among all the others it is known until it has grown up.</summary>
public sealed class BabySign : Component
{
    private const float Scale = 0.4f;
    private const float AboveHead = 4f;

    private readonly SpriteView _sign;
    private readonly FigureView _baby;

    private BabySign(FigureView baby, AnimalProperties kind)
    {
        _baby = baby;
        _sign = new SpriteView { Sprite = CategoryBadges.GetSign(kind), SortingLayer = SortingLayer.GridObjects, Enabled = false };
    }

    public static void AddTo(FigureView baby, AnimalProperties kind)
    {
        var sign = new BabySign(baby, kind);
        baby.Node.Add(new Node("BabySign", sign, sign._sign) { LocalScale = new Vector3(Scale, Scale, 1f) });
    }

    /// <summary>How tall it is, is only known when it has been modelled.</summary>
    protected override void OnLateFrame()
    {
        _sign.SortingOrder = _baby.SortingOrder + 1;
        if (_sign.Enabled || _baby.Player.Figure is not { IsReady: true } figure) return;
        _sign.Enabled = true;
        Node.LocalPosition = new Vector3(0f, figure.Bounds.Maximum.Y + AboveHead, 0f);
    }
}
