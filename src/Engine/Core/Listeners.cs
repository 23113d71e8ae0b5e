namespace Engine.Core;

/// <summary>Tells each listener by itself: one that fails is logged and doesn't keep the others from hearing.</summary>
internal static class Listeners
{
    public static void Tell(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    public static void Tell<T>(Action<T>? listeners, T what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(what);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
