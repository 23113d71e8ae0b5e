/*
 * Shows one animal and offers to move it, release it or let it grow up. The constructor lays out a
 * fixed set of nodes, and OnPopupOpen fills them from the animal in the request. For a baby it
 * also starts CountDown, which goes on refreshing the statistics and the choice of grow-up button.
 * GetStatistics yields the facts, and ShowStatistics puts the first of them into the prepared
 * views and hides the views left over. The buttons lead to further popups, except for the move,
 * which goes through the island.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>One animal: its name, which can be changed, its life so far, and the way back to the wild.</summary>
public sealed class AnimalStatsPopup : Popup<AnimalStatsPopupRequest>
{
    /// <summary>
    /// The constructor places views 0 to 4 by index. A smaller number would make it fail, and with
    /// a larger one the further views would stand in no row.
    /// </summary>
    private const int MostStatistics = 5;
    private const float FactsWidth = 560f;

    /// <summary>In the first minutes he explains what is to be seen here.</summary>
    private const float RoomForAdvisor = 130f;

    /// <summary>
    /// Kept as a field because ShowStatistics hides the whole row when there is no fifth fact.
    /// </summary>
    private readonly Node _more = Kit.Row("More", 10f);

    public AnimalStatsPopup() : base(new PopupShell("AnimalStatsPopup", 950f, 0f))
    {
        var preview = new Node("Preview", Card)
        {
            Stage.Node.Filling(8f, 8f, 8f, 8f),
            MoveButton.Node.At(TextAnchor.UpperRight, 10f, 10f),
        }.Fixed(270f, 300f).Flexible(width: -1f, height: 1f);
        foreach (var view in StatisticViews) view.Node.Flexible();
        var facts = Kit.Column(
            "Facts", 10f,
            NameRow.Node,
            new Node("Description", DescriptionText).Preferring(FactsWidth, 64f),
            Kit.Row("Needs", 10f, StatisticViews[0].Node, StatisticViews[1].Node).Preferring(FactsWidth, StatisticView.Height),
            Kit.Row("Life", 10f, StatisticViews[2].Node, StatisticViews[3].Node).Preferring(FactsWidth, StatisticView.Height),
            _more.With(StatisticViews[4].Node).Preferring(FactsWidth, StatisticView.Height));
        Shell.FitHeight(16f, Kit.Row("Row", 26f, preview, facts), Family.Node, Kit.ButtonRow(ReleaseButton.Node.Preferring(300f, 72f), GrowUpButton.Button.Node, LetGrowUpButton.Node));
        MoveButton.Clicked += OnMoveClicked;
        ReleaseButton.Clicked += OnReturnToWildlifeClicked;
        GrowUpButton.Button.Clicked += OnGrowUpClicked;
        LetGrowUpButton.Clicked += OnLetGrowUpClicked;
        // OnPopupOpen counts on Shell.Purse being there, so it is added here, hidden;
        // ShowWhetherGrown decides when it is seen.
        Shell.AddPurse().Node.SetActive(false);
    }

    public Picture Card { get; } = Kit.Panel("card/common");

    public OMBButton MoveButton { get; } = Kit.SignButton("Move", ButtonStyleType.MoveButton, "move", 60f);

    /// <summary>The animal as it feels just now.</summary>
    public AnimalStage Stage { get; } = new(canTurn: true);

    public AnimalNameRow NameRow { get; } = new(FactsWidth);

    public OMBText DescriptionText { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    public IReadOnlyList<StatisticView> StatisticViews { get; } = [.. Enumerable.Range(0, MostStatistics).Select(i => StatisticView.Build($"Statistic{i}"))];

    public FamilyRow Family { get; } = new();

    public OMBButton ReleaseButton { get; } = Kit.Button("Release", ButtonStyleType.RectangleRoundedBlue, "release_to_wildlife", FontSize.Size22);

    /// <summary>For babies.</summary>
    public CurrencyButton GrowUpButton { get; } = PriceButton.Build("GrowUp", "grow_up");

    /// <summary>For those whose childhood is over: that costs nothing.</summary>
    public OMBButton LetGrowUpButton { get; } = Kit.Button("LetGrowUp", ButtonStyleType.RectangleRoundedGreen, "grow_up", FontSize.Size22);

    public override string AnalyticsScreenName => "preview_animal";

    private Animal Animal => Request.Animal;

    public void OnMoveClicked()
    {
        // An animal without a building can't be moved from here, so nothing happens. Home and
        // animal are held in locals, so the callback works with the same two even if the visit to
        // the island takes a while.
        if (Animal is not { AssignedBuilding: { } home } animal) return;
        // A relative may live on another island.
        Game.IslandsManager.VisitIsland(home.IslandId, () =>
        {
            // The popups close only when the move has begun; if it is refused, this one stays
            // open.
            if (home.TryMoveHabitatGridObject(animal, moveCameraToTarget: true)) PopupManager.CloseAllOpenPopups();
        });
    }

    /// <summary>
    /// Whether the animal may go is asked again at the click, as it may have changed since the
    /// button was coloured. If it may not, a popup that says it stays in the park is requested
    /// instead.
    /// </summary>
    public void OnReturnToWildlifeClicked() => PopupManager.RequestInActiveSequence(
        Animal.CanBeReleasedToWildlife ? new AnimalReleaseToWildlifePopupRequest(Animal) : GenericPopupRequest.StaysInParkPopup(Animal));

    /// <summary>
    /// Nothing is spent or matured here: TryMatureNow is only handed to the confirmation as its
    /// callback, and gets OnCloseClicked in turn. An animal without a maturing module is left as it
    /// is.
    /// </summary>
    public void OnGrowUpClicked() => PopupManager.RequestInActiveSequence(GenericPopupRequest.ConfirmSpendingPopup(
        "grow_up", Localization.Key("grow_up_description"), AnimalMaturingModule.GrowPotionCost, () => Animal.MaturingModule?.TryMatureNow(OnCloseClicked)));

    public void OnLetGrowUpClicked()
    {
        PopupManager.RequestInActiveSequence(new AnimalMaturesPopupRequest(Animal));
        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var animal = Animal;
        var properties = animal.Properties;
        Shell.LeaveRoomBelow(Game.TutorialProgress.IsIntroductionFinished ? 0f : RoomForAdvisor);
        Shell.Title.LocalizedString = properties.LocalizedFullName;
        Card.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(properties.GetVisualRarity())}");
        // The pattern also fails when there is no building, so the button is hidden for an animal
        // without a home as well as for one whose home is being introduced.
        MoveButton.Node.SetActive(animal.AssignedBuilding is { IsBeingIntroduced: false });
        Stage.Show(animal, isSad: animal.IsHungry);
        NameRow.Show(animal);
        DescriptionText.LocalizedString = properties.LocalizedDescription;
        ShowStatistics();
        Family.Show(animal, Game);
        // Whoever looks for the way back to the wild finds it here, even if it is too early.
        ReleaseButton.Node.SetActive(!animal.IsBaby);
        ReleaseButton.SetInteractableStyle(animal.CanBeReleasedToWildlife ? ButtonStyleType.RectangleRoundedBlue : ButtonStyleType.RectangleRoundedGrey);
        GrowUpButton.Initialize(AnimalMaturingModule.GrowPotionCost);
        GrowUpButton.Watch(Game.GameState);
        Shell.Purse!.Show(CurrencyType.GrowPotion);
        ShowWhetherGrown();
        if (animal.IsBaby) Run(CountDown());
    }

    /// <summary>Childhood passes while one looks on.</summary>
    private IEnumerator CountDown()
    {
        while (true)
        {
            // The wait comes first because opening has just drawn everything. IsOpen is asked
            // after it, because the popup may have been closed during that second.
            yield return Wait.Seconds(1f);
            if (!IsOpen) yield break;
            ShowStatistics();
            ShowWhetherGrown();
        }
    }

    /// <summary>Nobody needs a potion for a childhood that is over.</summary>
    private void ShowWhetherGrown()
    {
        // A missing module counts as not wanting to grow up. So a baby that wants to gets the free
        // button and no purse, another baby gets the potion button with the purse, and an animal
        // that is neither gets no button at all.
        var isGrown = Animal.MaturingModule is { WantsToGrowUp: true };
        LetGrowUpButton.Node.SetActive(isGrown);
        GrowUpButton.Button.Node.SetActive(Animal.IsBaby && !isGrown);
        Shell.Purse!.Node.SetActive(Animal.IsBaby && !isGrown);
    }

    private void ShowStatistics()
    {
        // The order in GetStatistics is therefore a ranking, and what comes after the fifth fact
        // is dropped. If appeal, experience, food, breeding and retirement all apply, a release
        // reward is not shown.
        Statistic[] statistics = [.. GetStatistics(Animal).Take(MostStatistics)];
        for (var i = 0; i < MostStatistics; i++)
        {
            StatisticViews[i].Node.SetActive(i < statistics.Length);
            if (i < statistics.Length) StatisticViews[i].Show(statistics[i]);
        }

        // The row holds nothing but the fifth view, so with four facts or fewer it goes as a
        // whole.
        _more.SetActive(statistics.Length == MostStatistics);
    }

    protected override void OnPopupClosed()
    {
        Stage.Clear();
        base.OnPopupClosed();
    }

    private static IEnumerable<Statistic> GetStatistics(Animal animal)
    {
        // The first entry of ProfitPerStack is taken as the appeal, so the list must not be empty
        // and its order matters.
        var (charm, food) = (animal.Properties.ProfitPerStack[0], animal.SpeciesProperties.NeedsType);
        yield return new Statistic("appeal_per_meal", CurrencySpriteAssetCollection.GetCurrencySprite(charm), Localization.Integer(charm.Value));
        // Without experience to give, the fact is left out and those after it move up one view.
        if (animal.Properties.ProfitPerStack.GetValue(CurrencyType.XP) is > 0 and var experience) yield return Statistic.Amount("experience", Currency.XPCurrency(experience));
        yield return new Statistic("food_per_meal", CurrencySpriteAssetCollection.GetCurrencySprite(food), Localization.Integer(animal.Properties.NeedsAmount));
        if (animal.IsRequiredByActiveBreedingProcess) yield return new Statistic("breeding_now", Sprites.Get("ui/sign/nursery"), Localization.Key("breeding_now_value"));
        if (animal.RetiringModule is { IsRetired: true }) yield return new Statistic("retired", Sprites.Get("ui/sign/heart"), Localization.Key("retired_value"));
        if (animal.MaturingModule is { CurrentMatureState: MatureState.ForeverYoung })
            yield return new Statistic("forever_young", Sprites.Get("currency/YouthPotion"), Localization.Key("forever_young_value"));
        if (animal.MaturingModule is { CurrentMatureState: MatureState.Timed } maturing)
        {
            // Time that has run out is held at zero: with -3 seconds left the clock shows 0 and
            // not a negative span.
            yield return new Statistic(
                "matures_in",
                Sprites.Get("ui/sign/clock"),
                Localization.TimeSpan(TimeSpan.FromSeconds(Math.Max(0.0, maturing.TimeLeftUntilMature)), hidePartWhenZero: true));
        }

        if (animal.CanBeReleasedToWildlife)
        {
            yield return new Statistic(
                "release_reward",
                Sprites.Get("currency/WildlifeToken"),
                Localization.Integer(animal.SpeciesProperties.WildlifePoints, NumberFormatting.PlusX));
        }
    }
}
