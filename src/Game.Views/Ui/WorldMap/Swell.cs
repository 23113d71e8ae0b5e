namespace Brambleholt.Ui;

/// <summary>Nothing on the sea lies quite still: islands rise and sink with the swell, boats cross to and fro.</summary>
public sealed class Swell : Component
{
    private const float IslandRise = 5f;
    private const float BoatRise = 3f;
    private const float BoatRoll = 4f;
    private const float RollSpeed = 1.7f;

    /// <summary>Boats turn about before they sail back.</summary>
    private const float TurnHaste = 8f;

    private readonly List<(Box Box, Vector2 Home)> _islands = [];
    private readonly List<(Box Box, Vector2 Home, float Way, float Speed)> _boats = [];

    public void AddIsland(Node island) => _islands.Add((island.RequireBox(), island.RequireBox().AnchoredPosition));

    /// <param name="way">How far it sails to either side of where it is now.</param>
    /// <param name="speed">Of its turns to and fro.</param>
    public void AddBoat(Node boat, float way, float speed) => _boats.Add((boat.RequireBox(), boat.RequireBox().AnchoredPosition, way, speed));

    protected override void OnFrame()
    {
        var time = (float)Clock.UnscaledTime;
        for (var i = 0; i < _islands.Count; i++)
        {
            var (box, home) = _islands[i];
            box.AnchoredPosition = home + new Vector2(0f, IslandRise * MathF.Sin(time * 0.9f + i * 1.9f));
        }

        for (var i = 0; i < _boats.Count; i++)
        {
            var (box, home, way, speed) = _boats[i];
            var (sine, cosine) = MathF.SinCos(time * speed + i * 2f);
            var roll = MathF.Sin(time * RollSpeed + i);
            box.AnchoredPosition = home + new Vector2(way * sine, BoatRise * roll);
            box.Node.LocalScale = new Vector3(Math.Clamp(cosine * TurnHaste, -1f, 1f), 1f, 1f);
            box.Node.LocalEuler = new Vector3(0f, 0f, BoatRoll * roll);
        }
    }
}
