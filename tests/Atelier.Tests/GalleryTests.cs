using Atelier.Baking;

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
    public void A_picture_that_two_people_changed_has_to_be_taken_anew()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllLines(Path.Combine(folder, Gallery.ListName), ["a\tAB\t8\t8\t4\t4\t2", "b\tAB\t8\t8\t4\t4\t2", "a\tCD\t9\t8\t4\t4\t2"]);
        Assert.Equal(["b"], new Gallery(folder).Pictures.Select(static picture => picture.Name));
        Directory.Delete(folder, recursive: true);
    }
}
