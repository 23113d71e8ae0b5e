namespace Brambleholt.Habitats;

/// <summary>How something comes into its habitat. Saves know it by number.</summary>
public enum ObjectState
{
    /// <summary>In its crate; nothing has begun.</summary>
    Transporting = 0,

    /// <summary>A crane is busy with the crate.</summary>
    PreparingReveal = 1,

    /// <summary>The crate waits for a tap.</summary>
    ReadyForReveal = 2,

    /// <summary>The crate is opening.</summary>
    Revealing = 3,
    Revealed = 4,
}
