namespace Brambleholt.Presentation;

/// <summary>Can go back to its pool: whatever it shows or listens to is let go here.</summary>
public interface IObjectPoolElement
{
    void Deinitialize();
}

/// <summary>Views that come and go often are kept and used again. They wait, switched off, below the pool.</summary>
public class SceneObjectPool<T> : Component where T : Component, IObjectPoolElement
{
    private readonly Queue<T> _availableInstances = [];
    private readonly HashSet<T> _usedInstances = [];

    public required Template<T> Template { get; init; }

    /// <param name="onInitialize">Called once for a view that had to be made.</param>
    /// <param name="onSetup">Called each time.</param>
    public virtual T Pop(Node parent, Action<T>? onInitialize = null, Action<T>? onSetup = null)
    {
        if (_availableInstances.TryDequeue(out var instance))
        {
            instance.Node.SetActive(true);
            instance.Node.SetParent(parent);
        }
        else
        {
            instance = Template.New(parent);
            onInitialize?.Invoke(instance);
        }

        onSetup?.Invoke(instance);
        _usedInstances.Add(instance);
        return instance;
    }

    /// <summary>Makes ahead as many as may be out at once: nobody who plays has to wait for them.</summary>
    public void Fill(int count, Action<T>? onInitialize = null)
    {
        _availableInstances.EnsureCapacity(count);
        _usedInstances.EnsureCapacity(count);
        while (_availableInstances.Count + _usedInstances.Count < count)
        {
            var instance = Template.New(Node);
            onInitialize?.Invoke(instance);
            PutAway(instance);
        }
    }

    public virtual void Push(T instance)
    {
        if (_availableInstances.Contains(instance)) return;
        PutAway(instance);
        _usedInstances.Remove(instance);
    }

    public virtual void PushAll(List<T> instances)
    {
        foreach (var instance in instances) Push(instance);
    }

    public void PushAll()
    {
        foreach (var instance in _usedInstances) PutAway(instance);
        _usedInstances.Clear();
    }

    /// <summary>For a view that must not vanish within its own callbacks.</summary>
    public void PushDelayed(T instance)
    {
        if (!_availableInstances.Contains(instance)) ActionInvoker.InvokeNextFrame(this, () => Push(instance));
    }

    private void PutAway(T instance)
    {
        if (!instance.Alive) return;
        instance.Node.SetActive(false);
        instance.Node.SetParent(Node);
        instance.Deinitialize();
        _availableInstances.Enqueue(instance);
    }
}
