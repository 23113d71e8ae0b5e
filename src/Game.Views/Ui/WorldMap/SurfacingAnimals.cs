/*
 * Lets sea animals come up at random places in the open water. A fixed pool of images is created
 * hidden, and an inactive node marks a free one. OnFrame counts down a wait and hands the first
 * free image to Surface, which gives it a kind, a side and a place and plays its animation once
 * more. The end of that animation hides the image and so frees it.
 */
namespace Brambleholt.Ui;

/// <summary>Fish and seals around the islands: they come up where nothing else is, look around and are gone.</summary>
public sealed class SurfacingAnimals : Component
{
    private const int MostAtOnce = 5;
    private const float Magnification = 1.25f;

    private static readonly Range<float> SecondsBetween = new(1f, 2f);

    /// <summary>Open sea, from the middle of the map.</summary>
    private static readonly Rect[] Areas =
    [
        new(-600f, -10f, 130f, 60f), new(-610f, 190f, 110f, 70f), new(-30f, 190f, 130f, 60f),
        new(480f, -20f, 120f, 50f), new(110f, -260f, 140f, 80f), new(-190f, -60f, 50f, 40f),
    ];

    private readonly WeightedList<Rect> _areas = new();
    private readonly List<AnimatedSpriteImage> _animals = [];
    private float _wait;

    public SurfacingAnimals()
    {
        // Weighting by surface spreads the animals evenly over the water: 130 by 60 weighs 7800
        // and is drawn almost four times as often as 50 by 40 with 2000.
        foreach (var area in Areas) _areas.Add(area, area.Width * area.Height);
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < MostAtOnce; i++)
        {
            var animal = new AnimatedSpriteImage { Image = Kit.Icon(), PlayOnStart = false };
            animal.AnimationCompletedEvent += _ => animal.Node.SetActive(false);
            var node = new Node("Animal", animal.Image, animal);
            node.SetActive(false);
            Node.Add(node);
            _animals.Add(animal);
        }
    }

    /// <summary>
    /// An animation cut short by closing the map might not report its end, and its image would then
    /// stay taken. Hiding them all gives back the whole pool.
    /// </summary>
    protected override void OnDisable()
    {
        foreach (var animal in _animals) animal.Node.SetActive(false);
    }

    protected override void OnFrame()
    {
        _wait -= Clock.Delta;
        if (_wait > 0f) return;
        _wait = SecondsBetween.PickRandom();
        // If every image is in use, nothing comes up until the next wait is over.
        foreach (var animal in _animals)
        {
            if (animal.Node.Active) continue;
            Surface(animal);
            return;
        }
    }

    private void Surface(AnimatedSpriteImage animal)
    {
        // The whole map uses the sea life of this one island, whose data must exist.
        var kind = MapLifeViewDataCollection.GetAsset(IslandId.Island01)!.Sea.SpawnRandom();
        var side = kind.DirectionalSprites.GetDirectionalSprite(Rng.Range(0f, 360f));
        var (area, size) = (_areas.PickRandom(), side.AnimatedSpriteDefinition.Sprites[0].Size * Magnification);
        animal.Node.Sized(size.X, size.Y).At(TextAnchor.MiddleCenter, Rng.Range(area.Left, area.Right), Rng.Range(area.Bottom, area.Top));
        animal.Node.LocalScale = new Vector3(side.IsFlipped ? -1f : 1f, 1f, 1f);
        animal.Node.SetActive(true);
        // The image may have played to its end before, so it is set back before the new animation
        // starts.
        animal.ResetAnimation();
        animal.Play(side.AnimatedSpriteDefinition);
    }
}
