/*
 * Maps each MaterialType to a material and a flag that says whether clips cut the graphic off. The
 * rows of Assets go through New, and ApplyMaterial puts the result on a graphic. In the table the
 * UI types are maskable, and the sprite and water types are not.
 */
namespace Brambleholt.Ui;

/// <summary>A look for pictures and texts, and whether clips above them cut them off.</summary>
public sealed record MaterialAssetSettings(Material Material, bool IsMaskable);

public sealed class MaterialAssetCollection : AssetCollection<MaterialType, MaterialAssetSettings, MaterialAssetCollection>
{
    protected override IEnumerable<(MaterialType, MaterialAssetSettings)> Assets =>
    [
        New(MaterialType.UITransparent, Look.Plain, true),
        New(MaterialType.UIClip, Look.Plain, true),
        New(MaterialType.UIClipGreyscale, Look.Grey, true),
        New(MaterialType.SpriteTransparent, Look.Plain, false),
        New(MaterialType.SpriteGreyScale, Look.Grey, false),
        New(MaterialType.SpriteAddColor, Look.AddColor, false),
        New(MaterialType.SpriteGreyscaleTint, Look.GreyTinted, false),
        New(MaterialType.UITransparentGreyscale, Look.Grey, true),
        New(MaterialType.SpriteTransparentTintLighten, Look.Lighten, false),
        New(MaterialType.UITransparentLocked, Look.Locked, true),
        New(MaterialType.UIClipLocked, Look.Locked, true),
        New(MaterialType.WaterCaustics, Look.Caustics, false),
        New(MaterialType.WaterCausticsGrayscale, Look.CausticsGrey, false),
        New(MaterialType.UISticker, Look.Sticker, true),
        New(MaterialType.UIStickerLocked, Look.StickerLocked, true),
    ];

    /// <summary>
    /// Rows with the plain look share Material.Plain; any other row gets a material of its own,
    /// named after its type. UIClipLocked and UITransparentLocked thus have equal looks but two
    /// separate materials.
    /// </summary>
    private static (MaterialType, MaterialAssetSettings) New(MaterialType type, Look look, bool isMaskable) =>
        (type, new MaterialAssetSettings(look == Look.Plain ? Material.Plain : new Material(type.ToString(), look), isMaskable));
}

public static class MaterialExtensions
{
    public static void ApplyMaterial(this Graphic graphic, MaterialAssetSettings? settings)
    {
        // Null leaves the graphic as it was.
        if (settings is null) return;
        graphic.Material = settings.Material;
        graphic.Maskable = settings.IsMaskable;
    }
}
