namespace Engine.Touch;

/// <summary>What lies under a point of the screen: the topmost node, and where on it.</summary>
public readonly record struct Hit(Node? Node, Vector3 Position, Camera? Camera, bool IsInterface)
{
    public static readonly Hit Nothing;
}
