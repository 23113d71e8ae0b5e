using System.Runtime.CompilerServices;

namespace Engine.Ground;

/// <summary>
/// Turns tiles of soil into shapes with soft, uneven edges: a point is shifted a little by noise and then asks the nine tiles
/// around it, the nearest ones most.
/// </summary>
internal ref struct SoilField(ReadOnlySpan<Soil> soils, int side)
{
    private const int Kinds = 8;

    private readonly ReadOnlySpan<Soil> _soils = soils;
    private Shares _shares;
    private Shares _slopesX;
    private Shares _slopesY;

    /// <summary>Looks at a point of the map, in tiles.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void MoveTo(float x, float y)
    {
        var shiftX = (LatticeNoise.Smooth(x * 0.6f, y * 0.6f + 30f) - 0.5f) * 0.75f + (LatticeNoise.Smooth(x * 1.9f, y * 1.9f) - 0.5f) * 0.16f;
        var shiftY = (LatticeNoise.Smooth(x * 0.6f + 50f, y * 0.6f) - 0.5f) * 0.75f + (LatticeNoise.Smooth(x * 1.9f + 9f, y * 1.9f + 5f) - 0.5f) * 0.16f;
        var column = Math.Clamp((int)MathF.Floor(x + shiftX), 1, side - 2);
        var row = Math.Clamp((int)MathF.Floor(y + shiftY), 1, side - 2);
        var (weightX, slopeX) = Curve(Math.Clamp(x + shiftX - column, 0f, 1f));
        var (weightY, slopeY) = Curve(Math.Clamp(y + shiftY - row, 0f, 1f));
        _shares = _slopesX = _slopesY = default;
        for (var j = 0; j < 3; j++)
        {
            for (var i = 0; i < 3; i++)
            {
                var kind = (int)_soils[(row + j - 1) * side + column + i - 1];
                _shares[kind] += weightX[i] * weightY[j];
                _slopesX[kind] += slopeX[i] * weightY[j];
                _slopesY[kind] += weightX[i] * slopeY[j];
            }
        }
    }

    /// <summary>How far from the coast, in tiles; negative in the water.</summary>
    public readonly float InsideLand
    {
        get
        {
            var slope = new Vector2(_slopesX[0], _slopesY[0]).Length();
            return (0.5f - _shares[0]) / Math.Max(slope, 0.45f);
        }
    }

    /// <summary>How much the wind shapes the ground here. What is only near has no say in it.</summary>
    public readonly float Drifts
    {
        get
        {
            var drifts = 0f;
            for (var kind = 1; kind < Kinds; kind++) drifts += Math.Max(0f, _shares[kind] * 1.125f - 0.125f) * DriftsOn((Soil)kind);
            return drifts;
        }
    }

    /// <summary>Most on what is loose; roots hold the rest.</summary>
    public static float DriftsOn(Soil soil) => soil switch
    {
        Soil.Snow => 1f,
        Soil.Sand or Soil.Savanna => 0.7f,
        Soil.Mud => 0.5f,
        Soil.Jungle => 0.35f,
        Soil.Rock => 0.2f,
        _ => 0f,
    };

    /// <summary>How far inside a kind of soil, against the strongest of the others.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public readonly float Inside(Soil soil)
    {
        var own = (int)soil;
        if (_shares[own] <= 0f) return -0.5f;
        var other = 0;
        var most = -1f;
        for (var kind = 1; kind < Kinds; kind++)
            if (kind != own && _shares[kind] > most) (other, most) = (kind, _shares[kind]);
        var slope = new Vector2(_slopesX[own] - _slopesX[other], _slopesY[own] - _slopesY[other]).Length();
        return (_shares[own] - most) / Math.Max(slope, 0.7f);
    }

    /// <summary>Weights of the tile before, the own and the next one, smooth from tile to tile, and how they change.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static (Vector3 Weights, Vector3 Slopes) Curve(float t) => (
        new Vector3(0.5f * (1f - t) * (1f - t), 0.75f - (t - 0.5f) * (t - 0.5f), 0.5f * t * t),
        new Vector3(t - 1f, 1f - 2f * t, t));

    [InlineArray(Kinds)]
    private struct Shares
    {
        private float _first;
    }
}
