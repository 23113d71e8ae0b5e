/*
 * Creates the flying icons and finds where each begins. Sources register here, so that a model
 * object can be matched to a place, which GetStart turns into interface coordinates through the UI
 * camera. Until Initialize has given that camera, flights begin at the spawner's own node. A gain
 * can be shown by a single icon, by one with followers or by a timed series, or be passed to its
 * receivers without a flight.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Lets icons start where things are earned. They fly above everything, popups included.</summary>
public sealed class CurrencyAnimationSpawner : SingletonBehaviour<CurrencyAnimationSpawner>
{
    private const float DelayBetweenSameSourceFlyingCurrencies = 0.1f;

    /// <summary>
    /// If several sources stand for the same object, the one registered first is used.
    /// </summary>
    private readonly List<CurrencyAnimationSource> _animationSources = [];
    private Camera? _uiCamera;

    public void Initialize(Camera uiCamera) => _uiCamera = uiCamera;

    public void RegisterCurrencySource(CurrencyAnimationSource source)
    {
        // A source may be initialized again without being listed twice.
        if (!_animationSources.Contains(source)) _animationSources.Add(source);
    }

    public void UnregisterCurrencySource(CurrencyAnimationSource source) => _animationSources.Remove(source);

    /// <summary>Parts and cards show what they belong to and don't fly.</summary>
    public static bool CurrencyHasFlyingCurrency(Currency currency) => Sprites.Has($"currency/{currency.ToCurrencyType()}");

    public FlyingCurrency PlayAnimation(
        Currency currency, object? earnSource, float multiplier, int index, IReadOnlyList<CurrencyAnimationTarget> targets) =>
        PlayAnimation(currency, GetStart(earnSource), multiplier, index, targets);

    /// <param name="start">As the interface is drawn.</param>
    public FlyingCurrency PlayAnimation(Currency currency, Vector3 start, float multiplier, int index, IReadOnlyList<CurrencyAnimationTarget> targets)
    {
        var flying = FlyingCurrency.Template.New(Node);
        flying.Node.Name = $"{currency.Name}FlyingCurrency";
        flying.CurrencyImage.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currency);
        flying.PlayAnimation(currency, start, multiplier, index, targets);
        return flying;
    }

    /// <summary>One icon brings the whole gain; the more it is, the more follow it.</summary>
    public void PlayHandful(Currency currency, object? earnSource, float multiplier, IReadOnlyList<CurrencyAnimationTarget> targets)
    {
        // The first icon carries the whole value and the followers are only for show, so nothing
        // is counted twice. Followers go to the place in front, so the target list must not be
        // empty; they jingle only for cash.
        var first = PlayAnimation(currency, earnSource, multiplier, 0, targets);
        if (Handful.CountFollowers(currency.Value) is var followers and > 0) Handful.Follow(first, followers, targets[0], jingles: currency.ToCurrencyType() == CurrencyType.Cash);
    }

    /// <summary>Several icons for one gain, of which the last brings all of it.</summary>
    public IEnumerator SpawnFlyingCurrencyRoutine(
        Currency currency, int amount, object? earnSource, float multiplier, IReadOnlyList<CurrencyAnimationTarget> targets)
    {
        for (var i = 0; i < amount; i++)
        {
            // A gain of 50 with three icons flies as 0, 0 and 50, started 0.1 seconds apart. The
            // receivers thus get the sum once, with the last icon. An amount of 0 sends nothing at
            // all.
            PlayAnimation(i == amount - 1 ? currency : currency with { Value = 0L }, earnSource, multiplier, i, targets);
            yield return Wait.Seconds(DelayBetweenSameSourceFlyingCurrencies);
        }
    }

    public static void InstantUpdateAnimationTargets(Currency currency, IReadOnlyList<CurrencyAnimationTarget> targets)
    {
        // Tells all receivers of all targets, with no icon and no animation, so that their totals
        // still follow the balance.
        foreach (var target in targets)
            foreach (var receiver in target.Targets) receiver.FlyingCurrencyFinishedPlaying(null, currency, animateHudElement: false);
    }

    private Vector3 GetStart(object? earnSource)
    {
        // Compared by reference, so two objects that merely equal each other keep their own
        // places.
        var source = earnSource is null ? null : _animationSources.Find(known => ReferenceEquals(known.AnimationSource, earnSource));
        if (source is null || _uiCamera is null) return Node.Position;
        var position = new Vector2(source.Position.X, source.Position.Y);
        // A raw position is used as it is, a screen position goes through the UI camera, and an
        // island point needs the world camera as well.
        switch (source.PositionType)
        {
            case CurrencyAnimPositionType.RawPosition:
                return source.Position;
            case CurrencyAnimPositionType.ScreenPosition:
                return new Vector3(_uiCamera.ScreenToWorld(position), 0f);
            default:
                return GetStart(source.Position);
        }
    }

    /// <summary>Where a point of the island is seen.</summary>
    public Vector3 GetStart(Vector3 islandPosition)
    {
        // Two steps: the world camera turns the island point into pixels, and the UI camera turns
        // the pixels into interface coordinates. Depth is set to 0.
        if (_uiCamera is not null && Picker.WorldCamera is { Alive: true } world)
            return new Vector3(_uiCamera.ScreenToWorld(world.WorldToScreen(new Vector2(islandPosition.X, islandPosition.Y))), 0f);
        Log.Warning("There is no island loaded. This is necessary for an animated currency to play from a world position.");
        // Without either camera the icon still flies, but from the spawner.
        return Node.Position;
    }
}
