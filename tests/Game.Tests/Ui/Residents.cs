/*
 * Gives tests an animal living in a park by running the island's habitat builder from start to
 * finish, with an empty price and a building time of zero.
 */
using Brambleholt.Tests.Core;

namespace Brambleholt.Tests.Ui;

internal static class Residents
{
    /// <summary>Leads an animal to its home, for nothing. It arrives in its crate.</summary>
    public static HabitatBaseObject MoveIn(TestPark park, string animal)
    {
        var builder = park.Island.HabitatGridObjectBuilder;
        HabitatBaseObject? resident = null;
        builder.StartBuilding(
            new ShopHabitatObjectBuilderRequest(
                park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties(animal)!, Currencies.Empty, 0.0, GridObjectObtainSource.ShopPurchase),
            GridIndex.Invalid,
            moveCameraToTarget: false);
        // The builder hands over the new object through this callback, which has to run before
        // FinishProcess returns, or the result would be null.
        builder.FinishProcess(gridObject => resident = gridObject);
        return resident!;
    }
}
