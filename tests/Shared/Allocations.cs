namespace Brambleholt.Tests;

internal static class Allocations
{
    private const int Tries = 3;

    /// <summary>What some work takes in steady state: now and then the runtime allocates something of its own meanwhile, but not each time.</summary>
    public static long Measure(Action work)
    {
        var least = long.MaxValue;
        for (var i = 0; i < Tries && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
