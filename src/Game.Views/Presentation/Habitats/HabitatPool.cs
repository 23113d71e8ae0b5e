using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>
/// The water of a habitat. It is landscape and takes nobody's room: where something is put down, it gives way to the nearest free
/// place, and where little is free it is small. Only those who like to swim stand in it. For those who can only swim it is the floor:
/// the land is a rim around it, and things stand in the shallows.
/// </summary>
public sealed class HabitatPool : Component
{
    private const float Seconds = 0.25f;

    /// <summary>So many tiles from the shore the water is a step deeper.</summary>
    private const float Slope = 0.11f;

    /// <summary>Tiles from the middle of a swimmer to the rings around him.</summary>
    private const float SwimmerReach = 0.62f;

    /// <summary>Half its length and half its width, of the square in which it lies from corner to corner.</summary>
    private static readonly Vector2 Extent = new(0.45f, 0.37f);

    /// <summary>So wide is something round that fills a tile.</summary>
    private static readonly float RoundTile = GridGeometry.ElementSize.X / MathF.Sqrt(2f);

    private HabitatBuilding _habitat = null!;
    private Vector3 _middle;
    private Vector3 _heart;
    private GridArea _home;
    private GridArea? _place;
    private GridArea? _shownPlace;
    private Routine? _moving;

    /// <param name="layers">Of the habitat; the one that moves is its water.</param>
    public static HabitatPool? Create(HabitatBuilding habitat, GridObjectRendererGroup layers)
    {
        if (layers.ChildRenderers.Find(static layer => layer.AnimatedSprite is not null)?.SpriteRenderer is not { Sprite: { } picture } water) return null;
        var heart = picture.Size * (new Vector2(0.5f) - picture.Pivot);
        var pool = new HabitatPool
        {
            _habitat = habitat,
            _middle = water.Node.LocalPosition,
            _heart = new Vector3(heart, 0f),
            _home = GetHome(habitat.Grid.Size, heart, picture.Size.X),
        };
        water.Node.Add(pool);
        pool._place = pool._shownPlace = FindPlace(habitat.Grid, pool._home);
        pool.Show(1f);
        return pool;
    }

    /// <summary>
    /// The free square that is nearest to where the water was painted, and as large as can be.
    /// </summary>
    /// <param name="home">Inside the habitat, like the answer.</param>
    public static GridArea? FindPlace(HabitatGrid grid, GridArea home)
    {
        if (grid.AllAnimals.Any(NeedsWater))
        {
            var rim = Math.Min(grid.Size.U, grid.Size.V) - 1;
            return new GridArea(new GridIndex(grid.Size.U - 1, grid.Size.V - 1), new GridSize(rim, rim));
        }

        for (var width = home.Size.U; width > 0; width--)
        {
            var (nearest, least) = (default(GridArea?), float.MaxValue);

            // Bushes and rocks stand along the fences at the back.
            for (var u = width; u < grid.Size.U; u++)
            {
                for (var v = width; v < grid.Size.V; v++)
                {
                    var place = new GridArea(new GridIndex(u, v), new GridSize(width, width));
                    var (aside, along) = (place.Center.U - home.Center.U, place.Center.V - home.Center.V);
                    var distance = aside * aside + along * along;
                    if (distance >= least || !IsFree(grid, place)) continue;
                    (nearest, least) = (place, distance);
                }
            }

            if (nearest is not null) return nearest;
        }

        return null;
    }

    /// <summary>Who can't walk.</summary>
    public static bool NeedsWater(Animal animal) => Figures.All.TryGetValue(animal.Properties.PictureName, out var figure) && figure.NeedsWater;

    /// <summary>Whether somebody would get wet feet there, who doesn't like that, or would lie on land, who can only swim.</summary>
    /// <param name="place">Inside the habitat.</param>
    public bool KeepsAway(Animal animal, GridArea place) =>
        NeedsWater(animal) ? GetDepth(_place, place.Center) < Figure.DeepestWater : _place is { } water && water.IsOverlapping(place) && !LikesWater(animal);

    /// <summary>Whether somebody could bathe there who likes to.</summary>
    /// <inheritdoc cref="KeepsAway"/>
    public bool Invites(Animal animal, GridArea place) => LikesWater(animal) && GetDepth(_place, place.Center) == Figure.DeepestWater;

    /// <summary>How deep somebody stands in the water.</summary>
    /// <param name="middle">Of the ground that he takes, on the island.</param>
    /// <returns>As <see cref="Figure.GetFrame"/> counts.</returns>
    public int GetDepth(GridPoint middle)
    {
        var place = middle - new GridPoint(_habitat.ToIslandIndex(new GridIndex(0, 0)));
        return GetDepth(_place, _habitat.IsFlipped ? new GridPoint(place.V, place.U) : place);
    }

    /// <summary>Where somebody is shown who can only swim: if he was put down near the shore or on the rim, in the water before it.</summary>
    /// <inheritdoc cref="GetDepth(GridPoint)"/>
    public GridPoint GetSwimmingPlace(GridPoint middle)
    {
        if (_place is not { } water) return middle;
        var heart = _habitat.ToIslandArea(water).Center;
        var deepest = 1f - SwimmerReach / (Extent.Y * water.Size.U);
        return GridPoint.Lerp(heart, middle, deepest / GetDistance(water, middle - heart));
    }

    /// <summary>After something has come, gone or moved.</summary>
    /// <returns>Whether the water had to move as well.</returns>
    public bool Settle()
    {
        var place = FindPlace(_habitat.Grid, _home);
        if (place == _place) return false;
        _place = place;
        _moving?.Stop();
        if (Node.ActiveInTree)
        {
            _moving = Run(Move());
        }
        else
        {
            _shownPlace = place;
            Show(1f);
        }

        return true;
    }

    /// <summary>A move that was cut short has arrived.</summary>
    protected override void OnEnable()
    {
        _shownPlace = _place;
        Show(1f);
    }

    private static bool IsFree(HabitatGrid grid, GridArea place)
    {
        foreach (var tile in place.Indices)
            if (grid.FindGridObject(tile) is { } occupant && !(occupant is Animal animal && LikesWater(animal))) return false;
        return true;
    }

    private static bool LikesWater(Animal animal) =>
        animal.Properties is { BiomeType: HabitatBiomeType.SeaLife } or { SpeciesProperties.NeedsType: CurrencyType.Fish };

    private static int GetDepth(GridArea? water, GridPoint middle)
    {
        if (water is not { } place) return 0;
        var fromShore = (1f - GetDistance(place, middle - place.Center)) * Extent.Y * place.Size.U;
        return Math.Clamp((int)MathF.Ceiling(fromShore / Slope), 0, Figure.DeepestWater);
    }

    /// <summary>From the middle of the water: at its shore it is 1, all around. A mirrored home makes no difference.</summary>
    private static float GetDistance(GridArea water, GridPoint way) =>
        (new Vector2(way.U - way.V, way.U + way.V) / (MathF.Sqrt(2f) * water.Size.U * Extent)).Length();

    private static GridArea GetHome(GridSize habitat, Vector2 heart, float pictureWidth)
    {
        var width = (int)MathF.Round(pictureWidth / RoundTile);
        var (right, down) = (heart.X / GridGeometry.ElementSize.X, -heart.Y / GridGeometry.ElementSize.Y);
        var corner = new GridIndex(ToTile(habitat.U, down + right), ToTile(habitat.V, down - right));
        return new GridArea(corner, new GridSize(width, width));

        int ToTile(int size, float fromMiddle) => (int)MathF.Round((size + width) * 0.5f + fromMiddle) - 1;
    }

    /// <summary>Dries up here and wells up there.</summary>
    private IEnumerator Move()
    {
        for (var time = Seconds; _shownPlace is not null && time > 0f; time -= Clock.Delta)
        {
            Show(time / Seconds);
            yield return null;
        }

        _shownPlace = _place;
        for (var time = 0f; time < Seconds; time += Clock.Delta)
        {
            Show(time / Seconds);
            yield return null;
        }

        Show(1f);
    }

    /// <param name="fullness">From 0, when it has run dry, to 1.</param>
    private void Show(float fullness)
    {
        if (_shownPlace is not { } place)
        {
            Node.LocalScale = Vector3.Zero;
            return;
        }

        var size = fullness * place.Size.U / _home.Size.U;
        var way = GridGeometry.ToPosition(place.Center) - GridGeometry.ToPosition(_home.Center);
        Node.LocalScale = new Vector3(size, size, 1f);
        Node.LocalPosition = _middle + way + _heart * (1f - size);
    }
}
