namespace Brambleholt.Support;

/// <summary>Picks one of all that it is offered, each as likely as any other, without a list of them.</summary>
public struct RandomChoice<T>
{
    private int _offered;

    public T? Picked { get; private set; }

    public void Offer(T candidate)
    {
        if (Rng.Range(0, ++_offered) == 0) Picked = candidate;
    }
}
