using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Skia.Text;

/// <summary>One font: HarfBuzz places its letters, Skia draws them. Measures are fractions of the size that a text asks for.</summary>
internal sealed class Face
{
    private readonly Dictionary<int, bool> _letters = [];

    /// <summary>Texts are painted on several threads at once.</summary>
    private readonly ConcurrentDictionary<float, SKFont> _fonts = [];
    private readonly SKFont _probe;

    /// <summary>HarfBuzz reads the file's bytes where they lie, and only those that it needs: some fonts are large.</summary>
    private readonly SKStreamAsset? _file;
    private readonly Blob _blob;
    private readonly HarfBuzzSharp.Face _shapes;
    private readonly float _scale;

    /// <param name="scale">More than 1 for a font whose letters look small beside those of the others.</param>
    public Face(SKTypeface typeface, float scale = 1f)
    {
        _scale = scale;
        Typeface = typeface;
        _file = typeface.OpenStream(out var index);
        // A system without any font has an empty one.
        var bytes = _file?.GetMemoryBase() ?? 0;
        _blob = new Blob(bytes, bytes == 0 ? 0 : _file!.Length, MemoryMode.ReadOnly);
        _shapes = new HarfBuzzSharp.Face(_blob, (uint)index) { UnitsPerEm = Math.Max(1, typeface.UnitsPerEm) };
        Shaper = new HarfBuzzSharp.Font(_shapes);
        Shaper.SetScale(_shapes.UnitsPerEm, _shapes.UnitsPerEm);
        Shaper.SetFunctionsOpenType();
        _probe = new SKFont(typeface, 1000f);
        Ascent = -_probe.Metrics.Ascent / 1000f * scale;
        Descent = _probe.Metrics.Descent / 1000f * scale;
    }

    public SKTypeface Typeface { get; }

    public HarfBuzzSharp.Font Shaper { get; }

    /// <summary>How far marks may reach above the baseline.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    public float UnitsPerEm => _shapes.UnitsPerEm / _scale;

    public bool Has(int codePoint)
    {
        if (!_letters.TryGetValue(codePoint, out var has)) _letters[codePoint] = has = _probe.GetGlyph(codePoint) != 0;
        return has;
    }

    public SKFont AtSize(float size) => _fonts.GetOrAdd(
        size * _scale,
        static (size, typeface) => new SKFont(typeface, size)
        {
            Edging = SKFontEdging.Antialias,
            Subpixel = true,
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
        },
        Typeface);
}
