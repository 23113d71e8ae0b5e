using Atelier.Baking;
using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>An animal as cards and lists show it: all are of about one size there, whatever they are in the park.</summary>
internal sealed class AnimalPortrait(string species, Form form) : Portrait
{
    private const float GrownSide = 180f;
    private const float YoungSide = 140f;
    private const float PoseTime = 0.2f;

    /// <summary>Part of the hash: a change of the above means that all are taken anew.</summary>
    private const string Version = "2";

    public static IEnumerable<AnimalPortrait> All =>
        Animals.Keys.SelectMany(static _ => Enum.GetValues<Form>(), static (species, form) => new AnimalPortrait(species, form));

    /// <summary>As in "animal/lion/babyMale".</summary>
    public override string Name
    {
        get
        {
            var word = form.ToString();
            return $"animal/{species}/{char.ToLowerInvariant(word[0])}{word[1..]}";
        }
    }

    public override string Hash => Animals.Make(species, form).Hash($"{Photographer.Version} {Version}");

    public override Photograph Take(float density)
    {
        const float glance = 40f;
        var animal = Animals.Make(species, form);
        var field = new Field(animal.ShapesAt(Clip.Idle, PoseTime));
        var size = Photographer.Take(field, Look(animal, glance)).Image;
        var side = form.IsYoung() ? YoungSide : GrownSide;
        return Photographer.Take(field, Look(animal, glance * side * density / Math.Max(size.Width, size.Height)));
    }

    /// <summary>Those who lie flat are seen from further above, and swimmers more from the side: they are long.</summary>
    public static View Look(Creature animal, float scale) => animal.Anatomy.Plan switch
    {
        BodyPlan.Swimmer => View.From(40f, 28f, scale),
        BodyPlan.Rower => View.From(26f, 30f, scale),
        _ => View.Portrait(scale),
    };
}
