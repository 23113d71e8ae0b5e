namespace Brambleholt.Presentation;

/// <summary>A finger that begins on something to collect, and moves on, takes all that it passes. The island stays where it is.</summary>
public sealed class CollectingStroke
{
    /// <summary>In pixels: less than a sign is wide, even from afar.</summary>
    private const float LongestStep = 16f;

    private Vector2 _finger;

    public bool IsActive { get; private set; }

    public bool TryBegin(PinchEventData pinch)
    {
        if (pinch.Pointers != 1 || pinch.Pressed?.GetAbove<ICollectSign>() is not { } first) return false;
        (IsActive, _finger) = (true, pinch.Center);
        first.Collect();
        return true;
    }

    /// <summary>A quick finger jumps from frame to frame: what lies between is taken, too.</summary>
    public void Move(Vector2 finger)
    {
        var way = finger - _finger;
        var steps = (int)(way.Length() / LongestStep) + 1;
        for (var i = 1; i <= steps; i++) FindSign(_finger + way * i / steps)?.Collect();
        _finger = finger;
    }

    public void End() => IsActive = false;

    /// <summary>The building below counts, too: who strokes doesn't aim.</summary>
    private static ICollectSign? FindSign(Vector2 screen) =>
        Picker.PickInterface(screen).Node is { } touched
            ? touched.GetAbove<ICollectSign>()
            : Picker.PickWorld(screen, IslandInput.GridObjectsLayer).Node?.GetAbove<BuildingView>()?.GridTileIconManager.CurrentIcon as ICollectSign;
}
