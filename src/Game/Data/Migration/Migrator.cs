namespace Brambleholt.Data;

/// <summary>One step that brings a saved tree from one version to the next, on the bare maps.</summary>
public interface IMigrator
{
    void Migrate(Dictionary<string, object?> storageRoot);
}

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
            return found is int version && version >= 0 && version <= migrators.Count
                ? version
                : throw new InvalidDataException(
                    $"{identifier} Migration failed! MigrationVersion has been corrupted! Expected int between 0 and {migrators.Count}, Found {found}");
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
