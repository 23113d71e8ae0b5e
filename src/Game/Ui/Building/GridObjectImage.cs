namespace Brambleholt.Ui;

/// <summary>The picture of something in the park as it stands there: a home is shown with those who live in it.</summary>
public sealed class GridObjectImage : Component
{
    private const float ResidentSide = 92f;

    /// <summary>Where they stand on the lawn, the farthest first.</summary>
    private static readonly Vector2[] Places = [new(-44f, 26f), new(42f, 30f), new(-12f, -6f), new(66f, -2f)];

    public required Picture MainImage { get; init; }

    public required IReadOnlyList<Picture> Residents { get; init; }

    public static GridObjectImage Build()
    {
        var image = new GridObjectImage { MainImage = Kit.Icon(), Residents = [.. Places.Select(_ => Kit.Icon())] };
        var node = new Node("Picture", image.MainImage, image);
        for (var i = 0; i < Places.Length; i++)
            node.Add(new Node($"Resident{i}", image.Residents[i]).Sized(ResidentSide, ResidentSide).At(TextAnchor.MiddleCenter, Places[i].X, Places[i].Y));
        return image;
    }

    /// <param name="building">None for a kind.</param>
    public void Initialize(BuildingProperties properties, Building? building = null)
    {
        MainImage.Sprite = Sprites.Get($"building/{properties.BaseKey}");
        Animal[] animals = building is HabitatBuilding habitat ? [.. habitat.Grid.AllAnimals.Where(animal => animal.Revealed)] : [];
        for (var i = 0; i < Residents.Count; i++)
        {
            Residents[i].Node.SetActive(i < animals.Length);
            if (i < animals.Length) Residents[i].Sprite = Sprites.Get(animals[i].Properties.PictureName);
        }
    }
}
