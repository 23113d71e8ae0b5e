using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

internal enum HairStyle
{
    Short,
    Long,
    Bun,
    Ponytail,
    Pigtails,
    Curls,

    /// <summary>Only around the back of the head.</summary>
    Fringe,

    /// <summary>All of it under a cloth.</summary>
    Scarf,
}

internal enum Gait
{
    Walking,
    Cheering,

    /// <summary>Looks around.</summary>
    Standing,
    Waving,
}

/// <summary>Somebody who walks through the park: a head too large, short legs, and something to remember him by.</summary>
internal sealed record Person
{
    private const float LegLength = 0.13f;
    private const float ArmLength = 0.115f;
    private const float ShoulderHeight = 0.282f;
    private const float HighestJump = 0.085f;

    /// <summary>Degrees: people look around a little, and those who come towards us show more of their face.</summary>
    private const float HeadTurn = 20f;

    public int Skin { get; init; } = 0xF6C9A0;

    public int Hair { get; init; } = 0x6B4630;

    public HairStyle Style { get; init; }

    public int Top { get; init; } = Teal;

    public Pattern? TopPattern { get; init; }

    public int Bottom { get; init; } = 0x5D78B4;

    public bool HasSkirt { get; init; }

    public int Shoes { get; init; } = 0x7A4A36;

    /// <summary>On the head, which turns; the origin is between the feet, and moves up and down with each step.</summary>
    public Action<Model>? Hat { get; init; }

    /// <summary>On the body, from the same origin.</summary>
    public Action<Model>? Wears { get; init; }

    /// <summary>In the left hand, which is held still for it; the origin is that hand.</summary>
    public Action<Model>? Holds { get; init; }

    /// <summary>How high the left hand is, as a share of the way from the hip up to the shoulder.</summary>
    public float HoldsAt { get; init; } = 0.55f;

    /// <summary>Both hands before him, on a handle.</summary>
    public bool Pushes { get; init; }

    /// <param name="phase">From 0 to 1 through two steps, through a greeting, or from the ground up to the top of a jump.</param>
    public void Build(Model model, float phase, Gait gait)
    {
        if (gait == Gait.Cheering)
        {
            Cheer(model, phase);
            return;
        }

        if (gait is Gait.Standing or Gait.Waving)
        {
            Stand(model, phase, gait == Gait.Waving);
            return;
        }

        var (swing, lift) = MathF.SinCos(phase * MathF.Tau);
        Leg(model, 1f, swing, Math.Max(0f, lift));
        Leg(model, -1f, -swing, Math.Max(0f, -lift));
        model.At(0f, 0.012f * Math.Abs(lift), 0f, body => Body(body, swing), turn: swing * -5f);
    }

    /// <summary>Both arms up. What was in a hand waits on the ground.</summary>
    private void Cheer(Model model, float phase)
    {
        var rise = (1f - MathF.Cos(phase * MathF.PI)) * 0.5f;
        model.At(0f, HighestJump * rise, 0f, jumping =>
        {
            Leg(jumping, 1f, -0.35f * rise, 0.5f * rise);
            Leg(jumping, -1f, 0.55f * rise, rise);
            Torso(jumping);
            foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) Arm(jumping, side, side * (0.150f - 0.030f * rise), 0.345f + 0.110f * rise, 0.030f);
            jumping.At(0f, 0f, 0f, Head);
            Wears?.Invoke(jumping);
        });
        if (Holds is { } thing) model.At(0.165f, 0.160f * (1f - Math.Min(1f, HoldsAt * 2f)) + 0.02f, 0.03f, thing);
    }

    private void Stand(Model model, float phase, bool isWaving)
    {
        Leg(model, 1f, 0f, 0f);
        Leg(model, -1f, 0f, 0f);
        var way = MathF.Sin(phase * MathF.Tau);
        model.At(0f, isWaving ? 0.008f * Math.Abs(way) : 0f, 0f, body =>
        {
            Torso(body);
            Arm(body, -1f, 0.1f);
            if (isWaving) Arm(body, 1f, 0.150f + 0.040f * way, 0.405f - 0.018f * Math.Abs(way), 0.030f);
            else Arm(body, 1f, -0.1f);
            body.At(0f, 0f, 0f, Head, turn: isWaving ? 6f : 24f * way);
            Wears?.Invoke(body);
        });
    }

    private void Leg(Model model, float side, float swing, float lift)
    {
        var (back, down) = MathF.SinCos(swing * 0.62f);
        var x = side * 0.033f;
        var (y, z) = (0.155f - LegLength * down + 0.022f * lift, LegLength * back);
        model.Rod(x, 0.155f, 0f, x, y + 0.012f, z, 0.030f, 0.024f, HasSkirt ? Skin : Bottom);
        model.Ellipsoid(x, y - 0.002f, z + 0.014f, 0.029f, 0.024f, 0.044f, Shoes).Turn(-swing * 14f, 0f, 0f);
    }

    private void Body(Model model, float swing)
    {
        Torso(model);
        Arm(model, -1f, Pushes ? null : swing);
        Arm(model, 1f, Pushes || Holds is not null ? null : -swing);
        model.At(0f, 0f, 0f, Head, turn: HeadTurn);
        Wears?.Invoke(model);
    }

    private void Torso(Model model)
    {
        if (HasSkirt) model.Cone(0f, 0.095f, 0f, 0.092f, 0.055f, 0.11f, Bottom, 0.02f);
        else model.Ellipsoid(0f, 0.155f, 0f, 0.066f, 0.040f, 0.056f, Bottom);
        var top = model.Cone(0f, 0.145f, 0f, 0.068f, 0.050f, 0.165f, Top, 0.032f);
        if (TopPattern is not null) top.With(TopPattern);
    }

    /// <param name="swing">None when the hand is held before the body.</param>
    private void Arm(Model model, float side, float? swing)
    {
        var (x, y, z) = (side * 0.092f, 0f, 0f);
        if (swing is { } angle)
        {
            var (forward, down) = MathF.SinCos(angle * 0.7f);
            (y, z) = (ShoulderHeight - ArmLength * down, ArmLength * forward);
        }
        else
        {
            (x, y, z) = Pushes ? (side * 0.062f, 0.215f, 0.105f) : (side * (0.098f + 0.040f * HoldsAt), 0.17f + 0.13f * HoldsAt, 0.075f - 0.045f * HoldsAt);
        }

        Arm(model, side, x, y, z);
        if (side > 0f && Holds is { } holds) model.At(x, y, z, holds);
    }

    /// <summary>Up or down to where the hand is.</summary>
    private void Arm(Model model, float side, float x, float y, float z)
    {
        var (shoulderX, shoulderY) = (side * 0.058f, ShoulderHeight);
        var (elbowX, elbowY, elbowZ) = ((shoulderX + x) * 0.5f + side * 0.006f, (shoulderY + y) * 0.5f, (z * 0.5f) - 0.006f);
        model.Rod(shoulderX, shoulderY, 0f, elbowX, elbowY, elbowZ, 0.026f, 0.025f, Top);
        model.Rod(elbowX, elbowY, elbowZ, x, y, z, 0.019f, 0.019f, Skin);
        model.Ball(x, y, z, 0.023f, Skin);
    }

    private void Head(Model model)
    {
        const float height = 0.395f;
        model.Ellipsoid(0f, height, 0f, 0.098f, 0.092f, 0.092f, Skin);
        model.Ball(0f, height - 0.018f, 0.093f, 0.012f, Skin);
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            model.Ellipsoid(side * 0.036f, height - 0.004f, 0.083f, 0.0135f, 0.0185f, 0.010f, 0x2E2430).Shiny(0.5f);
            model.Ball(side * 0.036f + 0.004f, height + 0.003f, 0.0915f, 0.0045f, White).Glowing(0.3f);
            model.Ball(side * 0.060f, height - 0.034f, 0.070f, 0.018f, 0xF08F86).Paint();
            if (Style != HairStyle.Scarf) model.Ball(side * 0.097f, height - 0.008f, 0.004f, 0.020f, Skin);
        }

        model.Ellipsoid(0f, height - 0.045f, 0.081f, 0.018f, 0.006f, 0.014f, 0xA8483F).Paint();
        model.At(0f, height, 0f, HairOf);
        Hat?.Invoke(model);
    }

    private void HairOf(Model model)
    {
        if (Style == HairStyle.Fringe)
        {
            model.Ellipsoid(0f, -0.012f, -0.030f, 0.103f, 0.048f, 0.076f, Hair);
            return;
        }

        model.Ellipsoid(0f, 0.026f, -0.020f, 0.106f, 0.088f, 0.094f, Hair);
        model.Ellipsoid(0.026f, 0.062f, 0.042f, 0.064f, 0.028f, 0.044f, Hair).Turn(24f, 0f, -14f);
        switch (Style)
        {
            case HairStyle.Long:
                model.Ellipsoid(0f, -0.050f, -0.048f, 0.100f, 0.098f, 0.058f, Hair);
                break;
            case HairStyle.Bun:
                model.Ball(0f, 0.108f, -0.045f, 0.046f, Hair);
                break;
            case HairStyle.Ponytail:
                model.Ball(0f, -0.008f, -0.108f, 0.026f, Coral);
                model.Rod(0f, -0.020f, -0.128f, 0f, -0.125f, -0.136f, 0.036f, 0.014f, Hair);
                break;
            case HairStyle.Pigtails:
                foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
                {
                    model.Ball(side * 0.104f, 0.012f, -0.030f, 0.020f, Coral);
                    model.Ellipsoid(side * 0.132f, -0.020f, -0.030f, 0.030f, 0.046f, 0.030f, Hair).Turn(0f, 0f, side * 18f);
                }

                break;
            case HairStyle.Curls:
                for (var i = 0; i < 11; i++)
                {
                    var angle = i * 2.4f;
                    var reach = 0.030f + 0.0065f * i;
                    model.Ball(MathF.Cos(angle) * reach, 0.098f - 0.0068f * i, MathF.Sin(angle) * reach - 0.022f, 0.040f, Hair);
                }

                break;
            case HairStyle.Scarf:
                model.Ellipsoid(0f, -0.030f, -0.012f, 0.104f, 0.092f, 0.088f, Hair);
                model.Cone(0f, -0.125f, 0f, 0.076f, 0.060f, 0.050f, Hair, 0.02f);
                break;
        }
    }
}
