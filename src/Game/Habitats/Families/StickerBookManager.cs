/*
 * Keeps one sticker for each species and groups them into the pages that are enabled. The
 * constructor restores both, quietly unlocks the species of revealed residents, and only then
 * listens for deeds. From then on an added animal unlocks its sticker, and StickerWonEvent reports
 * it if it was new.
 */
namespace Brambleholt.Habitats;

/// <summary>The sticker book: who has ever lived in the park, on pages of four or six.</summary>
public sealed class StickerBookManager : IStorable
{
    private const string StickersKey = "Species";
    private const string CollectionsKey = "StickerCollections";

    private readonly StorageDictionary _storage;
    private readonly StickerBookProperties _properties;
    private readonly GameState _gameState;
    private readonly Dictionary<SpeciesProperties, Sticker> _stickers;

    public StickerBookManager(StorageDictionary storage, Properties properties, GameState gameState, Deeds deeds, IslandsManager islandsManager)
    {
        (_storage, _properties, _gameState) = (storage, properties.StickerBookProperties, gameState);
        var stickers = storage.GetStorageDict(StickersKey);
        // Species that are on no page get a sticker too, because the lookups by species expect an
        // entry for whatever animal turns up.
        _stickers = properties.HabitatGridObjectPropertiesList.AllSpeciesProperties.ToDictionary(
            static species => species, species => new Sticker(stickers.GetStorageDict(species.FullBaseKey), species));
        var pages = storage.GetStorageDict(CollectionsKey);
        // Pages hold the same sticker objects as the dictionary, so unlocking one there changes
        // the page's count and news at once.
        StickerCollections =
        [
            .. _properties.StickerCollections.Where(static page => page.Enabled)
                .Select(page => new StickerCollection(pages.GetStorageDict(page.Identifier), page, [.. page.Species.Select(species => _stickers[species])])),
        ];
        // Who lives here already was there before the book.
        foreach (var animal in islandsManager.FindBuildings<HabitatBuilding>().SelectMany(static home => home.Grid.AllAnimals))
            if (animal.Revealed) _stickers[animal.SpeciesProperties].TryUnlock();
        // Subscribed after the residents are entered, whose stickers raise no StickerWonEvent.
        deeds.DoneEvent += OnDone;
    }

    /// <summary>A new sticker, for whoever celebrates it.</summary>
    public event Action<Sticker>? StickerWonEvent;

    public IEnumerable<Sticker> Stickers => _stickers.Values;

    public IReadOnlyList<StickerCollection> StickerCollections { get; }

    public int UnlockLevel => _properties.UnlockLevel;

    /// <summary>
    /// A level alone is not enough: without an enabled page the book stays shut.
    /// </summary>
    public bool IsUnlocked => StickerCollections.Count > 0 && _gameState.Level >= UnlockLevel;

    /// <summary>Pages with a new sticker, or with a reward that waits.</summary>
    public int PagesWithNews
    {
        get
        {
            var pages = 0;
            // While the book is locked the count stays 0, even if stickers were won already.
            if (IsUnlocked)
                for (var i = 0; i < StickerCollections.Count; i++) pages += StickerCollections[i].HasNews ? 1 : 0;
            return pages;
        }
    }

    public StorageDictionary Serialize()
    {
        var (stickers, pages) = (_storage.GetStorageDict(StickersKey), _storage.GetStorageDict(CollectionsKey));
        foreach (var (species, sticker) in _stickers) stickers.Set(species.FullBaseKey, sticker);
        // Disabled pages are not in this list, so nothing is written for them here.
        foreach (var page in StickerCollections) pages.Set(page.Properties.Identifier, page);
        return _storage;
    }

    private void OnDone(Deed deed)
    {
        if (deed is not { Type: DeedType.AnimalAdded, Thing: Animal animal }) return;
        var sticker = _stickers[animal.SpeciesProperties];
        // A second animal of the same species finds its sticker unlocked and raises nothing.
        if (sticker.TryUnlock()) StickerWonEvent?.Invoke(sticker);
    }
}
