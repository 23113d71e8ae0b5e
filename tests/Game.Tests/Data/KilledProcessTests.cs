using System.Diagnostics;
using Brambleholt.Tests.Core;

namespace Brambleholt.Tests.Data;

/// <summary>
/// The real thing: a program that saves without a pause, on a real disk, is ended by force at any moment. Whatever it was
/// doing, a whole park is there afterwards, and never an older one than before.
/// </summary>
public sealed class KilledProcessTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly TestFolder _folder = new();

    public void Dispose()
    {
        _folder.Dispose();
        _app.Dispose();
    }

    /// <summary>Without the sockets for debuggers: whoever is killed leaves them behind.</summary>
    internal static Process StartProgram(params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(KilledProcessTests).Assembly.Location, .. arguments]) { RedirectStandardOutput = true };
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        return Process.Start(start)!;
    }

    /// <summary>The other program: this assembly, started with a folder, and with a number to play there.</summary>
    private static void Main(string[] arguments)
    {
        if (arguments is [var park, var visit]) KilledParkTests.Play(park, int.Parse(visit));
        else SaveWithoutPause(arguments[0]);
    }

    private static void SaveWithoutPause(string folder)
    {
        var store = new Storage(new FolderFiles(folder), new ManualDeviceClock());
        for (var save = LastSave(store) + 1; ; save++)
        {
            store.GetDictionary("Park")["Parts"] = Enumerable.Repeat<object?>(save, 20_000).ToList();
            store.Save();
            if (save % 5 == 0) Console.WriteLine(save);
        }
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void A_program_that_is_killed_while_it_saves_leaves_a_whole_park()
    {
        var known = 0;
        for (var kill = 0; kill < 8; kill++)
        {
            using var program = StartProgram(_folder.Path);
            var told = int.Parse(program.StandardOutput.ReadLine()!);
            Thread.Sleep(kill * 3);
            program.Kill();
            program.WaitForExit();
            known = Math.Max(known, told);
            Assert.InRange(LastSave(new Storage(new FolderFiles(_folder.Path), _app.Device)), known, int.MaxValue);
        }
    }

    /// <summary>Every part of a whole park is of the same save.</summary>
    private static int LastSave(Storage store) =>
        store.GetDictionary("Park").GetValueOrDefault("Parts") is List<object?> parts ? (int)parts.Distinct().Single()! : 0;
}
