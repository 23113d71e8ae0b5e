namespace Atelier.Modelling;

/// <summary>A place on a body's skin, with the body standing as it was modelled, whatever it does now.</summary>
public readonly record struct Skin(Vector3 At, Vector3 Normal, Vector3 Color, int Bone)
{
    /// <summary>Lets another colour show through, from 0 to 1.</summary>
    public Skin Mix(int color, float amount) =>
        amount <= 0f ? this : this with { Color = Vector3.Lerp(Color, Paint.Color(color), Math.Min(amount, 1f)) };
}

/// <summary>Colours many shapes as one: stripes run on from the back to the legs.</summary>
public delegate Skin Coat(Skin skin);
