/*
 * Checks the animal and shop records read from the game's properties, without opening a park. One
 * test walks through the species and their animals, and others draw baby names, look up first shop
 * offers, price cards and clamp breeding chances. The shared Properties object is built once for a
 * test, and Kinds is a shortcut into it. Each name test makes its own AnimalNames, because that
 * object remembers what it has given.
 */
namespace Brambleholt.Tests.Habitats;

public sealed class RecordsTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    /// <summary>
    /// Field initializers run from top to bottom, so the app is there before the properties are
    /// built.
    /// </summary>
    private readonly Properties _properties = new([]);

    public void Dispose() => _app.Dispose();

    private HabitatGridObjectPropertiesList Kinds => _properties.HabitatGridObjectPropertiesList;

    [Fact]
    public void Every_species_has_a_pair_that_can_be_bought_or_won_and_babies_that_can_be_born()
    {
        Assert.Equal(3, _properties.AnimalsProperties.StarterSpecies.Count);
        Assert.All(Kinds.AllSpeciesProperties, species =>
        {
            Assert.Equal([AnimalGender.Male, AnimalGender.Female], species.Animals.Where(animal => !animal.IsBaby).Select(animal => animal.Gender));
            // Distinct over the two adults must leave one value, so both halves of a pair are
            // obtained in the same way and nobody can get a male without a way to its female.
            Assert.Single(species.Animals.Where(animal => !animal.IsBaby).Select(animal => animal.Availability).Distinct());
            Assert.Equal(2, species.GetBreedingOptions().Count());
            Assert.Contains(species.GetRandomBreedableAnimalProperties(), species.GetBreedingOptions());
            Assert.Equal(species.Animals[0].IsExclusive, species.Animals[^1].IsExclusive);
            Assert.Equal(species.Animals[0].IsExclusive, species.Card.IsExclusive);
            Assert.All(species.Animals, animal => Assert.Equal(species.Card.BaseKey, animal.CardCost.Name));
        });
    }

    [Fact]
    public void A_name_comes_again_when_all_others_were_given_in_the_same_park()
    {
        var (names, others) = (new AnimalNames(_properties.AnimalsProperties), new AnimalNames(_properties.AnimalsProperties));
        var many = _properties.AnimalsProperties.FemaleNames.Count;
        // As many draws as there are female names must give that many different ones; one repeat
        // would make the set smaller than the count.
        var given = Enumerable.Range(0, many).Select(_ => names.Draw(AnimalGender.Female)).ToHashSet();
        Assert.Equal(many, given.Count);
        // The second AnimalNames has its own memory, so names that the first one has used up still
        // turn up there.
        Assert.Contains(Enumerable.Range(0, many).Select(_ => others.Draw(AnimalGender.Female)), given.Contains);
    }

    [Fact]
    public void No_newborn_is_called_like_a_baby_that_is_there_already_however_many_animals_a_park_has()
    {
        var names = new AnimalNames(_properties.AnimalsProperties);
        var babies = _properties.AnimalsProperties.FemaleNames.Take(8).ToArray();
        foreach (var baby in babies) names.TellGiven(baby, isBaby: true);
        // Each name now counts as given to a grown animal, so a draw has to repeat one. The 12
        // draws must still avoid the 8 names that babies bear.
        foreach (var name in _properties.AnimalsProperties.FemaleNames) names.TellGiven(name, isBaby: false);
        Assert.DoesNotContain(Enumerable.Range(0, 12).Select(_ => names.Draw(AnimalGender.Female)), babies.Contains);
    }

    [Fact]
    public void The_shop_begins_with_what_the_lowest_level_brings()
    {
        // The filter leaves out what unlocks at level 1, so the answer is the first forest animal
        // that has to be waited for.
        Assert.Equal("hedgehog", Kinds.GetFirstShopAnimal(animal => animal.BiomeType == HabitatBiomeType.Forest && animal.FirstUnlockLevel > 1)?.SpeciesProperties.FullBaseKey);
        Assert.Equal("harbourSeal", Kinds.GetFirstShopAnimalForBiomeType(HabitatBiomeType.SeaLife)?.SpeciesProperties.FullBaseKey);
        Assert.Null(Kinds.GetFirstShopAnimalForBiomeType(HabitatBiomeType.Any));
        Assert.Equal("woodenShed", Kinds.GetFirstShopHabitatObject(hut => hut.RequiredForBreeding)?.FullBaseKey);
    }

    [Fact]
    public void Cards_are_bought_and_sold()
    {
        var card = Kinds.GetSpeciesProperties("zebra")!.Card;
        Assert.Equal(card.PurchaseCosts[0].Value * 10, card.GetPurchaseCost(10, CurrencyType.Cash).Value);
        Assert.False(card.GetPurchaseCost(1, CurrencyType.Soap).IsValid);
        Assert.Equal("Zebra cards", Localization.Translate(card.GetLocalizedName(2)));
        Assert.Equal(CurrencyType.Card, card.CreateCurrency(3).ToCurrencyType());
    }

    /// <summary>
    /// The base chance is 0.5 and the bonus is added to it: 0 gives 0.5 and 0.2 gives 0.7. With 0.9
    /// the sum would be 1.4, and the result stops at 0.8.
    /// </summary>
    [Theory]
    [InlineData(0f, 0.5f)]
    [InlineData(0.2f, 0.7f)]
    [InlineData(0.9f, 0.8f)]
    public void Failures_better_the_chances_up_to_a_point(float bonus, float chance) =>
        Assert.Equal(chance, Kinds.GetSpeciesProperties("zebra")!.SpeciesBreedingOptions[0].ClampBreedingChance(bonus), 3);
}
