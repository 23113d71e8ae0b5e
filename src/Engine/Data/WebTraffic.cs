namespace Engine.Data;

/// <summary>Counts what the game has said to whom, and heard, so that whoever wants to know can read it in the log.</summary>
public static class WebTraffic
{
    private static readonly Dictionary<string, (int Calls, long Sent, long Received)> Hosts = [];

    /// <summary>Calls end on any thread.</summary>
    public static void Add(string host, long sent, long received)
    {
        lock (Hosts)
        {
            var known = Hosts.GetValueOrDefault(host);
            Hosts[host] = (known.Calls + 1, known.Sent + sent, known.Received + received);
        }
    }

    /// <summary>A line for each host; none for who has talked to nobody.</summary>
    public static IReadOnlyList<string> Describe()
    {
        lock (Hosts)
            return [.. Hosts.Select(static host => FormattableString.Invariant(
                $"{host.Key}: {host.Value.Calls} calls, {host.Value.Sent / 1024.0:0.#} KB sent, {host.Value.Received / 1024.0:0.#} KB received"))];
    }
}
