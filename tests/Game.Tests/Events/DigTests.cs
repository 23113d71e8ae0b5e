/*
 * Plays the digging event by machine, to check its balance, its saving and its shop. The tests
 * strike tiles on a DigBoard again and again, choosing from those that are unlocked and can be
 * hit, until the shaft reaches a given depth. Finds come back through FoundEvent, and Depth and
 * Rows show the progress. Two tests play many games because the ground is random, so they check
 * ranges or the absence of a dead end and not exact boards.
 */
namespace Brambleholt.Tests.Events;

public sealed class DigTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void There_is_always_something_to_hit_and_fossils_come_at_a_steady_pace()
    {
        long fossils = 0, tools = 0, blows = 0;
        for (var game = 0; game < 200; game++)
        {
            var board = new DigBoard(new StorageDictionary(), _park.Game.Properties.DigProperties);
            // Adds up both kinds of find over all 200 games; a find without one of them should add
            // nothing to that sum.
            board.FoundEvent += (_, find) => (fossils, tools) = (
                fossils + find.GetValue(CurrencyType.MiningMadnessEventPoint), tools + find.GetValue(CurrencyType.MiningMadnessEventFirstMaterial));
            while (board.Depth < 200)
            {
                // The last row is left out because nothing in it can be a target yet, as the blast
                // test shows for the powder keg.
                var blocks = board.Rows.SkipLast(1).SelectMany(row => row).Where(tile => tile.IsUnlocked && tile.CanBeHit).ToArray();
                Assert.NotEmpty(blocks);
                // Plays like somebody in a hurry: one row deeper is worth two hit points. Row 5
                // with 3 points and row 4 with 1 both come to 7, and chance decides between them.
                board.Strike(blocks.MaxBy(tile => tile.Row * 2 - tile.HitPoints + Rng.Value)!, DigTool.Pickaxe);
                blows++;
            }
        }

        // Who only wants to get deeper finds less than who looks around.
        Assert.InRange(fossils / (double)blows, 0.2, 1.2);
        Assert.InRange(tools / (double)blows, 0.02, 0.5);
    }

    /// <summary>A thousand digs: whatever the ground is made of, nobody gets stuck.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(0.25f)]
    [InlineData(0.5f)]
    [InlineData(0.8f)]
    [InlineData(1f)]
    public void Unbreakable_rock_never_closes_the_shaft(float share)
    {
        // Rewrites three shares in the real settings: open and sand become 0, and stone gets what
        // the given share leaves, such as 0.75 for 0.25. The invariant format keeps the decimal
        // point on machines that would write a comma.
        var root = PropertiesFileParser.ParsePropertyFileFormat(System.Text.RegularExpressions.Regex.Replace(
            Resources.ReadText(PropertiesFileParser.PropertiesFileName), @"(?m)^(dig\.(open|sand|stone)Share) = .*$",
            line => FormattableString.Invariant($"{line.Groups[1]} = {(line.Groups[2].Value == "stone" ? 1 - share : 0f)}")));
        var properties = new DigProperties(root);
        for (var game = 0; game < 200; game++)
        {
            var board = new DigBoard(new StorageDictionary(), properties);
            while (board.Depth < 60)
            {
                // Goes for the deepest tile that can be hit. MaxBy gives null when there is none,
                // which means that the shaft is closed, and the message then draws the board.
                var block = board.Rows.SkipLast(1).SelectMany(row => row).Where(tile => tile.IsUnlocked && tile.CanBeHit).MaxBy(tile => tile.Row);
                Assert.True(block is not null, $"Stuck at {board.Depth}:\n{Describe(board)}");
                board.Strike(block, DigTool.Pickaxe);
            }
        }
    }

    [Fact]
    public void A_blast_clears_to_both_sides_until_something_holds()
    {
        var board = new DigBoard(new StorageDictionary(), _park.Game.Properties.DigProperties);
        var origin = board.Rows[1].First(tile => tile.IsOpen)!;
        var targets = board.GetTargets(origin, DigTool.Dynamite);
        Assert.NotEmpty(targets);
        // The blast stays in the row of its origin and never reaches up or down.
        Assert.All(targets, tile => Assert.Equal(origin.Row, tile.Row));
        // The count is taken before the strike, since arguments are worked out from left to right
        // and the blast changes the hit points. Dynamite breaks what has 2 points or fewer; a tile
        // with 3 holds.
        Assert.Equal(targets.Count(tile => tile.HitPoints <= 2), board.Strike(origin, DigTool.Dynamite));
        Assert.Empty(board.GetTargets(board.Rows[^1][0], DigTool.PowderKeg));
    }

    [Fact]
    public void The_shaft_is_the_same_after_a_restart_and_takes_little_room()
    {
        var board = new DigBoard(new StorageDictionary(), _park.Game.Properties.DigProperties);
        for (var i = 0; i < 60; i++) board.Strike(board.Rows.SkipLast(1).SelectMany(row => row).First(tile => tile.IsUnlocked && tile.CanBeHit)!, DigTool.Pickaxe);
        var node = board.Serialize();
        var restored = new DigBoard(node, _park.Game.Properties.DigProperties);
        // Compares the boards as text, row numbers and tiles together, so a shifted row would show
        // as well.
        Assert.Equal(Describe(board), Describe(restored));
        Assert.Equal(board.Depth, restored.Depth);
        // The upper limit keeps the number of rows in check: a board that kept all it had dug
        // through would grow with each blow.
        Assert.InRange(Describe(board).Length, 100, 2000);
    }

    [Fact]
    public void Tools_can_only_be_bought_while_there_is_a_dig()
    {
        // The gold is there before the first attempt, so the refusal comes from the missing dig
        // and not from an empty purse.
        _park.Earn(CurrencyType.Gold, 10);
        var (state, deal) = (_park.Game.GameState, _park.Game.Properties.FindCurrencyDeal(CurrencyType.MiningMadnessEventFirstMaterial)!.DealOptions[0]);
        var gold = state.Balance.GetValue(CurrencyType.Gold);
        Assert.False(deal.TryBuy(state, _park.Game.EventDirector));
        Assert.Equal(gold, state.Balance.GetValue(CurrencyType.Gold));
        _park.BeginFestival("dig");
        // Read only after the festival has begun, so tools that the start may hand out don't count
        // as bought.
        var tools = state.Balance.GetValue(CurrencyType.MiningMadnessEventFirstMaterial);
        Assert.True(deal.TryBuy(state, _park.Game.EventDirector));
        Assert.Equal(tools + deal.Profit.Value, state.Balance.GetValue(CurrencyType.MiningMadnessEventFirstMaterial));
    }

    /// <summary>
    /// One line for each row, its number first and then its tiles. Serves both to compare boards
    /// and to show where a dig got stuck.
    /// </summary>
    private static string Describe(DigBoard board) => string.Join('\n', board.Rows.Select(row => $"{row[0].Row} {string.Join(' ', row.Select(tile => tile.ToString()))}"));
}
