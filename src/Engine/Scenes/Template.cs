namespace Engine.Scenes;

/// <summary>
/// How to build a view with its tree. Every call of <see cref="New"/> builds another one below a parent.
/// </summary>
public sealed class Template<T>(Func<T> build) where T : Component
{
    public T New(Node parent)
    {
        var view = build();
        var root = view.Node;
        while (root.Parent is { } above) root = above;
        parent.Add(root);
        return view;
    }
}
