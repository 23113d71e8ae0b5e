/*
 * Plays the game at random to bring out errors that only odd timing causes. Each call of Act
 * finishes loading, does one deed, lets a few frames pass and fails the test if the app has
 * collected an error. The choices all come from the Random passed in, so the same seed repeats
 * them as long as the game responds alike. The latest deeds are kept and printed with a failure,
 * to show what led to it.
 */
using Brambleholt.Tests.Ui;

namespace Brambleholt.Tests.Presentation;

/// <summary>Somebody who taps, drags and types wherever it comes into his head, without waiting for anything to open or to close.</summary>
public sealed class RestlessPlayer(RunningGame game, Random random)
{
    private static readonly CurrencyType[] Gifts = [CurrencyType.Cash, CurrencyType.Gold, CurrencyType.XP, CurrencyType.Appeal, CurrencyType.Shovel, CurrencyType.Water];

    private readonly Queue<string> _lastDeeds = [];

    /// <summary>He gets nothing that he wouldn't have yet.</summary>
    public bool IsFirstPark { get; init; }

    /// <summary>What he has done last.</summary>
    public override string ToString() => string.Join(", ", _lastDeeds);

    public void Act()
    {
        game.App.FinishLoading();
        _lastDeeds.Enqueue(Do());
        // Trimmed after adding, so at most the latest 20 deeds remain, the oldest first.
        if (_lastDeeds.Count > 20) _lastDeeds.Dequeue();
        // He may have found the way out.
        if (!App.IsPlaying) return;
        // The upper bound is exclusive, so 1 to 19 frames pass, often too few for an animation to
        // end before the next deed.
        game.App.Step(times: random.Next(1, 20));
        // Only the first error is reported. Formatting this calls ToString, which lists the deeds.
        if (game.App.TakeErrors() is [var error, ..]) Assert.Fail($"{error}\nafter {this}");
    }

    private string Do()
    {
        // Drawn before the choice, even for deeds that need no place. Moving it would change what
        // a given seed plays.
        var place = new Vector2(random.Next(Display.Width), random.Next(Display.Height));
        // Draws 0 to 19: 0 to 8 press a button (45%), 9 to 12 tap anywhere (20%), 13 and 14 drag
        // (10%), and each remaining number has 5%.
        switch (random.Next(20))
        {
            case < 9:
                return TapButton();
            case < 13:
                game.App.Touch((place.X, place.Y));
                return $"tap {place}";
            case < 15:
                game.App.Finger(FingerPhase.Down, place);
                game.App.Step(times: random.Next(30));
                // The move may end up to 200 off in each direction, even outside the display,
                // while the finger is lifted where it went down.
                game.App.Finger(FingerPhase.Move, place + new Vector2(random.Next(-200, 200), random.Next(-200, 200)));
                game.App.Finger(FingerPhase.Up, place);
                return $"drag {place}";
            case 15:
                Input.Press(Key.Back);
                return "Escape";
            case 16:
                // The fox lies outside the basic Unicode plane and takes two chars, so text input
                // meets a surrogate pair.
                Input.Type("🦊!");
                Input.ClickSecondary(place);
                return $"other button {place}";
            case 17:
                game.App.Step(times: random.Next(600));
                return "wait";
            case 18:
                game.App.Finger(FingerPhase.Down, place);
                game.App.Step(times: 60);
                game.App.Finger(FingerPhase.Up, place);
                return $"hold {place}";
            default:
                // Returns before a gift is drawn, so a first park uses one random number fewer
                // here.
                if (IsFirstPark) return "nothing";
                var gift = Gifts[random.Next(Gifts.Length)];
                game.Model.Game!.GameState.EarnCurrencies(
                    new Currencies(gift, gift == CurrencyType.Cash ? 20_000L : 100L),
                    CurrenciesEarnedReason.Quest,
                    FlyingCurrenciesData.Default);
                return $"gift {gift}";
        }
    }

    /// <summary>Any that is there, be it on its way in or out.</summary>
    private string TapButton()
    {
        // Buttons that are still moving are kept on purpose. Background buttons are left out,
        // since they would take up part of the draws.
        Button[] buttons = [.. Stage.Active!.Root.AllBelow<Button>().Where(button => button is { IsRunning: true, IsInteractable: true, IsBackground: false })];
        if (buttons.Length == 0) return "nothing";
        var node = buttons[random.Next(buttons.Length)].Node;
        // A node without a place on the screen isn't touched, yet its name is still recorded as
        // the deed.
        if (ScreenPlace.Of(node) is { } place) game.App.Touch((place.X, place.Y));
        return $"{node.Parent?.Name}/{node.Name}";
    }
}
