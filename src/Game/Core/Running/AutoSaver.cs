using System.Collections;

namespace Brambleholt.Core;

/// <summary>
/// Saves at intervals of real time while somebody plays, and earlier when something urgent has happened. The interval begins anew
/// after a pause.
/// </summary>
public sealed class AutoSaver : Component
{
    private StorageController? _storageController;
    private Routine? _autoSaveRoutine;

    public float SaveInterval { get; init; } = 60f;

    /// <summary>However urgent they are, saves don't follow each other faster.</summary>
    private float ShortestInterval => Math.Min(SaveInterval, 1f);

    public void Initialize(StorageController storageController)
    {
        _storageController = storageController;
        Restart();
    }

    protected override void OnPause(bool paused)
    {
        if (paused) Stop(_autoSaveRoutine);
        else if (_storageController is not null) Restart();
    }

    protected override void OnQuit() => Stop(_autoSaveRoutine);

    private void Restart()
    {
        Stop(_autoSaveRoutine);
        _autoSaveRoutine = Run(SaveAgainAndAgain());
    }

    private IEnumerator SaveAgainAndAgain()
    {
        while (true)
        {
            yield return Wait.RealSeconds(ShortestInterval);
            var next = Clock.UnscaledTime + SaveInterval - ShortestInterval;
            while (!_storageController!.IsSaveUrgent && Clock.UnscaledTime < next) yield return null;
            yield return _storageController.SaveRoutine(SaveContext.AutoSave);
        }
    }
}
