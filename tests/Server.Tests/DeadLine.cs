/*
 * Fails each call at once, before Send returns, without using the network.
 */
namespace Brambleholt.Tests.Server;

/// <summary>Nobody is reached.</summary>
public sealed class DeadLine : IWebTransport
{
    public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished) =>
        finished(WebRequest.Failed("The line is dead."));
}
