/*
 * Plays one account on several computers and checks which park wins, when the player is asked, and
 * that nothing is lost. A computer is a set of files in memory: Leave ends the program, and
 * Continue starts a new park on the files it is given, with new MemoryFiles standing for a
 * computer never used before. The server stays the same throughout a test. Copies of the disk
 * taken at a chosen moment let a test come back later to a computer as it was then.
 */
namespace Brambleholt.Tests.Server;

/// <summary>One player, and more than one computer.</summary>
public sealed class ComputersTests : IDisposable
{
    private readonly NamedServer _server = new();
    /// <summary>
    /// Replaced by each Continue, so values needed from an earlier park must be read before that.
    /// </summary>
    private TestPark _park = new();

    /// <summary>
    /// Looked up anew at each use, as is Cloud, so both follow the park that runs now. A reference
    /// kept across Continue would still belong to the park before.
    /// </summary>
    private NimbalServer Server => _park.Model.Forever.Server!;

    private NimbalCloudStorage Cloud => Server.CloudStorage;

    public void Dispose()
    {
        // Disposed after the park, in reverse order of declaration, also when the park's own
        // disposal throws.
        using var server = _server;
        _park.Dispose();
    }

    [Fact]
    public void What_was_played_last_is_there_when_the_program_has_gone()
    {
        Register();
        _park.ReachLevel(4);
        _park.Earn(CurrencyType.WildlifeToken, 123);
        var points = _park.Balance.GetValue(CurrencyType.WildlifeToken);
        Leave();

        // The new computer has a park of its own, barely begun. That is why signing in ends in a
        // question and not in a silent download.
        Continue(new MemoryFiles());
        Do(done => Server.AuthenticationController.AuthenticateUserName("otto", "secret", _ => done(), null));
        _park.App.WaitFor(() => Cloud.LastResolutionResult == ConflictSolution.AskPlayer);
        // His friends see that park, too, and not the one that he has hardly begun here.
        var seen = 0;
        Do(done => Server.API.VisitingAPI.GetVisitingData(Server.UserId, 0, null, reply => { seen = reply.GameProfile!.PlayerLevel; done(); }, null));
        Assert.Equal(4, seen);
        Do(done => Cloud.LoadLastCloudSaveGame(done, static _ => Assert.Fail("It can't be loaded.")));
        // Loading only fetches the save; the game has to be started again before its balance shows
        // what was loaded.
        Assert.Equal(points, _park.Model.StartGame().GameState.Balance.GetValue(CurrencyType.WildlifeToken));
    }

    /// <summary>Only who has played on both since has two parks. What gives way stays on this computer, too.</summary>
    [Theory]
    [InlineData(false, ConflictSolution.PickCloud)]
    [InlineData(true, ConflictSolution.AskPlayer)]
    public void Who_has_gone_on_elsewhere_goes_on_with_that_park(bool isPlayedHere, ConflictSolution solution)
    {
        Register();
        Leave();
        // Taken after Leave, so the disk holds what the first computer saved last, and all three
        // values belong to the same evening.
        var (desktop, gold, evening) = (_park.CopyOfDisk, _park.Balance.GetValue(CurrencyType.Gold), Cloud.UTCPlayedTime);
        Continue(new MemoryFiles());
        TakeOver();
        // The 77 gold mark the second computer's park, so that the balance tells later which of
        // the two is running.
        _park.Model.Game!.GameState.EarnCurrencies(new Currencies(CurrencyType.Gold, 77), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Cloud.SetPlayed();
        Leave();
        var laptop = _park.CopyOfDisk;

        Continue(desktop);
        Assert.Equal(evening, Cloud.UTCPlayedTime);
        if (isPlayedHere) Cloud.SetPlayed();
        // Playing on here must not move the time that is compared: it is still the evening's in
        // both cases, even after SetPlayed.
        Assert.Equal(evening, Cloud.UTCTimeToCompare);
        _park.App.WaitFor(() => Cloud.LastResolutionResult == solution);
        var restart = new SessionRestartSceneRequest(_park.Model);
        // Runs the restart by hand, while WaitFor steps the app until it has completed. This is
        // where the chosen park is taken over.
        new RoutineRunner("Restart").StartRoutine(restart.LoadRoutine());
        _park.App.WaitFor(() => restart.HasCompleted);
        // With 500 gold on the desktop the laptop has 577. Not played here, the cloud's park is
        // taken and 577 is expected; played here, the question is still open and the 500 stay.
        Assert.Equal(isPlayedHere ? gold : gold + 77, _park.Model.Game!.GameState.Balance.GetValue(CurrencyType.Gold));
        Save();
        // Two files if the cloud's park was taken: the new one and the one that gave way. One if
        // nothing was replaced.
        Assert.Equal(isPlayedHere ? 1 : 2, _park.CopyOfDisk.Files.Keys.Count(static file => file.StartsWith(Storage.DataFilename, StringComparison.Ordinal)));
        if (!isPlayedHere) return;

        // What he keeps here says nothing about what he has there.
        Cloud.ConflictResolved();
        Save();
        Leave();
        Continue(laptop);
        // The desktop's park has gone up in the meantime, so now it is the laptop that holds a
        // different one and has to ask.
        _park.App.WaitFor(() => Cloud.LastResolutionResult == ConflictSolution.AskPlayer);
    }

    /// <summary>Whether the last copy has arrived or not: no computer loses what it had. Only if it has, the park there is merely older.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_bought_right_before_the_power_went_is_still_there(bool arrives)
    {
        _park.Earn(CurrencyType.Gold, 1000);
        Register();
        SaveWhatIsUrgent();
        // The state with all the gold must have reached the server before the line fails, because
        // it is what the second computer finds if the next copy is lost.
        _park.App.WaitFor(() => !Cloud.IsDue);
        var rich = _park.Balance.GetValue(CurrencyType.Gold);
        Assert.True(_park.Game.GameState.SpendCurrencies(new Currencies(CurrencyType.Gold, 400), CurrenciesSpentReason.GoldBuilding, deed: null));
        var line = new DeafLine(WebRequest.Transport, "updateCloudSave") { Arrives = arrives };
        WebRequest.Transport = line;
        SaveWhatIsUrgent();
        // The reply is a failure whether the copy arrived or not, so from here the two cases look
        // alike.
        _park.App.WaitFor(() => Cloud.IsDue);
        // The disk as the power cut leaves it: 400 gold spent, and no word from the server about
        // the last copy.
        var disk = _park.CopyOfDisk;
        WebRequest.Transport = line.Line;

        Continue(new MemoryFiles());
        TakeOver();
        // If the copy arrived, the second computer starts from the park after the purchase,
        // otherwise from the one before it.
        Assert.Equal(arrives ? rich - 400 : rich, _park.Model.Game!.GameState.Balance.GetValue(CurrencyType.Gold));
        Cloud.SetPlayed();
        Leave();

        Continue(disk);
        Assert.Equal(rich - 400, _park.Balance.GetValue(CurrencyType.Gold));
        // If it arrived, the second computer went on from this very state, so the cloud is simply
        // newer. If not, both went on from the state before, and only the player can choose.
        _park.App.WaitFor(() => Cloud.LastResolutionResult == (arrives ? ConflictSolution.PickCloud : ConflictSolution.AskPlayer));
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
        // Both copies are played on from the same state. The first to save moves the server on, so
        // the second names a state that is no longer there.
        Cloud.SetPlayed();
        Leave();

        Continue(copy);
        _park.App.WaitFor(() => Server.IsAuthenticated);
        Cloud.SetPlayed();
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
        var line = new DeafLine(WebRequest.Transport, "updateCloudSave") { Arrives = arrives };
        WebRequest.Transport = line;
        // Saves again at each look until a copy is reported as due, since a single save need not
        // be enough to get there.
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
        _park.App.WaitFor(() => Cloud.IsChosen);
        // If the copy arrived, the new start finds its own state on the server and has nothing
        // left to send. If it was lost, it is still due until the save below.
        Assert.Equal(!arrives, Cloud.IsDue);
        Save();
        _park.App.WaitFor(() => !Cloud.IsDue);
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

        // Each of the 20 starts may try to send a state, but the list of tried ones must not grow
        // with them.
        Assert.InRange(Cloud.Serialize().GetList<string>("TriedStates").Count, 0, 1);
        WebRequest.Transport = line;
        Continue(_park.CopyOfDisk);
        _park.App.WaitFor(() => Server.IsAuthenticated);
        Save();
        _park.App.WaitFor(() => Cloud.IsChosen);
        // Back on the line, the park must be recognised as the player's own, without any conflict.
        Assert.Equal(ConflictSolution.None, Cloud.LastResolutionResult);
    }

    private void Register()
    {
        Do(done => Server.AuthenticationController.RegisterUsernamePassword("otto", "secret", _ => done(), null));
        _park.App.WaitFor(() => Cloud.IsChosen);
    }

    /// <summary>
    /// Makes this computer go on with the cloud's park. The order counts: the question must have
    /// come up before the cloud's save is loaded, and the game is started only when the conflict is
    /// settled.
    /// </summary>
    private void TakeOver()
    {
        Do(done => Server.AuthenticationController.AuthenticateUserName("otto", "secret", _ => done(), null));
        _park.App.WaitFor(() => Cloud.LastResolutionResult == ConflictSolution.AskPlayer);
        Do(done => Cloud.LoadLastCloudSaveGame(done, static _ => Assert.Fail("It can't be loaded.")));
        Cloud.ConflictResolved();
        _park.Model.StartGame();
    }

    /// <summary>
    /// Hands the call a callback and steps the app until it has been called. Most callers pass null
    /// for errors, so a call that fails is noticed only because the wait does not end as it should.
    /// </summary>
    private void Do(Action<Action> call) => _park.App.WaitFor(call);

    private void Save() => _park.Model.StorageController.Save(SaveContext.ForceSave);

    /// <summary>
    /// Waits until something asks for an urgent save and then saves as the game does by itself,
    /// whereas Save forces it.
    /// </summary>
    private void SaveWhatIsUrgent()
    {
        _park.App.WaitFor(() => _park.Model.StorageController.IsSaveUrgent);
        _park.Model.StorageController.Save(SaveContext.AutoSave);
    }

    /// <summary>
    /// Quitting starts the last calls, and they need the app to be stepped until they are over.
    /// Going on earlier could cut off the last copy on its way.
    /// </summary>
    private void Leave()
    {
        _park.Model.ApplicationQuit();
        _park.App.WaitFor(static () => LastCalls.AreOver);
    }

    /// <summary>
    /// The argument is evaluated before the old app quits, so Continue(_park.CopyOfDisk) starts
    /// from the files of the park that is about to go.
    /// </summary>
    private void Continue(MemoryFiles disk)
    {
        _park.App.Quit();
        _park = new TestPark(disk);
    }
}
