namespace Brambleholt.Ui;

/// <summary>Who lives in a habitat and how many more could, or what stands there.</summary>
public sealed class HabitatResidentsView : Component
{
    private const float Spacing = 12f;
    private const float Height = 150f;
    private const float NameHeight = 30f;

    /// <summary>So many cards fill the row.</summary>
    private const int CardsInRow = 4;

    /// <summary>Of a longer row the next card shows by half: whoever sees it drags.</summary>
    private const float MostCards = CardsInRow + 0.45f;

    private readonly float _width;
    private float _cardWidth;

    private readonly List<(Animal Animal, Action Rename)> _names = [];

    /// <summary>Somebody who lives here was chosen.</summary>
    public event Action<Animal>? AnimalClickedEvent;

    /// <summary>Something that stands here was chosen.</summary>
    public event Action<HabitatObject>? HabitatObjectClickedEvent;

    public event Action? FreePlaceClickedEvent;

    private HabitatResidentsView(Node area, float width) => (Area, _width) = (area, width);

    /// <summary>Where they are seen. Furniture may need more room than there is: it scrolls.</summary>
    public Node Area { get; }

    /// <param name="width">A whole family fills it.</param>
    public static HabitatResidentsView Build(float width)
    {
        var (area, row) = Kit.ScrollRow("Residents", Spacing);
        var view = new HabitatResidentsView(area.Fixed(width, Height), width);
        row.Add(view);
        return view;
    }

    /// <param name="habitat">Null hides the row.</param>
    public void Show(HabitatBuilding? habitat, HabitatOptionsTab tab = HabitatOptionsTab.Animals)
    {
        foreach (var old in Node.Children.ToArray()) old.Destroy();
        ForgetNames();
        Area.SetActive(habitat is not null);
        if (habitat is null) return;
        if (tab == HabitatOptionsTab.HabitatObjects)
        {
            ShowObjects(habitat);
            return;
        }

        // One more than there is room for may have been born.
        FitCards(habitat.Grid.TotalAnimals + Math.Max(0, habitat.AvailableAnimalSlots));
        foreach (var animal in habitat.Grid.AllAnimals) Node.Add(Card(animal));
        for (var i = 0; i < habitat.AvailableAnimalSlots; i++)
            Node.Add(FreePlace());
    }

    protected override void OnDestroy() => ForgetNames();

    /// <summary>One of a family differs from the others by name and sex.</summary>
    private Node Card(Animal animal)
    {
        var name = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        void Rename() => name.LocalizedString = animal.LocalizedName;
        Rename();
        animal.NameChangedEvent += Rename;
        _names.Add((animal, Rename));
        var card = Place(animal.Name, "common", Kit.Icon(animal.Properties.PictureName), () => AnimalClickedEvent?.Invoke(animal), below: NameHeight - 6f);
        card.Add(new Node("Sex", Kit.Icon(CategoryBadges.GetSign(animal.Properties))).Sized(32f, 32f).At(TextAnchor.UpperLeft, 6f, -6f));
        card.Add(new Node("Name", name).AlongBottom(NameHeight, 8f, 8f, 8f));
        AddCrate(card, animal);
        return card;
    }

    private void FitCards(int cards) => _cardWidth = (_width + Spacing) / (cards > CardsInRow ? MostCards : CardsInRow) - Spacing;

    private void ForgetNames()
    {
        foreach (var (animal, rename) in _names) animal.NameChangedEvent -= rename;
        _names.Clear();
    }

    /// <summary>The newest first, and a free place where it is seen at once. The tray belongs to the house.</summary>
    private void ShowObjects(HabitatBuilding habitat)
    {
        HabitatObject[] things = [.. habitat.Grid.AllHabitatObjects.Where(each => each.Properties.ObjectType != HabitatObjectType.FoodTray).Reverse()];
        FitCards(things.Length + 1);
        if (things.Length >= CardsInRow) Node.Add(FreePlace());
        foreach (var thing in things)
        {
            var picture = thing.AssignedBuilding is { } home ? LocalPicture.Of(thing, home) : thing.Properties.PictureName;
            var card = Place(thing.BaseKey, "common", Kit.Icon(picture), () => HabitatObjectClickedEvent?.Invoke(thing));
            AddCrate(card, thing);
            Node.Add(card);
        }

        for (var i = things.Length; i < CardsInRow; i++) Node.Add(FreePlace());
    }

    /// <summary>Whoever is still in his crate: how long it takes, and a tap that hurries it or opens it.</summary>
    private static void AddCrate(Node card, HabitatBaseObject gridObject)
    {
        if (gridObject.Revealed) return;
        var touch = new Button();
        touch.Clicked += gridObject.OnPressed;
        var bar = Kit.ProgressBar("Progress", "green", TextFormat.Timer);
        card.Add(new Node("Crate", new GraphicRaycastTarget(), touch, new CrateCountdown(gridObject, bar))
        {
            new Node("Shade", new Picture { Color = Color.White.WithAlpha(0.45f), Touchable = false }).Filling(6f, 6f, 6f, 6f),
            new Node("Sign", Kit.Icon("ui/sign/speed")).Sized(46f, 46f).At(TextAnchor.MiddleCenter, 0f, 14f),
            bar.Node.AlongBottom(28f, 8f, 8f, 8f),
        }.Filling());
    }

    private Node FreePlace() => Place("Free", "plain", Kit.Icon("ui/sign/plus"), () => FreePlaceClickedEvent?.Invoke(), above: 24f, below: 24f);

    private Node Place(string name, string card, Graphic picture, Action clicked, float above = 0f, float below = 0f)
    {
        var touch = new Button();
        touch.Clicked += clicked;
        return new Node(name, Kit.Panel($"card/{card}"), touch) { new Node("Picture", picture).Filling(14f, 16f + below, 14f, 12f + above) }.Fixed(_cardWidth, Height);
    }

    private sealed class CrateCountdown(HabitatBaseObject gridObject, ProgressBarWithText bar) : Component
    {
        private double _next;

        protected override void OnFrame()
        {
            if (Clock.Time < _next) return;
            _next = Clock.Time + 0.25;
            if (gridObject.Revealed) Node.SetActive(false);
            var process = gridObject.RevealProcess;
            bar.Node.SetActive(process is not null);
            if (process is null) return;
            bar.SetFillAmount(process.CompletionPercentage);
            bar.SetLabel((long)(process.Duration - process.TimeLeft), (long)process.Duration);
        }
    }
}
