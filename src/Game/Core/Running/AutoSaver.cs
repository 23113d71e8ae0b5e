using System.Collections;

namespace Brambleholt.Core;

/// <summary>Saves at intervals of real time while somebody plays. The interval begins anew after a pause.</summary>
public sealed class AutoSaver : Component
{
    private Action? _save;
    private Routine? _autoSaveRoutine;

    public float SaveInterval { get; init; } = 60f;

    public void Initialize(StorageController storageController) => Initialize(() => storageController.Save(SaveContext.AutoSave));

    public void Initialize(Action save)
    {
        _save = save;
        Restart();
    }

    protected override void OnPause(bool paused)
    {
        if (paused) Stop(_autoSaveRoutine);
        else if (_save is not null) Restart();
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
            _save!();
        }
    }
}
