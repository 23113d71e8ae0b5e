/*
 * Builds the node for a grid tile: picture layers first, then the view that fits the tile's type
 * with the modules it needs, then a touch shape where none was made along the way. Create returns
 * the view without initializing it, which is left to the caller. The small helpers inside Create
 * add components to the node as they make them, so they can stand right in the view's initializer.
 * The touch shapes are the tiles' outline drawn upwards, and can be asked for from outside too.
 */
namespace Brambleholt.Presentation;

/// <summary>Makes the view for anything that stands on the island; a new kind adds its line.</summary>
public static class GridTileViewTemplates
{
    /// <summary>How much of the picture's height can be touched: its corners are empty.</summary>
    private const float TouchedHeight = 0.82f;

    /// <summary>Without water one flower looks like another.</summary>
    private const string WitheredFlowers = "building/witheredBed";

    /// <summary>
    /// Share of the way down. From 900 the chest reaches the ground at 0.6 of the time, springs
    /// back to 0.88 of the way, which is 108 up, and settles at the end.
    /// </summary>
    private static readonly Curve Fall = new(new CurveKey(0f, 0f, 0f, 0.2f), new CurveKey(0.6f, 1f, 2.4f, -1.2f), new CurveKey(0.8f, 0.88f), new CurveKey(1f, 1f));

    /// <summary>
    /// Two hops in one. With 26 units and half a second, the first is at its top after 0.15 seconds
    /// and down after 0.3, and the second reaches 10.4 after 0.4.
    /// </summary>
    private static readonly Curve Hops = new(
        new CurveKey(0f, 0f, 0f, 6f), new CurveKey(0.3f, 1f), new CurveKey(0.6f, 0f, -6f, 4f), new CurveKey(0.8f, 0.4f), new CurveKey(1f, 0f, -4f, 0f));

    /// <summary>The picture of a kind: buildings and scenery have their own names.</summary>
    public static string GetSpriteName(GridTileProperties properties) =>
        properties is SceneryProperties ? $"scenery/{properties.BaseKey}" : $"building/{properties.BaseKey}";

    public static GridTileView Create(GridTile tile, Node parent)
    {
        var node = new Node(tile.BaseKey) { Layer = IslandInput.GridObjectsLayer };
        // Everything below works on these layers: the painters and followers change them, and most
        // views take them as their renderer group.
        var layers = TileLayers.Build(node, LocalPicture.Of(GetSpriteName(tile.Properties), tile.Island, tile.Area.Index), tile.Area.Size);
        // Special decorations are left out: their view is handed two pictures below, the usual one
        // and the withered one.
        if (tile is Building and not SpecialDecorationBuilding) LocalPicture.Follow(layers, tile, GetSpriteName(tile.Properties));
        if (tile is ZooEntrancePlazaBuilding or ZooEntranceBuilding or ZooEntranceExtensionBuilding) IslandColors.Paint(layers, tile.IslandId);
        if (tile is ZooEntranceBuilding or ZooEntranceExtensionBuilding) EntrancePictures.Follow(layers, tile);
        if (tile.BaseKey == SundialShadow.Sundial) SundialShadow.Follow(layers);
        // Read after the layers are built, so the sprites taken from it below as the usual ones
        // are those chosen for this island and tile.
        var picture = layers.MainRenderer.SpriteRenderer;
        // The first arm that fits wins, so a derived kind must stand above its base. Building
        // catches the buildings not named before it, and the last arm everything else, plazas of
        // other types included. A kind without its own arm therefore raises no error, but gets one
        // of these two views.
        GridTileView view = tile switch
        {
            FacilityBuilding => new FacilityBuildingView
            {
                Parts = AddParts(),
                ProfitBuildingModuleView = node.Add<ProfitBuildingModuleView>(),
                UpgradeBuildingModuleView = node.Add<UpgradeBuildingModuleView>(),
                PowerBuildingModuleView = node.Add<PowerBuildingModuleView>(),
            },
            AttractionBuilding => new AttractionBuildingView
            {
                Parts = AddParts(),
                ProfitBuildingModuleView = node.Add<ProfitBuildingModuleView>(),
                UpgradeBuildingModuleView = node.Add<UpgradeBuildingModuleView>(),
                PowerBuildingModuleView = node.Add<PowerBuildingModuleView>(),
            },
            RollerCoasterBuilding => new RollerCoasterBuildingView
            {
                Parts = AddParts(),
                UpgradeBuildingModuleView = node.Add<UpgradeBuildingModuleView>(),
                PowerBuildingModuleView = node.Add<PowerBuildingModuleView>(),
                RangeBuildingModuleView = node.Add<BoostGenerationBuildingModuleView>(),
            },
            HabitatBuilding => new HabitatBuildingView
            {
                Parts = AddParts(),
                ProfitBuildingModuleView = node.Add<ProfitBuildingModuleView>(),
                ZookeepersBuildingModuleView = node.Add<ZookeepersBuildingModuleView>(),
                HabitatGridColorManager = node.Add<HabitatGridColorManager>(),
                Contents = node.Add<HabitatContentsView>(),
                Feeding = node.Add<HabitatFeedingView>(),
            },
            TrashCanBuilding => new TrashCanBuildingView
            {
                Parts = AddParts(),
                UpgradeBuildingModuleView = node.Add<UpgradeBuildingModuleView>(),
                RangeBuildingModuleView = node.Add<TrashCollectorBuildingModuleView>(),
            },
            OrderCenterBuilding => new OrderCenterBuildingView
            {
                Parts = AddParts(),
                UpgradeBuildingModuleView = node.Add<UpgradeBuildingModuleView>(),
                PowerBuildingModuleView = node.Add<PowerBuildingModuleView>(),
            },
            ResearchBuilding => new ResearchBuildingView { Parts = AddParts() },
            BoostLaboratoryBuilding => new BoostLaboratoryBuildingView { Parts = AddParts() },
            UpgradableBuilding => new SpecialFacilityBuildingView
            {
                Parts = AddParts(),
                UpgradeBuildingModuleView = node.Add<UpgradeBuildingModuleView>(),
                RangeBuildingModuleView = tile is PowerGeneratorBuilding ? node.Add<PowerGenerationBuildingModuleView>() : node.Add<ZookeeperProvisionBuildingModuleView>(),
            },
            BreedingCenterBuilding => new BreedingCenterBuildingView { Parts = AddParts() },
            SpecialDecorationBuilding => new SpecialDecorationBuildingView
            {
                Parts = AddParts(),
                DefaultSprite = picture.Sprite!,
                DeterioratedSprite = Sprites.Get(LocalPicture.Of(WitheredFlowers, tile.Island, tile.Area.Index)),
            },
            MovieTheaterBuilding => new MovieTheaterBuildingView { Parts = AddParts() },
            ParkOfficeBuilding => new ParkOfficeBuildingView { Parts = AddParts() },
            Building => new DecorationBuildingView { Parts = AddParts() },
            ZooEntranceBuilding => new ZooEntranceBuildingView
            {
                RendererGroup = layers,
                PlingManager = AddPlings(),
                ProfitBuildingModuleView = node.Add<ZooEntranceProfitBuildingModuleView>(),
            },
            ZooEntrancePlazaBuilding { Properties.Type: EntrancePlazaBuildingProperties.GiftShop } => new GiftShopBuildingView { RendererGroup = layers },
            ZooEntrancePlazaBuilding { Properties.Type: EntrancePlazaBuildingProperties.VisitorCenter } => new VisitorCenterBuildingView { RendererGroup = layers },
            ZooEntrancePlazaBuilding { Properties.Type: EntrancePlazaBuildingProperties.Harbour } => new HarbourBuildingView { RendererGroup = layers },
            ZooEntrancePlazaBuilding { Properties.Type: EntrancePlazaBuildingProperties.FestivalTerrain } => new FestivalTerrainBuildingView
            {
                RendererGroup = layers,
                Looks = AddFestivalLooks(layers, tile),
            },
            ExpansionSign => new ExpansionSignView
            {
                RendererGroup = layers, GridTileIconManager = AddIcons(), UsualSprite = picture.Sprite!, SaleSprite = Sprites.Get($"{GetSpriteName(tile.Properties)}/sale"),
            },
            ExpansionChest => new ExpansionChestView
            {
                RendererGroup = layers,
                GridTileIconManager = AddIcons(),
                EnterTweener = With(new Tweener
                {
                    Tracks = [new TransformLocalPositionYTweenerTrack { Component = layers.Node, From = 900f, To = 0f, Duration = 0.9f, Curve = Fall }],
                }),
                HopTweener = With(new Tweener
                {
                    Tracks = [new TransformLocalPositionYTweenerTrack { Component = layers.Node, From = 0f, To = 26f, Duration = 0.5f, Curve = Hops }],
                }),
                ExitTweener = With(new Tweener
                {
                    Tracks = [new TransformScaleTweenerTrack { Component = layers.Node, From = Vector3.One, To = Vector3.Zero, Duration = 0.25f }],
                }),
            },
            Scenery => new SceneryView { RendererGroup = Strew(layers, tile.Area.Index) },
            _ => new ZooEntrancePlazaBuildingView { RendererGroup = layers },
        };
        // Buildings have got their shape from AddParts and would have two. Scenery gets none here.
        if (view is not (BuildingView or SceneryView)) AddCollider(node, tile.Area.Size, picture);
        // The view joins the node after its modules and tweeners, and the node joins the parent
        // last, when it is complete.
        node.Add(view);
        parent.Add(node);
        return view;

        // Not just a bundle: each call adds an underlay, plings, icons and a shape to the node, so
        // a tile may use it only once.
        BuildingParts AddParts() => new(
            layers,
            BuildingUnderlay.Template.New(node),
            AddPlings(),
            AddIcons(),
            AddCollider(node, tile.Area.Size, picture, tile is RideBuilding ? null : layers));

        PlingManager AddPlings() => With(new SpriteRendererPlingManager { Renderer = picture });

        GridTileIconManager AddIcons() => With(new GridTileIconManager { StandsStill = true });

        // Adds the component to the node and hands it back, so that it can be made and assigned in
        // one expression.
        T With<T>(T component) where T : Component
        {
            node.Add(component);
            return component;
        }
    }

    /// <summary>The other pictures hang with the first one's layers, and are treated like them.</summary>
    private static Dictionary<FestivalTerrainState, IReadOnlyList<Node>> AddFestivalLooks(GridObjectRendererGroup party, GridTile tile)
    {
        // The party's sprites are listed one by one instead of by their common node, because the
        // other looks hang under that node and would vanish with it. The list is filled before
        // they join ChildRenderers below, so it holds none of theirs.
        var looks = new Dictionary<FestivalTerrainState, IReadOnlyList<Node>>
        {
            [FestivalTerrainState.Party] = [party.MainRenderer.SpriteRenderer.Node, .. party.ChildRenderers.Select(static layer => layer.SpriteRenderer.Node)],
        };
        foreach (var state in (FestivalTerrainState[])[FestivalTerrainState.Asleep, FestivalTerrainState.Decked])
        {
            // The picture's name ends in the state's name in small letters, such as "/asleep", so
            // renaming a state means renaming its picture.
            var look = TileLayers.Build(party.Node, $"{GetSpriteName(tile.Properties)}/{state.ToString().ToLowerInvariant()}", tile.Area.Size);
            // Create has painted only the party's layers; these are made later and need their own
            // coat.
            IslandColors.Paint(look, tile.IslandId);
            // As children of the party's group they are reached by what is done to the whole
            // group, such as hiding or colouring.
            party.ChildRenderers.AddRange([look.MainRenderer, .. look.ChildRenderers]);
            // One node is enough here, as each of these looks has a node of its own with nothing
            // foreign under it.
            looks[state] = [look.Node];
        }

        return looks;
    }

    /// <summary>What nobody has planted doesn't stand in rows. It moves more to the sides, so that nothing comes before what is drawn later.</summary>
    private static GridObjectRendererGroup Strew(GridObjectRendererGroup layers, GridIndex tile)
    {
        // The shift is worked out from the tile's index, not drawn at random. Noise of 1 moves it
        // 0.35 of an element's width to the right and noise of 0 as far to the left; up and down
        // it is 0.2 of the height. Swapping U and V and adding 500 gives the second axis its own
        // noise: without the 500, a tile such as (3, 3) would use one value for both.
        layers.Node.LocalPosition = new Vector3(
            (LatticeNoise.At(tile.U, tile.V) - 0.5f) * 0.7f * GridGeometry.ElementSize.X, (LatticeNoise.At(tile.V, tile.U + 500) - 0.5f) * 0.4f * GridGeometry.ElementSize.Y, 0f);
        return layers;
    }

    /// <param name="layers">Where they let see through, what stands behind can be touched. Rides are whole: much of them moves.</param>
    public static PolygonShape AddCollider(Node node, GridSize size, SpriteView picture, GridObjectRendererGroup? layers = null) =>
        AddCollider(node, size, picture, picture.Sprite!.Size.Y * (1f - picture.Sprite.Pivot.Y) * TouchedHeight, layers);

    /// <summary>The tiles that it stands on, drawn up to its height.</summary>
    /// <param name="height">Above the middle of the tiles.</param>
    public static PolygonShape AddCollider(Node node, GridSize size, Drawn picture, float height, GridObjectRendererGroup? layers = null)
    {
        // Together with zero, the lowest corner, these are the four corners of the ground that the
        // thing stands on.
        var (left, right, far) = (Corner(size.U, 0), Corner(0, size.V), Corner(size.U, size.V));
        // How far the shape rises above the far corner. A sprite 200 high with its pivot at 0.25
        // has 150 above the pivot, and 0.82 of that gives a height of 123; with the far corner at
        // 100 and the picture at 0, the shape rises by 23. A lower picture gives 0, so the whole
        // ground can still be touched.
        var up = new Vector2(0f, Math.Max(0f, picture.Node.LocalPosition.Y + height - far.Y));
        // Never added to the node: it only answers whether a point lies on the tiles.
        var ground = new PolygonShape { Paths = [[Vector2.Zero, right, far, left]] };
        // With layers, a point counts where they are seen or where it falls on the ground tiles,
        // so gaps in the picture above the ground let touches through. Dividing by TouchedHeight
        // brings back the picture's full height for the silhouette, 150 in the example above; a
        // caller that passes its own height gets the same division. Without layers there is
        // neither silhouette nor sight test, and the outline alone decides.
        var shape = new PolygonShape
        {
            DrawnWith = picture,
            // A round roof rises beyond its corners.
            Silhouette = layers is null ? default : Rect.FromEdges(left.X, 0f, right.X, picture.Node.LocalPosition.Y + height / TouchedHeight),
            Paths = [[Vector2.Zero, right, right + up, far + up, left + up, left]],
            Sight = layers is null
                ? null
                : point => layers.IsSeenAt(point)
                    || node.TryToLocal(new Vector3(point, node.Position.Z), out var local)
                        && ground.ContainsLocal(new Vector2(local.X, local.Y)),
        };
        node.Add(shape);
        return shape;
    }

    /// <summary>So many tiles back from the lowest corner.</summary>
    private static Vector2 Corner(int u, int v)
    {
        // Negated because the tiles are counted away from the lowest corner, which is the node's
        // own place.
        var place = GridGeometry.ToOffset(new GridPoint(-u, -v));
        return new Vector2(place.X, place.Y);
    }
}
