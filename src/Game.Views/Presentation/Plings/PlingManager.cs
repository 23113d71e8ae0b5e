using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Lets words and amounts rise from something in the park. They only tell: the model has changed already.</summary>
public abstract class PlingManager : Component
{
    /// <summary>Between amounts of one gain.</summary>
    public const float PlingOffset = 30f;

    private const double SecondsBetweenPlings = 0.5;

    private Timing? _timing;

    /// <summary>Where they begin, in the world.</summary>
    protected abstract Vector3 PlingPosition { get; }

    public void Initialize(Timing timing) => _timing = timing;

    public void ShowPling(Node parent, ILocalizedString text, TextStyleType textStyle, Vector3 offset = default)
    {
        var pling = CreatePling(PlingTemplates.Text, parent, offset);
        pling.Initialize(text, textStyle);
        pling.Show();
    }

    public void ShowPlingDelayed(Node parent, ILocalizedString text, TextStyleType textStyle, double timeToWait, Vector3 offset = default)
    {
        var pling = CreatePling(PlingTemplates.Text, parent, offset);
        pling.Initialize(text, textStyle);
        Run(ShowLater(pling, timeToWait));
    }

    /// <summary>One for each currency that there is any of, one after another.</summary>
    public void ShowCurrencyPlings(
        Node parent, Currencies currencies, decimal xpMultiplier = 1m, decimal profitMultiplier = 1m, Clip? sound = null, Vector3 offset = default, bool isBoosted = false)
    {
        var plings = new List<Pling>();
        foreach (var currency in currencies)
        {
            if (currency.Value <= 0L) continue;
            var pling = CreatePling(PlingTemplates.Currency, parent, offset - new Vector3(0f, PlingOffset * plings.Count, 0f));
            pling.Initialize(currency, currency.ToCurrencyType() == CurrencyType.XP ? xpMultiplier : profitMultiplier, isBoosted);
            plings.Add(pling);
        }

        if (plings.Count == 0) return;
        if (sound is { } clip) AudioManager.PlayClip(clip);
        // A single one rises also from something that is still on its way to its place.
        if (plings.Count == 1) plings[0].Show();
        else Run(ShowInTurn(plings));
    }

    public T CreatePling<T>(Template<T> template, Node parent, Vector3 offset) where T : Pling
    {
        var pling = template.New(parent);
        pling.Node.Position = PlingPosition + offset;
        return pling;
    }

    private IEnumerator ShowInTurn(IReadOnlyList<Pling> plings)
    {
        foreach (var pling in plings)
        {
            pling.Show();
            yield return Pause(SecondsBetweenPlings);
        }
    }

    private IEnumerator ShowLater(Pling pling, double timeToWait)
    {
        yield return Pause(timeToWait);
        pling.Show();
    }

    private WaitForTimeGroupSeconds Pause(double seconds) => new(_timing!.GetTimeGroup(DeltaTimeType.Animation), seconds);
}

/// <summary>They rise from the middle of a picture of the interface.</summary>
public sealed class ImagePlingManager : PlingManager
{
    public required Picture Image { get; init; }

    protected override Vector3 PlingPosition => new(Image.Node.RequireBox().GetWorldSpaceRect().Center, Image.Node.Position.Z);
}

/// <summary>They rise from a place of the interface.</summary>
public sealed class UIPlingManager : PlingManager
{
    public required Box PlingTransformPosition { get; init; }

    protected override Vector3 PlingPosition => PlingTransformPosition.Node.Position;
}

/// <summary>They rise from the top of a picture.</summary>
public sealed class SpriteRendererPlingManager : PlingManager
{
    public required SpriteView Renderer { get; init; }

    protected override Vector3 PlingPosition
    {
        get
        {
            var bounds = Renderer.Bounds;
            return new Vector3(bounds.Center.X, bounds.Top, 0f);
        }
    }
}
