/*
 * Opens a window that pages through animals, sounds and sprites, eighteen cards at a time. The
 * constructor turns the chosen names into functions that build a card, sets up the camera and
 * canvas, and calls Turn to show the first page. Turn destroys the old cards and builds only those
 * of the new page. A tap on an animal plays its next clip, and a tap on a sound plays it.
 */
using Engine.Audio;

namespace Gallery;

/// <summary>A window to walk through all that the atelier makes: animals move, a tap shows what else they do, and sounds play.</summary>
internal sealed class Showroom
{
    private const int Columns = 6;
    private const int Rows = 3;

    private static readonly string[] Clips = ["idle", "happy", "walk", "eat", "special", "sad", "sleep"];

    private readonly Source _speaker = new();
    private readonly Node _grid = new Node(
        "Grid", new Grid { Columns = Columns, CellSize = new Vector2(196f, 190f), Spacing = new Vector2(10f, 10f), ChildAlignment = TextAnchor.MiddleCenter }).Filling(0f, 80f, 0f, 0f);

    private readonly OMBText _place = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
    private readonly Func<Node>[] _exhibits;
    /// <summary>
    /// Index of the first exhibit on the page, kept by Turn at a multiple of 18.
    /// </summary>
    private int _first;

    /// <param name="choose">Which names are wanted.</param>
    public Showroom(Func<IEnumerable<string>, IEnumerable<string>> choose)
    {
        // Sorted within each kind, not across them: animals, then sounds, then sprites.
        _exhibits =
        [
            .. choose(Figures.All.Keys).Order(StringComparer.Ordinal).Select(name => (Func<Node>)(() => ShowAnimal(name))),
            .. choose(Sounds.All.Select(sound => sound.Name)).Order(StringComparer.Ordinal).Select(name => (Func<Node>)(() => ShowSound(name))),
            .. choose(Sprites.All.Select(sprite => sprite.Name)).Order(StringComparer.Ordinal).Select(name => (Func<Node>)(() => Card(name, Kit.Icon(name), null))),
        ];
        var camera = new Camera { Background = Color.Hex("F3E3BE") };
        camera.Sources.Add(UiScreens.Instance);
        Stage.Kept.Add(new Node("Camera", camera));
        var (back, next) = (Kit.SignButton("Back", ButtonStyleType.HomeButton, "back"), Kit.SignButton("Next", ButtonStyleType.HomeButton, "next"));
        back.Clicked += () => Turn(-1);
        next.Clicked += () => Turn(1);
        Stage.Kept.Add(new Node("Showroom", new Canvas { Camera = camera }, new CanvasFit { MatchWidthOrHeight = 1f }, new MultiTouchInputModule())
        {
            _grid,
            new Node("Place", _place).AlongBottom(70f),
            back.Node.At(TextAnchor.LowerCenter, -220f, 8f),
            next.Node.At(TextAnchor.LowerCenter, 220f, 8f),
        });
        Turn(0);
    }

    private void Turn(int pages)
    {
        // Whole division finds the last page's start: 40 exhibits give 39 / 18 = 2, so 36. With
        // none, the inner Max keeps it at 0.
        _first = Math.Clamp(_first + pages * Columns * Rows, 0, Math.Max(0, _exhibits.Length - 1) / (Columns * Rows) * Columns * Rows);
        // Goes over a copy, because destroying a card changes the list of children.
        foreach (var card in _grid.Children.ToArray()) card.Destroy();
        foreach (var exhibit in _exhibits.Skip(_first).Take(Columns * Rows)) _grid.Add(exhibit());
        // The last page of 40 reads "37 – 40 / 40", and an empty show "0 – 0 / 0".
        _place.LocalizedString = Localization.Literal($"{Math.Min(_first + 1, _exhibits.Length)} – {Math.Min(_first + Columns * Rows, _exhibits.Length)} / {_exhibits.Length}");
    }

    private static Node ShowAnimal(string name)
    {
        var figure = new FigurePicture { Still = Sprites.Find(name), Touchable = false };
        figure.Player.Figure = Figures.Find(name);
        figure.Player.Play(Clips[0]);
        // Wraps from "sleep" to "idle". A clip not in the list has index -1 and so also leads to
        // "idle".
        return Card(name, figure, () => figure.Player.Play(Clips[(Array.IndexOf(Clips, figure.Player.Clip) + 1) % Clips.Length]));
    }

    private Node ShowSound(string name) => Card(name, Kit.Icon("ui/sign/sound"), () =>
    {
        // One speaker serves all sound cards, so a tap replaces the clip of the last.
        _speaker.Clip = Sounds.Find(name);
        _speaker.Play();
    });

    private static Node Card(string name, Graphic picture, Action? tapped)
    {
        var label = Kit.Text(FontSize.Size18, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        // Drops the part up to the first slash: "ui/sign/paw" reads "sign paw". Without a slash,
        // -1 + 1 = 0 keeps the whole name.
        label.LocalizedString = Localization.Literal(name[(name.IndexOf('/') + 1)..].Replace("/", " "));
        var button = new Button();
        button.Clicked += () => tapped?.Invoke();
        return new Node(name, Kit.Panel("well"), button)
        {
            new Node("Picture", picture).Filling(10f, 50f, 10f, 10f),
            new Node("Name", label).AlongBottom(44f, 4f, 4f, 4f),
        };
    }
}
