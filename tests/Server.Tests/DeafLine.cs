/*
 * Wraps another transport and passes on all calls but those whose address ends in the given path.
 * For these the caller hears of a failure either way; Arrives decides whether the server gets the
 * call.
 */
namespace Brambleholt.Tests.Server;

/// <summary>Loses the answers to one kind of call, or those calls themselves.</summary>
public sealed class DeafLine(IWebTransport line, string path) : IWebTransport
{
    public IWebTransport Line => line;

    public bool Arrives { get; set; }

    public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished)
    {
        if (!call.Address.EndsWith($"/{path}", StringComparison.Ordinal)) line.Send(call, cancellation, progress, finished);
        else if (Arrives) line.Send(call, cancellation, progress, _ => finished(WebRequest.Failed("The line is dead.")));
        else finished(WebRequest.Failed("The line is dead."));
    }
}
