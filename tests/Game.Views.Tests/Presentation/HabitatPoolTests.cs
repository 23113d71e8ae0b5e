/*
 * Checks where a habitat's water lies, how deep it is and whom it keeps out. FindPlace is asked
 * directly for a place on the grid, while Fill makes a pool over the same painted area for the
 * questions about movement, depth and swimming. Animals are put on exact tiles by Place, and after
 * a later move Settle lets the pool take up the new positions. Swimmers turn the rules round: a
 * dolphin whose figure needs water gets a lagoon and is kept off the land.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class HabitatPoolTests : IDisposable
{
    /// <summary>
    /// Index first, then size. The area reaches back from its index: 4, 4 with size 2 covers tiles
    /// 3 and 4 on both axes, which is why (3, 3) is wet below and (2, 3) is dry.
    /// </summary>
    private static readonly GridArea Painted = new(4, 4, 2, 2);

    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData("savannaMeadow", "meerkat.adultMale", true)]
    [InlineData("savannaMeadow", "oldTyre", true)]
    [InlineData("seaCove", "penguin.adultMale", false)]
    [InlineData("seaCove", "seaTurtle.adultMale", false)]
    [InlineData("seaCove", "oldTyre", true)]
    public void Water_gives_way_to_all_who_do_not_swim(string home, string inhabitant, bool givesWay)
    {
        var habitat = Open(home);
        Assert.Equal(Painted, HabitatPool.FindPlace(habitat.Grid, Painted));
        var placed = Place(habitat, inhabitant, new GridIndex(4, 3));
        var water = HabitatPool.FindPlace(habitat.Grid, Painted)!.Value;
        Assert.Equal(givesWay, water != Painted);
        Assert.Equal(Painted.Size, water.Size);
        if (givesWay) Assert.False(water.IsOverlapping(placed.Area));
    }

    [Fact]
    public void Where_little_is_free_the_water_is_small_and_at_last_it_is_gone()
    {
        var habitat = Open("savannaMeadow");
        // Tiles 1 to 5 on both axes. With all but (2, 3) taken the water shrinks to that one tile,
        // and once it is filled too the answer is null, though tiles in row and column 0 were not
        // filled here.
        var inside = new GridArea(5, 5, 5, 5).Indices.ToArray();
        foreach (var tile in inside)
            if (tile != new GridIndex(2, 3) && habitat.Grid.FindGridObject(tile) is null) Place(habitat, "tallGrass", tile);
        Assert.Equal(new GridArea(2, 3, 1, 1), HabitatPool.FindPlace(habitat.Grid, Painted));
        Place(habitat, "tallGrass", new GridIndex(2, 3));
        Assert.Null(HabitatPool.FindPlace(habitat.Grid, Painted));
    }

    [Fact]
    public void The_water_lies_where_it_is_painted_and_keeps_strollers_away()
    {
        var habitat = Open("savannaMeadow");
        var (pool, water) = Fill(habitat);
        Assert.Equal(Vector3.Zero, water.LocalPosition);

        var meerkat = (Animal)Place(habitat, "meerkat.adultMale", new GridIndex(0, 5));
        Assert.True(pool.KeepsAway(meerkat, new GridArea(3, 3, 1, 1)));
        Assert.False(pool.KeepsAway(meerkat, new GridArea(2, 3, 1, 1)));
        // Tile (3, 3) is under water. The pool has to be settled after the move; then it lies
        // elsewhere, and the meerkat's own tile is dry.
        habitat.MoveHabitatObject(meerkat, new GridIndex(3, 3));
        Assert.True(pool.Settle());
        Assert.False(pool.KeepsAway(meerkat, meerkat.Area));
        Assert.NotEqual(Vector3.Zero, water.LocalPosition);
    }

    [Fact]
    public void Who_is_shut_in_wades_through_the_water_and_comes_out_of_it()
    {
        var habitat = Open("savannaMeadow");
        var (pool, _) = Fill(habitat);
        var strolls = new HabitatStrolls(habitat, _park.Island.HabitatGridObjectBuilder, pool);
        var meerkat = Place(habitat, "meerkat.adultMale", new GridIndex(5, 4));
        Place(habitat, "tallGrass", new GridIndex(5, 3));
        Place(habitat, "tallGrass", new GridIndex(5, 5));
        // The grass shuts two sides and the water begins at U 4. The first stroll is taken in any
        // case, because the meerkat starts dry on (5, 4) and the loop would otherwise end before
        // it moved.
        for (var i = 0; i < 10 && (i == 0 || pool.KeepsAway((Animal)meerkat, habitat.ToLocalArea(strolls.GetPlace(meerkat)))); i++)
            Assert.True(strolls.TryLeave(meerkat, out _, out _));
        Assert.False(pool.KeepsAway((Animal)meerkat, habitat.ToLocalArea(strolls.GetPlace(meerkat))));
        Assert.NotEqual(meerkat.Area, habitat.ToLocalArea(strolls.GetPlace(meerkat)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_water_is_deepest_in_its_middle(bool isHomeFlipped)
    {
        var habitat = Open("savannaMeadow");
        habitat.Flip(isHomeFlipped);
        var (pool, _) = Fill(habitat);
        var middle = habitat.ToIslandArea(Painted).Center;
        // Eleven points from the middle to a corner: the area is 2 by 2, so step 10 adds 1 on both
        // axes and reaches its edge, where the depth is 0. Every whole depth between must turn up
        // on the way.
        int[] depths = [.. Enumerable.Range(0, 11).Select(step => pool.GetDepth(middle + new GridPoint(step * 0.1f, step * 0.1f)))];
        Assert.Equal(Figure.DeepestWater, depths[0]);
        Assert.Equal(0, depths[^1]);
        Assert.Equal(depths.OrderDescending(), depths);
        Assert.Equal(Figure.DeepestWater + 1, depths.Distinct().Count());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_only_swims_has_a_lagoon_and_stays_in_it(bool isHomeFlipped)
    {
        var habitat = Open("seaCove");
        habitat.Flip(isHomeFlipped);
        // The figure is registered under the dolphin's picture name; its NeedsWater is what makes
        // the lagoon 5 by 5 instead of the painted 2 by 2.
        Figures.Add(_park.Game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties("dolphin.adultMale")!.PictureName, new Fish());
        var dolphin = (Animal)Place(habitat, "dolphin.adultMale", new GridIndex(2, 2));
        var (pool, _) = Fill(habitat);
        Assert.Equal(new GridArea(5, 5, 5, 5), HabitatPool.FindPlace(habitat.Grid, Painted));
        Place(habitat, "rubberBall", new GridIndex(3, 4));
        Assert.Equal(new GridArea(5, 5, 5, 5), HabitatPool.FindPlace(habitat.Grid, Painted));
        Place(habitat, "flatStone", new GridIndex(1, 4));
        Assert.Equal(new GridArea(5, 5, 5, 5), HabitatPool.FindPlace(habitat.Grid, Painted));
        Assert.False(pool.KeepsAway(dolphin, new GridArea(3, 3, 1, 1)));
        Assert.True(pool.KeepsAway(dolphin, new GridArea(0, 3, 1, 1)));

        var (inWater, atShore, onLand) = (Middle(3, 3), Middle(1, 2), Middle(0, 0));
        Assert.Equal(inWater, pool.GetSwimmingPlace(inWater));
        Assert.InRange(pool.GetSwimmingPlace(atShore).DistanceTo(atShore), 0.1f, 1f);
        Assert.All([atShore, onLand], place => Assert.Equal(Figure.DeepestWater, pool.GetDepth(pool.GetSwimmingPlace(place))));

        GridPoint Middle(int u, int v) => habitat.ToIslandArea(new GridArea(u, v, 1, 1)).Center;
    }

    /// <summary>With its middle one tile down and one to the right of the habitat's own.</summary>
    private static (HabitatPool Pool, Node Water) Fill(HabitatBuilding habitat)
    {
        // The pivot sits 50 of the 60 units above the middle, so the picture hangs 50 below its
        // node. By the tile projection, where a tile is 100 wide and 50 high, that is one step
        // along U and one along V.
        var water = new SpriteView { Sprite = new Sprite("water", new Vector2(142f, 60f), new NoArt()) { Pivot = new Vector2(0.5f, 0.5f + 50f / 60f) } };
        var layers = new GridObjectRendererGroup(
            new Node("Layers", water), new GridObjectRenderer(new SpriteView()), new GridObjectRenderer(water) { AnimatedSprite = new AnimatedSprite { SpriteRenderer = water } });
        return (HabitatPool.Create(habitat, layers)!, water.Node);
    }

    private HabitatBuilding Open(string key)
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        return _park.Open<HabitatBuilding>(key);
    }

    private HabitatBaseObject Place(HabitatBuilding habitat, string key, GridIndex tile)
    {
        // MoveIn is given no tile, so the wanted one is set afterwards.
        var placed = _park.MoveIn(key, habitat);
        placed.FinishRevealingObject();
        habitat.MoveHabitatObject(placed, tile);
        return placed;
    }

    private sealed class Fish : Figure
    {
        public override IReadOnlyList<FigureClip> Clips => [];

        public override bool IsReady => false;

        public override Rect Bounds => default;

        public override bool NeedsWater => true;

        public override Sprite GetFrame(FigureClip clip, int frame, int turn, int depth) => throw new NotSupportedException();
    }

    private sealed class NoArt : SpriteArt
    {
        public override PixelImage Paint(float scale) => PixelImage.Blank(1, 1);
    }
}
