/*
 * Opens each sample popup in turn and checks that no web request or browser page is asked for and
 * that no usable button is without an answer. A recording transport and browser hook collect the
 * addresses, while dead buttons are gathered by name, so one run lists them all. Both hooks are
 * static and are put back in Dispose.
 */
using Brambleholt.Tests.Presentation;

namespace Brambleholt.Tests.Ui;

public sealed class SilenceTests : IDisposable
{
    private readonly TestPark _park = new();
    /// <summary>
    /// Read when the test object is created, before the test puts its own transport in place.
    /// </summary>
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
        var dead = new HashSet<string>();
        foreach (var (name, make) in PopupSamples.All)
        {
            var request = make(_park.Game);
            _park.Game.PopupManager.RequestSinglePopup(request);
            _park.App.Step(times: 30);
            // Only buttons that are visible and can be pressed count. A name such as popup/button
            // tells where a dead one is.
            foreach (var button in FindButtons(host.Node))
                if (button is { Node.ActiveInTree: true, IsInteractable: true }
                    && Listeners.GetValue(button) is null
                    && !IsAnswered(button)) dead.Add($"{name}/{button.Node.Name}");
            _park.Game.PopupManager.CloseAllPopups(instant: true);
        }

        // Long enough for whatever asks now and then.
        _park.App.Step(times: 60 * 100);
        Assert.Empty(line.Calls);
        // And no button leads nowhere.
        Assert.Empty(dead);
    }

    /// <summary>
    /// The event's private field holds its handlers, and null means that nobody listens. The lookup
    /// relies on the field having the event's name.
    /// </summary>
    private static readonly System.Reflection.FieldInfo Listeners = typeof(Button).GetField(
        nameof(Button.Clicked), System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!;

    /// <summary>Some hear of a tap in another way.</summary>
    private static bool IsAnswered(Button button) =>
        button.IsBackground
        || button.Node.Get<HoldToRepeat>() is not null
        || button.GetType() != typeof(Button) && button.GetType() != typeof(OMBButton);

    /// <summary>
    /// Walks the whole tree, each node's own buttons before those of its children.
    /// </summary>
    private static IEnumerable<Button> FindButtons(Node node) => node.Components.OfType<Button>().Concat(node.Children.SelectMany(FindButtons));

    private sealed class Line : IWebTransport
    {
        public List<string> Calls { get; } = [];

        /// <summary>
        /// Notes the address and fails at once, so a caller gets its answer and does not wait for a
        /// reply.
        /// </summary>
        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished)
        {
            Calls.Add(call.Address);
            finished(WebRequest.Failed("There is no line."));
        }
    }
}
