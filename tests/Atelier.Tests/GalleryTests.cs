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
}
