/*
 * Sorts the exception behind a failed save into one of the few reasons the game distinguishes, and
 * names the occasions a save is made for.
 */
namespace Brambleholt.Data;

/// <summary>Why the park could last not be saved.</summary>
public enum StorageWarning
{
    None = 0,
    DiskFull = 1,
    CreateDirectoryUnauthorizedException = 2,
    Unknown = 3,
}

internal static class StorageWarnings
{
    /// <summary>
    /// Kinds without an arm of their own become Unknown, so None never comes from here.
    /// </summary>
    public static StorageWarning Of(Exception exception) => FileFailures.KindOf(exception) switch
    {
        FileFailure.DiskFull => StorageWarning.DiskFull,
        FileFailure.AccessDenied => StorageWarning.CreateDirectoryUnauthorizedException,
        _ => StorageWarning.Unknown,
    };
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
