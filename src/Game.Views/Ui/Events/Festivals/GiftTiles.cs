/*
 * Shows a reward as small cards with picture and amount, spread over a fixed number of rows made
 * once in the constructor. Each Show throws the old cards away, fills the rows from the first on
 * and hides those left empty. UsedRows then tells the owner how much height is needed, so it is
 * only meaningful after Show.
 */
namespace Brambleholt.Ui;

/// <summary>Many gifts at a glance: a small card for each kind, in rows.</summary>
internal sealed class GiftTiles
{
    private const float Width = 92f;
    private const float Height = 100f;
    private const float Gap = 8f;

    private readonly Node[] _rows;
    private readonly int _inRow;

    public GiftTiles(int rows, int inRow)
    {
        (_inRow, _rows) = (inRow, [.. Enumerable.Range(0, rows).Select(static _ => Kit.Row("Gifts", Gap))]);
        Node = Kit.Column("GiftTiles", Gap, _rows);
    }

    public Node Node { get; }

    public int UsedRows { get; private set; }

    public void Show(Reward reward, RewardOrder order)
    {
        foreach (var old in _rows.SelectMany(static row => row.Children).ToArray()) old.Destroy();
        // Sorted first and cut afterwards, so what doesn't fit is the tail of the order: two rows
        // of five show ten kinds and drop the rest.
        var gifts = RewardPicture.OfAll(reward, order.Sort(reward)).Take(_rows.Length * _inRow).Select(static gift => Build(gift.Picture, gift.Amount)).ToArray();
        for (var i = 0; i < gifts.Length; i++) _rows[i / _inRow].Add(gifts[i]);
        // Division rounded up: 7 gifts at 5 in a row give (7 + 4) / 5 = 2 rows, and no gifts give
        // 4 / 5 = 0, which hides every row.
        UsedRows = (gifts.Length + _inRow - 1) / _inRow;
        for (var i = 0; i < _rows.Length; i++) _rows[i].SetActive(i < UsedRows);
    }

    private static Node Build(Sprite? picture, long amount)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Integer(amount, NumberFormatting.XTimes);
        return new Node("Gift", Kit.Panel("card/common"))
        {
            new Node("Picture", Kit.Icon(picture)).Filling(10f, 32f, 10f, 8f),
            new Node("Amount", text).AlongBottom(28f, 6f, 4f, 4f),
        }.Fixed(Width, Height);
    }
}
