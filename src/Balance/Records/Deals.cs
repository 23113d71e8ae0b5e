/*
 * Writes a currency's offers from two parallel lists in its row, amounts and gold, and leaves the
 * price of a single unit in Output.SinglePrices.
 */
namespace Balance.Records;

/// <summary>What is offered when a currency runs out.</summary>
internal static class Deals
{
    public static void WriteDeal(Output output, Row row)
    {
        var section = output.Begin(row, "currencyDeal");
        var currency = row.Text("currency");
        section.Set("currencyName", currency);
        // Offered where films are.
        var film = section.Begin("film", "currencyDealOption");
        film.Set("cost", "Gold,0");
        film.Set("profit", $"{currency},{row.Text("amounts").Split(',')[0]}");
        film.Set("dealType", "Video");
        // Zip ends with the shorter list, so an amount without its gold gets no option.
        foreach (var (index, (amount, gold)) in row.Text("amounts").Split(',').Zip(row.Text("gold").Split(',')).Index())
        {
            var option = section.Begin($"option{index}", "currencyDealOption");
            option.Set("cost", $"Gold,{gold}");
            option.Set("profit", $"{currency},{amount}");
            option.Set("dealType", "Buy");
            // Each option overwrites the one before, so the last remains: 500 for 40 gold leaves
            // 0.08.
            output.SinglePrices[currency] = double.Parse(gold) / double.Parse(amount);
        }
    }
}
