/*
 * Asks a PlacementSurvey what is wrong with the place of a carried building and how many others it
 * would reach. Hold starts the building process for a key and returns the preview with a survey of
 * it; a test moves the preview and asks the same survey again, which answers for the new place.
 * The builder carries one building at a time, so a further Hold ends the one before.
 */
using Brambleholt.Tests.Core;

namespace Brambleholt.Tests.World;

public sealed class PlacementSurveyTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void It_names_the_worst_that_is_wrong_with_a_place()
    {
        Assert.Equal(PlacementProblem.NoPower, Hold("lemonadeStand").Survey.FindProblem());
        // Gives up the stand, so that the windmill can be bought before a new stand is held.
        _park.Island.BuildingBuilder.CancelProcess();
        // It is still being built, but it will reach this place.
        _park.Buy("windmill");
        var (preview, survey) = Hold("lemonadeStand");
        Assert.Equal(PlacementProblem.None, survey.FindProblem());

        preview.MoveTo(_park.Island.Roads[0].Area.Index);
        // The power still reaches or not, but the road under the stand is named first.
        Assert.Equal(PlacementProblem.TilesAreTaken, survey.FindProblem());
        preview.MoveTo(_park.Island.FindBuilding<ProviderBuilding>()!.Area.Index);
        Assert.Equal("Windmill", Localization.Translate(survey.FindObstacle()!));
        // The corner tile belongs to land that isn't bought, and that is named before lesser
        // troubles.
        preview.MoveTo(new GridIndex(0, 0));
        Assert.Equal(PlacementProblem.LandIsLocked, survey.FindProblem());
    }

    [Fact]
    public void An_empty_home_needs_no_keepers_before_there_are_any()
    {
        var home = _park.Game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<HabitatBuildingProperties>().First();
        Assert.Equal(PlacementProblem.None, Hold(home.BaseKey).Survey.FindProblem());
    }

    [Fact]
    public void It_counts_whom_a_windmill_would_help()
    {
        _park.Open<FacilityBuilding>("lemonadeStand");
        var (preview, survey) = Hold("windmill");
        Assert.Equal(1, survey.CountReached());
        preview.MoveTo(new GridIndex(0, 0));
        Assert.Equal(0, survey.CountReached());
        // Null and not 0: a tree has no reach that could be counted, while the windmill at (0,0)
        // reaches nobody.
        Assert.Null(Hold("cherryTree").Survey.CountReached());
    }

    [Fact]
    public void A_coaster_says_whom_it_would_cheer_up()
    {
        _park.Open<PowerGeneratorBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var (preview, survey) = Hold("brambleRacer");
        Assert.True(survey.CountReached() > 0);
        // One tile too far away: a stand with index 20 and size 2 covers 19 to 20, and with a
        // range of 4 the coaster gets index 14 and reaches 18. One step on it reaches 19.
        preview.MoveTo(stand.Area.Index - new GridIndex(stand.Area.Size.U + preview.BuildingProperties.GetRange(level: 0), 0));
        // Whatever else lies in reach is counted in this number, so the test compares the
        // difference of one and not a total.
        var alone = survey.CountReached();
        preview.MoveTo(preview.Area.Index + new GridIndex(1, 0));
        Assert.Equal(alone + 1, survey.CountReached());
    }

    private (BuildingPreview Preview, PlacementSurvey Survey) Hold(string baseKey)
    {
        var builder = _park.Island.BuildingBuilder;
        // A process left over from an earlier Hold has to end before the next one starts.
        builder.CancelProcess();
        builder.StartBuilding(
            new ShopBuildingBuilderRequest(_park.Kind<BuildingProperties>(baseKey), Currency.Invalid, 10, GridObjectObtainSource.ShopPurchase),
            _park.Island.Roads[0].Area.Index, moveCameraToTarget: false);
        return (builder.BuildingPreview!, new PlacementSurvey(_park.Island, builder.BuildingPreview!));
    }
}
