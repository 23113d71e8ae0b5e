/*
 * Turns one quest entry of the balance data into an identifier, a type and a subject that the
 * other quest classes read. The constructor that takes a property dictionary hands it to
 * ReadSubject, which begins with a subject that names nothing and narrows it by one nested section
 * after another. The other constructor serves callers who have the three values at hand. Nothing
 * can be set after construction, so one instance can be shared by several readers.
 */
namespace Brambleholt.Quests;

/// <summary>A quest as the balance data describe it: what is to be done, and with what.</summary>
public class QuestProperties
{
    public QuestProperties(IPropertyDictionary properties, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    {
        // Without an "identifier" of its own the entry goes by its key in the balance data.
        Identifier = properties.GetOptionalProperty("identifier", properties.BaseKey);
        QuestType = properties.GetProperty<QuestType>("questType");
        Subject = ReadSubject(properties, buildings, habitatGridObjects);
    }

    /// <summary>
    /// A subject left out becomes Anything, so readers such as QuestFactory.Create can use Subject
    /// without a null check.
    /// </summary>
    public QuestProperties(string identifier, QuestType questType, QuestSubject? subject = null) =>
        (Identifier, QuestType, Subject) = (identifier, questType, subject ?? QuestSubject.Anything);

    /// <summary>Names it in saves and reports.</summary>
    public string Identifier { get; }

    public QuestType QuestType { get; }

    public QuestSubject Subject { get; }

    /// <summary>
    /// Island, Animal, BiomeType, Measurement and IsMaxUpgradeLevel have no section here and keep
    /// their defaults; whoever needs them sets them on a subject made in code.
    /// </summary>
    private static QuestSubject ReadSubject(IPropertyDictionary quest, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    {
        // Anything is shared, but a record's "with" makes a copy, so the shared one stays as it
        // is. A quest without sections gets that very instance.
        var subject = QuestSubject.Anything;
        if (quest.TryGetNestedPropertyDictionary("questBuildingProperties", out var building))
        {
            // Settings that are absent stay null, which Fits takes as "no matter which". A
            // negative upgrade level is raised to 0, which stands for any: -2 becomes 0, 3 stays
            // 3.
            subject = subject with
            {
                Building = buildings.GetBuildingProperties(building.GetOptionalProperty<string?>("buildingName", null), allowNull: true),
                Picture = buildings.GetBuildingProperties(building.GetOptionalProperty<string?>("visualBuildingName", null), allowNull: true),
                BuildingType = building.GetOptionalProperty<BuildingType?>("buildingType", null),
                EffectType = building.GetOptionalProperty<AttractionSpecialEffectType?>("attractionSpecialEffectType", null),
                UpgradeLevel = Math.Max(0, building.GetOptionalProperty("upgradeLevel", 0)),
                DecorationType = building.GetOptionalProperty<DecorationType?>("decorationType", null),
                Rarity = building.GetOptionalProperty<Rarity?>("buildingRarity", null),
                FoodStorageType = building.GetOptionalProperty<FoodStorageType?>("foodStorageType", null),
            };
        }

        if (quest.TryGetNestedPropertyDictionary("questCurrencyProperties", out var currency))
            subject = subject with { Currency = currency.GetProperty<CurrencyType>("currencyType") };
        // QuestFactory.Create reads this flag for a quest in progress and lets as many guests need
        // help as are still missing from its target.
        if (quest.TryGetNestedPropertyDictionary("questGuestWalkerProperties", out var guests))
            subject = subject with { CreatesProblems = guests.GetOptionalProperty("createProblems", false) };
        if (quest.TryGetNestedPropertyDictionary("questGiftCodeProperties", out var code)) subject = subject with { GiftCode = code.GetProperty<string>("giftCode") };
        if (quest.TryGetNestedPropertyDictionary("questVideoRewardProperties", out var film))
            subject = subject with { FilmReward = film.GetProperty<Currency>("currencyReward") };
        if (quest.TryGetNestedPropertyDictionary("questSpeciesProperties", out var species))
        {
            subject = subject with
            {
                Species = habitatGridObjects.GetSpeciesProperties(species.GetOptionalProperty<string?>("speciesName", null)),
                Gender = species.GetOptionalProperty<AnimalGender?>("gender", null),
                Age = species.GetOptionalProperty<AnimalAge?>("age", null),
            };
        }

        if (quest.TryGetNestedPropertyDictionary("questHabitatObjectProperties", out var habitatObject))
        {
            // The type is read as a required value while the name may be missing, so a section can
            // ask for a whole type of object or for a single one of it.
            subject = subject with
            {
                HabitatObject = habitatGridObjects.GetHabitatObjectProperties(habitatObject.GetOptionalProperty<string?>("habitatObjectName", null)),
                HabitatObjectType = habitatObject.GetProperty<HabitatObjectType>("habitatObjectType"),
            };
        }

        return subject;
    }
}
