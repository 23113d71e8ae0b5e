/*
 * Shows popups about one animal: growing up, retiring, being ready to breed, being released, or
 * just being looked at. The base class holds the stage, the text and the layout; each popup builds
 * its buttons and calls Arrange in its constructor, then fills everything from Request in
 * OnPopupOpen. Closing clears the stage, so whatever is shown must be set again at the next
 * opening. Only growing up and releasing change the animal itself, and both go through the
 * building it is assigned to.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A moment in an animal's life: it is seen where it feels at home, with a few words and what can be done.</summary>
public abstract class AnimalMomentPopup<T> : Popup<T> where T : PopupRequest
{
    protected const float StageWidth = 540f;
    private const float StageHeight = 246f;

    /// <summary>
    /// Shoots 15 percent over its goal a little after half the time, then settles at exactly 1.
    /// </summary>
    private protected static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.55f, 1.15f), new CurveKey(1f, 1f));

    /// <summary>
    /// The height is given as 0 because Arrange fits it to the content. The close button starts
    /// hidden; a popup that wants it switches it on in its own constructor.
    /// </summary>
    protected AnimalMomentPopup(string name, string? titleKey = null) : base(new PopupShell(name, 660f, 0f, titleKey)) => Shell.CloseButton.Node.SetActive(false);

    public AnimalStage Stage { get; } = new(canTurn: true) { ShowsAge = true };

    public OMBText Text { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    /// <param name="more">Stands between the words and the buttons.</param>
    protected void Arrange(Node? more, params ReadOnlySpan<Node> buttons)
    {
        var words = new Node("Text", Text).Preferring(StageWidth, 72f);
        var row = Kit.ButtonRow(buttons);
        // Without a middle part the list is one shorter, so FitHeight never gets a null node.
        if (more is null) Shell.FitHeight(12f, Stage.Node.Fixed(StageWidth, StageHeight), words, row);
        else Shell.FitHeight(12f, Stage.Node.Fixed(StageWidth, StageHeight), words, more, row);
    }

    protected static OMBButton Green(string name, string textKey) => Kit.Button(name, ButtonStyleType.RectangleRoundedGreen, textKey, FontSize.Size22);

    protected override void OnPopupClosed()
    {
        // The animal leaves the stage before the base class finishes closing.
        Stage.Clear();
        base.OnPopupClosed();
    }
}

/// <summary>The end of a childhood. It can be put off, for gold or for ever; or one watches the little one grow.</summary>
public sealed class AnimalMaturesPopup : AnimalMomentPopup<AnimalMaturesPopupRequest>
{
    /// <summary>Then everybody has seen how large it is, and the window goes by itself.</summary>
    private const float SecondsToMarvel = 3f;

    private readonly Tweener _grow;
    /// <summary>
    /// Kept in a field because its words hold a length of time that is known only when the popup
    /// opens.
    /// </summary>
    private readonly OMBText _staySmallText = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);

    public AnimalMaturesPopup() : base("AnimalMaturesPopup")
    {
        // Only the animal grows, not the whole stage. The fade-free start at opening leaves it as
        // it is; OnGrowUpClicked plays this.
        _grow = Kit.PopIn(Stage.Animal, 0.6f, Spring, from: 0.55f);
        Stage.Node.Add(_grow);
        Stage.Node.Add(Confetti.Node.At(TextAnchor.MiddleCenter));
        // Built here and not at its property, since an initializer can't use another instance
        // field such as _staySmallText.
        StaySmall = PriceButton.Build("StaySmall", _staySmallText);
        StaySmall.Button.Clicked += OnExtendClicked;
        ForeverYoung.Button.Clicked += OnForeverYoungClicked;
        FirstMoment.Protect(GrowUp);
        GrowUp.Clicked += OnGrowUpClicked;
        Continue.Clicked += OnCloseClicked;
        StayForFilm.Clicked += OnFilmClicked;
        // The film button lies on the stage itself, at its lower edge, and so takes no room in the
        // row below.
        Stage.Node.Add(StayForFilm.Node.Sized(290f, 62f).At(TextAnchor.LowerCenter, 0f, 8f));
        Shell.CloseButton.Node.SetActive(true);
        // All four share one row, though they are never seen together: Show leaves either the
        // three choices or Continue.
        Arrange(
            null,
            StaySmall.Button.Node.Preferring(180f, 92f),
            ForeverYoung.Button.Node.Preferring(180f, 92f),
            GrowUp.Node.Preferring(180f, 72f),
            Continue.Node.Preferring(220f, 72f));
        Shell.AddPurse();
    }

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public CurrencyButton StaySmall { get; }

    /// <summary>For a while.</summary>
    public OMBButton StayForFilm { get; } = FilmButton.Build("StayForFilm", "stay_small");

    public CurrencyButton ForeverYoung { get; } = PriceButton.Build("ForeverYoung", "forever_young");

    public OMBButton GrowUp { get; } = Green("GrowUp", "grow_up");

    public OMBButton Continue { get; } = Green("Continue", "continue");

    public override string AnalyticsScreenName => "animal_matures";

    /// <summary>
    /// Stays the young animal of the request, even after the adult has taken its place on the
    /// stage.
    /// </summary>
    private Animal Animal => Request.Animal;

    /// <summary>
    /// Closing is left to the module, which gets OnCloseClicked as its callback. Without a module a
    /// tap does nothing.
    /// </summary>
    public void OnExtendClicked() => Animal.MaturingModule?.TryExtendDuration(OnCloseClicked);

    public void OnFilmClicked() => Animal.MaturingModule?.ExtendWithFilm(OnCloseClicked);

    /// <summary>
    /// Asks before the potions are spent. The module is looked up only when the player confirms,
    /// not when he taps, so an animal that has none by then is left alone.
    /// </summary>
    public void OnForeverYoungClicked() => PopupManager.RequestInActiveSequence(GenericPopupRequest.ConfirmSpendingPopup(
        "forever_young", Localization.Key("forever_young_description"), AnimalMaturingModule.YouthPotionCost, () => Animal.MaturingModule?.TrySetForeverYoung(OnCloseClicked)));

    /// <summary>It is grown up at once; what follows is only for the eyes.</summary>
    public void OnGrowUpClicked()
    {
        // Without a building, or when the building returns no adult, there is nothing to marvel at
        // and the popup closes.
        if (Animal.AssignedBuilding?.MatureAnimal(Animal, Game.WarehouseManager) is not { } adult)
        {
            OnCloseClicked();
            return;
        }

        // Must come before the lines below: it puts the adult on the stage, whose picture then
        // plays "happy", and it swaps the choices for Continue.
        Show(adult, isGrown: true);
        Stage.Picture!.Player.Play("happy");
        _grow.PlayFromStart();
        Confetti.Play();
        AudioManager.PlayVoice(adult.Properties);
        AudioManager.PlayClip(Clip.UpgradeBuilding);
        // Continue is there meanwhile for those who don't want to wait.
        Run(CloseSoon());
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Comes before the module is asked for, so that animal, title and words are there even
        // without one.
        Show(Animal, isGrown: false);
        if (Animal.MaturingModule is not { } maturing) return;
        // Paying and watching a film put the end off by lengths of their own, so each button names
        // its own.
        _staySmallText.LocalizedString = StaySmallFor(maturing.Extensions.Paid);
        StayForFilm.Texts[0].LocalizedString = StaySmallFor(maturing.Extensions.Film);
        StaySmall.Initialize(maturing.MatureCost);
        StaySmall.Watch(Game.GameState);
        ForeverYoung.Initialize(AnimalMaturingModule.YouthPotionCost);
        ForeverYoung.Watch(Game.GameState);
        // The purse shows both currencies that can be spent here: the one for a delay and the
        // potions.
        Shell.Purse!.Show(maturing.MatureCost.ToCurrencyType(), CurrencyType.YouthPotion);
        // Somebody has helped it along: there is nothing left to choose.
        if (maturing.CurrentMatureState == MatureState.GrowUp) OnGrowUpClicked();
    }

    private IEnumerator CloseSoon()
    {
        yield return Wait.Seconds(SecondsToMarvel);
        OnCloseClicked();
    }

    private static ILocalizedString StaySmallFor(TimeSpan time) => Localization.Format(
        Localization.Key("x_colon_y"), Localization.Key("stay_small"), Localization.TimeSpan(time, hidePartWhenZero: true));

    /// <summary>
    /// The title comes from the animal handed in, which may be the adult, but the given name and
    /// the film offer come from the one in the request. The film needs a module that offers it and
    /// is gone once the animal is grown.
    /// </summary>
    private void Show(Animal animal, bool isGrown)
    {
        Stage.Show(animal);
        Shell.Title.LocalizedString = animal.Properties.LocalizedFullName;
        Text.LocalizedString = Localization.Format(Localization.Key(isGrown ? "has_grown_up_to_adult" : "about_to_mature"), Animal.LocalizedGivenName);
        StayForFilm.Node.SetActive(!isGrown && Animal.MaturingModule is { IsFilmOffered: true });
        foreach (var button in (ReadOnlySpan<Node>)[StaySmall.Node, ForeverYoung.Node, GrowUp.Node]) button.SetActive(!isGrown);
        Continue.Node.SetActive(isGrown);
    }
}

/// <summary>
/// Tells that an animal has retired and advises on a partner. There is nothing to decide, so
/// Continue merely closes it.
/// </summary>
public sealed class AnimalHasRetiredPopup : AnimalMomentPopup<AnimalHasRetiredPopupRequest>
{
    public AnimalHasRetiredPopup() : base("AnimalHasRetiredPopup")
    {
        var ok = Green("Continue", "continue");
        ok.Clicked += OnCloseClicked;
        var advice = Kit.Text("retired_needs_partner", FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
        Arrange(new Node("Advice", advice).Preferring(StageWidth, 34f), ok.Node);
    }

    public override string AnalyticsScreenName => "animal_retired";

    protected override void OnPopupOpen(PopupRequest request)
    {
        var animal = Request.Animal;
        Shell.Title.LocalizedString = animal.LocalizedGivenName;
        Stage.Show(animal);
        Text.LocalizedString = Localization.Format(Localization.Key("x_has_retired"), animal.LocalizedGivenName);
    }
}

/// <summary>
/// Tells that a kind of animal can now have babies, with words that depend on whether the player
/// has a breeding center on any island.
/// </summary>
public sealed class AnimalBreedingUnlockedPopup : AnimalMomentPopup<AnimalBreedingUnlockedPopupRequest>
{
    public AnimalBreedingUnlockedPopup() : base("AnimalBreedingUnlockedPopup")
    {
        ContinueButton.Clicked += OnCloseClicked;
        Arrange(null, ContinueButton.Node);
    }

    public OMBButton ContinueButton { get; } = Green("Continue", "continue");

    public override string AnalyticsScreenName => "animal_breeding_unlocked";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // The title names the young of the species, while the text below uses the name of the
        // species itself.
        Shell.Title.LocalizedString = Request.Baby.SpeciesProperties.LocalizedYoungName;
        Stage.Show(Request.Baby);
        // Who has a nursery knows what it takes.
        var isKnown = Game.IslandsManager.FindBuildings<BreedingCenterBuilding>().Any();
        Text.LocalizedString = Localization.Format(
            Localization.Key(isKnown ? "time_for_x_babies" : "gained_enough_experience_to_begin_breeding_x"), Request.Baby.SpeciesProperties.LocalizedName.ToLower(isNoun: true));
    }
}

/// <summary>Goodbye, and what the wild says to it.</summary>
public sealed class AnimalReleaseToWildlifePopup : AnimalMomentPopup<AnimalReleaseToWildlifePopupRequest>
{
    private readonly StatisticView _reward = StatisticView.Build("Reward", "release_reward");

    public AnimalReleaseToWildlifePopup() : base("AnimalReleaseToWildlifePopup")
    {
        var stay = Kit.Button("Stay", ButtonStyleType.RectangleRoundedBlue, "later", FontSize.Size22);
        stay.Clicked += OnCloseClicked;
        // It comes up where the first goodbye was tapped, and nobody comes back from the wild.
        FirstMoment.Protect(Release);
        Release.Clicked += OnReleaseClicked;
        Arrange(_reward.Node.Preferring(360f, StatisticView.Height), stay.Node, Release.Node.Preferring(260f, 72f));
    }

    /// <summary>
    /// Hides an inherited member of the same name: whoever holds this popup as its base type gets
    /// that one, not the button.
    /// </summary>
    public new OMBButton Release { get; } = Green("Release", "release_to_wildlife");

    public override string AnalyticsScreenName => "preview_animal";

    public void OnReleaseClicked()
    {
        // Taken out of the request before all popups close, this one among them, so that nothing
        // below depends on the request any more.
        var animal = Request.Animal;
        PopupManager.CloseAllOpenPopups();
        // An animal without a home can't be released; the popups are closed all the same.
        if (animal.AssignedBuilding is not { } home) return;
        // The farewell is prepared while the animal still belongs to its home, and played only
        // after the release. It is made only if that home stands on the island the player is
        // looking at; elsewhere the animal goes without a scene.
        var goodbye = home.Island is { } island && island == Game.IslandsManager.CurrentIsland
            ? Cutscene.ReturnToTheWild(animal, home, island, Game.TutorialProgress.TutorialCharacterType)
            : null;
        home.ReleaseAnimal(animal);
        if (goodbye is not null) Game.CutsceneManager.Play(goodbye);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var animal = Request.Animal;
        Shell.Title.LocalizedString = animal.LocalizedGivenName;
        Stage.Show(animal);
        Text.LocalizedString = Localization.Format(Localization.Key("release_x_to_wildlife_are_you_sure"), animal.LocalizedGivenName);
        _reward.Show(Sprites.Get("currency/WildlifeToken"), Localization.Integer(animal.SpeciesProperties.WildlifePoints, NumberFormatting.PlusX));
    }
}

/// <summary>A kind of animal from all sides, and how many of its cards there are.</summary>
public sealed class AnimalPreviewPopup : AnimalMomentPopup<AnimalPreviewPopupRequest>
{
    private readonly StatisticView _cards = StatisticView.Build("Cards", "cards_owned");

    public AnimalPreviewPopup() : base("AnimalPreviewPopup")
    {
        // Arrange gets no buttons here, so the close button is switched back on as the way out.
        Shell.CloseButton.Node.SetActive(true);
        Arrange(_cards.Node.Preferring(360f, StatisticView.Height));
    }

    public override string AnalyticsScreenName => "preview_animal";

    protected override void OnPopupOpen(PopupRequest request)
    {
        var animal = Request.Animal;
        Shell.Title.LocalizedString = animal.LocalizedFullName;
        Stage.Show(animal);
        Text.LocalizedString = animal.LocalizedDescription;
        // Cards are counted like a currency: the name of the animal's card cost is the key to the
        // balance.
        _cards.Show(Sprites.Get("currency/Card"), Localization.Integer(Game.GameState.GetBalance(animal.CardCost.Name)));
    }
}
