/*
 * Signs in through the login popup over a transport that answers only when the test says so, to
 * look at the popup while the request is under way. The fields are filled by keyboard, Confirm
 * sends the call, and SlowLine keeps its callback in Answer until the test fails it by hand. The
 * transport is static, so the former one is kept and put back in Dispose.
 */
namespace Brambleholt.Tests.Ui;

public sealed class AccountPopupTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly IWebTransport _before = WebRequest.Transport;

    public void Dispose()
    {
        WebRequest.Transport = _before;
        _park.Dispose();
    }

    [Fact]
    public void Who_signs_in_stays_until_the_server_has_answered()
    {
        var line = new SlowLine();
        WebRequest.Transport = line;
        var host = _park.ShowPopups();
        _park.Game.PopupManager.RequestSinglePopup(new NimbalLoginPopupRequest());
        _park.App.Step(times: 60);
        var popup = host.GetPopup<NimbalLoginPopup>()!;
        popup.AddressField.Focus();
        // Tab has to lead from address to name to password, or the texts end up in the wrong
        // fields.
        foreach (var typed in (string[])["192.168.0.5", "otto", "secret12"])
        {
            Input.Type(typed);
            Input.Press(Key.Tab);
            _park.App.Step();
        }

        Assert.Equal(("192.168.0.5", "otto", "secret12"), (popup.AddressField.Text, popup.UsernameField.Text, popup.PasswordField.Text));
        var buttons = popup.Shell.Content.AllBelow<OMBButton>().Where(static found => found.Node.Name is "Confirm" or "Register").ToArray();
        buttons.Single(static button => button.Node.Name == "Confirm").Click();
        // Answer is set once the call has really gone out; only then is the popup waiting.
        _park.App.WaitFor(() => line.Answer is not null);

        Assert.All(buttons, static button => Assert.False(button.Interactable));
        // Neither the close button nor Back may close it while the answer is open.
        popup.OnCloseClicked();
        popup.OnBackButtonPressed();
        Assert.False(popup.IsClosing);

        // A failure has to give the buttons back and let the popup close again.
        line.Answer!(WebRequest.Failed("There is no line."));
        _park.App.Step(times: 60);
        Assert.All(buttons, static button => Assert.True(button.Interactable));
        popup.OnCloseClicked();
        Assert.True(popup.IsClosing);
    }

    private sealed class SlowLine : IWebTransport
    {
        public Action<WebReply>? Answer { get; private set; }

        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished) =>
            Answer = finished;
    }
}
