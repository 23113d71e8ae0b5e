namespace Brambleholt.Presentation;

/// <summary>Some things look different where they stand: snow lies on them, or each landscape builds them in its own way.</summary>
public static class LocalPicture
{
    private const string Snow = "/snow";

    public static string Of(string spriteName, Island? island, GridIndex tile) =>
        island?.IsometricGrid.GetSurfaceType(tile) == SurfaceType.Snow && Sprites.Has(spriteName + Snow) ? spriteName + Snow : spriteName;

    public static string Of(HabitatBaseObject thing, HabitatBuilding home)
    {
        var name = thing.HabitatGridObjectProperties.PictureName;
        var local = $"{name}/{home.BiomeType}";
        if (Sprites.Has(local)) return local;
        return home.BiomeType == HabitatBiomeType.Arctic && Sprites.Has(name + Snow) ? name + Snow : name;
    }
}
