/*
 * Walks one animal along the tiles of its way, lets it turn and give thanks, and fades it out,
 * while OnFrame draws the camera after it. CutsceneView.SeeOff keeps the order: Create, Leave,
 * LookBack, the farewell, Vanish, and then the node is destroyed. Create settles the way, the
 * turning point and the pace; Leave and Vanish are both a Walk, the second beginning where the
 * first stopped.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>An animal on its way out of the park. The camera goes with it.</summary>
internal sealed class LeavingAnimal : Component
{
    private const float LeastTilesASecond = 1.4f;

    /// <summary>Whoever has a long way trots.</summary>
    private const float SecondsToTheWild = 6f;

    /// <summary>Farther than that it isn't followed: it looks back on the way.</summary>
    private const int LongestWalk = 16;

    private const int StepsToVanish = 2;
    private const float CloseZoom = 190f;

    private static readonly Vector3 AboveHead = new(0f, 70f, 0f);

    private readonly FigureView _figure = new();
    private IslandView _island = null!;
    private CutsceneShot.Leave _leave = null!;
    private IReadOnlyList<GridIndex> _way = [];
    private int _lookBackAt;
    private float _tilesASecond;

    public static LeavingAnimal Create(IslandView island, CutsceneShot.Leave leave)
    {
        var animal = new LeavingAnimal { _island = island, _leave = leave };
        var player = animal._figure.Player;
        player.Figure = Figures.Find(leave.Animal.Properties.PictureName);
        // Who can't walk, or has no way in sight, says goodbye from where he is.
        animal._way = player.Figure is { Stride: > 0f } ? leave.Way : [leave.Way[0]];
        // Two steps are kept back for Vanish: a way of 10 tiles gives 7, a single tile gives 0,
        // and 30 tiles give 16 instead of 27.
        animal._lookBackAt = Math.Clamp(animal._way.Count - 1 - StepsToVanish, 0, LongestWalk);
        // Up to 8 tiles the least pace holds; 16 tiles give 16 / 6, about 2.7 a second, so that
        // walk still takes some six seconds.
        animal._tilesASecond = Math.Max(LeastTilesASecond, animal._lookBackAt / SecondsToTheWild);
        island.IsometricGridView.Node.Add(new Node("LeavingAnimal", animal) { new Node("Figure", animal._figure) });
        animal.Stand(new GridPoint(animal._way[0]));
        player.Play("idle");
        return animal;
    }

    public IEnumerator Leave() => Walk(0, _lookBackAt, _tilesASecond);

    /// <summary>The thanks rise from it.</summary>
    public IEnumerator LookBack()
    {
        var player = _figure.Player;
        player.Speed = 1f;
        if (_lookBackAt > 0) player.Turn = (player.Turn + 180) % 360;
        player.Play("happy");
        AudioManager.PlayVoice(_leave.Animal.Properties);
        AudioManager.PlayClip(_leave.Thanks.ToCurrencyType().ToCollectedClip(), delay: 0.4f);
        var thanks = PlingTemplates.Currency.New(_island.OverlayManager.Node);
        thanks.Initialize(_leave.Thanks, multiplier: 1m, isBoosted: true);
        thanks.Node.Position = _figure.Node.Position + AboveHead;
        thanks.Show();
        yield return Wait.Seconds(1.4f);
        player.Play("idle");
    }

    /// <summary>
    /// With 10 tiles this goes from index 7 to 9. With a single one both ends are 0, and Walk only
    /// fades it.
    /// </summary>
    public IEnumerator Vanish() => Walk(_lookBackAt, Math.Min(_lookBackAt + StepsToVanish, _way.Count - 1), LeastTilesASecond, isVanishing: true);

    protected override void OnFrame()
    {
        var camera = _island.CameraOperatorView;
        // Exponential, so the pull doesn't depend on the frame rate: one frame of 0.1 seconds
        // covers about 22 % of the distance, just as two of 0.05 do.
        var share = 1f - MathF.Exp(-2.5f * Clock.Delta);
        var place = _figure.Node.Position;
        camera.Zoom += (CloseZoom - camera.Zoom) * share;
        camera.CameraPosition += (new Vector2(place.X, place.Y) - camera.CameraPosition) * share;
    }

    private IEnumerator Walk(int from, int to, float tilesASecond, bool isVanishing = false)
    {
        var player = _figure.Player;
        if (from < to)
        {
            // Create keeps more than one tile only for a figure with a Stride above 0, so from <
            // to ensures that there is a figure and no division by zero.
            player.Speed = tilesASecond / player.Figure!.Stride;
            player.Play("walk");
        }

        // Who has nowhere to go fades where he is.
        var length = Math.Max(to - from, isVanishing ? 1 : 0);
        // Fading on the spot counts as one tile: 1 / 1.4, about 0.7 seconds. Leave with nowhere to
        // go has length 0 and ends at once.
        for (var gone = 0f; gone < length; gone += Clock.Delta * tilesASecond)
        {
            if (from < to) StandBetween(from + gone);
            if (isVanishing) _figure.Color = Color.White.WithAlpha(1f - gone / length);
            yield return null;
        }
    }

    private void StandBetween(float tile)
    {
        // Tile 7.3 means 0.3 of the way from index 7 to 8. Math.Min keeps the last tile from
        // reaching past the end of the way.
        var (from, to) = (_way[(int)tile], _way[Math.Min((int)tile + 1, _way.Count - 1)]);
        foreach (var direction in Enum.GetValues<GridObjectDirection>())
            if (direction.ToStep() == to - from) _figure.Player.Turn = direction.ToTurn();
        Stand(GridPoint.Lerp(new GridPoint(from), new GridPoint(to), tile - (int)tile));
    }

    private void Stand(GridPoint point)
    {
        _figure.Node.LocalPosition = GridGeometry.ToPosition(point) + GridGeometry.GetMiddle(GridSize.One);
        _figure.SortingOrder = GridGeometry.GetSortingOrder(point, GridSize.One);
    }
}
