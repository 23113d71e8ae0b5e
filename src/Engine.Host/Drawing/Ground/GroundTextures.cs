/*
 * Keeps four textures in step with the layer arrays of a ground shape: three in colour at the
 * layers' side, one in grey at the map's side. The constructor uploads them whole. After that
 * TakeChanges empties the shape's queue of changed tiles, bakes the layers again around each tile,
 * sends the coloured ones as a square patch and the grey one whole, and then tells the blocks.
 * Dispose releases blocks and textures, and leaves the shape alone.
 */
using Engine.Ground;
using Raylib_cs;

namespace Engine.Host.Drawing.Ground;

/// <summary>One island's ground on the graphics card.</summary>
internal sealed unsafe class GroundTextures : IDisposable
{
    private readonly GroundShape _shape;
    private readonly uint[] _textures;
    private byte[] _patch = [];

    public GroundTextures(GroundShape shape)
    {
        _shape = shape;
        var layers = shape.Layers;
        Blocks = new GroundBlocks(layers);
        // The order matters: TakeChanges reaches these textures by index, 0 to 3.
        _textures =
        [
            Load(layers.Shapes, layers.Side, PixelFormat.UncompressedR8G8B8A8),
            Load(layers.Soils, layers.Side, PixelFormat.UncompressedR8G8B8A8),
            Load(layers.Moods, layers.Side, PixelFormat.UncompressedR8G8B8A8),
            Load(layers.Pavings, shape.Map.Side, PixelFormat.UncompressedGrayscale),
        ];
    }

    public GroundShape Shape => _shape;

    public GroundBlocks Blocks { get; }

    public ReadOnlySpan<uint> Textures => _textures;

    public void TakeChanges()
    {
        while (_shape.TryTakeChange(out var tile))
        {
            var layers = _shape.Layers;
            var (u, v, size) = layers.BakeAround(tile.U, tile.V);
            Update(0, layers.Shapes, u, v, size);
            Update(1, layers.Soils, u, v, size);
            Update(2, layers.Moods, u, v, size);
            fixed (byte* pavings = layers.Pavings)
                Rlgl.UpdateTexture(_textures[3], 0, 0, _shape.Map.Side, _shape.Map.Side, PixelFormat.UncompressedGrayscale, pavings);
            Blocks.Change(u, v, size);
        }
    }

    public void Dispose()
    {
        Blocks.Dispose();
        foreach (var texture in _textures) Rlgl.UnloadTexture(texture);
    }

    private static uint Load(byte[] pixels, int side, PixelFormat format)
    {
        uint texture;
        fixed (byte* data = pixels) texture = Rlgl.LoadTexture(data, side, side, format, 1);
        TextureFilters.Smooth(texture, side, side);
        return texture;
    }

    private void Update(int texture, byte[] pixels, int u, int v, int size)
    {
        const int density = GroundLayers.Density;
        var (side, texels) = (_shape.Layers.Side, size * density);
        // Resize keeps the same array when the length already fits, so changes of equal size
        // allocate nothing.
        Array.Resize(ref _patch, texels * texels * 4);
        // Cuts the square out row by row, because the upload reads rows without gaps. A texel has
        // four bytes: the first row starts at (v * density * side + u * density) * 4, and the next
        // one side * 4 bytes further on.
        for (var row = 0; row < texels; row++)
            Array.Copy(pixels, ((v * density + row) * side + u * density) * 4, _patch, row * texels * 4, texels * 4);
        fixed (byte* data = _patch)
            Rlgl.UpdateTexture(_textures[texture], u * density, v * density, texels, texels, PixelFormat.UncompressedR8G8B8A8, data);
    }
}
