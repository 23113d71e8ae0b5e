namespace Engine.Data;

/// <summary>Where everything lies that the game keeps for its player. The program names it; without it nothing outlives a run.</summary>
public static class PlayerFolder
{
    public static IFiles? Files { get; set; }
}
