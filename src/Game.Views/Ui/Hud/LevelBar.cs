namespace Brambleholt.Ui;

/// <summary>The look of a level: its number on an icon, and the way to the next one.</summary>
public sealed class LevelBar
{
    /// <param name="covered">So much of its end lies below a sign that stands there.</param>
    public LevelBar(string name, string icon, string color, TextStyleType numbers, FontSize size, float iconSize, float width, float covered)
    {
        Progress.Wraps = false;
        Number = Kit.Text(size, numbers, minSize: FontSize.Size18);
        Fill = new Picture { Sprite = Sprites.Get($"ui/bar/{color}"), Type = PictureType.Filled, Touchable = false };
        var picture = new Node("Icon", Kit.Icon(icon))
        {
            new Node("Number", Number).Sized(iconSize * 0.66f, 40f).At(TextAnchor.MiddleCenter, 0f, -3f),
        }.Sized(iconSize, iconSize).At(TextAnchor.MiddleLeft, -8f, 2f);
        Landing = new LandingIcon(picture);
        LevelUpJump = Kit.Punch(picture, 1.5f, 0.6f);
        Node = new Node(name, Landing.Target, Landing.Jump, LevelUpJump)
        {
            new Node("Bar", Kit.Panel("bar"))
            {
                new Node("Fill", Fill).Filling(3f, 3f, 3f, 3f).TurnedToReader(),
                new Node("Progress", Progress).Filling(iconSize * 0.5f, 2f, covered, 2f).AtReadingSide(),
            }.Filling(iconSize * 0.44f, 15f, 0f, 15f),
            picture,
        }.InReadingOrder().Sized(width, 60f);
    }

    public Node Node { get; }

    public OMBText Number { get; }

    /// <summary>How much there is of what the next level needs.</summary>
    public OMBText Progress { get; } = Kit.Text(FontSize.Size18, TextStyleType.BrownSh);

    public Picture Fill { get; }

    public LandingIcon Landing { get; }

    public Tweener LevelUpJump { get; }

    /// <param name="overhang">So far the sign at its end stands out.</param>
    public void TakeTaps(Action onTap, float overhang)
    {
        var touch = new Button();
        touch.Clicked += onTap;
        Node.Add(new Node("Touch", new GraphicRaycastTarget(), new SeenPartsFilter(), touch).Filling(-overhang, 0f, -overhang, 0f));
    }
}
