/*
 * Ties the life of textures on the graphics card to the garbage collector. Find and GetTarget make
 * a texture on first use and leave a Holder in the image's Prepared. When the image is collected,
 * the Holder's finalizer puts the texture into a queue, and Sweep frees it later on the thread
 * that calls it. Whoever draws with a returned id must therefore keep the image itself alive until
 * then.
 */
using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>
/// Textures that belong to one image alone: written by code, or drawn into by cameras. They go when nobody holds the image
/// any more.
/// </summary>
internal sealed unsafe class OwnTextures : IDisposable
{
    /// <summary>
    /// Finalizers run on a thread of their own, hence the concurrent queue. The set below is
    /// touched by the calling thread alone.
    /// </summary>
    private readonly ConcurrentQueue<RenderTexture2D> _abandoned = new();
    private readonly HashSet<uint> _alive = [];

    public ImagePlace Find(Texture texture)
    {
        // A holder made by another store counts as missing; once replaced, it returns its texture
        // to its own owner's queue.
        if (texture.Prepared is not Holder holder || holder.Owner != this) texture.Prepared = holder = Make(texture);
        if (holder.Version != texture.Version)
        {
            holder.Version = texture.Version;
            fixed (byte* pixels = texture.Image.Pixels)
                Rlgl.UpdateTexture(holder.Id, 0, 0, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }

        // Pixel rows start at the top, so the image's lower left corner is at (0, 1) and V runs
        // backwards: (0.25, 0.25) maps to (0.25, 0.75).
        return new ImagePlace(holder.Id, new Vector2(0f, 1f), new Vector2(1f, -1f)) { Texels = new Vector2(texture.Width, texture.Height) };
    }

    /// <summary>What was drawn into a texture stands upside down in it.</summary>
    public ImagePlace Find(Target target) =>
        new(GetTarget(target).Texture.Id, Vector2.Zero, Vector2.One) { Texels = new Vector2(target.Width, target.Height) };

    public RenderTexture2D GetTarget(Target target)
    {
        if (target.Prepared is not Holder holder || holder.Owner != this)
        {
            var made = Raylib.LoadRenderTexture(target.Width, target.Height);
            TextureFilters.Smooth(made.Texture.Id, target.Width, target.Height);
            target.Prepared = holder = Hold(made);
        }

        return holder.Texture;
    }

    /// <summary>Frees what has been given up since; only the window's own thread may do that.</summary>
    public void Sweep()
    {
        while (_abandoned.TryDequeue(out var texture)) Free(texture);
    }

    public void Dispose()
    {
        Sweep();
        // Images may outlive the store. Their holders still queue up later, but with the set
        // emptied Free passes over them.
        foreach (var id in _alive) Rlgl.UnloadTexture(id);
        _alive.Clear();
    }

    private Holder Make(Texture texture)
    {
        var id = Rlgl.LoadTexture(null, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        if (texture.Smooth) TextureFilters.Smooth(id, texture.Width, texture.Height);
        else TextureFilters.Sharp(id, texture.Width, texture.Height);
        return Hold(new RenderTexture2D { Texture = new Texture2D { Id = id } });
    }

    private Holder Hold(RenderTexture2D texture)
    {
        _alive.Add(texture.Texture.Id);
        return new Holder(this, texture);
    }

    private void Free(RenderTexture2D texture)
    {
        if (!_alive.Remove(texture.Texture.Id)) return;
        // A plain texture was wrapped by Make with no framebuffer, so its Id is 0 and only the
        // texture goes.
        if (texture.Id != 0) Raylib.UnloadRenderTexture(texture);
        else Rlgl.UnloadTexture(texture.Texture.Id);
    }

    private sealed class Holder(OwnTextures owner, RenderTexture2D texture)
    {
        ~Holder() => owner._abandoned.Enqueue(texture);

        public OwnTextures Owner => owner;

        public RenderTexture2D Texture => texture;

        public uint Id => texture.Texture.Id;

        /// <summary>
        /// Starts at -1 so that the first Find sees a difference and uploads the pixels; Make only
        /// reserves the room.
        /// </summary>
        public int Version { get; set; } = -1;
    }
}
