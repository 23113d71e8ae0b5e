using static Brambleholt.Support.Localization;

namespace Brambleholt.Quests;

/// <summary>What a quest says, with the amount that it asks for.</summary>
public delegate ILocalizedString QuestText(QuestSubject about, long amount);

/// <summary>What makes one kind of quest: the count that it follows, its words, and the way to where it is done.</summary>
/// <param name="Count">Null when the quest doesn't say what it is about.</param>
/// <param name="Way">Null where there is nothing to show.</param>
/// <param name="Film">Watching it is all that is asked for.</param>
/// <param name="Place">The kind of building without which it can't be done.</param>
public sealed record QuestKind(
    Func<QuestSources, QuestSubject, QuestCount?> Count, QuestText Text, Func<QuestSubject, Way>? Way = null, QuestFilm? Film = null, BuildingType? Place = null);

/// <param name="Watched">Counts it.</param>
public sealed record QuestFilm(VideoSource Source, Action<VideoStats> Watched);

/// <summary>Where counts come from.</summary>
public sealed class QuestSources(GameState gameState, GameStats gameStats, IslandsManager islands, Properties properties)
{
    /// <summary>Only what is done or stands there counts.</summary>
    public IslandId? Island { get; init; }

    public GameState State => gameState;

    public GameStats Stats => gameStats;

    public AllBuildingStats Buildings => gameStats.AllBuildingStats;

    public QuestSources On(IslandId? island) => island == Island ? this : new QuestSources(gameState, gameStats, islands, properties) { Island = island };

    public QuestCount Of(TrackedPropertyReadOnly<int> statistic) => new StatisticCount<int>(statistic, value => value);

    public QuestCount Of(TrackedPropertyReadOnly<long> statistic) => new StatisticCount<long>(statistic, value => value);

    public QuestCount Of(TrackedPropertyReadOnly<Currencies> statistic, CurrencyType type) => new StatisticCount<Currencies>(statistic, value => value.GetValue(type));

    /// <summary>Cards or parts of one rarity.</summary>
    public long SumCollectables(Currencies currencies, CurrencyType type, Rarity rarity) =>
        currencies.Where(currency => currency.ToCurrencyType() == type && GetRarity(currency, type) == rarity).Sum(currency => currency.Value);

    /// <summary>How often something was done since the quest was given.</summary>
    public QuestCount Done(DeedType type, Func<Deed, bool>? fits = null) => Sum(type, deed => fits?.Invoke(deed) == false ? 0L : 1L);

    /// <summary>The same, as much as each is worth.</summary>
    public QuestCount Sum(DeedType type, Func<Deed, long> getWorth) =>
        new DeedCount(gameStats.Deeds, type, deed => Island is null || deed.Island == Island ? getWorth(deed) : 0L);

    /// <summary>Finished buildings in the park now.</summary>
    public QuestCount Standing<T>(Func<T, bool> fits) where T : Building =>
        new StandingCount(gameStats.Deeds, () => Find<T>().LongCount(building => building.IsActive && fits(building)));

    /// <summary>Animals, or things in their homes, that have come out of their crates.</summary>
    public QuestCount Living<T>(Func<T, bool> fits) where T : HabitatBaseObject => new StandingCount(
        gameStats.Deeds, () => Find<HabitatBuilding>().Sum(home => home.Grid.AllGridObjects.OfType<T>().LongCount(one => one.Revealed && fits(one))));

    private IEnumerable<T> Find<T>() where T : Building => islands.FindBuildings<T>(building => Island is null || building.IslandId == Island);

    /// <summary>That of whom the card shows; a part is named after its machine.</summary>
    private Rarity? GetRarity(Currency currency, CurrencyType type) => type == CurrencyType.Card
        ? properties.HabitatGridObjectPropertiesList.AllCardProperties.FirstOrDefault(card => card.BaseKey == currency.Name)?.Rarity
        : properties.BuildingPropertiesList.GetBuildingProperties(currency.Name.Split('.')[0], allowNull: true)?.BuildingRarity;
}

/// <summary>Words that many kinds of quests use.</summary>
public static class QuestWords
{
    public static readonly QuestText Amount = (_, amount) => Integer(amount);

    public static readonly QuestText Money = (about, amount) => about.Currency!.Value.ToLocalizationInSentence(amount);

    public static readonly QuestText BuildingName = (about, _) => about.Building!.NameInSentence;

    public static readonly QuestText SpeciesName = (about, _) => about.Species!.LocalizedFullName(about.Gender, about.Age);

    /// <summary>As in "adult animals".</summary>
    public static readonly QuestText Animals = (about, amount) =>
        EnumExtensions.AnimalAgeGenderLocalization(about.Gender, about.Age) is { } format ? Format(format, PluralKey("animal", amount)) : PluralKey("animal", amount);

    public static QuestText Says(string key, params QuestText[] words) =>
        (about, amount) => words.Length == 0 ? Key(key) : Format(Key(key), [.. words.Select(word => word(about, amount))]);

    public static QuestText Many(string key) => (_, amount) => PluralKey(key, amount);

    public static QuestText Currency(CurrencyType type) => (_, amount) => type.ToLocalizationInSentence(amount);

    /// <summary>With its rarity, if one is wanted.</summary>
    public static QuestText OfRarity(QuestText word, Rarity? rarity = null) =>
        (about, amount) => (rarity ?? about.Rarity) is { } wanted ? wanted.ToLocalizedString(word(about, amount)) : word(about, amount);
}
