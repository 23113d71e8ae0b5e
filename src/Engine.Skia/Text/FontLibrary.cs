using SkiaSharp;

namespace Engine.Skia.Text;

/// <summary>The font files that ship with the game, and which of them a language asks first.</summary>
internal sealed class FontLibrary(string folder)
{
    private const string Western = "Fredoka_700Bold.ttf";
    private const string Latin = "Baloo2_800ExtraBold.ttf";
    private const string CyrillicAndGreek = "Nunito_900Black.ttf";
    private const string Arabic = "Vazirmatn_900Black.ttf";
    private const string Thai = "NotoSansThai_900Black.ttf";
    private const string Japanese = "MPLUSRounded1c_900Black.ttf";
    private const string Korean = "Jua_400Regular.ttf";
    private const string Chinese = "NotoSansSC_900Black.ttf";
    private const string TraditionalChinese = "NotoSansTC_900Black.ttf";

    private static readonly string[] Order = [Western, Latin, CyrillicAndGreek, Arabic, Thai, Japanese, Korean, Chinese, TraditionalChinese];

    private readonly Dictionary<string, Face?> _faces = [];
    private Face? _systemFace;

    public FontSet GetSet(string language)
    {
        var first = language is "zh-TW" ? TraditionalChinese : FirstFor(language.Split('-', '_')[0]);
        // The same character has another shape in each country that writes it.
        var order = first is Chinese or TraditionalChinese ? [Western, first, .. Order.Where(file => file != Western && file != first)]
            : (IEnumerable<string>)[first, .. Order.Where(file => file != first)];
        return new FontSet([.. order], this);
    }

    /// <summary>The system's own font, for a game without any.</summary>
    public Face SystemFace => _systemFace ??= new Face(SKTypeface.Default);

    /// <summary>Read when the first word needs it: some are large, and few languages need more than one.</summary>
    public Face? Load(string file)
    {
        if (_faces.TryGetValue(file, out var face)) return face;
        var path = Path.Combine(folder, file);
        if (File.Exists(path) && SKTypeface.FromFile(path) is { } typeface) face = new Face(typeface, ScaleOf(file));
        else TellMissing(file);
        return _faces[file] = face;
    }

    private static string FirstFor(string language) => language switch
    {
        "pl" or "cs" or "sk" or "hu" or "ro" or "tr" or "vi" => Latin,
        "ru" or "uk" or "el" or "bg" => CyrillicAndGreek,
        "ar" or "fa" => Arabic,
        "ja" => Japanese,
        "ko" => Korean,
        "zh" => Chinese,
        _ => Western,
    };

    /// <summary>Loops and marks take much of the height in these, so that their letters come out small beside those of the others.</summary>
    private static float ScaleOf(string file) => file switch
    {
        Arabic => 1.12f,
        Latin => 1.1f,
        Korean => 1.1f,
        Thai => 1.08f,
        _ => 1f,
    };

    private void TellMissing(string file)
    {
        if (Directory.Exists(folder)) Log.Warning($"The font {file} is missing or broken: another takes its place.");
        else if (_faces.Count == 0) Log.Warning("The game's own fonts are missing: the system's take their place.");
    }
}
