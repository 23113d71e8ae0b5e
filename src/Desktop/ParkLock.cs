namespace Brambleholt.Desktop;

/// <summary>Two games that save the same park would each undo what the other did, so only one may have it open.</summary>
internal static class ParkLock
{
    private const int WindowsSharingViolation = unchecked((int)0x80070020);
    private const int LinuxWouldBlock = 11;
    private const int MacWouldBlock = 35;

    /// <summary>False when another game has the park. The system lets go of it when the program ends, however it ends.</summary>
    public static bool TryTake(string saveFolder, out FileStream? held)
    {
        held = null;
        try
        {
            Directory.CreateDirectory(saveFolder);
            held = new FileStream(Path.Combine(saveFolder, "open.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException exception) when (exception.HResult is WindowsSharingViolation or LinuxWouldBlock or MacWouldBlock)
        {
            return false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Nothing can be saved there either, which the player hears in the game.
            return true;
        }
    }
}
