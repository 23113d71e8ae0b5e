namespace Brambleholt.Ui;

public sealed class AnimalStatsPopupRequest(Animal animal) : PopupRequest
{
    public Animal Animal => animal;

    public override bool IsValid => animal.AssignedBuilding is not null;
}

/// <summary>One animal: its name, which can be changed, its life so far, and the way back to the wild.</summary>
public sealed class AnimalStatsPopup : Popup<AnimalStatsPopupRequest>
{
    private const int MostStatistics = 4;

    public AnimalStatsPopup() : base(new PopupShell("AnimalStatsPopup", 880f, 0f))
    {
        var move = Kit.SignButton("Move", ButtonStyleType.MoveButton, "move", 60f);
        var preview = new Node("Preview", Card)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            new Node("Window", new BoxClip()) { Picture.Sized(234f, 264f).At(TextAnchor.MiddleCenter) }.Filling(4f, 4f, 4f, 4f),
            move.Node.At(TextAnchor.LowerRight, 10f, -10f),
        }.Fixed(270f, 300f).Flexible(width: -1f, height: 1f);
        NameField.CharacterLimit = Animal.MaxNameCharacters;
        var facts = Kit.Column("Facts", 8f, [NameField.Node.Preferring(480f, 56f), new Node("Description", DescriptionText).Preferring(480f, 64f), .. StatisticViews.Select(view => view.Node)]);
        Shell.FitHeight(16f, Kit.Row("Row", 26f, preview, facts), Kit.ButtonRow(ReleaseButton.Node.Preferring(300f, 72f), GrowUpButton.Button.Node));
        // Each letter counts: the game may be closed over the open window.
        NameField.TextChanged += name =>
        {
            if (name != Animal.Name) Animal.SetName(name);
        };
        move.Clicked += OnMoveClicked;
        ReleaseButton.Clicked += OnReturnToWildlifeClicked;
        GrowUpButton.Button.Clicked += OnGrowUpClicked;
    }

    public Picture Card { get; } = Kit.Panel("card/common");

    /// <summary>Where the animal is seen, as it feels just now.</summary>
    public Node Picture { get; } = new("Picture");

    public TextField NameField { get; } = Kit.Field("Name", "animal_name");

    public OMBText DescriptionText { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    public IReadOnlyList<StatisticView> StatisticViews { get; } = [.. Enumerable.Range(0, MostStatistics).Select(i => StatisticView.Build($"Statistic{i}"))];

    public OMBButton ReleaseButton { get; } = Kit.Button("Release", ButtonStyleType.RectangleRoundedBlue, "release_to_wildlife", FontSize.Size22);

    /// <summary>For babies.</summary>
    public CurrencyButton GrowUpButton { get; } = PriceButton.Build("GrowUp", "grow_up");

    public override string AnalyticsScreenName => "preview_animal";

    private Animal Animal => Request.Animal;

    public void OnMoveClicked()
    {
        if (Animal.AssignedBuilding?.Island is not { } island) return;
        PopupManager.RequestInActiveSequence(new BuildHabitatObjectConfirmPopupRequest(island.HabitatGridObjectBuilder, new MoveHabitatObjectBuilderRequest(Animal), moveCameraToTarget: true));
        PopupManager.CloseAllOpenPopups();
    }

    /// <summary>Nobody is sent away by mistake.</summary>
    public void OnReturnToWildlifeClicked()
    {
        var animal = Animal;
        PopupManager.RequestInSequence(Request.ParentPopupSequence, new GenericPopupRequest("release_animal")
            .SetTexts(Localization.Literal(animal.Name), Localization.Format(Localization.Key("release_x_to_wildlife_are_you_sure"), Localization.Literal(animal.Name)))
            .SetIcon(Sprites.Get(animal.Properties.PictureName))
            .SetRedCancelButton()
            .SetGreenButton(new ButtonSettings(Localization.Key("timewarp_confirm"), () =>
            {
                OnCloseClicked();
                animal.AssignedBuilding?.ReleaseAnimal(animal);
                AudioManager.PlayClip(CurrencyType.WildlifeToken.ToCollectedClip());
            })));
    }

    public void OnGrowUpClicked() => Animal.MaturingModule?.TryMatureNow(OnCloseClicked);

    protected override void OnPopupOpen(PopupRequest request)
    {
        var animal = Animal;
        var properties = animal.Properties;
        Shell.Title.LocalizedString = properties.LocalizedFullName;
        Card.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(properties.GetVisualRarity())}");
        foreach (var old in Picture.Children.ToArray()) old.Destroy();
        Picture.Add(new Node("Animal", LivingPicture.Build(properties.PictureName, isSad: animal.AssignedBuilding is { NeedsModule.IsFulfilled: false })).Filling());
        NameField.Text = animal.Name;
        DescriptionText.LocalizedString = properties.LocalizedDescription;
        Statistic[] statistics = [.. GetStatistics(animal).Take(MostStatistics)];
        for (var i = 0; i < MostStatistics; i++)
        {
            StatisticViews[i].Node.SetActive(i < statistics.Length);
            if (i < statistics.Length) StatisticViews[i].Show(statistics[i]);
        }

        ReleaseButton.Node.SetActive(animal.CanBeReleasedToWildlife);
        GrowUpButton.Button.Node.SetActive(animal.IsBaby);
        GrowUpButton.Initialize(AnimalMaturingModule.GrowPotionCost);
    }

    private static IEnumerable<Statistic> GetStatistics(Animal animal)
    {
        var (charm, food) = (animal.Properties.ProfitPerStack[0], animal.SpeciesProperties.NeedsType);
        yield return new Statistic("appeal_per_meal", CurrencySpriteAssetCollection.GetCurrencySprite(charm), Localization.Integer(charm.Value));
        if (animal.Properties.ProfitPerStack.GetValue(CurrencyType.XP) is > 0 and var experience) yield return Statistic.Amount("experience", Currency.XPCurrency(experience));
        yield return new Statistic("food_per_meal", CurrencySpriteAssetCollection.GetCurrencySprite(food), Localization.Integer(animal.Properties.NeedsAmount));
        if (animal.MaturingModule is { CurrentMatureState: MatureState.Timed } maturing)
            yield return new Statistic("matures_in", Sprites.Get("ui/sign/clock"), Localization.TimeSpan(TimeSpan.FromSeconds(Math.Max(0.0, maturing.TimeLeftUntilMature)), hidePartWhenZero: true));
        if (animal.CanBeReleasedToWildlife)
            yield return new Statistic("release_reward", Sprites.Get("currency/WildlifeToken"), Localization.Integer(animal.SpeciesProperties.WildlifePoints, NumberFormatting.PlusX));
    }
}
