namespace Engine.Touch;

/// <summary>A finger from its touching down to its lifting, as the handlers see it.</summary>
public sealed class Pointer
{
    /// <summary>Pixels from the lower left corner of the window.</summary>
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>How far it moved since the last event.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>What is under it now.</summary>
    public Hit Current { get; set; }

    /// <summary>What was under it when it touched down.</summary>
    public Hit Press { get; set; }

    public float PressTime { get; set; }

    public bool IsDragging { get; set; }

    /// <summary>Turns of the wheel, for scrolling.</summary>
    public float Wheel { get; set; }

    /// <summary>Who took the touch and gets its end.</summary>
    public Node? DownTarget { get; set; }

    public Node? DragTarget { get; set; }

    /// <summary>It carries something that will appear anew under it, and may take the rest of the drag wherever the finger is by then.</summary>
    public bool IsHandedOver { get; set; }
}
