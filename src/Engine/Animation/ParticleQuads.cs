/*
 * Rebuilds a pen's quads from the live particles, one turned and tinted square for each, after
 * clearing what the pen held.
 */
namespace Engine.Animation;

/// <summary>Turns particles into quads, for the world and for the interface alike.</summary>
public static class ParticleQuads
{
    public static void Fill(Pen pen, Particles particles)
    {
        pen.Clear();
        var look = particles.Look;
        foreach (ref readonly var particle in particles.Live)
        {
            // Halved, because the corners are reached from the centre: size 20 at a curve value of
            // 1 goes 10 each way.
            var size = particle.Size * look.SizeOverLife.Evaluate(particle.Progress) * 0.5f;
            var color = (look.ColorOverLife.Evaluate(particle.Progress) * particles.StartColor).ToColor8();
            var angle = particle.Rotation * MathF.PI / 180f;
            var along = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * size;
            // A quarter turn of along, so (10, 0) gives (0, 10) and the quad stays square at any
            // angle.
            var up = new Vector2(-along.Y, along.X);
            pen.Quad(
                particle.Sprite,
                new Vertex(particle.Position - along - up, Vector2.Zero, color),
                new Vertex(particle.Position - along + up, Vector2.UnitY, color),
                new Vertex(particle.Position + along + up, Vector2.One, color),
                new Vertex(particle.Position + along - up, Vector2.UnitX, color));
        }
    }
}
