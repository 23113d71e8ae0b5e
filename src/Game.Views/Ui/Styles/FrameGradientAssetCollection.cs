/*
 * Holds the two colours of each frame together with the text style and ray colour that suit it,
 * keyed by FrameGradientType. New turns the hex strings of a row into a FrameGradientSettings;
 * FrameGradient then reads it through GetAsset and hands its colours to the mesh effect, and
 * FrameGradientWithRays also takes RaysColor. Text styles are stored as a type only and looked up
 * in TextStyleAssetCollection when a property is read. The settings offer three of them: the
 * normal one, one for small letters and one for white frames.
 */
namespace Brambleholt.Ui;

/// <summary>The colours of a frame and of what stands on it.</summary>
public sealed record FrameGradientSettings(FrameGradientType FrameGradientType, Color TopColor, Color BottomColor, TextStyleType TextStyleType)
{
    /// <summary>
    /// Left out by New, so it is 0 for the rows of the table; UIGradientBase.ApplyGradient passes
    /// it on to the mesh effect.
    /// </summary>
    public float ColorFadeOffset { get; init; }

    /// <summary>
    /// This half transparent white holds only for settings made without New, which sets its own
    /// colour for every row.
    /// </summary>
    public Color RaysColor { get; init; } = Color.White.WithAlpha(0.5f);

    /// <summary>
    /// Looked up at each read, so building a frame row does not touch the text table. The ! is a
    /// promise that the TextStyleType has a row there; a style without one would break the
    /// properties that read on from here.
    /// </summary>
    public TextStyleSettings TextStyleSettings => TextStyleAssetCollection.GetAsset(TextStyleType)!;

    /// <summary>Letters of precious metal need size: small ones on such a frame are plain.</summary>
    public TextStyleSettings SmallTextStyleSettings => TextStyleAssetCollection.GetAsset(TextStyleType switch
    {
        TextStyleType.SilverSp => TextStyleType.Blue02Gr,
        TextStyleType.GoldSp => TextStyleType.GoldSh,
        _ => TextStyleType,
    })!;

    /// <summary>On the variant with a white frame the text takes the colour that runs around its letters elsewhere.</summary>
    public TextStyleSettings WhiteFramedTextStyleSettings => new(WhiteFramedIconColor, TextStyle.Plain);

    /// <summary>
    /// Takes the outline of the normal style, so that style has to be one that sets an outline:
    /// GreenSh gives its dark edge, #2B6E14. The Plain styles of the text table set none.
    /// </summary>
    public Color WhiteFramedIconColor => TextStyleSettings.Letters.Outline;

    public Sprite InsetSprite => Sprites.Get("ui/well");
}

public sealed class FrameGradientAssetCollection : AssetCollection<FrameGradientType, FrameGradientSettings, FrameGradientAssetCollection>
{
    /// <summary>
    /// Only the silver and golden chests use SilverSp and GoldSp, so they are the rows whose small
    /// text differs from the large: Blue02Gr and GoldSh take over there. A row that names another
    /// style keeps it at both sizes, unless SmallTextStyleSettings gets a case for it. None has no
    /// row and is caught in FrameGradient.ApplyStyle.
    /// </summary>
    protected override IEnumerable<(FrameGradientType, FrameGradientSettings)> Assets =>
    [
        New(FrameGradientType.PolaroidCommon, "#DFF5C4", "#A4DB74", TextStyleType.GreenSh),
        New(FrameGradientType.PolaroidRare, "#CDEBFF", "#7CC2F4", TextStyleType.BlueSh),
        New(FrameGradientType.PolaroidLegendary, "#FFE9B0", "#FFBB45", TextStyleType.GoldSh),
        New(FrameGradientType.PolaroidUpgrading, "#D6F7E4", "#79D3A6", TextStyleType.GreenSh),
        New(FrameGradientType.PolaroidDemolishing, "#FFD6CC", "#F08A76", TextStyleType.BordeauxSh),
        New(FrameGradientType.PolaroidLevelLocked, "#E9E4DE", "#B9B0A6", TextStyleType.GreyGr),
        New(FrameGradientType.Generic, "#FFFDF6", "#FFE9C4", TextStyleType.BrownSh),
        New(FrameGradientType.Green, "#C8F58C", "#62C33A", TextStyleType.GreenSh),
        New(FrameGradientType.Blue, "#A6E6FF", "#3FA8EE", TextStyleType.BlueSh),
        New(FrameGradientType.InsetGold, "#FFE9A8", "#F5BE4C", TextStyleType.GoldSh),
        New(FrameGradientType.InsetPurple, "#E4CCFF", "#A56BE8", TextStyleType.PurpleGr),
        New(FrameGradientType.InsetDarkBrown, "#9A6A40", "#6B4423", TextStyleType.BrownSh),
        New(FrameGradientType.InsetLightBrown, "#EFD3A8", "#D3A36A", TextStyleType.BrownSh),
        New(FrameGradientType.InsetPink, "#FFD6E6", "#F58DB8", TextStyleType.PinkSh),
        New(FrameGradientType.InsetGreen, "#D6F5B4", "#86CB58", TextStyleType.GreenSh),
        New(FrameGradientType.TasksGreen, "#E9FBD2", "#B5E486", TextStyleType.GreenSh),
        New(FrameGradientType.TasksBlue, "#DCF3FF", "#9AD3F8", TextStyleType.BlueSh),
        New(FrameGradientType.InsetBlue, "#C6EBFF", "#6DBCF2", TextStyleType.BlueSh),
        New(FrameGradientType.TasksGreenYellow, "#F8FBC4", "#C9DE62", TextStyleType.GreenSh),
        New(FrameGradientType.InsetBrown, "#D8AE78", "#A8733E", TextStyleType.BrownSh),
        New(FrameGradientType.AvatarBlue, "#9FE2FF", "#3A9BE8", TextStyleType.BlueSh),
        New(FrameGradientType.AvatarGreen, "#CBF59A", "#5DBB38", TextStyleType.GreenSh),
        New(FrameGradientType.AvatarPink, "#FFCCE0", "#F2709F", TextStyleType.PinkSh),
        New(FrameGradientType.AvatarGold, "#FFEFA0", "#FFB22E", TextStyleType.GoldSh),
        New(FrameGradientType.AvatarPurple, "#E2C4FF", "#9558DE", TextStyleType.PurpleGr),
        New(FrameGradientType.ShopCommon, "#E6F8D0", "#B2E285", TextStyleType.GreenSh),
        New(FrameGradientType.ShopRare, "#D2EEFF", "#8ACAF6", TextStyleType.BlueSh),
        New(FrameGradientType.ShopLegendary, "#FFEDBC", "#FFC55F", TextStyleType.GoldSh),
        New(FrameGradientType.ShopSpecial, "#FFDCE8", "#FA9DC0", TextStyleType.PinkSh),
        New(FrameGradientType.ShopLocked, "#ECE7E1", "#C6BCB0", TextStyleType.GreyGr),
        New(FrameGradientType.InsetDarkBlue, "#4F8FC8", "#1F5C96", TextStyleType.BlueSh),
        New(FrameGradientType.InsetDarkGreen, "#6FAE4A", "#3A7A24", TextStyleType.DarkGreenSh),
        New(FrameGradientType.InsetLightBlue, "#E2F6FF", "#B2E0FA", TextStyleType.BlueSh),
        New(FrameGradientType.ChestSilver, "#F4F8FC", "#B4C4D4", TextStyleType.SilverSp),
        New(FrameGradientType.ChestGolden, "#FFF2B0", "#FFBB3A", TextStyleType.GoldSp),
        New(FrameGradientType.ChestDiamond, "#DDF9FF", "#74D2F5", TextStyleType.Blue02Gr),
        New(FrameGradientType.ChestDefault, "#FFE6C4", "#E8A868", TextStyleType.BrownSh),
        New(FrameGradientType.ChestLocked, "#E4DDD4", "#B4AA9E", TextStyleType.GreyGr),
        New(FrameGradientType.LockedLegendary, "#F0E4CC", "#C9B48C", TextStyleType.GreyGr),
        New(FrameGradientType.AdventCalendar, "#FFD2C4", "#D8503E", TextStyleType.BordeauxSh),
        New(FrameGradientType.TasksPirateExpedition, "#CFF2EC", "#6FC4B6", TextStyleType.BlueSh),
        New(FrameGradientType.TasksWickedWildWest, "#FFE2B8", "#E5A060", TextStyleType.BrownSh),
        New(FrameGradientType.InsetWickedWildWest, "#F2C48C", "#C07A40", TextStyleType.BrownSh),
        New(FrameGradientType.ShopMythical, "#F4DEFF", "#CB96F4", TextStyleType.PurpleGr),
        New(FrameGradientType.LockedMythical, "#E6DCEC", "#B8A8C4", TextStyleType.GreyGr),
        New(FrameGradientType.InsetStoryChapterRollerCoaster, "#FFD0B4", "#EE7A4C", TextStyleType.BordeauxSh),
        New(FrameGradientType.ClosedEntranceBuilding, "#DCD6CE", "#A69C90", TextStyleType.GreyGr),
        New(FrameGradientType.InsetMiningMadness, "#E0CCB8", "#A47E5C", TextStyleType.BrownSh),
        New(FrameGradientType.MovieTheaterOpened, "#FFC8C8", "#C9344A", TextStyleType.BordeauxSh),
        New(FrameGradientType.MovieTheaterClosed, "#C8B8BC", "#7E6A70", TextStyleType.GreyGr),
        New(FrameGradientType.BreedingSlot, "#FFE0EC", "#F7A8C8", TextStyleType.PinkSh),
        New(FrameGradientType.BreedingSlotLocked, "#EAE2E4", "#C2B4B8", TextStyleType.GreyGr),
    ];

    /// <summary>The frame of a photograph; only three rarities have one.</summary>
    public static FrameGradientSettings GetAsset(Rarity rarity)
    {
        // The cast relies on the three rarities having the same numbers as their Polaroid frames.
        // Renumber or reorder either enum and a photograph silently gets another frame, or none.
        if (rarity is Rarity.Common or Rarity.Rare or Rarity.Legendary) return GetAsset((FrameGradientType)(int)rarity)!;
        // Any other rarity is logged and drawn as common, so callers get a usable frame instead of
        // null or an exception.
        Log.Error($"Invalid {nameof(Rarity)}: {rarity}");
        return GetAsset(FrameGradientType.PolaroidCommon)!;
    }

    /// <summary>
    /// The rays are a paler form of the top colour: halfway to white, so a channel of 0.2 becomes
    /// 0.6, then set to an alpha of 0.6 to let the ground shine through.
    /// </summary>
    private static (FrameGradientType, FrameGradientSettings) New(FrameGradientType type, string top, string bottom, TextStyleType text) =>
        (type, new FrameGradientSettings(type, Color.Hex(top), Color.Hex(bottom), text) { RaysColor = Color.Lerp(Color.Hex(top), Color.White, 0.5f).WithAlpha(0.6f) });
}
