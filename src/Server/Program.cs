/*
 * Turns the command line into one of three runs: printing the help, telling whose account a name
 * leads to, or serving until shutdown. The exit code is 0 for these, 2 for words that can't be
 * understood and 1 for an IOException.
 */
using Brambleholt.Server;

if (args is ["--help"])
{
    Console.WriteLine(ServeOptions.Help);
    return 0;
}

try
{
    var options = ServeOptions.Parse(args);
    if (options.Who is { } who)
    {
        Console.WriteLine(ParkServer.Describe(options.Settings.Database, who));
        return 0;
    }

    // The settings point into the sample folder already, so it is unpacked before the server
    // starts.
    if (options.WantsEverything) Everything.Unpack();
    using var server = ParkServer.Start(options.Settings);
    Console.WriteLine("Friends sign in at one of these addresses:");
    string[] addresses = [.. HomeAddresses.List(server.Address)];
    foreach (var address in addresses) Console.WriteLine($"  {address}");
    if (options.WantsEverything) Console.WriteLine($"With everything awake:\n  ./play --addresses {Everything.WriteAddresses(addresses[0])}");
    server.WaitForShutdown();
    return 0;
}
catch (FormatException exception)
{
    Console.Error.WriteLine($"{exception.Message}\n\n{ServeOptions.Help}");
    return 2;
}
catch (IOException exception)
{
    // Mostly another server has the address already.
    Console.Error.WriteLine(exception.Message);
    return 1;
}
