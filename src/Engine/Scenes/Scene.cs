namespace Engine.Scenes;

/// <summary>A loaded scene: a name and the root of its tree.</summary>
public sealed class Scene(string name, Node root)
{
    public string Name => name;

    public Node Root => root;
}
