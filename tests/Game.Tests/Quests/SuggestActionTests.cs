/*
 * Checks what the shop proposes when the player is offered something to do. Suggest asks the
 * manager, takes the shop window it opened and closes it again, so that the next call can't pick
 * up an old one.
 */
namespace Brambleholt.Tests.Quests;

public sealed class SuggestActionTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void The_story_comes_first_then_something_new_and_in_the_end_the_shop()
    {
        Assert.Equal("windmill", Suggest().BuildingProperties?.BaseKey);
        // The quests are achieved but the task isn't completed, so the story has nothing left to
        // ask for and a special building is proposed.
        foreach (var quest in _park.Game.StoryManager.Main!.ActiveChapter!.ActiveTask!.Quests) quest.Achieve();
        Assert.True(Suggest().BuildingProperties is { BuildingType: var special } && BuildingType.AllSpecialBuildings.Contains(special));
        // With both cash and gold spent to zero, the shop must open without pointing at a
        // building.
        _park.Game.GameState.SpendCurrencies(new Currencies(CurrencyType.Cash, _park.Balance.GetValue(CurrencyType.Cash)), CurrenciesSpentReason.Unknown, deed: null);
        _park.Game.GameState.SpendCurrencies(new Currencies(CurrencyType.Gold, _park.Balance.GetValue(CurrencyType.Gold)), CurrenciesSpentReason.Unknown, deed: null);
        Assert.Null(Suggest().BuildingProperties);
    }

    /// <summary>The story asks for a windmill, and one crane builds it: the other would only be shown the first at work.</summary>
    [Fact]
    public void What_is_being_built_already_is_nothing_for_free_hands()
    {
        Assert.True(_park.Buy("windmill")!.IsConstructing);
        Assert.NotEqual("windmill", Suggest().BuildingProperties?.BaseKey);
    }

    private ShopPopupRequest Suggest()
    {
        _park.Game.SuggestActionManager.Suggest();
        var request = Assert.IsType<ShopPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        _park.Game.PopupManager.CloseAllOpenPopups(instant: true);
        return request;
    }
}
