/*
 * Refills its pen from the node's particles in each late frame.
 */
namespace Engine.Animation;

/// <summary>Shows the particles of its node in the world.</summary>
public sealed class ParticleView : Drawn
{
    private readonly Pen _pen = new();
    private Particles? _particles;

    protected internal override Pen Shape => _pen;

    protected override void OnLateFrame()
    {
        _particles ??= Node.Get<Particles>();
        // Vertices left in the pen allow a further fill after the last particle dies.
        if (_particles is null || !_particles.HasLive && _pen.VertexCount == 0) return;
        ParticleQuads.Fill(_pen, _particles);
    }
}
