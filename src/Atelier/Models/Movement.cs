using Atelier.Modelling;

namespace Atelier.Models;

/// <summary>What is below something that moves.</summary>
public enum Footing
{
    Land,

    /// <summary>Whatever is under water isn't seen.</summary>
    Water,
    Air,
}

/// <summary>A model that moves and comes back to where it began.</summary>
/// <param name="Build">Makes it as it is at a moment, from 0 to 1.</param>
public sealed record Movement(int Frames, Action<Model, float> Build, Footing Footing = Footing.Land)
{
    /// <summary>Tells this movement from every other.</summary>
    public string Hash(string maker) =>
        Model.Of(model =>
        {
            for (var i = 0; i < Frames; i++) Build(model, i / (float)Frames);
        }).Hash(Footing == Footing.Land ? $"{maker} {Frames}" : $"{maker} {Frames} {Footing}");
}
