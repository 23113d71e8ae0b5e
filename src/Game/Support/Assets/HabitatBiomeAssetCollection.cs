namespace Brambleholt.Support;

/// <summary>The badge of each kind of land that animals live on.</summary>
public static class HabitatBiomeAssetCollection
{
    public static Sprite GetIcon(HabitatBiomeType type) => Sprites.Get($"ui/sign/{type.ToString().ToLowerInvariant()}");
}
