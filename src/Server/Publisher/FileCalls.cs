/*
 * Serves a folder to games over HTTP and reads the disk anew for each request, so that files may
 * change while the server runs. Two routes are lists, looks with a version and packs with size and
 * hash, by which a game can tell what is new. The others send a zip made on the spot or a single
 * file; the names they are asked for go through Find, which gives a path or null. Posting to
 * /games answers with the rules and adds reported counts to the database.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Publisher;

/// <summary>
/// Hands out what lies in a folder: "looks" of events, "packs" of pictures, "pages" to read, "games" with what is said of other
/// games, and a "calendar.json" of events. Each part may be missing.
/// </summary>
internal static class FileCalls
{
    private const string LooksPath = "/requestableassets/brmh2/v4";
    private const string ManifestName = "manifest.json";

    public static void Map(WebApplication app, Database database, TimeProvider time, string folder)
    {
        app.MapGet(
            $"{LooksPath}/{ManifestName}",
            () => Results.Text(
                OnlineJson.Write(new LookManifest([.. ListFolders(Path.Combine(folder, "looks")).Select(
                    static look => new LookVersion(Path.GetFileName(look), GetVersion(look)))])),
                "application/json"));
        // Find only builds a path, so whether the folder exists is asked here; the language is
        // checked later, in Pack.
        app.MapGet(
            $"{LooksPath}/{{key}}/{{language}}.zip",
            (string key, string language) => Find(folder, "looks", key) is { } look && Directory.Exists(look)
                ? Results.Bytes(Pack(look, language), "application/zip")
                : Results.NotFound());
        app.MapGet(
            $"/packs/{ManifestName}",
            () => Results.Text(
                OnlineJson.Write(ListFiles(Path.Combine(folder, "packs")).ToDictionary(static pack => Path.GetFileName(pack), Describe)),
                "application/json"));
        // In routing the literal manifest.json of the packs wins over {name}, so that request gets
        // the list above and not a file.
        foreach (var part in (ReadOnlySpan<string>)["packs", "games", "pages"]) app.MapGet($"/{part}/{{name}}", (string name) => Send(folder, part, name));
        app.MapPost("/games", context => Forms.Answer(context, database, time, call =>
        {
            if (call.Text("command") == "report") Count(call);
            // The pictures lie beside it, wherever this server is reached.
            var rules = Path.Combine(folder, "games", "rules.json");
            return File.Exists(rules) ? File.ReadAllText(rules).Replace("{server}", $"{call.Request.Scheme}://{call.Request.Host}", StringComparison.Ordinal) : "{}";
        }));
    }

    private static IEnumerable<string> ListFolders(string folder) => Directory.Exists(folder) ? Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal) : [];

    private static IEnumerable<string> ListFiles(string folder) => Directory.Exists(folder) ? Directory.EnumerateFiles(folder).Order(StringComparer.Ordinal) : [];

    /// <summary>Nobody reads what lies elsewhere.</summary>
    private static string? Find(string folder, string part, string name) =>
        name.Length > 0 && name[0] != '.' && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '-' or '_') ? Path.Combine(folder, part, name) : null;

    private static IResult Send(string folder, string part, string name)
    {
        if (Find(folder, part, name) is not { } file) return Results.NotFound();
        // Results.File takes a relative path as one below the web root, hence GetFullPath.
        if (File.Exists(file))
            return Results.File(
                Path.GetFullPath(file),
                Path.GetExtension(file) is ".webp" ? "image/webp" : "application/octet-stream",
                enableRangeProcessing: true);
        // A page may be asked for without its ending: "/pages/help" finds help.html if there is no
        // file called "help".
        return File.Exists($"{file}.html") ? Results.File(Path.GetFullPath($"{file}.html"), "text/html; charset=utf-8") : Results.NotFound();
    }

    /// <summary>Grows whenever something in it is written anew.</summary>
    private static int GetVersion(string look) =>
        (int)(ListFiles(look).Select(File.GetLastWriteTimeUtc).DefaultIfEmpty(DateTime.UnixEpoch).Max() - DateTime.UnixEpoch).TotalMinutes;

    /// <summary>The pictures and the texts, in the player's language if there are any ("manifest.de.json").</summary>
    private static byte[] Pack(string look, string language)
    {
        using var packed = new MemoryStream();
        // The archive writes its directory of entries only when it is disposed, so this block must
        // end before ToArray; leaveOpen keeps the stream usable until then.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            // The language comes from the request and goes through Find too: one with a slash
            // gives null and gets the common manifest, as does one without a manifest of its own.
            var own = Find(look, "", $"manifest.{language}.json");
            archive.CreateEntryFromFile(own is not null && File.Exists(own) ? own : Path.Combine(look, ManifestName), ManifestName);
            // Manifests of other languages stay out, like any other .json file; the chosen one is
            // in already, under the plain name.
            foreach (var file in ListFiles(look).Where(static file => Path.GetExtension(file) != ".json")) archive.CreateEntryFromFile(file, Path.GetFileName(file));
        }

        return packed.ToArray();
    }

    private static PackDescription Describe(string pack)
    {
        // Hashed from the stream, so a large pack needn't fit into memory.
        using var stream = File.OpenRead(pack);
        return new PackDescription(stream.Length, Convert.ToHexString(SHA256.HashData(stream)));
    }

    private static void Count(Call call)
    {
        // Reports add to what is stored: with 5 views kept, a report of 3 makes 8. No list counts
        // as an empty one.
        foreach (var count in call.Json<List<PromotionCount>>("data") ?? [])
            call.Work.Run(
                $"INSERT INTO promotion (ad, views, clicks) VALUES ({(long)count.Id}, {count.Views}, {count.Clicks}) ON CONFLICT (ad) DO UPDATE SET views = promotion.views + excluded.views, clicks = promotion.clicks + excluded.clicks");
    }
}
