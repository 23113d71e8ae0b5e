namespace Brambleholt.Server.Calls;

/// <summary>The server's no: nothing of what the call did is kept.</summary>
internal sealed class Refusal(NimbalAPIResponseCode code, string message) : Exception(message)
{
    public NimbalAPIResponseCode Code => code;
}

/// <summary>A call that makes no sense.</summary>
internal sealed class UnreadableCall(string message) : Exception(message);
