/*
 * Defines which creatures live on which island, how they look and how often they come. The static
 * fields describe the kinds, built by ComesUp, Flies and Flutters from numbered frames, and Assets
 * combines them by weight into one IslandLife for each island. MapLifeManagerView looks the result
 * up by island, takes its delays and pool sizes from it and draws a random kind for each creature
 * that spawns.
 */
namespace Brambleholt.Presentation;

/// <summary>The creatures of one island.</summary>
/// <param name="Lakes">Who lives in fresh water.</param>
public sealed record IslandLife(AquaticAnimalViewData Sea, AquaticAnimalViewData Lakes, BirdViewData Birds, ButterflyViewData Butterflies);

/// <summary>What lives where: gulls at the coast, parrots in the jungle, geese over the snow, and few of each.</summary>
public sealed class MapLifeViewDataCollection : AssetCollection<IslandId, IslandLife, MapLifeViewDataCollection>
{
    private const int WingFrames = 8;

    /// <summary>The moment of a beat in which both wings are spread.</summary>
    private const int Glide = 5;

    /// <summary>
    /// The lower end also sets the pool size: the shorter the delay, the more animals overlap.
    /// </summary>
    private static readonly Range<double> WaterDelay = new(0.5, 1.4);

    /// <summary>
    /// 18 frames at 14 a second last about 1.3 seconds, and that is how long the fish is seen.
    /// </summary>
    private static readonly AquaticAnimalAnimationDefinition Fish = new(ComesUp("fish", Enumerable.Range(0, 18), 14f));
    private static readonly AquaticAnimalAnimationDefinition Goldfish = new(ComesUp("goldfish", Enumerable.Range(0, 18), 14f));

    /// <summary>It takes its time to look around.</summary>
    private static readonly AquaticAnimalAnimationDefinition Seal =
        new(ComesUp("seal", Enumerable.Range(0, 26).SelectMany(static frame => Enumerable.Repeat(frame, frame is > 4 and < 21 ? 3 : 1)), 12f));

    /// <summary>
    /// Two beats of 8 frames and 22 of gliding make 38 frames, about 3.5 seconds at 11 a second.
    /// </summary>
    private static readonly BirdAnimationDefinition Gull = new(Flies("gull", beats: 2, glide: 22, 11f)) { Speed = 1.7f, MaxBirds = 3, FormationOffset = 1.3f };
    private static readonly BirdAnimationDefinition Swallow = new(Flies("swallow", beats: 3, glide: 9, 16f)) { Speed = 2.6f, Height = 2.2f, WindStrength = 1.4f, MaxBirds = 4 };
    private static readonly BirdAnimationDefinition Parrot = new(Flies("parrot", beats: 4, glide: 6, 14f)) { Speed = 2.1f, MaxBirds = 3 };
    /// <summary>
    /// With 0.97 the chance falls slowly, so about half of the flocks reach all seven. Seven is
    /// also as many as BirdFlockView has views for; a higher MaxBirds would change nothing.
    /// </summary>
    private static readonly BirdAnimationDefinition Goose = new(Flies("goose", beats: 5, glide: 5, 10f)) { Speed = 1.8f, Height = 3.4f, MaxBirds = 7, NextBirdChance = 0.97f };

    private static readonly ButterflyAnimationDefinition Orange = Flutters("orange");
    private static readonly ButterflyAnimationDefinition Blue = Flutters("blue");
    private static readonly ButterflyAnimationDefinition Lemon = Flutters("lemon");
    private static readonly ButterflyAnimationDefinition Rose = Flutters("rose");

    /// <summary>
    /// The numbers are weights within their own list: 3 for fish and 1 for seals means three fish
    /// to one seal on average.
    /// </summary>
    protected override IEnumerable<(IslandId, IslandLife)> Assets =>
    [
        (IslandId.Island01, Life([(3f, Fish), (1f, Seal)], [(1f, Gull), (1f, Swallow)], [(2f, Orange), (1f, Blue), (2f, Lemon)])),
        (IslandId.Island02, Life([(2f, Fish), (1f, Seal)], [(1f, Gull)], [(1f, Lemon), (1f, Rose)])),
        (IslandId.Island03, Life([(1f, Fish)], [(3f, Parrot), (1f, Swallow)], [(2f, Blue), (1f, Rose)])),
        (IslandId.Island04, Life([(1f, Fish), (2f, Seal)], [(2f, Goose), (1f, Gull)], [(1f, Blue)])),
        (IslandId.Island05, Life([(2f, Fish), (1f, Seal)], [(1f, Goose), (2f, Swallow)], [(1f, Orange), (1f, Lemon)])),
    ];

    /// <summary>
    /// What the islands have in common is set here: goldfish in the lakes, seven flocks at the
    /// start, and the delays. With up to 3 decorations a butterfly comes after 5 to 9 seconds, from
    /// 40 on after 1 to 2.5.
    /// </summary>
    private static IslandLife Life(
        IReadOnlyList<(float, AquaticAnimalAnimationDefinition)> sea, IReadOnlyList<(float, BirdAnimationDefinition)> birds,
        IReadOnlyList<(float, ButterflyAnimationDefinition)> butterflies) => new(
        new AquaticAnimalViewData { AnimationDefinitions = sea, DelayRange = WaterDelay },
        new AquaticAnimalViewData { AnimationDefinitions = [(1f, Goldfish)], DelayRange = WaterDelay },
        new BirdViewData { AnimationDefinitions = birds, DelayRange = new(7.0, 15.0), StartAmount = 7 },
        new ButterflyViewData
        {
            AnimationDefinitions = butterflies, LowDecorationDelay = new(5.0, 9.0), HighDecorationDelay = new(1.0, 2.5), Decorations = new(3, 40),
        });

    private static DirectionalSprites ComesUp(string name, IEnumerable<int> frames, float fps)
    {
        // It must play just once, because AquaticAnimalView waits for its completion to despawn.
        // In a loop it would stay.
        var animation = Animate($"life/{name}", frames, fps) with { AnimationMode = AnimationMode.Single };
        return new DirectionalSprites(new DirectionalSprite(animation), new DirectionalSprite(animation, IsFlipped: true));
    }

    /// <summary>A few beats, then it sails on spread wings for as many frames.</summary>
    private static DirectionalSprites Flies(string name, int beats, int glide, float fps)
    {
        // Two drawings serve four directions, as the mirrored ones stand for the other two. Their
        // order below has to fit the angles that BirdFlockView.GetAngle gives.
        var toward = Animate($"life/{name}/toward", Beat(), fps);
        var away = Animate($"life/{name}/away", Beat(), fps);
        return new DirectionalSprites(
            new DirectionalSprite(away, IsFlipped: true), new DirectionalSprite(toward), new DirectionalSprite(toward, IsFlipped: true), new DirectionalSprite(away));

        // Starts at the spread wings: one beat runs 5, 6, 7, 0, 1, 2, 3, 4, and then 5 is held for
        // the glide. So neither the glide nor the next round begins with a jump.
        IEnumerable<int> Beat() =>
            Enumerable.Range(Glide, WingFrames * beats).Select(static frame => frame % WingFrames).Concat(Enumerable.Repeat(Glide, glide));
    }

    /// <summary>
    /// One side is enough, since ButterflyView asks for angle 0 whichever way it flies.
    /// </summary>
    private static ButterflyAnimationDefinition Flutters(string color) =>
        new(new DirectionalSprites(new DirectionalSprite(Animate($"life/butterfly/{color}", Enumerable.Range(0, 6), 15f))));

    /// <summary>
    /// Frames are looked up by number, as in life/fish#0. A number that comes several times in a
    /// row holds that picture longer, which is how the seal lingers and the birds glide.
    /// </summary>
    private static AnimatedSpriteDefinition Animate(string name, IEnumerable<int> frames, float fps) =>
        new([.. frames.Select(frame => Sprites.Get($"{name}#{frame}"))]) { FPS = fps };
}
