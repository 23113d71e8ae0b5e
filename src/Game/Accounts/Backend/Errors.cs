namespace Brambleholt.Accounts;

public static class Errors
{
    /// <summary>Servers come and go, and people mistype: that is worth a line in the log, and never more.</summary>
    public static void LogErrorResponse(this NimbalErrorResponse error, string context, string message) =>
        Log.Warning($"[{context}] {message}\nError code: {error.ErrorCode}\nError message: {error.ErrorMessage}");
}
