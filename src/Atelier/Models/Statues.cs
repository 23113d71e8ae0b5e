using Atelier.Creatures;
using Atelier.Modelling;

namespace Atelier.Models;

/// <summary>Animals in bronze: whoever has met a whole page of them sets up the favourite.</summary>
internal static class Statues
{
    private const int Bronze = 0xC08A4A;
    private const int Patina = 0x7FA890;
    private const float PlinthHeight = 0.42f;

    /// <param name="reach">Tiles from one end of it to the other, or from its feet to its head.</param>
    public static Action<Model> Of(string species, float reach) => model =>
    {
        model.Cone(0f, 0f, 0f, 0.86f, 0.82f, 0.08f, 0x8FC45A, 0.03f);
        model.Box(0f, 0.06f, 0f, 1.12f, 0.14f, 1.12f, Paint.Stone, 0.04f);
        model.Box(0f, 0.18f, 0f, 0.94f, PlinthHeight - 0.22f, 0.94f, 0xF0E6D6, 0.03f);
        model.Box(0f, PlinthHeight - 0.06f, 0f, 1.04f, 0.08f, 1.04f, Paint.Stone, 0.03f);
        model.Box(0f, 0.2f, 0.48f, 0.44f, 0.12f, 0.03f, Bronze, 0.01f).Shiny();
        foreach (var (x, z) in ((float, float)[])[(0.68f, 0.5f), (-0.66f, 0.56f), (0.6f, -0.62f)])
        {
            model.Ball(x, 0.12f, z, 0.1f, 0x6FB04A);
            model.Ball(x, 0.2f, z, 0.04f, 0xFF8FB0);
        }

        Shape[] body = [.. Animals.Make(species, Form.Male).ShapesAt(Clip.Idle, 0.2f).Where(static shape => shape.Role == ShapeRole.Solid)];
        var height = body.Max(static shape => shape.Center.Y + shape.Extent.Y);
        var length = body.Max(static shape => shape.Center.Z + shape.Extent.Z) - body.Min(static shape => shape.Center.Z - shape.Extent.Z);
        var place = Matrix4x4.CreateScale(reach / Math.Max(height, length)) * Matrix4x4.CreateTranslation(0f, PlinthHeight, 0f);
        foreach (var shape in body)
        {
            var cast = shape.Follow(place).With(Cast).Shiny(0.55f);
            model.Shapes.Add(cast.IsBead && IsColourful(cast.Color) ? cast.With(new Gilding(Bronze)) : cast);
        }
    };

    /// <summary>Black eyes and their glints bring a statue to life; pink noses and yellow eyes would make it a toy.</summary>
    private static bool IsColourful(Vector3 color) =>
        Math.Max(color.X, Math.Max(color.Y, color.Z)) - Math.Min(color.X, Math.Min(color.Y, color.Z)) > 0.25f;

    /// <summary>All of one metal, greenish where rain runs down.</summary>
    private static Skin Cast(Skin skin) => (skin with { Color = Paint.Color(Bronze) }).Mix(Patina, Math.Clamp(0.5f - skin.Normal.Y, 0f, 1f) * 0.35f);

    private sealed record Gilding(int Metal) : Pattern
    {
        public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color) => Paint.Color(Metal);
    }
}
