namespace Engine.Data;

/// <summary>Why a file could not be written, as far as it matters to a player.</summary>
public enum FileFailure
{
    Unknown,
    DiskFull,
    AccessDenied,
}

public static class FileFailures
{
    private const int WindowsHandleDiskFull = unchecked((int)0x80070027);
    private const int WindowsDiskFull = unchecked((int)0x80070070);
    private const int UnixNoSpace = 28;
    private const int UnixQuota = 122;
    private const int UnixReadOnly = 30;

    /// <summary>By error code; by its text where a system has a code of its own.</summary>
    public static FileFailure KindOf(Exception exception)
    {
        for (var cause = exception; cause is not null; cause = cause.InnerException)
        {
            if (cause is UnauthorizedAccessException) return FileFailure.AccessDenied;
            if (cause is not IOException) continue;
            if (cause.HResult is WindowsHandleDiskFull or WindowsDiskFull or UnixNoSpace or UnixQuota) return FileFailure.DiskFull;
            if (cause.HResult == UnixReadOnly || Says(cause, "read-only file system")) return FileFailure.AccessDenied;
            if (Says(cause, "disk full") || Says(cause, "no space left") || Says(cause, "not enough space")) return FileFailure.DiskFull;
        }

        return FileFailure.Unknown;
    }

    private static bool Says(Exception exception, string words) => exception.Message.Contains(words, StringComparison.OrdinalIgnoreCase);
}
