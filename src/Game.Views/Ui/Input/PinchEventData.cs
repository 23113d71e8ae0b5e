namespace Brambleholt.Ui;

/// <summary>
/// What the fingers that drag do together. One finger is a pinch too: that is how the island is moved. The record is used
/// again for every event.
/// </summary>
public sealed class PinchEventData
{
    /// <summary>The node that handles the pinch.</summary>
    public Node? Target { get; set; }

    /// <summary>What the first finger had pressed: the target itself, or something on it. None for the wheel.</summary>
    public Node? Pressed { get; set; }

    /// <summary>Fingers taking part.</summary>
    public int Pointers { get; set; }

    /// <summary>The middle between the fingers, in pixels.</summary>
    public Vector2 Center { get; set; }

    /// <summary>How far the middle moved since the last event.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>Of the middle, in pixels a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Between the fingers.</summary>
    public float Distance { get; set; }

    /// <summary>The distance as a multiple of the last one.</summary>
    public float ScaleDelta { get; set; } = 1f;

    public override string ToString() =>
        $"""
        <b>target</b>: {Target}
        <b>pointers</b>: {Pointers}
        <b>center</b>: {Center}
        <b>delta</b>: {Delta}
        <b>velocity</b>: {Velocity}
        <b>distance</b>: {Distance}
        <b>scaleDelta</b>: {ScaleDelta}
        """;
}

/// <summary>The first finger began to drag.</summary>
public interface IBeginPinchHandler : IPointerHandler
{
    void OnBeginPinch(PinchEventData pinch);
}

/// <summary>The fingers moved.</summary>
public interface IPinchHandler : IPointerHandler
{
    void OnPinch(PinchEventData pinch);
}

/// <summary>The last finger was lifted.</summary>
public interface IEndPinchHandler : IPointerHandler
{
    void OnEndPinch(PinchEventData pinch);
}
