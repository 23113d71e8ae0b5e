/*
 * Turns a freshly made database back into an older one by hand, fills it with gifts that differ in
 * little but their expiry, and opens it once more. The second opening has to bring the schema up
 * to date and thin out the gifts, which a plain query then checks.
 */
using Brambleholt.Server.Storage;

namespace Brambleholt.Tests.Server;

public sealed class OlderDatabaseTests
{
    /// <summary>The step before which several equal gifts could lie there.</summary>
    private const int StepOfSingleGifts = 4;

    [Fact]
    public void Of_many_equal_gifts_the_one_that_can_still_be_opened_stays()
    {
        using var folder = new TestFolder();
        var path = $"Data Source={folder["data"]};Pooling=False";
        using (var old = new Database(path))
        {
            old.Do(static work =>
            {
                // What the later steps made goes together with their rows in schema_step;
                // otherwise those steps would run again and find it already there.
                work.Run($"DROP INDEX friendship_pair");
                work.Run($"DROP INDEX gift_waiting");
                work.Run($"ALTER TABLE save DROP COLUMN computers");
                work.Run($"DELETE FROM schema_step WHERE step >= {StepOfSingleGifts}");
                foreach (var id in (string[])["marla", "otto"])
                    work.Run($"INSERT INTO account (id, name, level, profile, code, created, seen, administers) VALUES ({id}, {id}, 1, '', {id}, 0, 0, 0)");
                // Sender, receiver and kind agree. Gift b expires last, at 900, and was inserted
                // neither first nor last, so order alone can't pick it.
                foreach (var (id, expires) in ((string, int)[])[("a", 100), ("b", 900), ("c", 200)])
                    work.Run($"INSERT INTO gift (id, sender, receiver, kind, created, expires, redeemed) VALUES ({id}, 'marla', 'otto', 'Key', 0, {expires}, 0)");
                return true;
            });
        }

        using var database = new Database(path);
        Assert.Equal(["b"], database.Do(static work => work.List($"SELECT id FROM gift", static row => row.GetString(0)), isQuestion: true));
    }
}
