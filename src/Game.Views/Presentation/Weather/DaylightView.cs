namespace Brambleholt.Presentation;

/// <summary>The island lies in the light of the player's own hour: gold when the sun is low, blue at night, and never too dark to play.</summary>
public sealed class DaylightView : Component
{
    /// <summary>More than the farthest view.</summary>
    private static readonly Rect Everything = new(-2700f, -1800f, 5400f, 3600f);

    private static readonly (float Hour, Color Light)[] Day =
    [
        (0f, new(0.08f, 0.12f, 0.38f, 0.26f)),
        (5f, new(0.08f, 0.12f, 0.38f, 0.26f)),
        (6.5f, new(1f, 0.58f, 0.52f, 0.10f)),
        (8f, new(1f, 0.80f, 0.50f, 0f)),
        (16f, new(1f, 0.70f, 0.30f, 0f)),
        (18f, new(1f, 0.52f, 0.16f, 0.13f)),
        (19.5f, new(0.78f, 0.28f, 0.30f, 0.17f)),
        (21f, new(0.18f, 0.16f, 0.44f, 0.22f)),
        (24f, new(0.08f, 0.12f, 0.38f, 0.26f)),
    ];

    private int _shownMinute = -1;

    public required MeshView Mesh { get; init; }

    public static Color GetLight(float hour)
    {
        var next = 1;
        while (next < Day.Length - 1 && Day[next].Hour < hour) next++;
        var ((from, before), (to, after)) = (Day[next - 1], Day[next]);
        return Color.Lerp(before, after, (hour - from) / (to - from));
    }

    protected override void OnFrame()
    {
        var time = AntiCheatDateTime.Now.TimeOfDay;
        var minute = (int)time.TotalMinutes;
        if (minute == _shownMinute) return;
        _shownMinute = minute;
        Mesh.Mesh.Clear();
        var light = GetLight(minute / 60f);
        if (light.A > 0f) Mesh.Mesh.Quad(null, Everything, light.ToColor8());
    }
}
