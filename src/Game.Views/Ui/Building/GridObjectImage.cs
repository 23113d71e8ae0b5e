namespace Brambleholt.Ui;

/// <summary>The picture of something in the park as it stands there: a home is shown with those who live in it.</summary>
public sealed class GridObjectImage : Component
{
    private const float ResidentSide = 92f;

    /// <summary>Where they stand on the lawn, the farthest first.</summary>
    private static readonly Vector2[] Places = [new(-44f, 26f), new(42f, 30f), new(-12f, -6f), new(66f, -2f)];

    public required Picture MainImage { get; init; }

    public required IReadOnlyList<Picture> Residents { get; init; }

    /// <param name="scale">Beside the card of a building in its window.</param>
    public static GridObjectImage Build(float scale = 1f)
    {
        var image = new GridObjectImage { MainImage = Kit.Icon(), Residents = [.. Places.Select(_ => Kit.Icon())] };
        var node = new Node("Picture", image.MainImage, image);
        for (var i = 0; i < Places.Length; i++)
        {
            node.Add(
                new Node($"Resident{i}", image.Residents[i]).Sized(ResidentSide * scale, ResidentSide * scale)
                    .At(TextAnchor.MiddleCenter, Places[i].X * scale, Places[i].Y * scale));
        }

        return image;
    }

    /// <param name="building">None for a kind.</param>
    /// <param name="isLocked">The player can't have it now.</param>
    public void Initialize(BuildingProperties properties, Building? building = null, bool isLocked = false)
    {
        MainImage.Sprite = Sprites.Get($"building/{properties.BaseKey}");
        MainImage.ApplyMaterial(MaterialAssetCollection.GetAsset(isLocked ? MaterialType.UITransparentLocked : MaterialType.UITransparent));
        Animal[] animals = building is HabitatBuilding habitat ? [.. habitat.Grid.AllAnimals.Where(animal => animal.Revealed)] : [];
        for (var i = 0; i < Residents.Count; i++)
        {
            Residents[i].Node.SetActive(i < animals.Length);
            if (i < animals.Length) Residents[i].Sprite = Sprites.Get(animals[i].Properties.PictureName);
        }
    }

    /// <summary>For an animal, or a thing for its home.</summary>
    public void Initialize(HabitatGridObjectProperties properties)
    {
        MainImage.Sprite = Sprites.Get(properties.PictureName);
        foreach (var resident in Residents) resident.Node.SetActive(false);
    }
}
