/*
 * Checks the stored pictures in the art folder against the models and the game's own lists.
 * Gallery compares the folder with the models when asked, and Register makes its pictures known to
 * Sprites, so it has to come before a test looks one up by name. The last test uses a folder of
 * its own with a list written by hand.
 */
using Atelier.Baking;
using Atelier.Models;
using Brambleholt.Core;
using Brambleholt.Presentation;
using Brambleholt.World;

namespace Atelier.Tests;

public class GalleryTests
{
    [Fact]
    public void Every_stored_picture_shows_its_model_as_it_is()
    {
        var gallery = new Gallery(Path.Combine(Resources.Folder, "art"));
        Assert.True(gallery.OutOfDate.Count == 0, $"Run ./atelier bake: {string.Join(", ", gallery.OutOfDate)}");
        Assert.Empty(gallery.Orphans);
    }

    [Fact]
    public void Whatever_is_built_has_a_yard_of_its_size()
    {
        new Gallery(Path.Combine(Resources.Folder, "art")).Register();
        // A building of 2 by 3 needs "yard/2x3/still" or, failing that, "yard/2x3".
        Assert.All(new Properties([]).BuildingPropertiesList.AllBuildingProperties, static kind => Assert.True(
            Sprites.Has($"yard/{kind.Size.U}x{kind.Size.V}/still") || Sprites.Has($"yard/{kind.Size.U}x{kind.Size.V}"),
            kind.BaseKey));
    }

    [Fact]
    public void Whatever_stands_mirrored_on_an_island_has_pictures_for_it_lit_from_the_usual_side()
    {
        new Gallery(Path.Combine(Resources.Folder, "art")).Register();
        var properties = new Properties([]);
        var buildings = properties.BuildingPropertiesList;
        string[] turned =
        [
            .. buildings.AllBuildingProperties.Where(static building => building.CanMirror).Select(GridTileViewTemplates.GetSpriteName),
            .. buildings.AllSceneryProperties.Where(scenery => scenery.CanMirror).Select(GridTileViewTemplates.GetSpriteName),
            .. IslandSetups.Load().SelectMany(island => island.SpecialBuildings).Where(special => special.Flipped)
                .Select(special => GridTileViewTemplates.GetSpriteName(buildings.GetGridTileProperties(special.BaseKey)!)),
            .. properties.HabitatGridObjectPropertiesList.AllHabitatObjectProperties.Select(thing => thing.PictureName),
        ];
        // One name that must be there shows that the lists were really read; the check below would
        // pass on an empty array.
        Assert.Contains("building/entranceExtension", turned);
        Assert.All(turned, static name =>
        {
            Assert.NotNull((Sprites.Find($"{name}/still") ?? Sprites.Get(name)).Mirrored);
            Assert.NotNull(Sprites.Get($"{name}#shadow").Mirrored);
            // Moving pictures are optional, and the fourth stands for the rest. Models with a pool
            // are exempt.
            if (Sprites.Find($"{name}/moving#3") is { } moving && !Catalogue.HasPool(name)) Assert.NotNull(moving.Mirrored);
        });
    }

    [Fact]
    public void A_picture_that_two_people_changed_has_to_be_taken_anew()
    {
        using var folder = new TestFolder();
        // The name "a" stands there twice with different contents, as after a merge. Neither line
        // can be believed, so both are dropped and only "b" is left.
        File.WriteAllLines(folder[Gallery.ListName], ["a\tAB\t8\t8\t4\t4\t2", "b\tAB\t8\t8\t4\t4\t2", "a\tCD\t9\t8\t4\t4\t2"]);
        Assert.Equal(["b"], new Gallery(folder.Path).Pictures.Select(static picture => picture.Name));
    }
}
