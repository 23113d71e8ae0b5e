namespace Engine.Flow;

/// <summary>Something that takes a while outside the frame's own work; a routine waits for it by yielding it.</summary>
public abstract class Pending : Wait
{
    public float Progress { get; protected set; }

    public bool IsDone { get; private set; }

    public Exception? Error { get; private set; }

    public override bool KeepWaiting => !IsDone;

    public void Fail(Exception error)
    {
        Error = error;
        Finish();
    }

    protected void Finish()
    {
        IsDone = true;
        Progress = 1f;
    }
}

/// <summary>A pending operation that brings a result.</summary>
public class Pending<T> : Pending
{
    public T? Result { get; private set; }

    public void Complete(T result)
    {
        Result = result;
        Finish();
    }
}
