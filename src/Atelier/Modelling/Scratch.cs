using System.Buffers;

namespace Atelier.Modelling;

/// <summary>Memory for a short while, for all threads together: the platform's own pool keeps some for each thread, and many threads paint.</summary>
internal static class Scratch<T>
{
    public static readonly ArrayPool<T> Pool = ArrayPool<T>.Create(maxArrayLength: 1 << 19, maxArraysPerBucket: 8);
}
