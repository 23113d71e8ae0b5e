namespace Brambleholt.Presentation;

/// <summary>Some things look different where they stand: snow lies on them, or each landscape builds them in its own way.</summary>
public static class LocalPicture
{
    private const string Snow = "/snow";

    public static string Of(string spriteName, Island? island, GridIndex tile) =>
        island?.IsometricGrid.GetSurfaceType(tile) == SurfaceType.Snow && Sprites.Has(spriteName + Snow) ? spriteName + Snow : spriteName;

    /// <summary>What is carried out of the snow leaves it behind.</summary>
    public static void Follow(GridObjectRendererGroup layers, GridTile tile, string spriteName)
    {
        if (!Sprites.Has(spriteName + Snow)) return;
        tile.MovedEvent += OnMoved;
        layers.Node.Add(new UntilGone(() => tile.MovedEvent -= OnMoved));

        void OnMoved(IGridObject moved, GridArea from) => TileLayers.Change(layers, Of(spriteName, tile.Island, tile.Area.Index));
    }

    public static string Of(HabitatBaseObject thing, HabitatBuilding home) => Of(thing.HabitatGridObjectProperties, home.BiomeType);

    /// <summary>As it will look where it is going to stand; once all homes have theirs, as in any of them.</summary>
    public static string Of(HabitatGridObjectProperties thing, Island? island) =>
        thing is HabitatObjectProperties
        && (island?.HabitatGridObjectBuilder.FindHome(thing, IslandCameraOperatorView.ViewedIndex)
            ?? island?.FindBuilding<HabitatBuilding>(home => thing.FitsBiome(home.BiomeType))) is { } home
            ? Of(thing, home.BiomeType)
            : thing.PictureName;

    public static string Of(HabitatGridObjectProperties thing, HabitatBiomeType landscape)
    {
        var name = thing.PictureName;
        var local = $"{name}/{landscape}";
        if (Sprites.Has(local)) return local;
        return landscape == HabitatBiomeType.Arctic && Sprites.Has(name + Snow) ? name + Snow : name;
    }
}
