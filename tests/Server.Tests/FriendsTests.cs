namespace Brambleholt.Tests.Server;

public sealed class FriendsTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly NamedServer _server = new();
    private readonly NimbalBackendInstance _marla;

    public FriendsTests()
    {
        _marla = new NimbalBackendInstance(() => _server.Address);
        Do(done => _marla.UsersAPI.RegisterAccountWithUsernamePassword("marla", "secret", _ => done(), null));
        Do(done => _marla.UsersAPI.Authenticate("marla", "secret", _ => done(), null));
        Do(done => _park.Model.Forever.Server!.AuthenticationController.RegisterUsernamePassword("otto", "secret", _ => done(), null));
    }

    private FriendsModule Friends => _park.Game.SocialManager.FriendsModule;

    public void Dispose()
    {
        using var server = _server;
        _marla.Release();
        _park.Dispose();
    }

    [Fact]
    public void Who_looks_at_his_friends_hears_of_new_ones_and_a_gift_that_was_opened_is_saved_soon()
    {
        _park.App.WaitFor(() => !Friends.IsBusy && Friends.InviteCode.Length > 0);
        Assert.Empty(Friends.PendingFriends);
        Do(done => _marla.GameFriendsAPI.SendFriendRequestToInviteCode(Friends.InviteCode, _ => done(), null));
        Friends.LookForNews();
        _park.App.WaitFor(() => Friends.PendingFriends.Any());

        Friends.AcceptFriendRequest(Friends.PendingFriends.Single());
        _park.App.WaitFor(() => !Friends.IsBusy);
        Do(done => _marla.GameFriendsAPI.SendGiftToUserId(Friends.MyUserId, nameof(FriendGiftType.ResearchToken), 3600, _ => done(), null));
        Friends.LookForNews();
        _park.App.WaitFor(() => FindGift() is not null);
        _park.Model.StorageController.Save(SaveContext.AutoSave);
        Friends.RedeemGift(FindGift()!);
        _park.App.WaitFor(() => !Friends.IsBusy);
        Assert.True(_park.Model.StorageController.IsSaveUrgent);
    }

    private FriendGift? FindGift() => Friends.ConfirmedFriends.Select(Friends.FindIncomingGift).FirstOrDefault(static gift => gift is not null);

    private void Do(Action<Action> call) => _park.App.WaitFor(call);
}
