namespace Brambleholt.Tests.Server;

/// <summary>A real server for one test, which the game finds as if its publisher had named it.</summary>
public sealed class NamedServer : IDisposable
{
    private readonly ParkServer _server;

    /// <param name="addresses">As in the publisher's file, with a star for where the server answers.</param>
    public NamedServer(Func<ServerSettings, TestFolder, ServerSettings>? settings = null, string addresses = "server = *")
    {
        WebRequest.Transport = new Engine.Host.Data.HttpTransport();
        var usual = new ServerSettings("http://127.0.0.1:0", Database) { LimitsCalls = false };
        _server = ParkServer.Start(settings?.Invoke(usual, Folder) ?? usual);
        Name(addresses);
    }

    /// <summary>What it keeps, and what it hands out.</summary>
    public TestFolder Folder { get; } = new();

    public string Address => _server.Address;

    public string Database => $"Data Source={Folder["data"]};Pooling=False";

    public void Name(string addresses) => PublisherAddresses.Use(addresses.Replace("*", Address, StringComparison.Ordinal));

    /// <summary>Writes a file that it hands out.</summary>
    public void Write(string name, string text)
    {
        var file = Folder[name];
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public void Dispose()
    {
        using var folder = Folder;
        PublisherAddresses.Use(null);
        _server.Dispose();
    }
}
