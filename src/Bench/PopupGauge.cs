/*
 * Opens each sample popup several times in one running game and prints a line of times for it. The
 * root with its camera and the popup view stay for the whole run, so a round costs the popup and
 * not the screen around it. Each round requests, draws, lets the popup settle, closes it and draws
 * once more, which leaves the next round an empty screen.
 */
using System.Diagnostics;
using Brambleholt.Tests.Ui;
using Engine.Host;

namespace Bench;

/// <summary>
/// How long the frame takes in which each popup opens: for the first time, and again when nothing disturbs the machine; and how
/// much of that is our own work, not the driver's.
/// </summary>
internal static class PopupGauge
{
    /// <summary>
    /// One round for the first column and three for the best of the others.
    /// </summary>
    private const int Rounds = 4;
    private const int FramesToOpen = 30;

    public static void Measure(DesktopHost host)
    {
        var camera = new Camera();
        camera.Sources.Add(UiScreens.Instance);
        var root = new Node("Popups", camera);
        Stage.Kept.Add(root);
        var model = new Model();
        var popups = model.StartGame().PopupManager;
        var view = PopupTemplates.Host.New(root);
        view.Initialize(popups, model, new PopupViewModel { UICamera = camera });
        Console.WriteLine($"\n{"popup",-44}{"first ms",10}{"again ms",10}{"ours ms",10}");
        foreach (var (name, request) in PopupSamples.All)
        {
            // The highest value there is, so that the second round's time replaces it.
            var (first, again, ours) = (0.0, double.MaxValue, double.MaxValue);
            var wanted = request(model.Game!);
            for (var round = 0; round < Rounds; round++)
            {
                var start = Stopwatch.GetTimestamp();
                popups.RequestSinglePopup(wanted);
                // The request runs outside the frame, so its time is added to the host's own time
                // below.
                var opened = Stopwatch.GetElapsedTime(start);
                host.RunFrame();
                var taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                // The smallest of the later rounds counts, taken separately for both columns,
                // which may therefore come from different rounds.
                if (round == 0) first = taken;
                else (again, ours) = (Math.Min(again, taken), Math.Min(ours, (opened + host.OwnTime).TotalMilliseconds));
                for (var i = 0; i < FramesToOpen; i++) host.RunFrame();
                popups.CloseAllPopups(instant: true);
                host.RunFrame();
            }

            Console.WriteLine($"{name,-44}{first,10:0.0}{again,10:0.0}{ours,10:0.0}");
        }

        root.Destroy();
        model.Release();
    }
}
