namespace Brambleholt.Economy;

public static class CardPrices
{
    /// <summary>What a price in cards is in what the player has: cards that are missing are paid for with coins in the same tap.</summary>
    public static Currencies GetPriceWithCards(this GameState gameState, AnimalProperties animal, Currency cost)
    {
        if (cost.ToCurrencyType() != CurrencyType.Card) return new Currencies(cost);
        var cards = Math.Min(cost.Value, gameState.GetBalance(cost.Name));
        var price = new Currencies();
        if (cards > 0) price.SetValue(cost.Name, cards);
        if (cards < cost.Value) price.SetValue(CurrencyType.Cash, animal.SpeciesProperties.Card.GetPurchaseCost(cost.Value - cards, CurrencyType.Cash).Value);
        return price;
    }
}
