/*
 * Checks that Skyline places rectangles on a square page without overlaps and with little waste.
 * One test offers random sizes until fifty have been refused and marks each placed one in a grid;
 * the other tries pictures as large as the page and larger.
 */
using Engine.Host.Drawing;

namespace Brambleholt.Tests;

public sealed class SkylineTests
{
    private const int Size = 512;

    [Theory]
    [InlineData(10, 90, 18, 24, 0.85f)]
    [InlineData(8, 160, 8, 160, 0.75f)]
    [InlineData(60, 200, 60, 200, 0.6f)]
    public void Pictures_of_all_sizes_fill_a_page_and_never_overlap(int narrowest, int widest, int lowest, int highest, float filled)
    {
        // The fixed seed gives the same sizes in each run, so the expected share doesn't depend on
        // luck.
        var random = new Random(5);
        var room = new Skyline(Size);
        // The second round uses the same page after Clear, with an empty grid: anything left over
        // from the first would lower its share.
        for (var round = 0; round < 2; round++)
        {
            var taken = new bool[Size, Size];
            var (area, refused) = (0, 0);
            // Refusals are counted in all, not in a row, since a smaller picture may still fit
            // after a larger one was refused.
            while (refused < 50)
            {
                var (width, height) = (random.Next(narrowest, widest), random.Next(lowest, highest));
                if (!room.TryPlace(width, height, out var x, out var y))
                {
                    refused++;
                    continue;
                }

                area += width * height;
                for (var row = y; row < y + height; row++)
                {
                    for (var column = x; column < x + width; column++)
                    {
                        // A place outside the page fails too, because the index would then lie
                        // beyond the grid.
                        Assert.False(taken[column, row]);
                        taken[column, row] = true;
                    }
                }
            }

            // With 0.85 at least 222,823 of the page's 262,144 pixels have to be covered.
            Assert.InRange(area, filled * Size * Size, Size * Size);
            room.Clear();
        }
    }

    [Fact]
    public void A_picture_as_large_as_the_page_fits_and_leaves_no_room()
    {
        var room = new Skyline(Size);
        Assert.False(room.TryPlace(Size + 1, 1, out _, out _));
        Assert.True(room.TryPlace(Size, Size, out var x, out var y));
        Assert.Equal((0, 0), (x, y));
        Assert.False(room.TryPlace(1, 1, out _, out _));
    }
}
