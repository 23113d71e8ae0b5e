using Brambleholt.Tests.Ui;

namespace Brambleholt.Tests.Presentation;

/// <summary>Each number is another player; who looks for faults lets more of them play.</summary>
public sealed class RestlessPlayerTests : IDisposable
{
    private const int Deeds = 1500;

    private readonly RunningGame _game = new();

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
        var restless = new RestlessPlayer(_game, new Random(player));
        for (var i = 0; i < Deeds; i++)
        {
            restless.Act();
            // He may have found the way out.
            if (!App.IsPlaying) return;
            Assert.DoesNotContain(Enum.GetValues<CurrencyType>(), type => _game.Model.Game!.GameState.Balance.GetValue(type) < 0L);
        }
    }
}
