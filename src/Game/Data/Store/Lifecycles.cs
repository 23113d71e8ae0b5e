namespace Brambleholt.Data;

public enum StorageLifecycle
{
    Forever = 0,
    Player = 1,
    Game = 2,
    Session = 3,
    Purchases = 4,
}

/// <summary>Where the files of each lifetime lie, below the folder of the player's own files.</summary>
public static class Lifecycles
{
    public const string RootFolder = "Storage";
    public const string GameFolder = "Game";
    public const string PurchasesFolder = "P";
    public const string DefaultPlayer = "Player";

    /// <summary>None for what lives in memory only.</summary>
    public static string? GetPath(StorageLifecycle lifecycle, string player = DefaultPlayer) => lifecycle switch
    {
        StorageLifecycle.Forever => RootFolder,
        StorageLifecycle.Purchases => Path.Combine(RootFolder, PurchasesFolder),
        StorageLifecycle.Player => Path.Combine(RootFolder, Escape(player)),
        StorageLifecycle.Game => Path.Combine(RootFolder, Escape(player), GameFolder),
        _ => null,
    };

    /// <summary>Whatever a player calls himself: never a way out of the folder, and never one of the store's own names.</summary>
    private static string Escape(string player)
    {
        var name = Uri.EscapeDataString(player);
        if (name.Length == 0) return DefaultPlayer;
        var isTaken = name[0] == '.' || name is PurchasesFolder or GameFolder
            || name.StartsWith(Storage.DataFilename, StringComparison.OrdinalIgnoreCase) || name.StartsWith("tmp_", StringComparison.OrdinalIgnoreCase);
        return isTaken ? $"%{(int)name[0]:X2}{name[1..]}" : name;
    }
}
