/*
 * Lists the mothers who could breed as a scrolling row of cards, so that one can be picked for a
 * given nursery slot. Opening subscribes to changes in the breeding opportunities and to the
 * slot's state, and Release takes both handlers off again. A change in the opportunities runs
 * Show, which throws the cards away and builds them anew in the order given by Sort. A card takes
 * its words from Describe, and its button leads to Choose; both switch on the opportunity's status
 * and have to agree. When the slot is no longer free, the popup closes itself.
 */
namespace Brambleholt.Ui;

/// <summary>Who would like a family? Whoever still lacks something says what, and shows the way to it.</summary>
public sealed class BreedingCenterSelectAnimalPopup : Popup<BreedingCenterSelectAnimalPopupRequest>
{
    private const float CardWidth = 230f;
    private const float CardHeight = 400f;
    /// <summary>
    /// The scroll row and the width worked out in Show both use this gap, so the two stay in step.
    /// </summary>
    private const float Spacing = 16f;

    /// <summary>Of a longer row the next card shows by half: whoever sees it drags.</summary>
    private const float MostCards = 4.4f;

    /// <summary>
    /// One card needs only 234 and two need 480, which is too narrow for the sentence above them
    /// with its preferred 500.
    /// </summary>
    private const float SmallestWidth = 520f;

    /// <summary>
    /// Filled by BuildCard in the order in which the cards stand, and emptied with them in Show, so
    /// no button of a destroyed card stays behind. FindChoice takes the first match; without one,
    /// Find returns an empty tuple whose Button is null, and the result is null.
    /// </summary>
    private readonly List<(SpeciesProperties Species, OMBButton Button)> _choices = [];
    private readonly Node _area;
    private readonly Node _cards;

    /// <summary>For parks in which no mother lives, or none that hasn't retired.</summary>
    private readonly OMBButton _shop = Kit.Button("Shop", ButtonStyleType.RectangleRoundedGreen, "animals");

    public BreedingCenterSelectAnimalPopup() : base(new PopupShell("BreedingCenterSelectAnimalPopup", 1100f, 0f, "choose_pair"))
    {
        (_area, _cards) = Kit.ScrollRow("Animals", Spacing, new Insets(2f, 2f, 2f, 2f));
        var needs = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        needs.LocalizedString = Localization.Format(
            Localization.Key("female_needs_x_and_y_in_her_z_to_breed"),
            Localization.PluralKey("shed", 1),
            Localization.PluralKey("habitat", 1)).ToCapital();
        Shell.FitHeight(10f, new Node("Needs", needs).Preferring(500f, 64f), _area, _shop.Node.Preferring(260f, 72f));
        // The open popups go first, then the shop is requested as a single popup. GoToShop keeps
        // the same order.
        _shop.Clicked += () =>
        {
            PopupManager.CloseAllOpenPopups();
            PopupManager.RequestSinglePopup(new ShopPopupRequest(ContentTab.Animals));
        };
    }

    public override string AnalyticsScreenName => "breeding_center";

    /// <summary>As they stand, once for each mother.</summary>
    public IEnumerable<SpeciesProperties> Species => _choices.Select(static choice => choice.Species);

    /// <summary>The first of them in the list: she lacks least.</summary>
    public Box? FindChoice(SpeciesProperties species) => _choices.Find(choice => choice.Species == species).Button?.Node.Box;

    /// <summary>
    /// The handlers are added once for each opening, and Release has to mirror them exactly: one
    /// left behind would let the game call into a closed popup and keep it in memory.
    /// </summary>
    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.BreedingOpportunities.ChangedEvent += Show;
        Request.Slot.StateChangedEvent += CloseOnceTaken;
        Show();
    }

    protected override void Release()
    {
        Game.BreedingOpportunities.ChangedEvent -= Show;
        Request.Slot.StateChangedEvent -= CloseOnceTaken;
    }

    /// <summary>A pair is looked at above the list: whoever thinks better of it is back here.</summary>
    private void CloseOnceTaken()
    {
        // Looking at a pair leaves the slot free, so this list stays open underneath. Only a real
        // change, such as a started breeding, closes it, and then without delay.
        if (Request.Slot.State != BreedingSlotState.Free) ClosePopup(instant: true);
    }

    /// <summary>
    /// Runs on opening and again whenever the opportunities change, so it must leave nothing over
    /// from the previous run.
    /// </summary>
    private void Show()
    {
        _choices.Clear();
        // The loop walks over a copy, because destroying a child may alter the collection it is
        // read from.
        foreach (var old in _cards.Children.ToArray()) old.Destroy();
        // Looked up once and used for both the order and the wish sign, so that the marked cards
        // are the ones that stand in front.
        var wanted = WantedAnimals.FindBabies(Game.WishManager, Game.StoryManager);
        var all = Sort(Game.BreedingOpportunities.GetAll(), wanted);
        foreach (var opportunity in all) _cards.Add(BuildCard(opportunity, isWanted: wanted.Any(subject => subject.Fits(opportunity.Species))));
        // Exactly one of the two is visible: the cards, or the way to the shop when there are
        // none.
        _area.SetActive(all.Length > 0);
        _shop.Node.SetActive(all.Length == 0);
        // Every card brings a gap except the last, and the 4 makes up for the insets of 2 on
        // either side. Three cards give 3 * 246 - 16 + 4 = 726; ten are held at 4.4 and give
        // 1070.4; none counts as one, which keeps the width positive.
        var width = Math.Clamp(all.Length, 1f, MostCards) * (CardWidth + Spacing) - Spacing + 4f;
        _area.Fixed(width, CardHeight + 4f);
        Shell.SetWidth(Math.Max(width, SmallestWidth) + Shell.Margins);
    }

    /// <summary>Babies that somebody asks for come first, then those of whom the park has seen none. A species stays together.</summary>
    private BreedingOpportunity[] Sort(IEnumerable<BreedingOpportunity> all, IReadOnlyList<QuestSubject> wanted)
    {
        // In the sort below false comes before true, so the negated first key puts wanted species
        // in front. Status follows in the order of its enum values, which means that reordering
        // the enum reorders the cards. The breed count only decides between equal statuses.
        // Mothers who tie on all four keys keep the order of GetAll, since OrderBy is stable.
        var births = Game.GameStats.AllHabitatGridObjectStats;
        return
        [
            .. all.OrderBy(each => !wanted.Any(subject => subject.Fits(each.Species)))
                .ThenBy(static each => each.Status)
                .ThenBy(each => births.GetBreedCount(each.Species).Value > 0)
                .ThenBy(static each => Localization.Translate(each.Species.LocalizedName), StringComparer.CurrentCulture),
        ];
    }

    /// <summary>
    /// Besides returning the card it records the button in _choices, so it should be called once
    /// per opportunity and in display order.
    /// </summary>
    private Node BuildCard(BreedingOpportunity opportunity, bool isWanted)
    {
        var (mother, isLocked) = (opportunity.Mother, opportunity.Status == BreedingStatus.Locked);
        var picture = Kit.Icon(mother.Properties.PictureName);
        // Only a locked species turns grey. The same flag goes into GetVisualRarity further down
        // and so has a say in the card's background.
        if (isLocked) picture.ApplyMaterial(MaterialAssetCollection.GetAsset(MaterialType.UITransparentGreyscale));
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        name.LocalizedString = mother.LocalizedGivenName;
        var species = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
        species.LocalizedString = opportunity.Species.LocalizedName;
        var (sign, text, action) = Describe(opportunity);
        // Brown words go with a green button and red words with a blue one: the first pair means
        // that breeding can go on, the second that something is missing.
        var words = Kit.Text(FontSize.Size22, opportunity.Status == BreedingStatus.MateAvailable ? TextStyleType.BrownDefault : TextStyleType.RedDefault, minSize: FontSize.Size18);
        words.LocalizedString = text;
        var button = Kit.Button(
            "Choose",
            opportunity.Status == BreedingStatus.MateAvailable
                ? ButtonStyleType.RectangleRoundedGreen
                : ButtonStyleType.RectangleRoundedBlue,
            action,
            FontSize.Size22);
        // The handler holds this card's own opportunity. It needs no removal, because the button
        // is destroyed with its card at the next Show.
        button.Clicked += () => Choose(opportunity);
        _choices.Add((opportunity.Species, button));
        var card = new Node(mother.Name, Kit.Panel($"card/{GridObjectItemView.GetCard(mother.SpeciesProperties.GetVisualRarity(isLocked))}"))
        {
            new Node("Picture", picture).AlongTop(170f, 12f, 16f, 16f),
            new Node("Name", name).AlongTop(36f, 180f, 12f, 12f),
            new Node("Species", species).AlongTop(28f, 214f, 12f, 12f),
            new Node("Sign", Kit.Icon($"ui/sign/{sign}")).Sized(34f, 34f).At(TextAnchor.UpperLeft, 12f, -12f),
            new Node("Text", words).AlongTop(66f, 246f, 14f, 14f),
            button.Node.Sized(CardWidth - 34f, 66f).At(TextAnchor.LowerCenter, 0f, 14f),
        }.Fixed(CardWidth, CardHeight);
        if (isWanted) card.Add(new Node("Wanted", Kit.Icon("ui/sign/wish")).Sized(38f, 38f).At(TextAnchor.UpperRight, -12f, -12f));
        return card;
    }

    /// <summary>
    /// The last arm takes every status not named above it, Locked among them, and tells the level.
    /// A new status would land there too, and in the default of Choose, until it gets a case in
    /// both.
    /// </summary>
    private static (string Sign, ILocalizedString Text, string Action) Describe(BreedingOpportunity opportunity) => opportunity.Status switch
    {
        BreedingStatus.MateAvailable => ("pair", Format("n_possible_mate", opportunity.Mates.Count), "choose"),
        BreedingStatus.NoMates => ("male", Localization.Key("breeding_needs_male"), "show_me"),
        BreedingStatus.NoSleepingHut => ("nursery", Localization.Key("breeding_needs_hut"), "show_me"),
        BreedingStatus.MateIsBreeding => ("clock", Localization.Key("breeding_mate_busy"), "show_me"),
        BreedingStatus.MateIsRetired => ("male", Localization.Key("breeding_mate_retired"), "show_me"),
        _ => ("lock", Localization.Format(Localization.Key("unlocks_at_level_x"), Localization.Integer(opportunity.UnlockLevel)), "show_me"),
    };

    /// <summary>
    /// The count is used twice: it selects the plural form of the key, and it is the number put
    /// into the text.
    /// </summary>
    private static ILocalizedString Format(string key, int count) => Localization.Format(Localization.PluralKey(key, count), Localization.Integer(count));

    private void Choose(BreedingOpportunity opportunity)
    {
        switch (opportunity.Status)
        {
            case BreedingStatus.MateAvailable:
                // Begin turns the opportunity into the process that the next popup shows. The
                // mates go along so that another father can be chosen there.
                PopupManager.RequestInActiveSequence(new BreedingProcessPopupRequest(Game.BreedingOpportunities.Begin(opportunity), Request.Slot, opportunity.Mates));
                break;
            // A missing male and a retired one have the same remedy: a grown male of the same
            // species from the shop.
            case BreedingStatus.NoMates or BreedingStatus.MateIsRetired:
                GoToShop(opportunity.Species.GetAnimalProperties(static animal => animal is { IsBaby: false, Gender: AnimalGender.Male }), opportunity.Home);
                break;
            case BreedingStatus.NoSleepingHut:
                // The hut has to suit the biome of the mother's home, because that is where it is
                // to stand.
                GoToShop(
                    Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopHabitatObject(
                        thing => thing.RequiredForBreeding && thing.FitsBiome(opportunity.Home.BiomeType)),
                    opportunity.Home);
                break;
            // Nothing to buy here; the player is taken to the mother's home instead.
            case BreedingStatus.MateIsBreeding:
                PopupManager.CloseAllOpenPopups();
                Game.IslandsManager.ScrollTo(opportunity.Home.IslandId, opportunity.Home.Center);
                break;
            default:
                PopupManager.RequestInActiveSequence(MoreCurrency.GetRequest(Game, CurrencyType.XP));
                break;
        }
    }

    private void GoToShop(HabitatGridObjectProperties? wanted, HabitatBuilding home)
    {
        // This check stands before the closing, so when the shop has nothing suitable the list
        // simply stays open.
        if (wanted is null) return;
        PopupManager.CloseAllOpenPopups();
        // The shop is requested from the callback given to ScrollTo, not directly after the call,
        // and it is told which home the purchase is for.
        Game.IslandsManager.ScrollTo(home, () => PopupManager.RequestSinglePopup(ShopPopupRequest.For(wanted, home)));
    }
}
