namespace Brambleholt.Ui;

/// <summary>A living animal in its own landscape, for every window that is about one.</summary>
public sealed class AnimalStage
{
    /// <summary>Of the stage's height: where feet stand, and how far the largest reaches up.</summary>
    private const float Ground = 0.14f;
    private const float Room = 0.62f;

    /// <summary>Of a grown animal's height, where the two are compared.</summary>
    private const float ShareOfYoung = 0.66f;

    private readonly Backdrop _landscape = new() { Touchable = false };

    private readonly AnimalTurner? _turner;

    /// <param name="canTurn">Under the finger, or with the buttons at its sides.</param>
    public AnimalStage(bool canTurn = false)
    {
        var box = Animal.RequireBox();
        (box.AnchorMinimum, box.AnchorMaximum) = (new Vector2(0.08f, Ground), new Vector2(0.92f, Ground + Room));
        (box.OffsetMinimum, box.OffsetMaximum) = (Vector2.Zero, Vector2.Zero);
        Node = new Node("Stage", new BoxClip()) { new Node("Landscape", _landscape).Filling(), Animal };
        if (!canTurn) return;
        _turner = new AnimalTurner(this);
        var (left, right) = (Kit.SignButton("TurnLeft", ButtonStyleType.EditButton, "back", 48f), Kit.SignButton("TurnRight", ButtonStyleType.EditButton, "next", 48f));
        left.Node.Add(new HoldToRepeat(_turner.TurnLeft));
        right.Node.Add(new HoldToRepeat(_turner.TurnRight));
        Node.Add(new Node("Touch", new GraphicRaycastTarget(), _turner).Filling());
        Node.Add(left.Node.At(TextAnchor.LowerLeft, 8f, 8f));
        Node.Add(right.Node.At(TextAnchor.LowerRight, -8f, 8f));
    }

    public Node Node { get; }

    /// <summary>Where it stands, for what happens to it.</summary>
    public Node Animal { get; } = new("Animal");

    /// <summary>The young are smaller; else each is as large as it fits.</summary>
    public bool ShowsAge { get; init; }

    /// <summary>Null while nobody is on stage.</summary>
    public FigurePicture? Picture { get; private set; }

    /// <inheritdoc cref="Show(AnimalProperties, bool, string)"/>
    public void Show(Animal animal, bool isSad = false) => Show(animal.Properties, isSad);

    /// <param name="clip">What it does first, before it does as it likes.</param>
    public void Show(AnimalProperties animal, bool isSad = false, string? clip = null)
    {
        Clear();
        _landscape.Sprite = Sprites.Get($"ui/landscape/{animal.BiomeType}");
        Animal.RequireBox().AnchorMaximum = new Vector2(0.92f, Ground + Room * animal.PreviewScale * (ShowsAge && animal.IsBaby ? ShareOfYoung : 1f));
        Picture = LivingPicture.Build(animal.PictureName, isSad);
        if (clip is not null) Picture.Player.Play(clip);
        _turner?.Reset();
        Animal.Add(new Node("Living", Picture).Filling());
    }

    public void Clear()
    {
        Picture = null;
        foreach (var old in Animal.Children.ToArray()) old.Destroy();
    }
}
