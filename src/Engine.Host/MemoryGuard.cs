namespace Engine.Host;

/// <summary>
/// Tells the game when the computer runs short of memory. The platform says how much is taken after each full collection, and
/// nothing has to be asked between two of them.
/// </summary>
internal sealed class MemoryGuard
{
    private int _collections;
    private bool _isShort;

    public void Step()
    {
        var collections = GC.CollectionCount(GC.MaxGeneration);
        if (collections == _collections) return;
        _collections = collections;
        var memory = GC.GetGCMemoryInfo();
        var wasShort = _isShort;
        _isShort = memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
        if (_isShort && !wasShort) App.TellLowMemory();
    }
}
