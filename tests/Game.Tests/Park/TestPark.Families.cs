/*
 * Settles a breeding pair of meerkats with a hut and a nursery in a test park. The meadow is
 * opened before they move in, because MoveIn is told no home and has to find one.
 */
namespace Brambleholt.Tests;

public sealed partial class TestPark
{
    public static void Reveal(HabitatBaseObject gridObject)
    {
        gridObject.FinishRevealingObject();
        Assert.True(gridObject.Revealed);
    }

    public void FoundFamily()
    {
        Earn(CurrencyType.Cash, 1_000);
        Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(5));
        Open<HabitatBuilding>("savannaMeadow");
        Reveal(MoveIn("meerkat.adultFemale"));
        Reveal(MoveIn("meerkat.adultMale"));
        PutUpHut();
        Open<BreedingCenterBuilding>("nurseryHouse");
    }

    public void PutUpHut() => Reveal(MoveIn(
        Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopHabitatObject(thing => thing.RequiredForBreeding && thing.FitsBiome(HabitatBiomeType.Savanna))!.FullBaseKey));
}
