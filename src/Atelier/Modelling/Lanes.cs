using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Atelier.Modelling;

/// <summary>Goes through those of eight numbers for which a comparison holds.</summary>
internal ref struct Lanes(uint rest)
{
    private uint _rest = rest;

    public int Current { get; private set; }

    public static Lanes Of(Vector256<float> comparison) => new(comparison.ExtractMostSignificantBits());

    /// <summary>A comparison that holds for one number alone.</summary>
    public static Vector256<float> Only(int index) => Vector256.Equals(Vector256<int>.Indices, Vector256.Create(index)).AsSingle();

    public readonly Lanes GetEnumerator() => this;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool MoveNext()
    {
        Current = BitOperations.TrailingZeroCount(_rest);
        var hasNext = _rest != 0;
        _rest &= _rest - 1;
        return hasNext;
    }
}
