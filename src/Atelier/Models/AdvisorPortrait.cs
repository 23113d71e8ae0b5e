/*
 * Photographs an advisor. Build fills a model, Take makes a field of its shapes and shoots it, and
 * for the ring it frames the picture as a medallion; All lists each advisor in each mood, plus a
 * calm one in a ring.
 */
using Atelier.Baking;
using Atelier.Modelling;

namespace Atelier.Models;

/// <summary>An advisor in one mood, or calm in a ring.</summary>
internal sealed class AdvisorPortrait(Advisor advisor, Mood mood, bool isInRing = false) : Portrait
{
    private const float Scale = 250f;
    private const float RingScale = 190f;

    public static IEnumerable<AdvisorPortrait> All =>
        ((Advisor[])[Advisor.Wren, Advisor.Alder]).SelectMany(static advisor => (AdvisorPortrait[])
    [
        .. Enum.GetValues<Mood>().Select(mood => new AdvisorPortrait(advisor, mood)),
        new AdvisorPortrait(advisor, Mood.Calm, isInRing: true),
    ]);

    /// <summary>As in "advisor/wren", "advisor/wren/joy" or "advisor/wren/ring".</summary>
    public override string Name => $"advisor/{advisor.Name}{(isInRing ? "/ring" : mood == Mood.Calm ? "" : $"/{mood.ToString()
        .ToLowerInvariant()}")}";

    /// <summary>
    /// The ring has the same shapes as the calm portrait, so isInRing goes in to tell them apart;
    /// scales and the photographer's version are added because the shapes do not show them.
    /// </summary>
    public override string Hash => Model.Of(Build).Hash($"{Photographer.Version} {Scale} {RingScale} {isInRing}");

    public override Photograph Take(float density)
    {
        var field = new Field(Model.Of(Build).Shapes);
        var photograph = Photographer.Take(field, View.From(12f, 5f, (isInRing ? RingScale : Scale) * density), isGentle: true);
        return isInRing ? Medallion.Frame(photograph, new Vector2(0f, -0.80f) * RingScale * density, 0.50f * RingScale * density)
            : photograph;
    }

    private void Build(Model model) => advisor.Build(model, mood);
}
