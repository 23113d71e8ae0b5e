namespace Brambleholt.Data;

/// <summary>Why the park could last not be saved.</summary>
public enum StorageWarning
{
    None = 0,
    DiskFull = 1,
    CreateDirectoryUnauthorizedException = 2,
    Unknown = 3,
}

/// <summary>Why a save happens.</summary>
public enum SaveContext
{
    Unknown = 0,
    ForceSave = 1,
    AutoSave = 2,
    PauseGame = 3,
    QuitGame = 4,
    ModelReload = 5,
    CloudLoaded = 6,
}
