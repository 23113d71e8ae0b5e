/*
 * Checks how the game fetches, keeps and drops what a publisher's server hands out as files. Tests
 * write these into the server's folder, start a park with Start and step it until the files have
 * arrived; Restart then shows what was kept on the player's side. Opening pictures, the browser
 * and the question for installed programs are static hooks, which tests replace and Dispose sets
 * back. Line sits between game and server where a test needs to know what was said.
 */
using System.IO.Compression;

namespace Brambleholt.Tests.Server;

/// <summary>What a publisher's server hands out beside news: looks of events, packs of pictures, and his other games.</summary>
public sealed class PublisherTests : IDisposable
{
    /// <summary>
    /// Files is the folder that Write fills, so whatever a test writes is served. The stars become
    /// the server's address, with other games in a folder below it.
    /// </summary>
    private readonly NamedServer _server = new(
        static (settings, folder) => settings with { Files = folder.Path }, "server = *\notherGames = */games\nstatistics = *");

    /// <summary>
    /// Taken by an initializer, before the constructor puts its own function in place, so that
    /// Dispose can give back the former one.
    /// </summary>
    private readonly Func<string, byte[], Sprite?> _open = PictureFiles.Open;
    private TestPark? _park;

    public PublisherTests()
    {
        // Any three bytes pass for a picture and everything else is broken. That is why tests
        // write abc for a good one and abcd for a bad one.
        PictureFiles.Open = static (name, bytes) => bytes.Length == 3 ? new Sprite(name, Vector2.One, new NoArt()) : null;
    }

    public void Dispose()
    {
        // The server goes last, after the park that talks to it. The park is null in tests that
        // never call Start.
        using var server = _server;
        _park?.Dispose();
        (PictureFiles.Open, WebPages.Browser, WebPages.HasProgramFor) = (_open, static _ => { }, static _ => false);
    }

    [Fact]
    public void An_event_gets_a_newer_look_and_keeps_its_own_for_the_rest()
    {
        // The parameter fills the placeholder, so the title becomes New Fair. The manifest has no
        // description, which must then come from the game's own look.
        _server.Write("looks/cheapLand/manifest.json", """{"Texts":{"Title":{"Text":"{0} Fair","TextParameters":["New"]}},"Images":{"HUDButton":{"ImagePath":"fair.webp"}}}""");
        _server.Write("looks/cheapLand/fair.webp", "abc");
        // A lone brace is no complete JSON, so this look can't be read.
        _server.Write("looks/spoilt/manifest.json", "{");
        var looks = Start().Model.Forever.EventLooks;
        var spoilt = looks.CreateHandle("spoilt")!;
        // Its event and its place in the calendar ask for the same look; somebody else has left meanwhile.
        var (handle, second, gone) = (looks.CreateHandle("cheapLand")!, looks.CreateHandle("cheapLand")!, looks.CreateHandle("cheapLand")!);
        gone.AssetDownloadedEvent += static () => Assert.Fail("Nobody is there any more.");
        // The handle asks for the look and is disposed of before an answer can come. Its event
        // must then stay silent, although the others still get theirs.
        _ = gone.LoadAsset();
        gone.Dispose();
        // Nothing has been stepped yet, so both handles answer with the look the game already has.
        // Reading them also sets off the download.
        Assert.NotEqual("New Fair", Read(second, EventLookKeys.Title));
        Assert.NotEqual("New Fair", Read(handle, EventLookKeys.Title));
        _park!.App.WaitFor(() => Read(handle, EventLookKeys.Title) == "New Fair", times: 10);
        Assert.Equal("New Fair", Read(second, EventLookKeys.Title));
        _ = spoilt.LoadAsset();
        // Ten seconds, enough for the spoilt look to have arrived and been rejected; it still
        // gives null below.
        _park!.App.Step(times: 60 * 10);
        Assert.Equal("cheapLand/fair.webp", handle.LoadAsset()!.FindImage(EventLookKeys.HudButton)!.Name);
        Assert.NotEmpty(Read(handle, EventLookKeys.Description));
        Assert.Null(spoilt.LoadAsset());

        // Without a connection it is still there.
        _park.Model.Forever.Serialize();
        // With no address named, the new title can only come from the player's own folder.
        PublisherAddresses.Use(null);
        _park.Restart(TimeSpan.FromHours(1.0));
        Assert.Equal("New Fair", Read(_park.Model.Forever.EventLooks.CreateHandle("cheapLand")!, EventLookKeys.Title));
    }

    [Fact]
    public void Looks_come_from_the_server_that_the_player_chose_and_again_when_their_file_is_lost()
    {
        PublisherAddresses.Use(null);
        _server.Write("looks/secretFair/manifest.json", """{"Texts":{"Title":{"Text":"Secret Fair"}},"Images":{}}""");
        var park = Start();
        var look = park.Model.Forever.EventLooks.CreateHandle("secretFair")!;
        look.DownloadAsset();
        park.App.Step(times: 60);
        // Nobody has named a server yet, so a second of steps brings nothing. The same handle gets
        // its look once the player has chosen an address.
        Assert.False(look.Downloaded);
        Assert.True(park.Model.Forever.Server!.ChooseAddress(_server.Address));
        park.App.WaitFor(() => look.Downloaded, times: 60);

        // Deleting the stored files forces a new download after the restart, since the look can't
        // be read from the folder.
        foreach (var file in PlayerFolder.Files!.List("look-")) PlayerFolder.Files.Delete(file);
        park.Restart(TimeSpan.FromHours(1.0));
        look = park.Model.Forever.EventLooks.CreateHandle("secretFair")!;
        look.DownloadAsset();
        park.App.WaitFor(() => look.Downloaded, times: 60);

        // Nobody offers it any more, and nobody asks for it.
        Directory.Delete(_server.Folder["looks/secretFair"], recursive: true);
        _server.Write("looks/cheapLand/manifest.json", """{"Texts":{"Title":{"Text":"New Fair"}},"Images":{}}""");
        park.Restart(TimeSpan.FromHours(1.0));
        look = park.Model.Forever.EventLooks.CreateHandle("cheapLand")!;
        park.App.WaitFor(() => Read(look, EventLookKeys.Title) == "New Fair", times: 60);
        // After the new look has come, one file is left: the secret fair, no longer on the server,
        // has lost its own.
        Assert.Single(PlayerFolder.Files!.List("look-"));
    }

    /// <summary>
    /// In order: no manifest at all, one without its parts, a text that is null, a placeholder {1}
    /// with a single parameter, and a picture that isn't in the archive.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("""{"Texts":{"Title":{"Text":null}},"Images":{}}""")]
    [InlineData("""{"Texts":{"Title":{"Text":"{0} and {1}","TextParameters":["One"]}},"Images":{}}""")]
    [InlineData("""{"Texts":{},"Images":{"HUDButton":{"ImagePath":"missing.webp"}}}""")]
    public void A_look_that_couldnt_be_shown_is_none(string manifest)
    {
        using var file = new MemoryStream();
        // A zip archive writes its directory when it is disposed of, so this block has to end
        // before the bytes are taken.
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        using (var writer = new StreamWriter(archive.CreateEntry("manifest.json").Open())) writer.Write(manifest);
        Assert.Throws<InvalidDataException>(() => new DownloadedEventLook("sample", file.ToArray()));
    }

    [Fact]
    public void Other_games_show_until_the_player_has_them_and_are_counted_only_with_his_yes()
    {
        // Pond and Own each have a large picture that opens, and Pond has two banners, one of them
        // with a broken picture. What remains is a single entry, and the large offer is Pond.
        _server.Write("games/rules.json", """
            {"version":"1","rules":{"version":"0.2","games":[
                {"id":1,"name":"Pond","cap":1,"app_id":"pond","download_url":"https://example.org/pond","url_scheme":"pond"},
                {"id":2,"name":"Own","cap":0,"app_id":"brambleholt","download_url":"https://example.org/own"}],
              "ads":{"interstitial":[{"id":11,"game":1,"weight":1,"cap":0,"asset":"{server}/games/pond.webp"},{"id":12,"game":2,"weight":1,"cap":0,"asset":"{server}/games/pond.webp"}],
                     "banner":[{"id":21,"game":1,"weight":1,"cap":0,"asset":"{server}/games/pond.webp"},{"id":22,"game":1,"weight":1,"cap":0,"asset":"{server}/games/broken.webp"}]}}}
            """);
        _server.Write("games/pond.webp", "abc");
        _server.Write("games/broken.webp", "abcd");
        var pages = new List<string>();
        WebPages.Browser = pages.Add;
        var games = Start().Model.Forever.OtherGames!;
        _park!.App.WaitFor(() => games.GetAll().Count == 1, times: 10);
        var offer = games.ChooseLarge()!;
        offer.Open();
        offer.Open();
        // Opening the same offer twice opens two pages, yet ChooseLarge doesn't offer it a second
        // time.
        Assert.Equal(("Pond", 2), (offer.Name, pages.Count));
        Assert.Null(games.ChooseLarge());
        _park!.App.Step(times: 60 * 400);
        _park.Model.Device.Consent.Answer(ConsentQuestion.Statistics, true);
        // From here on the player has a program for pond, so even after 400 seconds there must be
        // no offer.
        WebPages.HasProgramFor = static scheme => scheme == "pond";
        Assert.Null(games.ChooseLarge());
    }

    [Fact]
    public void Pictures_of_other_games_are_fetched_once_and_kept_as_long_as_they_are_spoken_of()
    {
        var opened = new List<string>();
        PictureFiles.Open = (name, _) =>
        {
            // Keeps what follows the last slash. Without a slash the index is -1, and the whole
            // name stays.
            opened.Add(name[(name.LastIndexOf('/') + 1)..]);
            return new Sprite(name, Vector2.One, new NoArt());
        };
        _server.Write("games/pond.webp", "abc");
        _server.Write("games/hill.webp", "abc");
        var (pond, hill) = ($"{_server.Address}/games/pond.webp", $"{_server.Address}/games/hill.webp");
        Start();
        Fetch(pond, hill);
        // With the files gone from the server, the next fetch can succeed only from what the
        // player's folder has kept.
        foreach (var file in (ReadOnlySpan<string>)["games/pond.webp", "games/hill.webp"]) File.Delete(_server.Folder[file]);
        Fetch(hill);
        // Two pictures are opened by the first fetch, and hill once more by the second. Since that
        // one no longer mentions pond, a single stored file remains.
        Assert.Equal(["pond.webp", "hill.webp", "hill.webp"], opened);
        Assert.Single(PlayerFolder.Files!.List(PromotionPictures.FilePrefix));

        void Fetch(params string[] addresses)
        {
            // New PromotionPictures for each fetch, so nothing held in memory can stand in for the
            // stored file.
            var (pictures, isDone) = (new PromotionPictures(), false);
            var runner = new RoutineRunner("pictures");
            runner.StartRoutine(Run());
            _park!.App.WaitFor(() => isDone, times: 10);
            Assert.All(addresses, address => Assert.NotNull(pictures.Find(address)));
            runner.Release();

            System.Collections.IEnumerator Run()
            {
                // The routine resumes after the fetch has ended, so isDone can't be set too early.
                yield return pictures.Fetch(addresses, static () => { });
                isDone = true;
            }
        }
    }

    [Fact]
    public void A_servers_calendar_takes_the_place_of_the_games_own()
    {
        var park = Start();
        _park!.App.WaitFor(HasPlans, times: 10);
        // An empty calendar is still a calendar: after the restart the game's own plans must be
        // gone, not merely added to.
        _server.Write("calendar.json", "{}");
        park.Restart(TimeSpan.FromHours(1.0));
        _park!.App.WaitFor(() => !HasPlans(), times: 10);

        // Reads park.Game at each call, so that after the restart it looks at the game of that
        // moment.
        bool HasPlans() => park.Game.EventRoster.EventOrganizers.Any(static organizer =>
            EventIdentifiers.IsLiveOpsID(organizer.Identifier) && organizer.State is EventOrganizerState.Pending or EventOrganizerState.PreStart or EventOrganizerState.Active);
    }

    [Fact]
    public void Only_whole_packs_are_kept()
    {
        // The archive is closed before the park starts, so the server has it whole. It must arrive
        // byte for byte the same.
        using (var pack = ZipFile.Open(Path.Combine(Directory.CreateDirectory(_server.Folder["packs"]).FullName, "summer"), ZipArchiveMode.Create)) pack.CreateEntry("pictures.tsv");
        Start();
        var files = PlayerFolder.Files!;
        // Others come first.
        _park!.App.Step(times: 60 * 21);
        _park!.App.WaitFor(() => files.List(PicturePacks.FilePrefix).Count == 1, times: 10);
        Assert.Equal(File.ReadAllBytes(_server.Folder["packs/summer"]), files.Read(files.List(PicturePacks.FilePrefix)[0]));
    }

    [Fact]
    public void Whoever_refuses_everything_tells_his_version_and_his_language()
    {
        _server.Write("games/rules.json", """{"version":"1","rules":{"version":"0.2"}}""");
        var line = new Line(WebRequest.Transport);
        // Set before the park starts, so that the first calls of the start are written down too.
        WebRequest.Transport = line;
        _server.Name("server = *\notherGames = */games\nstatistics = *\nterms = */pages/terms\ncampaign = poster");
        var park = Start();
        park.Model.Device.Consent.Answer(ConsentQuestion.Terms, false);
        park.Model.Device.Consent.Answer(ConsentQuestion.Statistics, false);
        park.Game.GameState.EarnLevels(12, FlyingCurrenciesData.Default);
        // Must stay in ordinal order, because ListAddresses sorts that way and the lists are
        // compared item by item.
        string[] expected = ["GET /calendar", "GET /news", "GET /packs/manifest.json", "HEAD /time.html", "POST /games"];
        park.App.WaitFor(() => expected.All(ListAddresses().Contains), times: 60);
        // Whoever has more to say would do so within two minutes.
        park.App.Step(times: 60 * 120);

        Assert.Equal(expected, ListAddresses());
        // Whole entries are compared, so nothing more may have been sent along. The space at the
        // end is what Line writes before a form that is empty.
        Assert.Contains($"GET /news?version={OMBGameVersion.Current}&language=English ", line.Told);
        Assert.Contains($"POST /games command=getrules&version={OMBGameVersion.Current}&language=English", line.Told);

        // Cuts at the question mark and at spaces: GET /news?version=1 becomes GET /news. Repeated
        // calls count once.
        string[] ListAddresses() =>
        [
            .. line.Told.Select(static told => told.Split('?', ' ') is [var method, var path, ..] ? $"{method} {path}" : told)
                .Distinct()
                .Order(StringComparer.Ordinal),
        ];
    }

    /// <summary>
    /// Goes through LoadAsset, which also asks for the look, so waiting on Read is enough to get it
    /// downloaded.
    /// </summary>
    private static string Read(RequestableAsset handle, string key) => Localization.Translate(handle.LoadAsset()!.GetText(key));

    /// <summary>
    /// Remembers the park for Dispose, so a test should call it once and use Restart afterwards.
    /// </summary>
    private TestPark Start() => _park = new TestPark();

    /// <summary>Writes down what is said over it.</summary>
    private sealed class Line(IWebTransport line) : IWebTransport
    {
        public List<string> Told { get; } = [];

        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished)
        {
            // Written down before it is passed on, so a call that fails is in the list as well.
            Told.Add($"{call.Method} {new Uri(call.Address).PathAndQuery} {string.Join('&', (call.Form ?? []).Select(static field => $"{field.Key}={field.Value}"))}");
            line.Send(call, cancellation, progress, finished);
        }
    }

    private sealed class NoArt : SpriteArt
    {
        public override PixelImage Paint(float scale) => PixelImage.Blank(1, 1);
    }
}
