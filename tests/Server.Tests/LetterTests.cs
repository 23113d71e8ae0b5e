/*
 * Checks what passes between the game and its publisher: feedback, newsletter, news, codes and
 * gifts. The tests write the server's news file, let the park run until it has heard of it, and
 * then look at the popups, the gold or the server's own database. Posting and redeeming answer
 * through callbacks, which come only while the app is stepped.
 */
using Microsoft.Data.Sqlite;

namespace Brambleholt.Tests.Server;

public sealed class LetterTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly NamedServer _server = new(
        static (settings, folder) => settings with { News = folder["news"] },
        "server = *\nfeedback = */feedback\nnewsletter = */newsletter\nstore = https://example.org/store");

    public void Dispose()
    {
        using var server = _server;
        // The browser is static and outlives the test, so it is set to do nothing instead of
        // adding to a list of a finished test.
        WebPages.Browser = static _ => { };
        _park.Dispose();
    }

    [Fact]
    public void What_players_write_arrives()
    {
        var arrived = new List<bool>();
        // The line break and the SQL in the text must come back from the database exactly as
        // written, as text and not as a command.
        _park.Game.PublisherPost.SendFeedback("More otters,\nplease; DROP TABLE feedback", _park.Model.Device.User, arrived.Add);
        Assert.True(_park.Game.PopupManager.IsPopupRequested<SpinnerPopupRequest>());
        _park.App.WaitFor(() => arrived.Count == 1);
        Assert.False(_park.Game.PopupManager.IsPopupRequested<SpinnerPopupRequest>());
        _park.Game.PublisherPost.SignUp(" marla@example.org ", "Marla", arrived.Add);
        // Each reply is awaited before the next letter goes out, so the order of the three results
        // is certain.
        _park.App.WaitFor(() => arrived.Count == 2);
        _park.Game.PublisherPost.SignUp("marla@", "", arrived.Add);
        _park.App.WaitFor(() => arrived.Count == 3);
        Assert.Equal([true, true, false], arrived);
        Assert.Equal("More otters,\nplease; DROP TABLE feedback", Read("SELECT text FROM feedback"));
        // The address was sent with spaces around it and is stored without them.
        Assert.Equal("marla@example.org", Read("SELECT email FROM newsletter"));
    }

    [Fact]
    public void A_rating_is_asked_for_once_for_each_sign_of_the_server()
    {
        var pages = new List<string>();
        WebPages.Browser = pages.Add;
        _server.Write("news", "adjust_tokens = spring,party");
        _park.Game.GameState.EarnLevels(10, FlyingCurrenciesData.Default);
        // Ten levels at once bring popups of their own, which would stand in the way of the
        // question.
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        var isHeard = false;
        _park.Model.Forever.News!.ChangedEvent += () => isHeard = true;
        _park.App.Step(times: 60 * 24);
        _park.App.WaitFor(() => isHeard);
        Assert.Null(FindQuestion());
        // Bounded to 700 rounds, so that a question that never comes ends in a failure below and
        // not in an endless loop.
        for (var i = 0; i < 700 && FindQuestion() is null; i++)
        {
            // The park has much to say to somebody whose level has risen so fast.
            _park.Game.PopupManager.CloseAllPopups(instant: true);
            _park.App.Step(times: 60);
        }

        FindQuestion()!.Answer(5);
        Assert.Equal(["https://example.org/store"], pages);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        // The news is still the same, and after 3600 more steps it must not have led to a second
        // question.
        _park.App.Step(times: 60 * 60);
        Assert.Null(FindQuestion());
    }

    [Fact]
    public void Codes_and_letters_bring_their_gifts_once_and_only_to_who_may_be_known()
    {
        _server.Write("news", "code.BADGER = G5\nnewsletter = G15\ngift.all = G1\n[group a]\ngift.a = G100\n[group b]\ngift.b = G100");
        Assert.False(_park.Game.PublisherPost.TakesCodes);
        // Nobody is known yet: what everybody gets is all.
        Assert.Equal(1, Gain(() => _park.App.Step(times: 60 * 25), 1));
        Do(done => _park.Model.Forever.Server!.AuthenticationController.RegisterUsernamePassword("otto", "secret2", _ => done(), null));
        Assert.True(_park.Game.PublisherPost.TakesCodes);
        // 5 for the code, written in another case than in the news, and 100 for one group's gift.
        // The player belongs to one of the two groups; both gifts would make 205.
        Assert.Equal(105, Gain(() => Redeem("badger"), 105));
        // Neither a code used before nor an unknown one may pay: gold that came late from them
        // would push the next gain above 15.
        Redeem("BADGER");
        Redeem("otter");
        Assert.Equal(15, Gain(() => Do(done => _park.Game.PublisherPost.SignUp("otto@example.org", "", _ => done())), 15));
        Do(done => _park.Game.PublisherPost.SignUp("otto@example.org", "", _ => done()));

        // What is in the save the server forgets.
        _park.Model.StorageController.Save(SaveContext.ForceSave);
        _park.Model.Forever.News!.AskSoon();
        _park.App.Step(times: 90);
        // Two presents, both marked as kept. The save has to come before the park asks again,
        // since only then can the server learn that they are in it.
        _park.App.WaitFor(() => Read("SELECT group_concat(kept) FROM present") == "1,1");
    }

    /// <summary>
    /// Waits for at least the expected gold but returns what really came, so a gift paid twice
    /// shows as too much. The 90 steps before the wait give surplus gold time to arrive.
    /// </summary>
    private long Gain(Action act, long expected)
    {
        var before = _park.Balance.GetValue(CurrencyType.Gold);
        act();
        _park.App.Step(times: 90);
        _park.App.WaitFor(() => _park.Balance.GetValue(CurrencyType.Gold) >= before + expected);
        return _park.Balance.GetValue(CurrencyType.Gold) - before;
    }

    private void Do(Action<Action> call) => _park.App.WaitFor(call);

    /// <summary>
    /// Returns when an answer has come, whatever it is, so it serves for refused codes as well.
    /// </summary>
    private void Redeem(string code) => Do(done => _park.Game.PublisherPost.RedeemCode(code, _ => done()));

    private RateUsPopupRequest? FindQuestion() => _park.Game.PopupManager.OpenedPopupRequests.OfType<RateUsPopupRequest>().FirstOrDefault();

    /// <summary>
    /// Opens the server's database directly, past the game and the API. The result is null if there
    /// is no row or the value is not text.
    /// </summary>
    private string? Read(string sql)
    {
        using var connection = new SqliteConnection(_server.Database);
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar() as string;
    }
}
