/*
 * Shows the species of one biome at a time as a row of AnimalCollectionItemView tiles, with tabs
 * for the biomes and BookTabs for the neighbouring pages. OnPopupOpen picks a tab, and the tab's
 * change event leads to Show, which empties the row, sorts the species and adds new tiles. Clear
 * notes the scroll position under the biome being left, and Show brings it back on return. Closing
 * clears the row as well, so tiles live only while the popup is in use.
 */
namespace Brambleholt.Ui;

/// <summary>The album: every species of a landscape with its family, and who of them lives in the park.</summary>
public sealed class AnimalCollectionPopup : Popup<AnimalCollectionPopupRequest>
{
    private static readonly (HabitatBiomeType Biome, string TextKey)[] Biomes =
    [
        (HabitatBiomeType.Savanna, "biome_savanna"), (HabitatBiomeType.Jungle, "jungle"), (HabitatBiomeType.Forest, "surfacetype_forest"),
        (HabitatBiomeType.Mountains, "biome_mountains"), (HabitatBiomeType.Arctic, "arctic"), (HabitatBiomeType.SeaLife, "sea_life"),
    ];

    private readonly BookTabs _book = new(BookPage.Album);
    private readonly Backdrop _landscape = new() { Touchable = false, Color = Color.White.WithAlpha(0.55f) };
    private readonly Node _species;

    /// <summary>How far each landscape was leafed through.</summary>
    private readonly Dictionary<HabitatBiomeType, Vector2> _places = [];
    /// <summary>
    /// The biome whose tiles are in the row, which is the key under which Clear stores the
    /// position.
    /// </summary>
    private HabitatBiomeType _shown;

    public AnimalCollectionPopup() : base(PopupShell.Page("AnimalCollectionPopup", "animal_album"))
    {
        (var area, _species) = Kit.ScrollRow("Species", 20f, new Insets(30f, 8f, 30f, 8f));
        Biome = BadgeTabController<HabitatBiomeType>.Build(
            Kit.Row("Biomes", 10f), [.. Biomes.Select(static tab => BadgeTabView<HabitatBiomeType>.Build(tab.Biome, tab.TextKey, 170f))]);
        Shell.Content.With(
            new Node("Clip", new BoxClip()) { new Node("Landscape", _landscape).Filling() }.Filling(),
            Biome.Node.AlongTop(50f, 4f, 20f, 20f),
            area.Filling(0f, 16f, 0f, 62f));
        Shell.Window.Add(_book.Node.At(TextAnchor.UpperRight, -110f, -24f).AtReadingSide());
        Biome.Initialize();
        // Attached after Initialize, so a change of tab raised in there would not reach Show
        // before the popup is open.
        Biome.TabChangedEvent += Show;
    }

    public BadgeTabController<HabitatBiomeType> Biome { get; }

    public override string AnalyticsScreenName => "parts";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Release has to pop with the same source, so the two must be changed together.
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.CardsPopup);
        _book.Show(Game, this);
        // The request's biome goes first, then the tab last open, then the biome of the starter
        // species, and Savanna if there is none. The row is filled through TabChangedEvent alone,
        // and closing has emptied it, so OpenTab has to raise the event even for the tab that was
        // open before.
        Biome.OpenTab(Request.SelectedBiome ?? Biome.SelectedTabId ?? Game.StarterSpeciesManager.StarterSpeciesProperties?.BiomeType ?? HabitatBiomeType.Savanna);
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.CardsPopup);

    protected override void OnPopupClosed()
    {
        Clear();
        base.OnPopupClosed();
    }

    /// <summary>Who lives in the park comes first, the rarest of them at the front; then who could move in next.</summary>
    private void Show(HabitatBiomeType biome)
    {
        // Has to run while _shown still names the old biome, or the old position would be stored
        // under the new one.
        Clear();
        _landscape.Sprite = Sprites.Get($"ui/landscape/{biome}");
        IEnumerable<SpeciesProperties> all = Game.Properties.HabitatGridObjectPropertiesList.AllSpeciesProperties;
        // The 1 keeps a resident of rarity value 0 ahead of those not in the park, who all get 0.
        // Those equal in this are ordered by unlock level, then by translated name in the player's
        // language.
        foreach (var species in all.Where(species => species.BiomeType == biome)
            .OrderByDescending(species => IsAtHome(species) ? 1 + (int)species.Rarity : 0)
            .ThenBy(static species => species.FirstUnlockLevel)
            .ThenBy(static species => Localization.Translate(species.LocalizedName), StringComparer.CurrentCulture))
            _species.Add(new AnimalCollectionItemView(species, Game).Node);
        _shown = biome;
        // A biome not yet left in this popup has no entry and gets the default, (0, 0).
        _species.RequireBox().AnchoredPosition = _places.GetValueOrDefault(biome);
    }

    private bool IsAtHome(SpeciesProperties species) =>
        species.Animals.Any(animal => Game.HabitatGridObjectsManager.StatsTrackers.GetTracker(animal).TotalCountOnIsland > 0);

    private void Clear()
    {
        // An empty row has no position worth keeping. On reopening, Show calls this after closing
        // has already emptied the row, and the stored place must survive that.
        if (_species.Children.Count > 0) _places[_shown] = _species.RequireBox().AnchoredPosition;
        // Goes through a copy, since destroying a child can change the list being walked.
        foreach (var old in _species.Children.ToArray()) old.Destroy();
    }
}
