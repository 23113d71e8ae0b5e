namespace Brambleholt.Ui;

/// <summary>What the player looks at in a habitat.</summary>
public enum HabitatOptionsTab
{
    Animals = 0,
    HabitatObjects = 1,
}

/// <summary>Who lives in a habitat and how many more could, or what stands there.</summary>
public sealed class HabitatResidentsView : Component
{
    public const float Side = 104f;

    private const int MostObjects = 6;

    /// <summary>Somebody who lives here was chosen.</summary>
    public event Action<Animal>? AnimalClickedEvent;

    /// <summary>Something that stands here was chosen.</summary>
    public event Action<HabitatObject>? HabitatObjectClickedEvent;

    public event Action? FreePlaceClickedEvent;

    public static HabitatResidentsView Build()
    {
        var view = new HabitatResidentsView();
        Kit.Row("Residents", 14f).Add(view);
        return view;
    }

    /// <param name="habitat">Null hides the row.</param>
    public void Show(HabitatBuilding? habitat, HabitatOptionsTab tab = HabitatOptionsTab.Animals)
    {
        foreach (var old in Node.Children.ToArray()) old.Destroy();
        Node.SetActive(habitat is not null);
        if (habitat is null) return;
        if (tab == HabitatOptionsTab.HabitatObjects)
        {
            ShowObjects(habitat);
            return;
        }

        foreach (var animal in habitat.Grid.AllAnimals) Node.Add(Place(animal.Name, "common", animal.Properties.PictureName, () => AnimalClickedEvent?.Invoke(animal)));
        for (var i = 0; i < habitat.AvailableAnimalSlots; i++) Node.Add(Place("Free", "plain", "ui/sign/plus", () => FreePlaceClickedEvent?.Invoke()));
    }

    /// <summary>The newest, as many as there is room for. The tray belongs to the house.</summary>
    private void ShowObjects(HabitatBuilding habitat)
    {
        foreach (var gridObject in habitat.Grid.AllHabitatObjects.Where(each => each.Properties.ObjectType != HabitatObjectType.FoodTray).TakeLast(MostObjects))
            Node.Add(Place(gridObject.BaseKey, "common", gridObject.Properties.PictureName, () => HabitatObjectClickedEvent?.Invoke(gridObject)));
        Node.Add(Place("Free", "plain", "ui/sign/plus", () => FreePlaceClickedEvent?.Invoke()));
    }

    private static Node Place(string name, string card, string picture, Action clicked)
    {
        var touch = new Button();
        touch.Clicked += clicked;
        return new Node(name, Kit.Panel($"card/{card}"), touch) { new Node("Picture", Kit.Icon(picture)).Filling(14f, 16f, 14f, 12f) }.Fixed(Side, Side);
    }
}
