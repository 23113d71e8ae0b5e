using System.Collections;

namespace Engine.Scenes;

/// <summary>
/// A named place in a scene's tree: it carries components and children, can be switched off with all below it, and has
/// a placement relative to its parent. Sibling order is drawing order in the interface.
/// A tree that belongs to no scene sleeps: nothing in it is called.
/// </summary>
public sealed partial class Node : IEnumerable<Node>
{
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];

    public Node(string name = "", params ReadOnlySpan<Component> components)
    {
        Name = name;
        foreach (var component in components) Add(component);
    }

    public string Name { get; set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>What cameras and pickers choose by.</summary>
    public Layer Layer { get; set; } = Layer.Default;

    /// <summary>The node's own switch.</summary>
    public bool Active { get; private set; } = true;

    /// <summary>In a scene, and switched on together with all above it.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>False from the moment in which the node is destroyed.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>The scene or kept tree that this node lives in; null while it sleeps.</summary>
    internal bool InScene { get; private set; }

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.ChildrenChanged();
        }
    }

    /// <summary>A root whose tree is awake without belonging to a parent.</summary>
    internal static Node AwakeRoot(string name) => new(name) { InScene = true, ActiveInTree = true };

    /// <summary>Takes a node as the last child. Its placement relative to the parent stays as it is.</summary>
    public void Add(Node child)
    {
        for (var above = this; above is not null; above = above.Parent)
            if (above == child) throw new InvalidOperationException($"'{child.Name}' can't be put below itself.");
        child.Parent?.Release(child);
        child.Parent = this;
        _children.Add(child);
        child.PlacementChanged();
        ChildrenChanged();
        child.EnterTree();
    }

    /// <summary>So many children come and go while somebody plays: there is room for them from the start.</summary>
    public void Expect(int children) => _children.EnsureCapacity(_children.Count + children);

    public void Add(Component component)
    {
        component.Node = this;
        _components.Add(component);
        component.OnAttached();
        if (!InScene) return;
        component.Create();
        component.MatchState();
    }

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    /// <summary>Moves the node below another parent; with <paramref name="keepWorld"/> it stays where it is seen.</summary>
    public void SetParent(Node parent, bool keepWorld = false)
    {
        var position = Position;
        parent.Add(this);
        if (keepWorld) Position = position;
    }

    public void SetActive(bool active)
    {
        if (Active == active) return;
        Active = active;
        MatchActivity();
        Parent?.ChildrenChanged();
    }

    /// <summary>The first component of a kind on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The first component of a kind on this node or the nearest one above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first component of a kind on this node or below it, in tree order.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetBelow<T>() is { } found) return found;
        return null;
    }

    /// <summary>Every component of a kind on this node and below it, in tree order.</summary>
    public IEnumerable<T> AllBelow<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) yield return found;
        foreach (var child in _children)
            foreach (var found in child.AllBelow<T>()) yield return found;
    }

    public Node? Find(string name)
    {
        if (Name == name) return this;
        foreach (var child in _children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Ends the node with all below it. It is switched off and out of its parent at once; its components hear of their
    /// destruction at the end of the frame, so a node may destroy itself from its own callbacks.
    /// </summary>
    public void Destroy()
    {
        if (!Alive) return;
        Parent?.Release(this);
        Parent = null;
        Die();
    }

    IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    private void Release(Node child)
    {
        _children.Remove(child);
        ChildrenChanged();
    }

    private void Die()
    {
        Alive = false;
        InScene = false;
        ActiveInTree = false;
        // Whoever hears of it may take others along, or save a child by moving it elsewhere.
        foreach (var component in _components.ToArray()) component.BeginDestruction();
        foreach (var child in _children.ToArray())
            if (child.Parent == this) child.Die();
    }

    /// <summary>All of a tree is created before any of it is enabled, so nobody meets a half-made view.</summary>
    private void EnterTree()
    {
        if (Parent!.InScene && !InScene) Wake();
        MatchActivity();
    }

    private void Wake()
    {
        InScene = true;
        Box?.ContentChanged();
        for (var i = 0; i < _components.Count; i++) _components[i].Create();
        for (var i = 0; i < _children.Count; i++)
            if (!_children[i].InScene) _children[i].Wake();
    }

    private void MatchActivity()
    {
        var active = InScene && Active && (Parent?.ActiveInTree ?? true);
        if (active == ActiveInTree) return;
        ActiveInTree = active;
        for (var i = 0; i < _components.Count && ActiveInTree == active; i++) _components[i].MatchState();
        for (var i = 0; i < _children.Count && ActiveInTree == active; i++) _children[i].MatchActivity();
    }
}
