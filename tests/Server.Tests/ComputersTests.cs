namespace Brambleholt.Tests.Server;

/// <summary>One player, and more than one computer.</summary>
public sealed class ComputersTests : IDisposable
{
    private readonly TestFolder _folder = new();
    private readonly ParkServer _server;
    private TestPark _park = new();

    public ComputersTests()
    {
        WebRequest.Transport = new Engine.Host.Data.HttpTransport();
        _server = ParkServer.Start(new ServerSettings("http://127.0.0.1:0", $"Data Source={_folder["data"]};Pooling=False") { LimitsCalls = false });
        PublisherAddresses.Use($"server = {_server.Address}");
    }

    private NimbalServer Server => _park.Model.Forever.Server!;

    private NimbalCloudStorage Cloud => Server.CloudStorage;

    public void Dispose()
    {
        using var folder = _folder;
        PublisherAddresses.Use(null);
        _park.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void What_was_played_last_is_there_when_the_program_has_gone()
    {
        Register();
        _park.ReachLevel(4);
        _park.Earn(CurrencyType.WildlifeToken, 123);
        var points = _park.Balance.GetValue(CurrencyType.WildlifeToken);
        Leave();

        Continue(new MemoryFiles());
        Do(done => Server.AuthenticationController.AuthenticateUserName("otto", "secret", _ => done(), null));
        _park.App.WaitFor(() => Cloud.LastResolutionResult == ConflictSolution.AskPlayer);
        // His friends see that park, too, and not the one that he has hardly begun here.
        var seen = 0;
        Do(done => Server.API.VisitingAPI.GetVisitingData(Server.UserId, 0, null, reply => { seen = reply.GameProfile!.PlayerLevel; done(); }, null));
        Assert.Equal(4, seen);
        Do(done => Cloud.LoadLastCloudSaveGame(done, static _ => Assert.Fail("It can't be loaded.")));
        Assert.Equal(points, _park.Model.StartGame().GameState.Balance.GetValue(CurrencyType.WildlifeToken));
    }

    /// <summary>The copy has the same installation number.</summary>
    [Fact]
    public void Of_two_copies_of_a_folder_the_second_to_come_is_asked()
    {
        Register();
        Leave();
        var copy = _park.CopyOfDisk;
        Continue(_park.CopyOfDisk);
        _park.App.WaitFor(() => Server.IsAuthenticated);
        _park.Earn(CurrencyType.Gold, 1);
        Leave();

        Continue(copy);
        _park.App.WaitFor(() => Server.IsAuthenticated);
        _park.Earn(CurrencyType.Gold, 2);
        Save();
        _park.App.WaitFor(() => Cloud.LastResolutionResult == ConflictSolution.AskPlayer);
    }

    /// <summary>Whether the last copy has arrived or not: it is the player's own, and nobody asks him about it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_sent_without_an_answer_goes_first_at_the_next_start(bool arrives)
    {
        Register();
        var line = new DeafLine(WebRequest.Transport) { Arrives = arrives };
        WebRequest.Transport = line;
        _park.App.WaitFor(
            () =>
            {
                Save();
                return Cloud.IsDue;
            },
            times: 10);
        Leave();
        (WebRequest.Transport, line.Arrives) = (line.Line, true);

        Continue(_park.CopyOfDisk);
        _park.App.WaitFor(() => Cloud.IsDue);
        Assert.True(_park.Model.StorageController.IsSaveUrgent);
        Save();
        _park.App.WaitFor(() => !Cloud.IsDue);
        Assert.Equal(ConflictSolution.None, Cloud.LastResolutionResult);
        Assert.Null(Cloud.LastCloudGameState);
    }

    [Fact]
    public void A_year_without_a_line_leaves_no_list_of_what_might_have_been_sent()
    {
        Register();
        Leave();
        var line = WebRequest.Transport;
        WebRequest.Transport = new DeadLine();
        for (var start = 0; start < 20; start++)
        {
            Continue(_park.CopyOfDisk);
            Leave();
        }

        Assert.InRange(Cloud.Serialize().GetList<string>("TriedStates").Count, 0, 1);
        WebRequest.Transport = line;
        Continue(_park.CopyOfDisk);
        _park.App.WaitFor(() => Server.IsAuthenticated);
        Save();
        _park.App.WaitFor(() => Cloud.IsChosen);
        Assert.Equal(ConflictSolution.None, Cloud.LastResolutionResult);
    }

    private void Register()
    {
        Do(done => Server.AuthenticationController.RegisterUsernamePassword("otto", "secret", _ => done(), null));
        _park.App.WaitFor(() => Cloud.IsChosen);
    }

    private void Save() => _park.Model.StorageController.Save(SaveContext.ForceSave);

    private void Leave()
    {
        _park.Model.ApplicationQuit();
        _park.App.WaitFor(static () => LastCalls.AreOver);
    }

    private void Continue(MemoryFiles disk)
    {
        _park.App.Quit();
        _park = new TestPark(disk);
    }

    private void Do(Action<Action> call)
    {
        var isDone = false;
        call(() => isDone = true);
        _park.App.WaitFor(() => isDone);
    }

    private sealed class DeadLine : IWebTransport
    {
        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished) =>
            finished(WebRequest.Failed("The line is dead."));
    }

    /// <summary>Loses the answers to what is stored, or all that is to be stored.</summary>
    private sealed class DeafLine(IWebTransport line) : IWebTransport
    {
        public IWebTransport Line => line;

        public bool Arrives { get; set; }

        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished)
        {
            if (!call.Address.EndsWith("/updateCloudSave", StringComparison.Ordinal)) line.Send(call, cancellation, progress, finished);
            else if (Arrives) line.Send(call, cancellation, progress, _ => finished(WebRequest.Failed("The line is dead.")));
            else finished(WebRequest.Failed("The line is dead."));
        }
    }
}
