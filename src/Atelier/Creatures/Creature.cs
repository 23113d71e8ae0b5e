using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>One animal: its body, and how it moves.</summary>
internal sealed class Creature
{
    /// <summary>Necks shorter than this can't bend down.</summary>
    private const float ShortestBendingNeck = 0.235f;

    private readonly Motion _motion;

    public Creature(Anatomy anatomy, Form form)
    {
        HasShortNeck = anatomy.NeckLength < ShortestBendingNeck;
        Anatomy = form.Pick(anatomy, anatomy.Slender(), anatomy.Young());
        var body = new Sculptor(Anatomy, form);
        Shapes = body.Shapes;
        Skeleton = body.Skeleton;
        var size = Anatomy.Head;
        Chin =
        [
            body.Muzzle - new Vector3(0f, Anatomy.SnoutRadius * 0.6f, 0.02f),
            body.Head - new Vector3(0f, size.Y * 0.95f, 0f),
            body.Head + new Vector3(0f, 0f, size.Z),
        ];
        Stride = Anatomy.HasLegs ? Math.Min(0.42f, Anatomy.LegLength * 1.25f + 0.05f) : IsInWater ? 0.4f : 0.1f;
        _motion = Anatomy.HasTwoLegs ? new TwoLegged(this) : Anatomy.HasLegs ? new FourLegged(this) : new Legless(this);
    }

    public Anatomy Anatomy { get; }

    public IReadOnlyList<Shape> Shapes { get; }

    public Skeleton Skeleton { get; }

    public bool HasShortNeck { get; }

    public bool IsInWater => Anatomy.Plan == BodyPlan.Swimmer;

    /// <summary>How far it goes down into deep water, in tiles: up to its belly, or lower where it floats.</summary>
    public float Dip => Anatomy.Size * Anatomy.Plan switch
    {
        BodyPlan.Swimmer => 0f,
        BodyPlan.Belly or BodyPlan.Rower => Anatomy.Body.Y * 0.8f,
        BodyPlan.Upright or BodyPlan.UprightBird => Anatomy.LegLength + Anatomy.Body.Y * 0.55f,
        _ => Anatomy.LegLength + Anatomy.Body.Y * 0.2f,
    };

    /// <summary>The lowest points of the head, of which one touches the ground when it eats.</summary>
    public IReadOnlyList<Vector3> Chin { get; }

    /// <summary>How far a cycle of walking takes it, before it is scaled to its size.</summary>
    public float Stride { get; }

    /// <summary>
    /// Tells this look from every other. Measures count exactly; what is reckoned from them is rounded, since computers differ
    /// in the last digit.
    /// </summary>
    public string Hash(string maker)
    {
        var text = new StringBuilder($"{maker} {Anatomy}");
        foreach (var shape in Photographed)
        {
            text.Append(
                CultureInfo.InvariantCulture, $"\n{shape.Kind} {shape.Role} {shape.Center:0.00} {shape.Half:0.00} {shape.Radius:0.00}");
            for (var i = 0; i < 8; i++)
            {
                // A coat is code: what it makes of a few places has to speak for it.
                var outward = Vector3.Normalize(new Vector3((i & 1) - 0.3f, (i >> 1 & 1) - 0.4f, (i >> 2) - 0.6f));
                text.Append(CultureInfo.InvariantCulture, $" {shape.ColorAt(shape.Center + outward * shape.Reach * 0.9f, outward):0.0}");
            }
        }

        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..16];
    }

    /// <param name="time">From 0 to 1 through the clip.</param>
    public Matrix4x4[] BonesAt(Clip clip, float time) => Skeleton.Take(_motion.At(clip, time));

    /// <summary>The shapes as they are at a moment.</summary>
    public IEnumerable<Shape> ShapesAt(Clip clip, float time)
    {
        var bones = BonesAt(clip, time);
        return Photographed.Select(shape => shape.Follow(bones[shape.Bone]));
    }

    /// <summary>Nobody is photographed asleep.</summary>
    private IEnumerable<Shape> Photographed => Shapes.Where(static shape => !Bone.IsShutEye(shape.Bone));
}
