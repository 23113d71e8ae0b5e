namespace Engine.Scenes;

/// <summary>
/// How to build a view with its tree. Every call of <see cref="New"/> builds another one below a parent;
/// <see cref="Sample"/> is one that lives in no scene, for reading sizes and settings without making a copy.
/// </summary>
public sealed class Template<T>(Func<T> build) where T : Component
{
    private T? _sample;

    public T Sample => _sample ??= build();

    public T New(Node parent)
    {
        var view = build();
        var root = view.Node;
        while (root.Parent is { } above) root = above;
        parent.Add(root);
        return view;
    }
}
