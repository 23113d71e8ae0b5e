namespace Brambleholt.Data;

/// <summary>One step that brings a saved tree from one version to the next, on the bare maps.</summary>
public interface IMigrator
{
    void Migrate(Dictionary<string, object?> storageRoot);
}

/// <summary>
/// The tree was written by a newer version of the game. It is whole, so no older one may take its place; this version just can't
/// play it.
/// </summary>
public sealed class NewerSaveException(string message) : Exception(message);

/// <summary>Takes a root of the save tree through the steps that it hasn't seen yet.</summary>
public sealed class Migrator(string identifier, Dictionary<string, object?> storage, IReadOnlyList<IMigrator> migrators)
{
    public const string MigrationVersionKey = "_migration_version_";

    private static readonly IReadOnlyList<IMigrator> GameMigrators = [new GameMigratorVersion01()];

    /// <summary>How many steps the root has been through.</summary>
    public int CurrentMigrationVersion
    {
        get
        {
            if (!storage.TryGetValue(MigrationVersionKey, out var found)) return 0;
            var message = $"{identifier} Migration failed! MigrationVersion has been corrupted! Expected int between 0 and {migrators.Count}, Found {found}";
            if (found is not int version || version < 0) throw new InvalidDataException(message);
            return version <= migrators.Count ? version : throw new NewerSaveException(message);
        }
        private set => storage[MigrationVersionKey] = value;
    }

    public static Migrator CreateForeverMigrator(Dictionary<string, object?> storage) => new("Forever", storage, []);

    public static Migrator CreateDeviceMigrator(Dictionary<string, object?> storage) => new("Device", storage, []);

    public static Migrator CreateGameMigrator(Dictionary<string, object?> storage) => new("Game", storage, GameMigrators);

    public void Migrate()
    {
        var version = CurrentMigrationVersion;
        for (var step = version; step < migrators.Count; step++)
        {
            try
            {
                migrators[step].Migrate(storage);
            }
            catch (Exception exception)
            {
                throw new InvalidDataException(
                    $"{identifier} Migrator '{migrators[step].GetType().Name}' failed! currentVersion={step}->{step + 1}, "
                    + $"MigrationVersion={version}, Migrators.Count={migrators.Count}",
                    exception);
            }
        }

        CurrentMigrationVersion = migrators.Count;
    }
}
