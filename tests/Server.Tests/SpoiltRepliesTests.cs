/*
 * Alters one place in each JSON reply that has any, on its way from a real server to the game, and
 * demands that 150 rounds of play log no error. The constructor puts the spoiling transport in
 * front of the usual one. The test first builds up friends, scores, a gift and a park to visit
 * with honest replies, then switches the spoiling on. Each round asks for much at once, lets time
 * pass and gathers the logged errors, so that one run shows them all at its end.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Brambleholt.Tests.Server;

/// <summary>
/// A server may be old, new, broken or somebody's idea of a joke: a member of its replies is missing, empty, or beyond all bounds. Whatever
/// it says, the park goes on.
/// </summary>
public sealed class SpoiltRepliesTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly NamedServer _server = new(
        static (settings, folder) => settings with { Files = folder.Path }, "server = *\notherGames = */games\nstatistics = *");
    /// <summary>
    /// Initialisers run from top to bottom, so this wraps the transport that is in place once the
    /// park and the server exist.
    /// </summary>
    private readonly SpoilingLine _line = new(WebRequest.Transport);

    public SpoiltRepliesTests()
    {
        // The ids belong together: both ads name game 1, and the campaign names ad 11. The string
        // isn't interpolated, so {server} reaches Write as it stands.
        _server.Write("games/rules.json", """
            {"version":"1","rules":{"version":"0.2","lifetime":60,"games":[{"id":1,"name":"Pond","cap":1,"app_id":"pond","download_url":"https://example.org/pond","url_scheme":"pond"}],
              "ads":{"interstitial":[{"id":11,"game":1,"weight":1,"cap":0,"asset":"{server}/games/pond.webp"}],"banner":[{"id":21,"game":1,"weight":1,"cap":0,"asset":"{server}/games/pond.webp"}]},
              "campaigns":[{"id":1,"cap":1,"start":"2020-01-01","end":"2090-01-01","ads":[11]}]}}
            """);
        WebRequest.Transport = _line;
    }

    public void Dispose()
    {
        // The using disposes of the server after the park, even if the park's own end throws.
        using var server = _server;
        _park.Dispose();
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void Whatever_a_server_says_the_park_goes_on()
    {
        _park.Game.GameState.EarnLevels(12, FlyingCurrenciesData.Default);
        _park.Restart(TimeSpan.FromMinutes(1));
        var marla = new NimbalBackendInstance(() => _server.Address);
        Do(done => marla.UsersAPI.RegisterAccountWithUsernamePassword("marla", "secret", _ => done(), Fail));
        Do(done => marla.UsersAPI.Authenticate("marla", "secret", _ => done(), Fail));
        Do(done => marla.GameProfileAPI.UpdateGameProfile("Marla", 9, new StringDictionaryBuilder().SetString(ProfileData.ZooNameKey, "Marlaland"), null, _ => done(), Fail));
        Do(done => marla.SimpleLeaderboardsAPI.PostLeaderboardScore(10, 777, 0, 0, _ => done(), Fail));
        Do(done => marla.MonthlyLeaderboardsAPI.PostScore(10, 5, _ => done(), Fail));
        var code = "";
        // Do returns only after done, so the code is filled in before the friend request below
        // needs it.
        Do(done => marla.GameFriendsAPI.GetFriendInviteCode(reply => { code = reply.InviteCode; done(); }, Fail));
        var server = _park.Model.Forever.Server!;
        Do(done => server.AuthenticationController.RegisterUsernamePassword("otto", "secret2", _ => done(), Fail));
        Do(done => server.API.GameFriendsAPI.SendFriendRequestToInviteCode(code, _ => done(), Fail));
        Do(done => marla.GameFriendsAPI.AcceptFriendRequest(server.UserId, _ => done(), Fail));
        Do(done => marla.GameFriendsAPI.SendGiftToUserId(server.UserId, "ResearchToken", 36000, _ => done(), Fail));
        Do(done => marla.VisitingAPI.PushVisitingData(
            0, "park", 13,
            NimbalStringCompression.Pack(StorageController.StorageToString(VisitingLook.WriteIslands(_park.Game.IslandsManager))),
            _ => done(), Fail));
        var marlasId = marla.Credentials.Account!.UserId;

        // Only now, because the steps above rest on one another and must succeed.
        _line.IsSpoiling = true;
        var faults = new List<string>();
        for (var round = 0; round < 150; round++)
        {
            var game = _park.Game;
            game.SocialManager.FriendsModule.RefreshFriends();
            game.SocialManager.FriendsModule.RefreshSuggestedFriends();
            game.PlayersRanking!.OfThisMonth.Refresh();
            game.PlayersRanking.OfAllTime.Refresh();
            server.CloudStorage.Pull();
            server.IslandsVisiting.GetVisitingData(marlasId, _ => { }, () => { });
            _park.Model.StorageController.Save(SaveContext.ForceSave);
            // Nobody asks the rankings more often than once a minute.
            _park.App.Step(1f, 61);
            // Replies take real time, which stepping the game doesn't give them. The frames after
            // the pause let the game take in what has arrived; a slower reply is met in a later
            // round.
            Thread.Sleep(20);
            _park.App.Step(times: 3);
            // Taking the errors also removes them from the log. The label is the latest spoilt
            // reply, a clue rather than proof, since several arrive in a round.
            faults.AddRange(_park.App.TakeErrors().Select(error => $"{_line.Last}: {error}"));
            // A spoilt reply can cost the player his session, and the rounds after it would test
            // little. Signing in gets honest replies; done is called on refusal too, so that the
            // wait ends and the next round tries again.
            if (!server.IsAuthenticated)
            {
                _line.IsSpoiling = false;
                Do(done => server.AuthenticationController.AuthenticateUserName("otto", "secret2", _ => done(), _ => done()));
                _line.IsSpoiling = true;
            }
        }

        marla.Release();
        Assert.Empty(faults);
    }

    /// <summary>
    /// Throws without calling done, so a refused step never counts as finished.
    /// </summary>
    private static void Fail(NimbalErrorResponse error) => throw new InvalidOperationException(error.ErrorMessage);

    private void Do(Action<Action> call) => _park.App.WaitFor(call);

    private sealed class SpoilingLine(IWebTransport line) : IWebTransport
    {
        /// <summary>
        /// The seed gives the same numbers in each run, but which reply gets which number depends
        /// on the order of arrival.
        /// </summary>
        private readonly Random _random = new(7);

        public bool IsSpoiling { get; set; }

        /// <summary>What was spoilt last, and how.</summary>
        public string Last { get; private set; } = "";

        /// <summary>
        /// IsSpoiling is looked at when the reply comes, not when the call goes out, so a call sent
        /// earlier can still be spoilt.
        /// </summary>
        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished) =>
            line.Send(call, cancellation, progress, reply => finished(IsSpoiling ? Spoil(call, reply) : reply));

        private WebReply Spoil(WebCall call, WebReply reply)
        {
            // Replies may come in on several threads, while Random and Last bear only one at a
            // time.
            lock (_random)
            {
                JsonNode? root;
                try
                {
                    root = JsonNode.Parse(reply.Bytes);
                }
                catch (System.Text.Json.JsonException)
                {
                    // A body that isn't JSON, an empty one included, passes unchanged.
                    return reply;
                }

                var places = new List<(JsonNode Parent, string? Name, int Index)>();
                Collect(root, places);
                // A bare value, {} or [] has no place to spoil; the root itself is never replaced.
                if (places.Count == 0) return reply;
                var (parent, name, index) = places[_random.Next(places.Count)];
                JsonNode? value = _random.Next(4) switch { 0 => null, 1 => JsonValue.Create(long.MaxValue), 2 => JsonValue.Create(""), _ => JsonValue.Create(long.MinValue) };
                // Items of an array are replaced, never removed. A member of an object is removed
                // one time in four and otherwise gets the value.
                if (parent is JsonArray array) array[index] = value;
                else if (_random.Next(4) == 0) parent.AsObject().Remove(name!);
                else parent[name!] = value;
                // A member has index 0 and an item has no name: id in the root reads $.id0, and
                // the third item of $.friends reads $.friends.2.
                Last = $"{new Uri(call.Address).AbsolutePath} {parent.GetPath()}.{name}{index} = {value?.ToJsonString() ?? "null"}";
                return reply with { Bytes = Encoding.UTF8.GetBytes(root!.ToJsonString()) };
            }
        }

        /// <summary>
        /// Lists containers as well as what is in them, so a whole branch can be lost at once:
        /// {"a":[1,2]} gives three places, a and its two items. Nothing is changed during the walk,
        /// as that would upset the enumeration.
        /// </summary>
        private static void Collect(JsonNode? node, List<(JsonNode, string?, int)> places)
        {
            if (node is JsonObject members)
                foreach (var (name, member) in members)
                {
                    places.Add((node, name, 0));
                    Collect(member, places);
                }
            else if (node is JsonArray array)
                for (var i = 0; i < array.Count; i++)
                {
                    places.Add((node, null, i));
                    Collect(array[i], places);
                }
        }
    }
}
