/*
 * Builds the chest cards anew on each Show and destroys them on Hide, so no card outlives a visit.
 * Initialize has to come first, as Show reads the chests from the game.
 */
namespace Brambleholt.Ui;

/// <summary>The shelf with the chests: what can be opened now, and what the others ask for.</summary>
public sealed class ChestsContentView : Component
{
    /// <summary>
    /// Decides the order of the cards in the row.
    /// </summary>
    private static readonly ChestType[] Order = [ChestType.Free, ChestType.Silver, ChestType.Golden, ChestType.Diamond];

    private Game? _game;

    public required Node Row { get; init; }

    public static ChestsContentView Build()
    {
        var row = Kit.Row("Shelf", 20f).Filling(24f, 20f, 24f, 30f);
        var view = new ChestsContentView { Row = row };
        _ = new Node("Chests", view) { row }.Filling();
        return view;
    }

    public void Initialize(Game game)
    {
        _game = game;
        Node.SetActive(false);
    }

    public void Show()
    {
        // Clears cards left from an earlier Show, which would otherwise stand there twice.
        Hide();
        Node.SetActive(true);
        foreach (var type in Order)
            if (_game!.ChestManager.GetChest(type) is { } chest) Row.Add(ChestItemView.Build(_game, chest).Node);
    }

    /// <summary>
    /// Null while the shelf is hidden, or if no card has this type.
    /// </summary>
    public ChestItemView? Find(ChestType type) => Row.Children.Select(static card => card.Get<ChestItemView>()).FirstOrDefault(item => item?.ChestType == type);

    public void Hide()
    {
        // Loops over a copy, because destroying a card can change the collection of children.
        foreach (var card in Row.Children.ToArray()) card.Destroy();
        Node.SetActive(false);
    }
}
