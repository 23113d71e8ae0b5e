namespace Brambleholt.Core;

/// <summary>Where answers of services that arrive on other threads come back to the game.</summary>
public static class MainThreadDispatcher
{
    private static RoutineRunner? _runner;

    /// <summary>On the main thread, before anything can answer.</summary>
    public static void Initialize() => _runner = new RoutineRunner("MainThreadDispatcher");

    public static void InvokeOnMainThread(Action action) =>
        (_runner ?? throw new InvalidOperationException("The dispatcher has not been initialised.")).Invoke(action);
}
