/*
 * Holds, for each kind of person, the looks from which EntrancePeopleView picks one at random.
 * Waits makes a standing guest with four directions out of walking frames, and Mascot a waving
 * figure with two. Both mirror what they have for the remaining directions.
 */
namespace Brambleholt.Presentation;

/// <summary>Who may stand around, by the kind of place. They shift from one foot to the other.</summary>
public sealed class EntrancePeopleAssetCollection : AssetCollection<EntrancePersonType, IReadOnlyList<DirectionalSprites>, EntrancePeopleAssetCollection>
{
    /// <summary>
    /// With two frames, each stance lasts about 1 / 0.45 = 2.2 seconds, before EntrancePeopleView
    /// varies the rate a little.
    /// </summary>
    private const float ShiftsASecond = 0.45f;

    protected override IEnumerable<(EntrancePersonType, IReadOnlyList<DirectionalSprites>)> Assets =>
    [
        (EntrancePersonType.Mascot, [Mascot]),
        (EntrancePersonType.Visitor, [.. new[] { "guest01", "guest02", "guest04", "guest06", "guest07", "guest08", "guest10", "guest13", "guest14" }.Select(Waits)]),
        (EntrancePersonType.Beach, [.. new[] { "guest01", "guest03", "guest04" }.Select(Waits)]),
        (EntrancePersonType.Harbour, [.. new[] { "guest09", "guest12", "guest14" }.Select(Waits)]),
    ];

    private static DirectionalSprites Mascot
    {
        get
        {
            // Ten frames at 10 a second make a wave of one second.
            var waving = new AnimatedSpriteDefinition([.. Enumerable.Range(0, 10).Select(frame => Sprites.Get($"life/mascot#{frame}"))]) { FPS = 10f };
            return new DirectionalSprites(new DirectionalSprite(waving), new DirectionalSprite(waving, IsFlipped: true));
        }
    }

    private static DirectionalSprites Waits(string guest)
    {
        var (toward, away) = (Stand("toward"), Stand("away"));
        // Two drawn sides serve four directions by mirroring. The order counts, as the look is
        // later found by angle.
        return new DirectionalSprites(
            new DirectionalSprite(toward), new DirectionalSprite(away, IsFlipped: true), new DirectionalSprite(away), new DirectionalSprite(toward, IsFlipped: true));

        AnimatedSpriteDefinition Stand(string side) =>
            new([Sprites.Get($"walker/{guest}/{side}#0"), Sprites.Get($"walker/{guest}/{side}#4")]) { FPS = ShiftsASecond };
    }
}
