namespace Brambleholt.Ui;

/// <summary>An animal's name: to be typed, or drawn out of a hat.</summary>
public sealed class AnimalNameRow
{
    private const float Height = 56f;

    private readonly OMBButton _random = Kit.SignButton("Random", ButtonStyleType.RandomButton, "turn", Height);
    private Animal? _animal;

    public AnimalNameRow(float width)
    {
        Field.CharacterLimit = Animal.MaxNameCharacters;
        // Each letter counts: the game may be closed over the open window.
        Field.TextChanged += name =>
        {
            if (_animal is { } animal && name != animal.Name) animal.SetName(name);
        };
        _random.Clicked += () => Field.Text = _animal?.GetRandomName() ?? "";
        Node = Kit.Row("NameRow", 10f, Field.Node.Preferring(width - Height - 10f, Height), _random.Node.Fixed(Height, Height));
    }

    public Node Node { get; }

    public TextField Field { get; } = Kit.Field("Name", "animal_name");

    public void Show(Animal animal)
    {
        _animal = animal;
        Field.Text = animal.Name;
    }
}
