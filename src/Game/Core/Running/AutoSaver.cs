using System.Collections;

namespace Brambleholt.Core;

/// <summary>Saves at intervals of real time while somebody plays. The interval begins anew after a pause.</summary>
public sealed class AutoSaver : Component
{
    private StorageController? _storageController;
    private Routine? _autoSaveRoutine;

    public float SaveInterval { get; init; } = 60f;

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
            yield return Wait.RealSeconds(SaveInterval);
            yield return _storageController!.SaveRoutine(SaveContext.AutoSave);
        }
    }
}
