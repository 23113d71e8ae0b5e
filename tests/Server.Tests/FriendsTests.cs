/*
 * Checks friend requests and gifts between a park and a second player, who is only an API client
 * without a game. The constructor registers both at the same server, and Befriend then makes them
 * friends and has a gift sent. What the other player does reaches the park only when it looks for
 * news, so each such step is followed by a look and a wait.
 */
namespace Brambleholt.Tests.Server;

public sealed class FriendsTests : IDisposable
{
    private TestPark _park = new();
    private readonly NamedServer _server = new();
    private readonly NimbalBackendInstance _marla;

    public FriendsTests()
    {
        _marla = new NimbalBackendInstance(() => _server.Address);
        // Registering comes first, and then signing in, so that the client has a session for the
        // requests and gifts it sends later.
        Do(done => _marla.UsersAPI.RegisterAccountWithUsernamePassword("marla", "secret", _ => done(), null));
        Do(done => _marla.UsersAPI.Authenticate("marla", "secret", _ => done(), null));
        Do(done => _park.Model.Forever.Server!.AuthenticationController.RegisterUsernamePassword("otto", "secret", _ => done(), null));
    }

    private FriendsModule Friends => _park.Game.SocialManager.FriendsModule;

    public void Dispose()
    {
        // Declared first and so disposed last, when neither the client nor the park needs it any
        // longer.
        using var server = _server;
        _marla.Release();
        _park.Dispose();
    }

    /// <summary>The server gives it away once: it has heard that the gift was opened, and the park must have it whatever happens then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gift_that_was_opened_is_paid_once_though_the_answer_or_the_program_was_lost(bool isAnswered)
    {
        _park.App.WaitFor(() => !Friends.IsBusy && Friends.InviteCode.Length > 0 && _park.Model.Forever.Server!.CloudStorage.IsChosen);
        Befriend();
        var tokens = _park.Balance.GetValue(CurrencyType.ResearchToken);
        _park.Model.StorageController.Save(SaveContext.ForceSave);
        // The disk is copied before the gift is opened, so a park started from it knows nothing of
        // the payment.
        var (disk, line) = (_park.CopyOfDisk, new DeafLine(WebRequest.Transport, "redeemGift") { Arrives = true });
        if (!isAnswered) WebRequest.Transport = line;
        Friends.RedeemGift(FindGift()!);
        _park.App.WaitFor(() => !Friends.IsBusy);
        WebRequest.Transport = line.Line;
        // Two ways to lose the gift: either the answer never comes and the same program runs on,
        // or the answer comes but the program ends and starts again from the older disk.
        if (isAnswered)
        {
            _park.App.Quit();
            _park = new TestPark(disk);
            _park.App.WaitFor(() => !Friends.IsBusy && _park.Model.Forever.Server!.CloudStorage.IsChosen);
        }

        for (var look = 0; look < 3; look++)
        {
            _park.App.Step(seconds: 11f);
            Friends.RefreshFriends();
            _park.App.WaitFor(() => !Friends.IsBusy);
            // With 3 tokens before, each of the three looks must find 4: 3 would mean the gift was
            // lost, 5 that it was paid again.
            Assert.Equal(tokens + 1, _park.Balance.GetValue(CurrencyType.ResearchToken));
        }
    }

    [Fact]
    public void Who_looks_at_his_friends_hears_of_new_ones_and_a_gift_that_was_opened_is_saved_soon()
    {
        _park.App.WaitFor(() => !Friends.IsBusy && Friends.InviteCode.Length > 0);
        Assert.Empty(Friends.PendingFriends);
        Befriend();
        // Saved before the gift is opened, so that what went before is already on disk when the
        // urgency is checked.
        _park.Model.StorageController.Save(SaveContext.AutoSave);
        Friends.RedeemGift(FindGift()!);
        _park.App.WaitFor(() => !Friends.IsBusy);
        Assert.True(_park.Model.StorageController.IsSaveUrgent);
    }

    /// <summary>Marla has asked, and sent something at once.</summary>
    private void Befriend()
    {
        Do(done => _marla.GameFriendsAPI.SendFriendRequestToInviteCode(Friends.InviteCode, _ => done(), null));
        Friends.LookForNews();
        _park.App.WaitFor(() => Friends.PendingFriends.Any());
        // Single also checks that there is exactly one request; a second one would make it throw.
        Friends.AcceptFriendRequest(Friends.PendingFriends.Single());
        _park.App.WaitFor(() => !Friends.IsBusy);
        Do(done => _marla.GameFriendsAPI.SendGiftToUserId(Friends.MyUserId, nameof(FriendGiftType.ResearchToken), 3600, _ => done(), null));
        Friends.LookForNews();
        _park.App.WaitFor(() => FindGift() is not null);
    }

    /// <summary>
    /// Null as long as no confirmed friend has a gift waiting, which is what Befriend waits on.
    /// </summary>
    private FriendGift? FindGift() => Friends.ConfirmedFriends.Select(Friends.FindIncomingGift).FirstOrDefault(static gift => gift is not null);

    private void Do(Action<Action> call) => _park.App.WaitFor(call);
}
