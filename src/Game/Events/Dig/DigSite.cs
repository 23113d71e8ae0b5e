namespace Brambleholt.Events;

/// <summary>The dig of a festival: tools from the park go in, fossils come out. What is found is the player's at once.</summary>
public sealed class DigSite : IStorable
{
    private readonly GameState _gameState;

    public DigSite(StorageDictionary storage, DigProperties properties, GameState gameState)
    {
        _gameState = gameState;
        Board = new DigBoard(storage, properties);
        Board.FoundEvent += OnFound;
    }

    public event Action<DigTile, Currencies>? FoundEvent;

    public DigBoard Board { get; }

    public static CurrencyType GetCurrency(DigTool tool) => tool switch
    {
        DigTool.Pickaxe => CurrencyType.MiningMadnessEventFirstMaterial,
        DigTool.Dynamite => CurrencyType.MiningMadnessEventSecondMaterial,
        _ => CurrencyType.MiningMadnessEventThirdMaterial,
    };

    public long Count(DigTool tool) => _gameState.GetBalance(GetCurrency(tool));

    public bool HasTools => Enum.GetValues<DigTool>().Any(tool => Count(tool) > 0);

    /// <summary>Finds that still have to be cleaned.</summary>
    public long Lumps => _gameState.GetBalance(CurrencyType.MiningMadnessEventResource);

    /// <summary>False, and nothing spent, when there is no such tool or nothing that it could do there.</summary>
    public bool TryStrike(DigTile tile, DigTool tool)
    {
        if (Count(tool) < 1 || Board.GetTargets(tile, tool).Count == 0) return false;
        if (!_gameState.SpendCurrencies(new Currency(GetCurrency(tool), 1), CurrenciesSpentReason.MiningMadnessEvent, deed: null)) return false;
        Board.Strike(tile, tool);
        return true;
    }

    public StorageDictionary Serialize() => Board.Serialize();

    /// <summary>Nothing flies to where it is counted: it tumbles out of its block first, and whoever shows the shaft lets it.</summary>
    private void OnFound(DigTile tile, Currencies find)
    {
        _gameState.EarnCurrencies(find, CurrenciesEarnedReason.MiningMadnessEvent, new FlyingCurrenciesData(tile, AmountOfFlyingCurrencies: 0));
        FoundEvent?.Invoke(tile, find);
    }
}
