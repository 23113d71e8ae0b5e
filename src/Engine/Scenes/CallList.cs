namespace Engine.Scenes;

/// <summary>
/// Components to call each frame, in the order in which they joined. Joining and leaving take constant time and are
/// allowed while the list is being called: who joins is called from the next frame on, who leaves is not called again.
/// </summary>
internal sealed class CallList(bool late)
{
    private readonly List<Component?> _members = [];
    private int _holes;

    public void Add(Component component)
    {
        ref var slot = ref SlotOf(component);
        if (slot >= 0) return;
        slot = _members.Count;
        _members.Add(component);
    }

    public void Remove(Component component)
    {
        ref var slot = ref SlotOf(component);
        if (slot < 0) return;
        _members[slot] = null;
        slot = -1;
        _holes++;
    }

    public void Call()
    {
        var count = _members.Count;
        for (var i = 0; i < count; i++)
        {
            if (_members[i] is not { IsReadyForFrames: true } component) continue;
            if (late) component.StepLate();
            else component.StepFrame();
        }

        if (_holes > 32 && _holes > _members.Count / 4) CloseHoles();
    }

    public void Clear()
    {
        foreach (var component in _members)
            if (component is not null) SlotOf(component) = -1;
        _members.Clear();
        _holes = 0;
    }

    private void CloseHoles()
    {
        var next = 0;
        for (var i = 0; i < _members.Count; i++)
        {
            if (_members[i] is not { } component) continue;
            SlotOf(component) = next;
            _members[next++] = component;
        }

        _members.RemoveRange(next, _members.Count - next);
        _holes = 0;
    }

    private ref int SlotOf(Component component)
    {
        if (late) return ref component.LateSlot;
        return ref component.FrameSlot;
    }
}
