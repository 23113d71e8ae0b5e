/*
 * Builds the letter styles of the game from a few recipes, keyed by TextStyleType. A row of Assets
 * picks a recipe and gives it hex colours; the recipe fixes outline width, shadow and shading, so
 * a change there reaches all rows that use it. Plain keeps the shared TextStyle.Plain and puts the
 * colour into the settings, while the other recipes put their colours into a TextStyle and go
 * through Painted. FrameGradientSettings looks its text styles up here and also reads the outline
 * colour of their letters, so edge colours matter outside this table too.
 */
namespace Brambleholt.Ui;

/// <summary>What every text style looks like.</summary>
public sealed class TextStyleAssetCollection : AssetCollection<TextStyleType, TextStyleSettings, TextStyleAssetCollection>
{
    /// <summary>
    /// The edge of DarkBrownGr, the one row that takes it; other browns have their own values.
    /// </summary>
    private const string Ink = "#4A2B14";

    /// <summary>
    /// The ending of a name mostly tells the recipe: Default is Plain, ShSt Sticker, Gr Shaded, Sh
    /// Raised, Sp Show and SpSmall ShowSmall; the medal, leaderboard rank and MedievalManor rows
    /// use Show as well. The three small rows repeat the colours of Silver02Sp, GoldSp and
    /// PurpleSp, so change them in pairs. ShowSmall then softens the lower fill by going only 0.7
    /// of the way from top to below: channels of 1 and 0.5 give 0.65. It also thins the outline
    /// from 0.09 to 0.07 and shortens the shadow's drop from 0.08 to 0.05.
    /// </summary>
    protected override IEnumerable<(TextStyleType, TextStyleSettings)> Assets =>
    [
        (TextStyleType.BlackDefault, Plain("#33200F")),
        (TextStyleType.BrownDefault, Plain("#6B4423")),
        (TextStyleType.RedDefault, Plain("#D33A2C")),
        (TextStyleType.BlueDefault, Plain("#1F78C4")),
        (TextStyleType.PurpleDarkDefault, Plain("#6A35AE")),
        (TextStyleType.GreenDarkDefault, Plain("#2F7D1A")),
        (TextStyleType.BrownLightDefault, Plain("#A0703C")),
        (TextStyleType.BeigeLightDefault, Plain("#FFF3DC")),
        (TextStyleType.BlueLightDefault, Plain("#4FB0F0")),
        (TextStyleType.OrangeDefault, Plain("#EE8A1C")),
        (TextStyleType.GreenLightDefault, Plain("#5CB83A")),
        (TextStyleType.DarkOrangeDefault, Plain("#C9600E")),
        (TextStyleType.BlackShSt, Sticker("#33200F")),
        (TextStyleType.BeigeShSt, Sticker("#B88A52")),
        (TextStyleType.GreenShSt, Sticker("#3C9A24")),
        (TextStyleType.OrangeShSt, Sticker("#EE7F12")),
        (TextStyleType.RedShSt, Sticker("#DE3B30")),
        (TextStyleType.GreenGr, Shaded("#E9FFD2", "#2B6E14")),
        (TextStyleType.RedGr, Shaded("#FFE2DB", "#8E1D16")),
        (TextStyleType.BrownGr, Shaded("#FFEBCB", "#7A4A20")),
        (TextStyleType.GoldGr, Shaded("#FFF3C0", "#935108")),
        (TextStyleType.BlueGr, Shaded("#D9F2FF", "#14558F")),
        (TextStyleType.DarkBrownGr, Shaded("#FFE9CC", Ink)),
        (TextStyleType.GreyGr, Shaded("#F1ECE6", "#6A6159")),
        (TextStyleType.DarkBeigeGr, Shaded("#FFF6E3", "#9C7340")),
        (TextStyleType.PurpleGr, Shaded("#F0DEFF", "#53288C")),
        (TextStyleType.Blue02Gr, Shaded("#D2F6FF", "#0E3E70")),
        (TextStyleType.Purple03Gr, Shaded("#FFE0FB", "#7A2A86")),
        (TextStyleType.FaunaFestivalGr, Shaded("#FFE7C2", "#A8421C")),
        (TextStyleType.WickedWildWestGr, Shaded("#FFE9B8", "#6E2F14")),
        (TextStyleType.LeaderboardRedGr, Shaded("#FFE0D2", "#9C2418")),
        (TextStyleType.GreenSh, Raised("#2B6E14")),
        (TextStyleType.BrownSh, Raised("#6B3F1D")),
        (TextStyleType.GoldSh, Raised("#A25C08")),
        (TextStyleType.BlueSh, Raised("#155C9E")),
        (TextStyleType.BordeauxSh, Raised("#7A1F2E")),
        (TextStyleType.PinkSh, Raised("#A82A68")),
        (TextStyleType.DarkGreenSh, Raised("#1F5210")),
        (TextStyleType.SilverSp, Show("#FFFFFF", "#BFCBD8", "#3A4A5E")),
        (TextStyleType.GoldSp, Show("#FFF6A8", "#FFB21F", "#7A4205")),
        (TextStyleType.PurpleSp, Show("#F4DAFF", "#B06CF0", "#3D1A6B")),
        (TextStyleType.GreenSp, Show("#F0FFC4", "#7ED03A", "#1F5210")),
        (TextStyleType.Silver02Sp, Show("#FFFFFF", "#D6DEE8", "#55637A")),
        (TextStyleType.GreySp, Show("#F6F3EF", "#C2B9AE", "#5C544C")),
        (TextStyleType.Green02Sp, Show("#E2FFF0", "#4CC88A", "#0E5238")),
        (TextStyleType.Silver02SpSmall, ShowSmall("#FFFFFF", "#D6DEE8", "#55637A")),
        (TextStyleType.GoldSpSmall, ShowSmall("#FFF6A8", "#FFB21F", "#7A4205")),
        (TextStyleType.PurpleSpSmall, ShowSmall("#F4DAFF", "#B06CF0", "#3D1A6B")),
        (TextStyleType.MedievalManor, Show("#FFE9C0", "#D9924B", "#5A1F14")),
        (TextStyleType.MedalBronze, Show("#FFD9B4", "#D08A4E", "#6B3510")),
        (TextStyleType.MedalSilver, Show("#FFFFFF", "#B4C2D0", "#3A4A5E")),
        (TextStyleType.MedalGold, Show("#FFF6A8", "#F5A91E", "#7A4205")),
        (TextStyleType.MedalVariable, Show("#D8F5FF", "#5CC4F2", "#0E4C78")),
        (TextStyleType.LeaderboardRankFirst, Show("#FFF6A8", "#FFB21F", "#7A4205")),
        (TextStyleType.LeaderboardRankSecond, Show("#FFFFFF", "#B4C2D0", "#3A4A5E")),
        (TextStyleType.LeaderboardRankThird, Show("#FFD9B4", "#D08A4E", "#6B3510")),
    ];

    /// <summary>One colour: all of these share their letters' pictures.</summary>
    private static TextStyleSettings Plain(string color) => new(Color.Hex(color), TextStyle.Plain);

    /// <summary>Readable on any ground.</summary>
    private static TextStyleSettings Sticker(string color) => Painted(new TextStyle("Sticker")
    {
        Fill = Color.Hex(color),
        Outline = Color.Hex("#FFF8E8"),
        OutlineWidth = 0.07f,
    });

    /// <summary>For buttons.</summary>
    private static TextStyleSettings Shaded(string below, string edge) => Painted(new TextStyle("Shaded")
    {
        Fill = Color.White,
        FillBelow = Color.Hex(below),
        Outline = Color.Hex(edge),
        OutlineWidth = 0.085f,
        Shadow = Color.Hex(edge),
        ShadowOffset = new Vector2(0f, -0.055f),
    });

    /// <summary>For ribbons and banners.</summary>
    private static TextStyleSettings Raised(string edge) => Painted(new TextStyle("Raised")
    {
        Fill = Color.White,
        FillBelow = Color.Hex("#FFF3DC"),
        Outline = Color.Hex(edge),
        OutlineWidth = 0.07f,
        Shadow = Color.Hex(edge).WithAlpha(0.55f),
        ShadowOffset = new Vector2(0f, -0.11f),
    });

    /// <summary>For what the player is to be proud of.</summary>
    private static TextStyleSettings Show(string top, string below, string edge) => Painted(new TextStyle("Show")
    {
        Fill = Color.Hex(top),
        FillBelow = Color.Hex(below),
        Outline = Color.Hex(edge),
        OutlineWidth = 0.09f,
        Shadow = Color.Hex(edge),
        ShadowOffset = new Vector2(0f, -0.08f),
    });

    /// <summary>The same for small letters, whose holes a heavy line would fill.</summary>
    private static TextStyleSettings ShowSmall(string top, string below, string edge) => Painted(new TextStyle("ShowSmall")
    {
        Fill = Color.Hex(top),
        FillBelow = Color.Lerp(Color.Hex(top), Color.Hex(below), 0.7f),
        Outline = Color.Hex(edge),
        OutlineWidth = 0.07f,
        Shadow = Color.Hex(edge),
        ShadowOffset = new Vector2(0f, -0.05f),
    });

    /// <summary>
    /// The settings' own colour is white because the colours already sit in the fill, outline and
    /// shadow of the letters. Plain does the reverse, with the colour outside and the letters
    /// shared. A new recipe with an outline or a second fill colour belongs here; one with a single
    /// flat colour can use Plain. Rows of one recipe give their TextStyle the same name, such as
    /// Show, so the name alone does not tell two styles apart.
    /// </summary>
    private static TextStyleSettings Painted(TextStyle letters) => new(Color.White, letters);
}
