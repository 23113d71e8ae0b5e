/*
 * Holds the SQL that builds the database, as an ordered list that Database.Prepare walks when a
 * Database is constructed. Prepare counts the rows of schema_step, runs the steps from that index
 * on and adds a row for each, in one transaction, so a step that fails leaves none of the others
 * of that start behind. The same text goes to SQLite and to PostgreSQL; only the word BYTES is
 * exchanged before a step runs, for BLOB or BYTEA. The SQL therefore has to keep to what both
 * understand.
 */
namespace Brambleholt.Server.Storage;

/// <summary>The tables, in the steps in which they came to be. A step that has gone out to anybody is never changed: write another.</summary>
internal static class Schema
{
    /// <summary>
    /// A step's place in the list is its number: a database with four rows in schema_step goes on
    /// at index 4, which joins doubled friendships. New steps belong at the end, since one put in
    /// between would shift the rest, and a database would skip it or run a neighbour twice. Within
    /// a step, a table comes before those that reference it. The clean-up at index 4 comes before
    /// its unique indexes, which could not be created over duplicates: of the rows A-B and B-A both
    /// become accepted, then the one whose asker sorts last goes; of gifts that expire together the
    /// greatest id stays.
    /// </summary>
    public static IReadOnlyList<string> Steps { get; } =
    [
        """
        CREATE TABLE account (
            id TEXT PRIMARY KEY, name TEXT NOT NULL, level BIGINT NOT NULL, profile TEXT NOT NULL, code TEXT NOT NULL UNIQUE, created BIGINT NOT NULL,
            seen BIGINT NOT NULL, administers BIGINT NOT NULL);
        CREATE INDEX account_seen ON account (level, seen);
        CREATE TABLE login (
            name TEXT PRIMARY KEY, written TEXT NOT NULL, salt BYTES NOT NULL, hash BYTES NOT NULL, account TEXT NOT NULL REFERENCES account ON DELETE CASCADE);
        CREATE INDEX login_account ON login (account);
        CREATE TABLE session (
            hash TEXT PRIMARY KEY, login TEXT NOT NULL REFERENCES login ON DELETE CASCADE, account TEXT NOT NULL REFERENCES account ON DELETE CASCADE, expires BIGINT NOT NULL);
        CREATE INDEX session_account ON session (account);
        CREATE TABLE link (code TEXT PRIMARY KEY, account TEXT NOT NULL REFERENCES account ON DELETE CASCADE, expires BIGINT NOT NULL);
        CREATE TABLE save (
            account TEXT PRIMARY KEY REFERENCES account ON DELETE CASCADE, guid TEXT NOT NULL, state TEXT NOT NULL, device TEXT NOT NULL, version TEXT NOT NULL,
            level BIGINT NOT NULL, pushed BIGINT NOT NULL, payload BYTES NOT NULL);
        CREATE TABLE park (
            account TEXT PRIMARY KEY REFERENCES account ON DELETE CASCADE, guid TEXT NOT NULL, version TEXT NOT NULL, format BIGINT NOT NULL, payload BYTES NOT NULL);
        CREATE TABLE friendship (
            asker TEXT NOT NULL REFERENCES account ON DELETE CASCADE, asked TEXT NOT NULL REFERENCES account ON DELETE CASCADE, accepted BIGINT NOT NULL,
            since BIGINT NOT NULL, PRIMARY KEY (asker, asked));
        CREATE INDEX friendship_asked ON friendship (asked);
        CREATE TABLE gift (
            id TEXT PRIMARY KEY, sender TEXT NOT NULL REFERENCES account ON DELETE CASCADE, receiver TEXT NOT NULL REFERENCES account ON DELETE CASCADE,
            kind TEXT NOT NULL, created BIGINT NOT NULL, expires BIGINT NOT NULL, redeemed BIGINT NOT NULL);
        CREATE INDEX gift_sender ON gift (sender);
        CREATE INDEX gift_receiver ON gift (receiver);
        CREATE TABLE visit (
            visitor TEXT NOT NULL REFERENCES account ON DELETE CASCADE, host TEXT NOT NULL REFERENCES account ON DELETE CASCADE, seen BIGINT NOT NULL,
            liked BIGINT NOT NULL, PRIMARY KEY (visitor, host));
        CREATE INDEX visit_host ON visit (host);
        CREATE TABLE score (
            board TEXT NOT NULL, account TEXT NOT NULL REFERENCES account ON DELETE CASCADE, total BIGINT NOT NULL, first BIGINT NOT NULL, second BIGINT NOT NULL,
            third BIGINT NOT NULL, level BIGINT NOT NULL, since BIGINT NOT NULL, PRIMARY KEY (board, account));
        CREATE INDEX score_rank ON score (board, total DESC, since);
        CREATE TABLE club (
            id TEXT PRIMARY KEY, name TEXT NOT NULL, written TEXT NOT NULL UNIQUE, open BIGINT NOT NULL, level BIGINT NOT NULL, custom TEXT NOT NULL);
        CREATE TABLE member (
            account TEXT PRIMARY KEY REFERENCES account ON DELETE CASCADE, club TEXT NOT NULL REFERENCES club ON DELETE CASCADE, leads BIGINT NOT NULL, joined BIGINT NOT NULL);
        CREATE INDEX member_club ON member (club);
        CREATE TABLE invite (
            club TEXT NOT NULL REFERENCES club ON DELETE CASCADE, account TEXT NOT NULL REFERENCES account ON DELETE CASCADE, PRIMARY KEY (club, account));
        """,
        """
        CREATE TABLE event (
            id BIGINT NOT NULL, happened BIGINT NOT NULL, name TEXT NOT NULL, parameters TEXT NOT NULL, player TEXT NOT NULL, received BIGINT NOT NULL, PRIMARY KEY (happened, id));
        """,
        """
        CREATE TABLE feedback (player TEXT NOT NULL, version TEXT NOT NULL, text TEXT NOT NULL, received BIGINT NOT NULL);
        CREATE TABLE newsletter (email TEXT PRIMARY KEY, name TEXT NOT NULL, received BIGINT NOT NULL);
        """,
        """
        CREATE TABLE present (player TEXT NOT NULL, id TEXT NOT NULL, content TEXT NOT NULL, since BIGINT NOT NULL, kept BIGINT NOT NULL, PRIMARY KEY (player, id));
        CREATE TABLE promotion (ad BIGINT PRIMARY KEY, views BIGINT NOT NULL, clicks BIGINT NOT NULL);
        """,
        // Who has asked each other at the same moment are friends, once; of equal gifts the one stays that can be opened the longest.
        """
        UPDATE friendship SET accepted = 1 WHERE EXISTS (
            SELECT 1 FROM friendship AS other WHERE other.asker = friendship.asked AND other.asked = friendship.asker);
        DELETE FROM friendship WHERE asker > asked AND EXISTS (
            SELECT 1 FROM friendship AS other WHERE other.asker = friendship.asked AND other.asked = friendship.asker);
        CREATE UNIQUE INDEX friendship_pair ON friendship ((CASE WHEN asker < asked THEN asker ELSE asked END), (CASE WHEN asker < asked THEN asked ELSE asker END));
        DELETE FROM gift WHERE redeemed = 0 AND EXISTS (
            SELECT 1 FROM gift AS other WHERE other.sender = gift.sender AND other.receiver = gift.receiver AND other.kind = gift.kind AND other.redeemed = 0
                AND (other.expires > gift.expires OR other.expires = gift.expires AND other.id > gift.id));
        CREATE UNIQUE INDEX gift_waiting ON gift (sender, receiver, kind) WHERE redeemed = 0;
        """,
        "ALTER TABLE save ADD COLUMN computers TEXT NOT NULL DEFAULT '[]'",
    ];
}
