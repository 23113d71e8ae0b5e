using Brambleholt.Tests.Presentation;

namespace Brambleholt.Tests.Ui;

public sealed class SilenceTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly IWebTransport _before = WebRequest.Transport;

    public void Dispose()
    {
        WebRequest.Transport = _before;
        WebPages.Browser = static _ => { };
        _park.Dispose();
    }

    [Fact]
    public void As_shipped_nothing_leaves_the_computer()
    {
        var line = new Line();
        WebRequest.Transport = line;
        WebPages.Browser = line.Calls.Add;
        _park.App.Root.Add(new Node("Touches", new Touches()));
        var host = _park.ShowPopups();
        foreach (var make in PopupSamples.All.Values)
        {
            var request = make(_park.Game);
            _park.Game.PopupManager.RequestSinglePopup(request);
            _park.App.Step(times: 30);
            _park.Game.PopupManager.CloseAllPopups(instant: true);
        }

        // Long enough for whatever asks now and then.
        _park.App.Step(times: 60 * 100);
        Assert.NotNull(host);
        Assert.Empty(line.Calls);
    }

    private sealed class Line : IWebTransport
    {
        public List<string> Calls { get; } = [];

        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished)
        {
            Calls.Add(call.Address);
            finished(WebRequest.Failed("There is no line."));
        }
    }
}
