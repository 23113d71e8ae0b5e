using Brambleholt.Tests.Ui;

namespace Brambleholt.Tests.Presentation;

/// <summary>
/// Somebody who taps, drags and types wherever it comes into his head, without waiting for anything to open or to close. Each
/// number is another one; who looks for faults lets more of them play.
/// </summary>
public sealed class RestlessPlayerTests : IDisposable
{
    private const int Deeds = 1500;

    private static readonly CurrencyType[] Gifts = [CurrencyType.Cash, CurrencyType.Gold, CurrencyType.XP, CurrencyType.Appeal, CurrencyType.Shovel, CurrencyType.Water];

    private readonly RunningGame _game = new();
    private readonly Queue<string> _lastDeeds = [];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [Trait("Category", "Slow")]
    public void Whatever_is_tapped_in_whatever_order_nothing_goes_wrong(int player)
    {
        SampleArt.Register();
        _game.EnterPark();
        var random = new Random(player);
        for (var i = 0; i < Deeds; i++)
        {
            _game.App.FinishLoading();
            Remember(Act(random));
            _game.App.Step(times: random.Next(1, 20));
            if (_game.App.TakeErrors() is [var error, ..]) Assert.Fail($"{error}\nafter {string.Join(", ", _lastDeeds)}");
            // He may have found the way out.
            if (!App.IsPlaying) return;
            Assert.DoesNotContain(Enum.GetValues<CurrencyType>(), type => _game.Model.Game!.GameState.Balance.GetValue(type) < 0L);
        }
    }

    private string Act(Random random)
    {
        var place = new Vector2(random.Next(Display.Width), random.Next(Display.Height));
        switch (random.Next(20))
        {
            case < 9:
                return TapButton(random);
            case < 13:
                _game.App.Touch((place.X, place.Y));
                return $"tap {place}";
            case < 15:
                _game.App.Finger(FingerPhase.Down, place);
                _game.App.Step(times: random.Next(30));
                _game.App.Finger(FingerPhase.Move, place + new Vector2(random.Next(-200, 200), random.Next(-200, 200)));
                _game.App.Finger(FingerPhase.Up, place);
                return $"drag {place}";
            case 15:
                Input.Press(Key.Back);
                return "Escape";
            case 16:
                Input.Type("🦊!");
                Input.ClickSecondary(place);
                return $"other button {place}";
            case 17:
                _game.App.Step(times: random.Next(600));
                return "wait";
            default:
                var gift = Gifts[random.Next(Gifts.Length)];
                _game.Model.Game!.GameState.EarnCurrencies(
                    new Currencies(gift, gift == CurrencyType.Cash ? 20_000L : 100L),
                    CurrenciesEarnedReason.Quest,
                    FlyingCurrenciesData.Default);
                return $"gift {gift}";
        }
    }

    /// <summary>Any that is there, be it on its way in or out.</summary>
    private string TapButton(Random random)
    {
        Button[] buttons = [.. Stage.Active!.Root.AllBelow<Button>().Where(button => button is { IsRunning: true, IsInteractable: true, IsBackground: false })];
        if (buttons.Length == 0) return "nothing";
        var node = buttons[random.Next(buttons.Length)].Node;
        if (ScreenPlace.Of(node) is { } place) _game.App.Touch((place.X, place.Y));
        return $"{node.Parent?.Name}/{node.Name}";
    }

    private void Remember(string deed)
    {
        _lastDeeds.Enqueue(deed);
        if (_lastDeeds.Count > 20) _lastDeeds.Dequeue();
    }
}
